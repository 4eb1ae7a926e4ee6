import { parseArgs } from 'node:util'
import { FIELDS } from './fields'
import { freshStarts } from './freshStart'
import { playByChance } from './player'
import { signInByChance } from './signIn'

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
for (const name of positionals.length ? positionals : ['signIn', ...Object.keys(FIELDS)]) {
  let faults = 0
  for (let seed = first; seed < first + Number(values.players); seed++) {
    const fault = await (name === 'signIn' ? signInByChance(seed) : playByChance(FIELDS[name](), seed))
    if (!fault) continue
    faults++
    console.log(`${name}, seed ${seed}: ${fault}`)
  }
  console.log(`${name}: ${values.players} players, ${faults} with a fault; ${freshStarts.count} fresh starts`)
  freshStarts.count = 0
  if (faults) process.exitCode = 1
}
