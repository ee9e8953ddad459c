export const SOLD_OUT = 4000
export const LIMIT_REACHED = 4101

export type Refusal = typeof SOLD_OUT | typeof LIMIT_REACHED

/** The code of an answer or a failure, if it ends an exchange for good. */
export function refusalIn(outcome: unknown): Refusal | undefined {
  const code = Number((outcome as { resultCode?: unknown } | null | undefined)?.resultCode)
  return code === SOLD_OUT || code === LIMIT_REACHED ? code : undefined
}
