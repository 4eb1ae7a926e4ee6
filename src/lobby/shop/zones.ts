/** Zones of the shop, by the numbers in its offers. */
export const Zone = { TICKETS: 0, NEW_CARD: 1, PACKS: 2, LIMITED: 3, FACES: 4, RESOURCES: 5, MONEY: 6 } as const

// The new-card offer and the packs hold heroes and cards; the length of an id tells them apart.

const digits = (id: number) => String(id).length
export const isHeroId = (id: number) => digits(id) >= 6
export const isCardId = (id: number) => digits(id) >= 4 && !isHeroId(id)
