/*
 * Runs the chosen comparisons and prints what they find, with an exit code that tells whether all
 * is well. There are two tables: `parts` gives rates that are held against limits, `judges` gives
 * ready sentences about faults. The names on the command line select from both, and the tables set
 * the order of the output. A rate outside its limits or a single fault sets the exit code to 1,
 * but the remaining parts still run.
 */
import { blessingRates, pactRates } from './blessings'
import { cardRates } from './cards'
import { choiceRates } from './choices'
import { gearRates, heroRates, type Rates, runeRates, trainingRates } from './fights'
import { paidFlights } from './idle'
import { lifeFaults } from './life'
import { energyRates, newcomerRates, veteranRates } from './matches'
import { offerFaults } from './offers'
import { energyInRuns, firstRuns, helpedRuns, lastRuns, lostRuns } from './runs'

/**
 * Plays thousands of fights, matches and adventures and tells what wins too often, or is never worth its price. Then it
 * lives with accounts for four weeks, and tells what their players can't do with what they earn:
 *
 *     npm run balance
 *     npm run balance runes gear
 *     npm run balance offers weeks
 */
const parts: Record<string, { what: string; low: number; high: number; play: () => Rates }> = {
  heroes: { what: 'a hero in lineups drawn by chance', low: 0.4, high: 0.6, play: () => heroRates(18_000) },
  runes: { what: 'a rune against the same lineup without it', low: 0.52, high: 0.92, play: () => runeRates(400) },
  gear: { what: 'an item against the same lineup without it', low: 0.52, high: 0.92, play: () => gearRates(400) },
  trainings: {
    what: 'a training against the same lineup without it',
    low: 0.505,
    high: 0.8,
    // Something without effect wins half of its fights, so the lower limit asks for at least 202
    // wins in 400.
    play: () => trainingRates(400),
  },
  blessings: {
    what: 'a blessing against the same lineup without it',
    low: 0.52,
    high: 0.93,
    play: () => blessingRates(40),
  },
  pacts: { what: 'a pact against the same lineup without it', low: 0.52, high: 0.93, play: () => pactRates(60) },
  cards: {
    what: 'a card against the plain one, each for its price',
    low: 0.05,
    high: 0.95,
    play: () => cardRates(200),
  },
  choices: { what: 'a sensible choice of cards against chance', low: 0.56, high: 0.8, play: () => choiceRates(600) },
  energy: {
    what: 'turns in which energy is short',
    low: 0.4,
    high: 0.65,
    // Both maps are merged by name, so an equal name in the second would replace the rate of the
    // first.
    play: () => new Map([...energyRates(600), ...energyInRuns(200)]),
  },
  newcomers: { what: 'matches won by beginners', low: 0.55, high: 0.78, play: () => newcomerRates(600) },
  veterans: { what: 'matches won after two months', low: 0.4, high: 0.62, play: () => veteranRates(600) },
  firstRuns: { what: 'adventures won at the first difficulty', low: 0.25, high: 0.43, play: () => firstRuns(200) },
  helpedRuns: { what: 'the same adventures with bought help', low: 0.43, high: 0.7, play: () => helpedRuns(200) },
  lostRuns: { what: 'chapters in which adventures are lost', low: 0, high: 0.65, play: () => lostRuns(200) },
  lastRuns: { what: 'adventures won at the last ones', low: 0.05, high: 0.3, play: () => lastRuns(200) },
}

/** These find faults in place of rates. */
const judges: Record<string, { what: string; judge: () => string[] }> = {
  offers: { what: 'goods and rewards that are empty, or worse than what lies beside them', judge: offerFaults },
  flights: { what: 'what earns something without being played', judge: paidFlights },
  weeks: {
    what: 'currencies that lie idle or run dry within four weeks',
    // Six lives in all: seeds 1 to 3 at 15 minutes a day, then the same seeds at 60.
    judge: () => [15, 60].flatMap(minutes => [1, 2, 3].flatMap(seed => lifeFaults(minutes, seed))),
  },
}

/**
 * The first two arguments are the runtime and the script.
 */
const asked = process.argv.slice(2)
/**
 * Without names everything runs. A name found in neither table is passed over silently.
 */
const isAsked = (name: string) => !asked.length || asked.includes(name)

for (const [name, { what, low, high, play }] of Object.entries(parts)) {
  if (!isAsked(name)) continue
  console.log(`\n${name}: ${what}, between ${Math.round(low * 100)} and ${Math.round(high * 100)} %`)
  // Highest rate first, so what breaks the limits gathers at both ends of the list.
  for (const [thing, rate] of [...play()].sort(([, a], [, b]) => b - a)) {
    // The limits themselves are still fair, while NaN is not.
    const isFair = rate >= low && rate <= high
    // A rate of 0.6234 is printed as 62.3, padded to the width of 100.0.
    console.log(`${isFair ? '    ' : 'OUT '} ${(rate * 100).toFixed(1).padStart(5)} %  ${thing}`)
    // Setting the code, in place of exiting, lets the later parts still report.
    if (!isFair) process.exitCode = 1
  }
}

for (const [name, { what, judge }] of Object.entries(judges)) {
  if (!isAsked(name)) continue
  console.log(`\n${name}: ${what}`)
  const faults = judge()
  for (const fault of faults) console.log(`OUT  ${fault}`)
  if (faults.length) process.exitCode = 1
}
