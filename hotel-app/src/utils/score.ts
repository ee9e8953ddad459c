/** By the whole part of the five-point score; the lowest two bands have no word. */
const SCORE_WORDS = ['', '', 'lowerScore', 'lowScore', 'normalScore', 'highScore']

/** A score of 0 to 100 on the scale of five, raised to the next tenth. */
export const fivePointScore = (score: number) => Math.ceil((score / 20) * 10) / 10

/** The catalogue key of the word for a score of 0 to 100. */
export const scoreWordKey = (score: number) => SCORE_WORDS[Math.floor(fivePointScore(score))] ?? ''
