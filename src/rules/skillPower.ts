/** What a skill is worth: an amount of its own, and a share of the attribute with which it counts. */
export const skillPower = (base: number, rate: number, attribute: number) => Math.floor(base + attribute * rate)
