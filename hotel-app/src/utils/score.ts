/** By the whole part of the five-point score; the lowest two bands have no word. */
const SCORE_WORDS = ['', '', 'lowerScore', 'lowScore', 'normalScore', 'highScore']

/** A score of 0 to 100 on the scale of five, raised to the next tenth. */
export const fivePointScore = (score: number) => Math.ceil((score / 20) * 10) / 10

/** The catalogue key of the word for a score of 0 to 100. */
export const scoreWordKey = (score: number) => SCORE_WORDS[Math.floor(fivePointScore(score))] ?? ''

const starName = ['一星/经济', '一星/经济', '二星/经济', '三星/舒适', '四星/高档', '五星/豪华']

/** The word for the whole stars of a hotel; none for a hotel without stars. */
export const starWord = (star: number) => (star > 0 && starName[Math.floor(star)]) || ''
