import { parseArgs } from 'node:util'
import { tapTwiceByChance } from './double'
import { FIELDS } from './fields'
import { freshStarts } from './freshStart'
import { playByChance } from './player'
import { signInByChance } from './signIn'

/** Players of no field: those who sign in, and those who go through all fields and tap everything twice. */
const OTHERS: Record<string, typeof signInByChance> = { signIn: signInByChance, double: tapTwiceByChance }

/**
 * Players who tap and drag at random, with late answers, refusals, a lost line and a phone that is put away. What the
 * client has is compared with the server after each step, and any error of the client is a fault.
 *
 *     npm run chance -- match --players 50 --seed 1
 */
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { players: { type: 'string', default: '20' }, seed: { type: 'string', default: '1' } },
})
console.warn = () => {}
const first = Number(values.seed)
const all = [...Object.keys(OTHERS), ...Object.keys(FIELDS)]
const unknown = positionals.find(name => !all.includes(name))
if (unknown) throw new Error(`There is no field "${unknown}", only ${all.join(', ')}`)
for (const name of positionals.length ? positionals : all) {
  let faults = 0
  for (let seed = first; seed < first + Number(values.players); seed++) {
    const fault = await (OTHERS[name]?.(seed) ?? playByChance(FIELDS[name](), seed))
    if (!fault) continue
    faults++
    console.log(`${name}, seed ${seed}: ${fault}`)
  }
  console.log(`${name}: ${values.players} players, ${faults} with a fault; ${freshStarts.count} fresh starts`)
  freshStarts.count = 0
  if (faults) process.exitCode = 1
}
