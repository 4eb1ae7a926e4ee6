import { parseArgs } from 'node:util'
import { lobby, run } from './adventure'
import { bounty } from './bounty'
import { friends, match, newcomer } from './match'
import { type Field, playByChance } from './player'

/** Fields that can be tried, by name. A new one joins with the values that client and server must have in common. */
const FIELDS: Record<string, () => Field> = { bounty, friends, lobby, match, newcomer, run }

/**
 * Players who tap and drag at random, with late answers, refusals and a lost line. What the client has is compared with
 * the server after each step.
 *
 *     npm run chance -- match --players 50 --seed 1
 */
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { players: { type: 'string', default: '20' }, seed: { type: 'string', default: '1' } },
})
Object.assign(console, { warn() {}, error() {} })
const first = Number(values.seed)
for (const name of positionals.length ? positionals : Object.keys(FIELDS)) {
  let faults = 0
  for (let seed = first; seed < first + Number(values.players); seed++) {
    const fault = await playByChance(FIELDS[name](), seed)
    if (!fault) continue
    faults++
    console.log(`${name}, seed ${seed}: ${fault}`)
  }
  console.log(`${name}: ${values.players} players, ${faults} with a fault`)
  if (faults) process.exitCode = 1
}
