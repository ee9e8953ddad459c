/** A copy that no later change reaches and that the host can take, also of a reactive record. */
export const plainCopy = <Value>(value: Value): Value => JSON.parse(JSON.stringify(value))
