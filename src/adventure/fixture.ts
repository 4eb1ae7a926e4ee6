import constants from '../../assets/constants.json'
import type { Account } from '../../practice/account/account'
import { createAccount } from '../../practice/account/start'
import { chapterOf } from '../../practice/adventure/events'
import { AdventureScript } from '../../practice/adventure/script'
import { fields } from '../../practice/fields'
import type { Host } from '../../practice/host'
import { type MatchPlan, quick, usual } from '../../practice/match/plan'
import { wornList } from '../../practice/match/rules/gear'
import type { Replies } from '../../practice/messages'
import { otherPlayers } from '../../practice/others'
import { randomFrom } from '../../practice/random'
import { type ReplyId, type RequestId, replies, requests } from '../../practice/wire/catalogue'
import { openClient } from '../boot/fixture'
import { openRooms } from '../boot/rooms'
import { renew } from '../boot/VersionCompare'
import { Control } from '../control/Control'
import { Data } from '../data/Data'
import type { Id } from '../data/ids'
import { JsonUtils } from '../data/JsonUtils'
import { ADVENTURE_MODEL } from '../data/roomModes'
import { eventUtils } from '../framework/events'
import { type GameServer, game } from '../framework/game'
import { Net } from '../net'
import { SocketEvent } from '../net/SocketEvent'
import type { BoardEvent } from './events/EventInfo'
import { kindNumber } from './events/kinds'

// loaded before the tests, since it may take longer than a test's time limit
await openRooms()

/** A sign of life, which needs no answer here. */
const HEARTBEAT = 998

/** Milliseconds. Timers of a fight are shorter and run out in tests; the players' clocks are longer and never do. */
const PATIENCE = 10_000

/**
 * For tests: the client and the practice server in one process. Messages are encoded as on a real line, and `settle`
 * returns when all of them are answered. Screens that readers open are only noted; a test shows those that it needs.
 */
export async function openAdventure(seed = 1, plan: Partial<MatchPlan> = {}) {
  const hand = openClient()
  JsonUtils.config = constants
  /** Names of the `Control` functions that were called, in order. */
  const opened: string[] = []
  Object.setPrototypeOf(Control, new Proxy({}, { get: (_, name) => () => opened.push(String(name)) }))

  const random = randomFrom(seed)
  const net = new Net()
  renew(net)
  const asked: [RequestId, Buffer][] = []
  const told: [ReplyId, Buffer][] = []
  const timers = new Map<object, () => void>()
  /** The latest message of each id that the server has sent. */
  const heard = new Map<number, object>()

  const tell = (id: ReplyId, message: object) => {
    heard.set(id, message)
    told.push([id, replies.encode(id, message as Record<string, unknown>)])
  }
  const host: Host = {
    account: createAccount({ newcomer: false, now: 1_700_000_000_000, random }),
    others: otherPlayers(random),
    friend: () => undefined,
    matches: { plan: { ...usual, ...quick, ...plan }, prize: 0 },
    push: tell,
    later(delay, action) {
      const timer = {}
      if (delay < PATIENCE) timers.set(timer, action)
      return () => timers.delete(timer)
    },
    now: () => 1_700_000_000_000,
    random,
  }

  /** Sends the answer ahead of the messages that were pushed while it was made. */
  function answer(id: RequestId, payload: Buffer) {
    const before = told.length
    const reply = fields[id] as ((ask: object, host: Host) => object | undefined) | undefined
    if (!reply) throw new Error(`nothing answers message ${id}`)
    const result = reply(requests.decode(id, payload), host)
    const pushed = told.splice(before)
    if (result) tell(id as ReplyId, result)
    told.push(...pushed)
  }

  /** Lets the server's next timer run out; false when there is none. */
  function wait() {
    const [next] = timers
    if (!next) return false
    const [timer, action] = next
    timers.delete(timer)
    action()
    return true
  }

  /** Delivers messages and runs timers until none are left, also after the client has heard that all are answered. */
  function settle() {
    const isBusy = () => told.length > 0 || asked.length > 0
    do {
      for (let message = told.shift(); message; message = told.shift()) net.readList.get(message[0])?.(message[1])
      const request = asked.shift()
      if (request) answer(...request)
      if (!isBusy()) eventUtils.event(SocketEvent.ANSWERED)
    } while (isBusy() || wait())
  }

  /** Tests may also send what no screen would. */
  function send(id: RequestId, ...args: unknown[]) {
    if (id === HEARTBEAT) return
    const written = net.sendList.get(id)?.(args)
    if (!written) throw new Error(`nobody writes message ${id}`)
    asked.push([id, Buffer.from(written.payload)])
  }

  game.server = { ing: true, awaited: [], send } as unknown as GameServer

  const play = {
    host,
    hand,
    /** Brings the adventure to where a test needs it. */
    adventure: new AdventureScript(host),
    opened,
    settle,
    heard: <Id extends ReplyId>(id: Id) => heard.get(id) as Replies[Id],
    /** Sends a request, and settles all that follows. */
    ask(id: RequestId, ...args: unknown[]) {
      send(id, ...args)
      settle()
    },
    /** The server has the request, but its answer is lost. */
    lose(id: RequestId, ...args: unknown[]) {
      send(id, ...args)
      play.cut()
    },
    /** Cuts the line, after or before the server has received the last requests. The client signs in anew. */
    cut(isHeard = true) {
      for (const request of asked.splice(0)) if (isHeard) answer(...request)
      while (wait());
      told.length = 0
      play.ask(1020, 3, 'visitor')
    },
  }
  play.ask(1020, 3, 'visitor')
  Data.room.model = ADVENTURE_MODEL
  opened.length = 0
  return play
}

