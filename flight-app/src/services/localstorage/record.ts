export * from '@toolkit/stored-record'
