/**
 * Adds up or averages numbers; no values give 0 and NaN.
 */
export const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)

export const average = (values: number[]) => sum(values) / values.length
