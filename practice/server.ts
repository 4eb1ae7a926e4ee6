import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { WebSocketServer } from 'ws'
import type { Account } from './account/account'
import { createAccount } from './account/start'
import { AdventureScript } from './adventure/script'
import { fields } from './fields'
import { beginDay, tellDay } from './fields/days'
import type { Host } from './host'
import { httpService, type Maintenance } from './http'
import { leaveRoom } from './match/friendRoom'
import { type MatchPlan, usual } from './match/plan'
import { goOn } from './match/timers'
import type { Replies } from './messages'
import { otherPlayers } from './others'
import { type Random, randomFrom } from './random'
import { Script } from './script'
import { versionService } from './version'
import type { ReplyId, RequestId } from './wire/catalogue'
import { Connection, computerTime, type Line, type Request, type Time } from './wire/connection'
import type { Fields } from './wire/records'

const LOGIN = 1020
/** Requests with which a client finds out who the player is, or withdraws the deletion of the account. */
const BEFORE_LOGIN: RequestId[] = [1000, 1002, 1010, 1011, 1012, 1022, 1023, 1024, 1031]

export interface Options extends Partial<Time> {
  /** The address at which it listens. At 127.0.0.1, the usual one, only players on this machine reach it. */
  host?: string
  /** Ports; 0 takes any free one. */
  port?: number
  versionPort?: number
  httpPort?: number
  /** The same seed gives the same account and the same luck. */
  seed?: number
  /** An account that has seen nothing of the game yet. */
  newcomer?: boolean
  /** How matches go, where it differs from the usual. */
  match?: Partial<MatchPlan>
  /** Called with every fault as soon as it is noticed. */
  onFault?: (text: string) => void
}

/** A player at the server. */
interface Seat {
  readonly host: Host
  /** The connection on which the player signed in last. */
  line?: Connection
  /** Messages pushed while a request is carried out; they follow its answer. */
  held?: [ReplyId, Fields][]
}

/** The game's services on this machine, with one account kept in memory, and a second one for a friend who joins. */
export class PracticeServer {
  /** Faults and answers that a test orders from the game server. */
  readonly script = new Script()
  /** Faults that a test orders from the version service. */
  readonly versionScript = new Script()
  /** The player's account; a test may change it at any time. */
  readonly account: Account
  /** Every request of the client, in order, without heartbeats and repetitions. */
  readonly received: Request[] = []
  /** What the client did against the protocol, and requests that nothing answers. */
  readonly faults: string[] = []
  /** Error reports of the client. */
  readonly reports: string[] = []
  /** While set, the notice service keeps the client out. */
  maintenance: Maintenance | undefined
  /** What the version service answers. */
  readonly version = versionService(0)

  readonly #game = createServer()
  readonly #versions = createServer()
  readonly #http = httpService(this)
  /** The game server and the version service, each with the function that takes a new client. */
  readonly #services: { server: Server; script: Script; take: (line: Line) => void }[] = []
  readonly #connections = new Set<Connection>()
  /** Lines whose player has signed in on another one. What was still on its way there is no fault. */
  readonly #left = new WeakSet<Connection>()
  readonly #timers = new Set<() => void>()
  /** The player, then the friend who has joined from another client. */
  readonly #seats: Seat[] = []
  readonly #onFault: Options['onFault']
  readonly #random: Random
  readonly #time: Time

  constructor({ seed = 1, newcomer = false, match = {}, now, later, onFault }: Options) {
    this.#onFault = onFault
    this.#random = randomFrom(seed)
    this.#time = { now: now ?? computerTime.now, later: later ?? computerTime.later }
    this.account = createAccount({ newcomer, now: this.#time.now(), random: this.#random })
    this.#seat(this.account, otherPlayers(this.#random), { ...usual, ...match })
    this.#accept(this.#game, this.script, (connection, request) => this.#play(connection, request))
    this.#accept(this.#versions, this.versionScript, connection => connection.send(1041, { ...this.version }))
  }

  get #player() {
    return this.#seats[0]
  }
  get #host() {
    return this.#player.host
  }

