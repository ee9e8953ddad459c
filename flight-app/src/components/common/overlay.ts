export * from '@toolkit/overlay'
