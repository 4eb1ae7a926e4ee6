/** Strength of a skill: a base amount, and a share of the hero attribute on which the skill depends. */
export const skillPower = (base: number, rate: number, attribute: number) => Math.floor(base + attribute * rate)