export type Play = Awaited<ReturnType<typeof openAdventure>>

const sorted = (list: readonly Id[]) => list.map(String).sort()

/** The run as the client has it, and as the server has it. */
export function mirrors({ adventure, wallet }: Account) {
  const { adventureUtils: own, adventureMapData: map, user } = Data
  const { run, maps } = adventure
  const progress = [map.model_easy.challenge_max_point, sorted(map.model_easy.island_reward_geted_record)]
  const truth = [maps[1].cleared, sorted(maps[1].boxes.map(stage => stage / 10))]
  if (!run) return [progress, truth]
  const heroes = own.useHeroBattle().map(id => own.getHeroByID(id))
  const isLeft = (event?: BoardEvent) => event && !event.delete
  return [
    {
      progress,
      lineup: heroes.map(hero => hero?.id),
      cards: sorted(own.heroTalentList()),
      worn: heroes.map(hero => hero?.equipArr),
      bag: own.bag.map(Number),
      runes: heroes.map(hero => hero?.usedRuneArr?.[0]),
      gains: [own.trainArr, own.blessArr, own.demonArr],
      chapter: [own.chapterIndex, own.eventNumber, own.eventAllNumber],
      amounts: [own.money, own.exp, own.refresh_time, own.needSelectRune, user.us],
      state: [own.alive, own.haveResultReward, own.rookieId],
      board: own.eventArr.filter(isLeft).map(event => [event?.position, event?.id, event?.type, event?.info]),
    },
    {
      progress: truth,
      lineup: run.lineup,
      cards: sorted(run.cards),
      worn: run.lineup.map(id =>
        wornList(run.gear.worn).flatMap(({ heroId, equipId }) => (heroId === id ? equipId : [])),
      ),
      bag: Array.from({ length: 30 }, (_, place) => run.gear.bag.get(place) ?? 0),
      runes: run.lineup.map(id => run.runes.get(id)),
      gains: [run.trainings, run.blessings, run.pacts],
      chapter: Object.values(chapterOf(run)),
      amounts: [run.silver, run.exp, run.refreshes, run.runesToChoose, wallet.get(7)],
      state: [Number(run.alive), Number(run.canSettle), run.strategyId],
      board: [...run.board]
        .sort(([a], [b]) => a - b)
        .map(([place, { id, kind, info }]) => [place, id, kindNumber(kind), info]),
    },
  ]
}
