/** Makes the code a number in the answer as well: some services send a text, but callers compare with numbers. */
export function numberCode(answer: { resultCode?: string | number }): number | undefined {
  return answer.resultCode ? (answer.resultCode = Number(answer.resultCode)) : undefined
}
