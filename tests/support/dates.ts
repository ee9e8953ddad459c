/** The date so many days from today, in the time zone of the phone: "2031-05-10". */
export function dateIn(days: number) {
  const date = new Date()
  date.setDate(date.getDate() + days)
  return date.toLocaleDateString('sv')
}
