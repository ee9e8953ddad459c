/** Of the first load: once something is shown, it stays. */
export type LoadPhase = 'loading' | 'done' | 'failed'
