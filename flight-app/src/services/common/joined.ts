/** Callers at the same moment share one answer. */
export function joined<Result>(ask: () => Promise<Result>): () => Promise<Result> {
  let running: Promise<Result> | undefined
  return () => (running ??= ask().finally(() => (running = undefined)))
}
