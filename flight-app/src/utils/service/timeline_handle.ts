/** What the lists of results make of the searches and of the answers to them. */
export * from './timeline/ai-subjects'
export * from './timeline/date-picker-request'
export * from './timeline/filter-merge'
export * from './timeline/step-list'
export * from './timeline/stops'
