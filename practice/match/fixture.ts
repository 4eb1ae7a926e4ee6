import { expect } from 'vitest'
import { quick, startPractice } from '..'
import { Peer } from '../peer'
import { Mode, Phase } from './Match'
import type { MatchPlan } from './plan'

const soon = <T>(value: () => T) => expect.poll(value, { interval: 5, timeout: 5000 })

/** For tests: a player with a server of his own, who goes through matches by messages alone. */
export async function openTable() {
  const practice = await startPractice({ match: quick })

  const table = {
    practice,
    peer: await signIn(),
    plan(changes: Partial<MatchPlan>) {
      practice.match = { ...quick, ...changes }
    },

    get match() {
      if (!practice.running) throw new Error('no match is running')
      return practice.running
    },
    get own() {
      return table.match.own
    },
    get hand() {
      return table.own.record.handCardArray.map(({ cardID }) => cardID)
    },
    get turn() {
      return practice.running?.pick?.turns[0]
    },

    phase: (phase: number, round = 1) =>
      soon(() => [practice.running?.phase, practice.running?.round]).toEqual([phase, round]),
    /** Waits until everything sent so far has arrived: an answer comes after it. */
    hearAll: () => table.peer.ask(10001, {}),
    async ownPick() {
      await soon(() => table.turn?.uid).toBe(practice.account.uid)
      await table.hearAll()
    },

    async queue(mode: number) {
      expect(await table.peer.ask(4050, { mode })).toEqual({ mode, state: -1 })
      table.peer.send(3001, { mode, isGuide: 0 })
      await table.peer.next(3003)
    },
    /** Loads the fight and enters it, up to the opening hand. */
    async load(mode: number) {
      const { peer } = table
      await peer.until(() => peer.messages.some(({ id, fields }) => id === 3130 && fields.code === 1))
      peer.send(3140, { percent: 100, mode })
      expect((await peer.next(3001)).opponent).toBe(table.match.other.uid)
      await peer.ask(7301, { mode })
      await table.phase(Phase.choice)
    },
    /** Enters a crazy ranked match and waits until the opponent has ended the first turn. */
    async enterPlay() {
      const mode = Mode.crazy
      await table.queue(mode)
      await table.load(mode)
      await table.peer.ask(4025, { cards: [], mode })
      await table.ownTurn()
    },
    async ownTurn(round = 1) {
      await table.phase(Phase.play, round)
      await soon(() => table.match.other.finished).toBe(true)
      await table.hearAll()
    },
    use: (cardId: number, type = 1) =>
      table.peer.ask(4003, { type, cardId: String(cardId), mode: practice.running?.mode ?? Mode.crazy }),

    /** The line is cut; the client comes back and asks for the room, then for its state. */
    async comeBack() {
      practice.drop()
      table.peer = await signIn()
      const { state, mode = 0, players = [] } = await table.peer.ask(2400, { mode: 0 })
      expect([state, players.length]).toEqual([1, 2])
      return table.peer.ask(4050, { mode })
    },
    async close() {
      expect(practice.faults).toEqual([])
      await practice.stop()
    },
  }
  return table

  async function signIn() {
    const peer = await Peer.connect(practice.port)
    await peer.ask(1020, { platform: 3, openId: 'v', nickname: '阿灯', headUrl: '', sex: 0, mobile: '' })
    await peer.next(2500)
    return peer
  }
}

export type Table = Awaited<ReturnType<typeof openTable>>
