/*
 * Runs the chosen benches one after another and holds each result against its limit. A table pairs
 * a description with a limit and a function, and words from the command line are looked up in the
 * descriptions. Rows that show parts of the same measurement share it through a kept promise. A
 * result above its limit turns the exit code to 1.
 */
import { benchCards } from './cards'
import { benchDrawing } from './drawing'
import { benchList, benchPictures, benchTimers } from './engine'
import { benchFight } from './fight'
import { benchFightLoad } from './fightLoad'
import { benchIdle } from './idle'
import { benchMatches } from './matches'
import { benchMessages } from './net'
import { benchOpenings } from './openings'
import { benchScript, benchStart, benchTransfer } from './start'
import { benchTables } from './tables'
import { benchLobby, benchPick } from './waiting'

/** Measures once for several benches that each show one of the results. */
function once<T>(run: () => Promise<T>): () => Promise<T> {
  // The promise is kept rather than its value, so a call that comes during the first run joins it.
  // A failed run is kept too and not tried again.
  let result: Promise<T> | undefined
  return () => {
    result ??= run()
    return result
  }
}

/**
 * Nothing is measured yet: the first row that needs a result starts its run, so leaving those rows
 * out saves the time.
 */
const transfer = once(benchTransfer)
const drawing = once(benchDrawing)
const openings = once(benchOpenings)
const idle = once(benchIdle)

/**
 * Counts and ratios within one run, which mean the same on every machine. "A, by B" is A divided by B.
 *
 *     npm run bench
 *     npm run bench messages tables    only those that name one of these words
 */
const benches: [what: string, limit: number, run: () => number | Promise<number>][] = [
  ['1,000 moving pictures and 200 texts, by the same scene on the bare library', 1.25, benchPictures],
  ['scrolling 1,000 entries: the longest frame by the median', 3, benchList],
  ['a fight of ten heroes with sixty effects, by the same figures on the bare library', 1.5, benchFight],
  // 33 ms on a very weak phone
  ['the worst twentieth of its frames, by a known piece of work', 0.66, benchFightLoad],
  // 200 ms on a weak phone
  ['the longest block while a screen first opens, by that work', 6, async () => (await openings()).block],
  [
    'the time until screens are whole on a weak phone, by that when each is drawn at once',
    1.3,
    async () => (await openings()).delay,
  ],
  ['memory after twenty matches in a row, by that after three', 1.05, benchMatches],
  ['memory after 50,000 timers and tweens, by that after 20,000', 1.02, benchTimers],
  ['costs and texts of ten cards late in a match, by a frame of the fight', 0.1, benchCards],
  ['reading 10,000 mixed messages, by JSON.parse of the same values', 2, benchMessages],
  ['from the navigation to the lobby, by the first frame of a blank page', 6, benchStart],
  ['megabytes until a returning player stands in the lobby', 4, async () => (await transfer()).megabytes],
  ['files until then', 80, async () => (await transfer()).files],
  ['the time until then over 1.6 Mbit/s and 150 ms, by the bare transfer', 1.15, benchLobby],
  ['seconds at the loading screen over that line, after a hero pick of 25 s', 6, benchPick],
  ['draw calls of a frame while a player thinks about the hand', 30, async () => (await drawing()).draws],
  ['changes of their target in that frame', 2, async () => (await drawing()).targets],
  ['megabytes that the page holds in the lobby', 350, async () => (await idle()).megabytes],
  ['frames drawn while nothing moves', 0, async () => (await idle()).drawn],
  ['frames that show nothing new while a red dot beats, by all', 0.1, async () => (await idle()).repeated],
  ['compressed script before the loading screen stands, by 320 kB', 1, benchScript],
  ['tables of 100 times the size, by 100 tables', 3, benchTables],
]

const asked = process.argv.slice(2)
for (const [what, limit, run] of benches) {
  // One matching word is enough, and case counts: "memory" picks the row of the matches and that
  // of the timers.
  if (asked.length && !asked.some(word => what.includes(word))) continue
  const ratio = await run()
  // The unrounded ratio is compared, so 1.254 against a limit of 1.25 prints as 1.25 and is still
  // SLOW. A result equal to its limit passes, without which a limit of 0 could not be met.
  console.log(`${ratio <= limit ? 'ok  ' : 'SLOW'} ${ratio.toFixed(2)} (limit ${limit})  ${what}`)
  // Ending the process here instead would skip the rows that are left.
  if (ratio > limit) process.exitCode = 1
}
