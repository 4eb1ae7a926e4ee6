import { WebSocket } from 'ws'
import constants from '../assets/constants.json'
import words from '../assets/i18n/cn.json'
import { quick, startPractice } from '../practice'
import { openRooms } from '../src/boot/rooms'
import { createStore } from '../src/boot/store'
import { renew } from '../src/boot/VersionCompare'
import '../src/control'
import { Control } from '../src/control/Control'
import { Data } from '../src/data/Data'
import { JsonUtils } from '../src/data/JsonUtils'
import { LanguageUtils, setWords } from '../src/data/LanguageUtils'
import { RANK_MODEL } from '../src/data/roomModes'
import { parseTables } from '../src/data/tables'
import { loader, setLayouts } from '../src/engine'
import { startHeadless } from '../src/engine/headless'
import { game } from '../src/framework/game'
import { sceneLayer } from '../src/framework/sceneLayer'
import { askForMatch } from '../src/match/queue/askForMatch'
import { Net } from '../src/net'
import { readLayouts } from '../tools/layouts'
import { readTables } from '../tools/tables'
import { heldMemory } from './memory'

const MATCHES = 20
/** From this match on everything is loaded that a match needs. */
const FIRST = 3
const PATIENCE = 30_000

/** The server picks heroes and ends turns for a player who does nothing. One round decides. */
const plan = { ...quick, pickMs: 0, chooseMs: 0, turnMs: 0, rounds: 1, replayMs: 500 }

/** The whole client without a window, signed in at a practice server. Its frames follow each other without a pause. */
async function openClient() {
  Object.assign(globalThis, { WebSocket })
  await openRooms()
  const hand = startHeadless({ files: 'build/public' })
  loader.useAtlasMap('fileconfig.json')
  hand.step()
  sceneLayer.init()
  createStore()
  setWords(words)
  LanguageUtils.language = LanguageUtils.CHINESE
  parseTables(readTables())
  setLayouts(readLayouts())
  JsonUtils.config = constants

  const practice = await startPractice({ match: plan })
  const net = new Net()
  renew(net)
  game.server = net

  const client = {
    async until(condition: () => unknown) {
      const end = Date.now() + PATIENCE
      while (!condition()) {
        hand.step()
        await new Promise(next => setImmediate(next))
        if (Date.now() > end) throw new Error(`waited in vain for ${condition}; ${practice.faults.join()}`)
      }
    },
    /** Lets go of what is kept for tests alone. */
    forget() {
      for (const sound of hand.sounds.splice(0)) if (sound.state === 'playing') sound.end(true)
      hand.pageCalls.length = 0
      practice.received.length = 0
    },
    async close() {
      net.clear()
      await practice.stop()
    },
  }
  net.connect(`ws://127.0.0.1:${practice.port}/socket`)
  await client.until(() => net.ing)
  net.send(1020, 3, 'visitor')
  await client.until(() => Data.temporary.scene === 'main')
  return client
}

/** Memory after twenty matches in a row, each from the lobby to its result and back, by that after three. */
export async function benchMatches(): Promise<number> {
  const client = await openClient()
  const held: number[] = []
  const { temporary } = Data
  while (held.length < MATCHES) {
    askForMatch(RANK_MODEL)
    await client.until(() => temporary.fightAnimation)
    await client.until(() => Data.room.fightResultData && !temporary.fightAnimation)
    Control.showMain()
    const back = Date.now()
    await client.until(() => Date.now() > back + 50)
    client.forget()
    held.push(heldMemory())
  }
  await client.close()
  return held[MATCHES - 1] / held[FIRST - 1]
}

if (process.argv[1] === import.meta.filename) console.log(`matches: ${(await benchMatches()).toFixed(3)} (limit 1.05)`)
