/** Amounts that cards have brought, by name: experience and attributes of each hero, energy, refills. */
export type Gains = Record<string, number>

export const add = (...all: Gains[]) => {
  const sum: Gains = {}
  for (const gains of all) for (const [name, amount] of Object.entries(gains)) sum[name] = (sum[name] ?? 0) + amount
  return sum
}
/** Multiplies all gains. */
export const times = (gains: Gains, factor: number) =>
  Object.fromEntries(Object.entries(gains).map(([name, amount]) => [name, amount * factor]))
/** Rounds the gains and leaves out those that are 0. */
export const tidy = (gains: Gains) =>
  Object.fromEntries(
    Object.entries(gains)
      .map(([name, amount]) => [name, Math.round(amount * 1000) / 1000] as const)
      .filter(([, amount]) => amount),
  )

export const withoutEnergy = ({ energy, ...gains }: Gains) => gains
