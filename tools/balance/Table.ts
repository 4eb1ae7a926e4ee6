import LZString from 'lz-string'
import type { Account } from '../../practice/account/account'
import { createAccount } from '../../practice/account/start'
import { fields } from '../../practice/fields'
import { beginDay } from '../../practice/fields/days'
import type { Host } from '../../practice/host'
import type { Matches } from '../../practice/match/Matches'
import { usual } from '../../practice/match/plan'
import type { Replies, Requests } from '../../practice/messages'
import { type OtherPlayer, otherPlayers } from '../../practice/others'
import { type Random, randomFrom } from '../../practice/random'
import type { ReplyId, RequestId } from '../../practice/wire/catalogue'

// Nobody watches these fights, and compressing their records would take most of the time.
LZString.compressToEncodedURIComponent = () => ''

interface Timer {
  at: number
  action: () => void
}

/**
 * The practice server for a player without a client: requests are answered at once, and time jumps to whatever the
 * server does next.
 */
export class Table implements Host {
  readonly account: Account
  readonly others: OtherPlayer[]
  readonly matches: Matches = { plan: usual, prize: 0 }
  readonly random: Random
  /** For each turn of the player, whether he had to throw a card away, since he couldn't pay for it. */
  readonly turns: boolean[] = []
  #now = Date.parse('2026-01-01T12:00')
  #timers: Timer[] = []
  #results: Replies[4010][] = []

  constructor(seed: number, newcomer = true) {
    this.random = randomFrom(seed)
    this.account = createAccount({ newcomer, now: this.#now, random: this.random })
    this.others = otherPlayers(this.random)
  }

  friend = () => undefined
  now = () => this.#now

  push = <Id extends ReplyId>(id: Id, reply: Replies[Id]) => {
    if (id === 4010) this.#results.push(reply as Replies[4010])
  }

  later = (delay: number, action: () => void) => {
    const timer = { at: this.#now + delay, action }
    this.#timers.push(timer)
    return () => {
      this.#timers = this.#timers.filter(other => other !== timer)
    }
  }

  /** Sends a request and gives its answer. */
  ask<Id extends RequestId>(id: Id, request: Requests[Id]) {
    const reply = fields[id]
    if (!reply) throw new Error(`nothing answers message ${id}`)
    beginDay(this)
    return reply(request, this) as Id extends ReplyId ? Replies[Id] : undefined
  }

  /** Lets time go on until the server has done the next thing. */
  wait() {
    if (!this.#timers.length) throw new Error('the server waits for the player')
    const next = this.#timers.reduce((first, timer) => (timer.at < first.at ? timer : first))
    this.#timers = this.#timers.filter(timer => timer !== next)
    this.#now = Math.max(this.#now, next.at)
    next.action()
  }

  /** Lets this time go by. */
  pass(ms: number) {
    const end = this.#now + ms
    while (this.#timers.some(({ at }) => at <= end)) this.wait()
    this.#now = end
  }

  /** The result of the match that has just ended. */
  takeResult() {
    return this.#results.pop()
  }
}
