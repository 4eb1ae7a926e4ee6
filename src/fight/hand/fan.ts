/** Where a card rests in the fan. `angle` is in degrees, `index` counts from the left. */
export interface Slot {
  x: number
  y: number
  angle: number
  index: number
}

/** Degrees between two cards on a large circle below the screen. */
const SPACE_ANGLE = 6.1
const RADIUS = 2400
/** `y` of the middle card. The tray covers the card from the owner's name downwards. */
const MIDDLE_Y = 232
const CENTRE_Y = RADIUS + MIDDLE_Y

/** Largest angle between the outer cards. Beyond it they would leave the screen and sink behind the tray. */
const WIDEST = 26

/** Places of the cards in a hand. More than five cards move closer together. */
export function fanSlots(count: number, centreX: number): Slot[] {
  const space = Math.min(SPACE_ANGLE, WIDEST / Math.max(1, count - 1))
  return Array.from({ length: count }, (_, index) => {
    const angle = (index - (count - 1) / 2) * space
    const turn = (angle * Math.PI) / 180
    return { x: centreX + RADIUS * Math.sin(turn), y: CENTRE_Y - RADIUS * Math.cos(turn), angle, index }
  })
}
