/** The forms in which the screens show dates, times and amounts. */
export * from './amounts'
export * from './dates'
export * from './times'
