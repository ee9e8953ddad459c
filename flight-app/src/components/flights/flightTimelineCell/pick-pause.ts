const PICK_PAUSE = 500

let lastPick = -Infinity

/** Two quick taps mean one flight, also when the list has moved in between. */
export function isNewPick({ timeStamp }: MouseEvent) {
  if (timeStamp - lastPick < PICK_PAUSE) return false
  lastPick = timeStamp
  return true
}
