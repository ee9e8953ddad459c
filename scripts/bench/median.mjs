/**
 * Sorts a copy; an even count gives the upper middle: 1, 2, 4, 9 give 4.
 */
export const median = (numbers) => [...numbers].sort((a, b) => a - b)[Math.floor(numbers.length / 2)]
