export * from '@toolkit/field-text'
