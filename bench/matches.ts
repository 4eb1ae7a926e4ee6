import { quick } from '../practice'
import { Control } from '../src/control/Control'
import { Data } from '../src/data/Data'
import { RANK_MODEL } from '../src/data/roomModes'
import { askForMatch } from '../src/match/queue/askForMatch'
import { openClient } from '../tools/client'
import { isMain } from '../tools/isMain.mjs'
import { heldMemory } from './memory'

const MATCHES = 20
/** After this many matches, everything that a match needs has been loaded. */
const FIRST = 3

/** The server picks heroes and ends turns for a player who does nothing. One round decides. */
const match = { ...quick, pickMs: 0, chooseMs: 0, turnMs: 0, rounds: 1, replayMs: 500 }

/** Memory after twenty matches in a row, each from the lobby to its result and back, divided by that after three. */
export async function benchMatches(): Promise<number> {
  const { close, hand, practice, until } = await openClient({ match })
  const held: number[] = []
  const { temporary } = Data
  await until(() => temporary.scene === 'main')
  while (held.length < MATCHES) {
    askForMatch(RANK_MODEL)
    await until(() => temporary.fightAnimation)
    await until(() => Data.room.fightResultData && !temporary.fightAnimation)
    Control.showMain()
    const back = Date.now()
    await until(() => Date.now() > back + 50)
    // the fixture and the practice server record these for tests; the records would count as memory of the client
    for (const sound of hand.sounds.splice(0)) if (sound.state === 'playing') sound.end?.()
    hand.pageCalls.length = 0
    practice.received.length = 0
    held.push(heldMemory())
  }
  await close()
  return held[MATCHES - 1] / held[FIRST - 1]
}

if (isMain(import.meta.filename)) console.log(`matches: ${(await benchMatches()).toFixed(3)} (limit 1.05)`)
