/** A cell of the fight board. */
export interface BoardCell {
  x: number
  y: number
}

/** What a hero did in a fight phase: damage of the types 1 to 3 (physical, magical, true) and healing. */
export interface HeroStatistics {
  hid: number
  hurt1: number
  hurt2: number
  hurt3: number
  cure: number
  lv: number
}
