export type Side = 'self' | 'enemy'

export interface TowerRow {
  index: number // 1 left small, 2 right small, 3 big
  towerName: string
  number: number // skeleton of the tower skin: 1 and 2 the player's big and small one, 3 and 4 the opponent's
  x: number
  y: number
  maxHP: number // fills the bar, whatever the server sends
  blood_offx: number // place and size of the bar
  blood_scale: number
}

/** Index of the big tower. */
export const BIG = 3

/** The towers of both sides, from the back to the front. */
export const towerPointArr: Record<Side, TowerRow[]> = {
  enemy: [
    { index: 3, towerName: 'up_big', number: 3, x: 870, y: 240, maxHP: 20, blood_offx: -85, blood_scale: 0.8 },
    { index: 1, towerName: 'up_left_s', number: 4, x: 700, y: 300, maxHP: 10, blood_offx: -65, blood_scale: 0.6 },
    { index: 2, towerName: 'up_right_s', number: 4, x: 970, y: 340, maxHP: 10, blood_offx: 30, blood_scale: 0.6 },
  ],
  self: [
    { index: 1, towerName: 'down_left_s', number: 2, x: 95, y: 1585, maxHP: 10, blood_offx: -70, blood_scale: 0.8 },
    { index: 2, towerName: 'down_right_s', number: 2, x: 520, y: 1700, maxHP: 10, blood_offx: 30, blood_scale: 0.8 },
    { index: 3, towerName: 'down_big', number: 1, x: 190, y: 1715, maxHP: 20, blood_offx: 55, blood_scale: 1 },
  ],
}
