/**
 * Holds short names of months and weekdays, read by the index that Date gives: getMonth() 4 is
 * "May", getDay() 0 is "Sun".
 */
export const monthEN = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec']
export const monthFR = ['Jan', 'Fév', 'Mar', 'Avr', 'Mai', 'Jui', 'Juil', 'Aoû', 'Sep', 'Oct', 'Nov', 'Déc']

/** Weeks begin with Sunday. */
export const dayEN = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat']
export const dayFR = ['Dim', 'Lun', 'Mar', 'Mer', 'Jeu', 'Ven', 'Sam']
/**
 * Only the last character of each name; the date filters put 周 or 星期 in front.
 */
export const dayZH = ['日', '一', '二', '三', '四', '五', '六']
