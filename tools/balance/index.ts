import { cardRates } from './cards'
import { gearRates, heroRates, type Rates, runeRates } from './fights'
import { newcomerRates, veteranRates } from './matches'
import { firstRuns, lastRuns, lostRuns } from './runs'

/**
 * Plays thousands of fights, matches and adventures and tells what wins too often, or is never worth its price:
 *
 *     npm run balance
 *     npm run balance runes gear
 */
const parts: Record<string, { what: string; low: number; high: number; play: () => Rates }> = {
  heroes: { what: 'a hero in lineups drawn by chance', low: 0.4, high: 0.6, play: () => heroRates(18_000) },
  runes: { what: 'a rune against the same lineup without it', low: 0.1, high: 0.9, play: () => runeRates(400) },
  gear: { what: 'an item against the same lineup without it', low: 0.1, high: 0.9, play: () => gearRates(400) },
  cards: { what: "a hero's own card against his plain one", low: 0, high: 1, play: () => cardRates(200) },
  newcomers: { what: 'matches won by beginners', low: 0.5, high: 0.8, play: () => newcomerRates(1000) },
  veterans: { what: 'matches won after two months', low: 0.35, high: 0.65, play: () => veteranRates(1000) },
  firstRuns: { what: 'adventures won at the first difficulty', low: 0.25, high: 0.45, play: () => firstRuns(300) },
  lastRuns: { what: 'adventures won at the last ones', low: 0.02, high: 0.15, play: () => lastRuns(300) },
  lostRuns: { what: 'chapters in which adventures are lost', low: 0.15, high: 0.6, play: () => lostRuns(300) },
}

const asked = process.argv.slice(2)
for (const [name, { what, low, high, play }] of Object.entries(parts)) {
  if (asked.length && !asked.includes(name)) continue
  console.log(`\n${name}: ${what}, between ${Math.round(low * 100)} and ${Math.round(high * 100)} %`)
  for (const [thing, rate] of [...play()].sort(([, a], [, b]) => b - a)) {
    const isFair = rate >= low && rate <= high
    console.log(`${isFair ? '    ' : 'OUT '} ${(rate * 100).toFixed(1).padStart(5)} %  ${thing}`)
    if (!isFair) process.exitCode = 1
  }
}
