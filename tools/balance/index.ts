import { gearRates, heroRates, type Rates, runeRates } from './fights'

/**
 * Plays thousands of fights and tells what wins too often, or is never worth its price:
 *
 *     npm run balance
 *     npm run balance runes gear
 */
const parts: Record<string, { what: string; low: number; high: number; play: () => Rates }> = {
  heroes: { what: 'a hero in lineups drawn by chance', low: 0.4, high: 0.6, play: () => heroRates(18_000) },
  runes: { what: 'a rune against the same lineup without it', low: 0.1, high: 0.9, play: () => runeRates(400) },
  gear: { what: 'an item against the same lineup without it', low: 0.1, high: 0.9, play: () => gearRates(400) },
}

const asked = process.argv.slice(2)
for (const [name, { what, low, high, play }] of Object.entries(parts)) {
  if (asked.length && !asked.includes(name)) continue
  console.log(`\n${name}: ${what}, between ${low * 100} and ${high * 100} %`)
  for (const [thing, rate] of [...play()].sort(([, a], [, b]) => b - a)) {
    const isFair = rate >= low && rate <= high
    console.log(`${isFair ? '    ' : 'OUT '} ${(rate * 100).toFixed(1).padStart(5)} %  ${thing}`)
    if (!isFair) process.exitCode = 1
  }
}
