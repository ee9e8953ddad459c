export * from '@toolkit/press'