  get port() {
    return portOf(this.#game)
  }

  get versionPort() {
    return portOf(this.#versions)
  }

  get httpPort() {
    return portOf(this.#http)
  }

  /** How the player's matches go; what a test leaves out is as usual. */
  set match(plan: Partial<MatchPlan>) {
    this.#host.matches.plan = { ...usual, ...plan }
  }

  get match(): MatchPlan {
    return this.#host.matches.plan
  }

  /** The players whom the server plays. */
  get others() {
    return this.#host.others
  }

  /** The match that the player is in; a test may change it at any time. */
  get running() {
    return this.#host.matches.running
  }

  /** Brings the player's adventure to where a test or a picture needs it. */
  get adventure() {
    return new AdventureScript(this.#host)
  }

  /** Keys of the frames on their way to the client, or back as an acknowledgement. */
  get unacknowledged() {
    const { line } = this.#player
    return line && this.#connections.has(line) ? line.unacknowledged : []
  }

  async listen({ host = '127.0.0.1', port = 0, versionPort = 0, httpPort = 0 }: Options) {
    const open = (server: Server, port: number) =>
      new Promise<void>((resolve, reject) => {
        server.once('error', reject)
        server.listen(port, host, resolve)
      })
    await Promise.all([open(this.#game, port), open(this.#versions, versionPort), open(this.#http, httpPort)])
    this.version.gamePort = this.port
  }

  async stop() {
    for (const connection of this.#connections) connection.drop()
    await Promise.all([this.#game, this.#versions, this.#http].map(close))
    for (const cancel of this.#timers) cancel()
  }

  /** Connects a client of the same process without a network; false when it is refused. */
  connect(port: number, line: Line): boolean {
    const service = this.#services.find(({ server }) => portOf(server) === port)
    if (!service || service.script.takeRefusal()) return false
    service.take(line)
    return true
  }

  /** Replaces the player's account by a new one. */
  renewAccount(newcomer: boolean) {
    const { matches } = this.#player.host
    if (matches.running) goOn(matches.running)
    matches.running = undefined
    Object.assign(this.account, createAccount({ newcomer, now: this.#time.now(), random: this.#random }))
  }

  /** Sends a message of the server's own accord. Without a signed-in client it is lost. */
  push<Id extends ReplyId>(id: Id, fields: Replies[Id]) {
    this.#host.push(id, fields)
  }

  /** Sends again what the client has not acknowledged. */
  resend() {
    this.#player.line?.resend()
  }

  /** Lets another client of the player in while his own one stands still. That one's line is back afterwards. */
  async lend(visit: () => Promise<void>) {
    const seat = this.#player
    const { line } = seat
    seat.line = undefined
    try {
      await visit()
    } finally {
      this.#player.line?.drop()
      seat.line = line
    }
  }

  /** Cuts the line to the player, also one on which he has yet to sign in. */
  drop() {
    const friend = this.#seats[1]?.line
    for (const connection of this.#connections) if (connection !== friend) connection.drop()
  }

  #accept(server: Server, script: Script, answer: (connection: Connection, request: Request) => void) {
    const sockets = new WebSocketServer({ server, path: '/socket', verifyClient: () => !script.takeRefusal() })
    const take = (socket: Line) => {
      const connection = new Connection(
        socket,
        script,
        {
          request: request => {
            this.received.push(request)
            if (script.takeCut(this.received.length, false)) connection.drop()
            else if (!script.silent) answer(connection, request)
          },
          heartbeat: () => this.#greetDay(connection),
          fault: text => this.#fault(text),
          closed: () => {
            this.#connections.delete(connection)
            this.#miss(connection)
          },
        },
        this.#time,
      )
      this.#connections.add(connection)
    }
    sockets.on('connection', take)
    this.#services.push({ server, script, take })
  }

  #seat(account: Account, others: Host['others'], plan: MatchPlan) {
    const seat: Seat = {
      host: {
        account,
        others,
        friend: uid => this.#seats.find(({ host }) => host.account.uid === uid && host !== seat.host)?.host,
        matches: { plan, prize: 0 },
        push: (id, fields) => {
          if (seat.held) seat.held.push([id, fields])
          else seat.line?.send(id, fields)
        },
        later: (delay, action) => this.#later(delay, action),
        now: this.#time.now,
        random: this.#random,
      },
    }
    this.#seats.push(seat)
    return seat
  }

  /**
   * Whoever comes back gets his account again; anybody else gets the player's, or the guest's while somebody is playing
   * with the first.
   */
  #signIn(connection: Connection, openId: unknown) {
    const [player] = this.#seats
    // nobody is playing with an account that was renewed, although the former line may still be open
    const isTaken =
      player.host.account.openId && player.line && player.line !== connection && this.#connections.has(player.line)
    const own = this.#seats.find(({ host }) => host.account.openId === openId)
    const seat = own ?? (isTaken ? (this.#seats[1] ?? this.#seatGuest()) : player)
    if (seat.line === connection) return
    if (seat.line && this.#connections.has(seat.line)) {
      seat.line.send(88, {})
      this.#left.add(seat.line)
    }
    seat.line = connection
  }

  /** A player who doesn't come back in time leaves the friends' room, but not before a running match is over. */
  #miss(connection: Connection) {
    const seat = this.#seats.find(({ line }) => line === connection)
    const { matches } = seat?.host ?? {}
    if (!matches?.friendRoom && !matches?.running?.room) return
    seat?.host.later(this.match.awayMs, () => {
      if (seat.line !== connection) return
      if (matches.running) this.#miss(connection)
      else leaveRoom(seat.host)
    })
  }

  #seatGuest() {
    const { host } = this.#player
    const guest = createAccount({ newcomer: false, now: this.#time.now(), random: this.#random })
    Object.assign(guest, { uid: this.account.uid + 1, nickName: '' })
    return this.#seat(guest, host.others, host.matches.plan)
  }

  /** Whoever is refused at the login hears nothing of the game. */
  #refuse(seat: Seat, id: number, { code }: Fields) {
    if (id === LOGIN && code !== 1) seat.line = undefined
  }

  /** Tells a player who does nothing at midnight that a new day has begun. */
  #greetDay(connection: Connection) {
    const seat = this.#seats.find(({ line }) => line === connection)
    if (seat && beginDay(seat.host)) tellDay(seat.host)
  }

  #play(connection: Connection, { id, fields: ask }: Request) {
    if (id === LOGIN) this.#signIn(connection, ask.openId)
    const signedIn = this.#seats.find(({ line }) => line === connection)
    if (!signedIn && !BEFORE_LOGIN.includes(id)) {
      if (!this.#left.has(connection)) this.#fault(`message ${id} before the login`)
      return
    }
    const seat = signedIn ?? this.#player
    const { host } = seat
    const scripted = this.script.takeAnswer(id)
    if (scripted) {
      this.#refuse(seat, id, scripted)
      connection.send(id as ReplyId, scripted)
      return
    }
    const reply = fields[id] as ((ask: Fields, host: Host) => Fields | undefined) | undefined
    if (!reply) {
      this.#fault(`nothing answers message ${id}`)
      return
    }
    const following: [ReplyId, Fields][] = []
    seat.held = following
    let answer: Fields | undefined
    try {
      const isNewDay = beginDay(host)
      answer = reply(ask, host)
      if (isNewDay && id !== LOGIN) tellDay(host)
    } finally {
      seat.held = undefined
    }
    if (this.script.takeDrop(id) || this.script.takeCut(this.received.length, true)) {
      connection.drop()
      return
    }
    if (answer) {
      this.#refuse(seat, id, answer)
      connection.send(id as ReplyId, answer)
    }
    for (const [id, fields] of following) connection.send(id, fields)
  }

  #later(delay: number, action: () => void) {
    const stop = this.#time.later(delay, () => {
      this.#timers.delete(cancel)
      try {
        action()
      } catch (error) {
        this.#fault((error as Error).message)
      }
    })
    const cancel = () => {
      this.#timers.delete(cancel)
      stop()
    }
    this.#timers.add(cancel)
    return cancel
  }

  #fault(text: string) {
    this.faults.push(text)
    this.#onFault?.(text)
  }
}

const portOf = (server: Server) => (server.address() as AddressInfo).port

const close = (server: Server) =>
  new Promise<void>(resolve => {
    server.close(() => resolve())
    server.closeAllConnections()
  })
