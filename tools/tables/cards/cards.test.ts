import { beforeAll, expect, it } from 'vitest'
import cardRows from '../../../assets/tables/excel_battleCard211114.json'
import { recordOf } from '../../../practice/match/tell'
import { cards, heroes } from '../../../practice/world'
import { createStore } from '../../../src/boot/store'
import { Data } from '../../../src/data/Data'
import type { CardData } from '../../../src/data/rows'
import { parseTables } from '../../../src/data/tables'
import { applyEnergy } from '../../../src/rules/cardRoom/cardRoomSteps'
import { enumx } from '../../../src/rules/cards'
import { cardBadges } from '../../../src/rules/cardTexts/preview'
import { readTables } from '..'
import { at, type Case, CONDITIONS, inRound } from './conditions'
import { DEEDS, type Deed } from './deeds'
import { add, type Gains, tidy, times } from './gains'
import { Reader, spoken } from './Reader'
import { DISCARD, ENERGY, PLAY, rowOf, Trial } from './Trial'

/**
 * Plays every card and compares the promises of its text with the result: the numbers of its gains, and its condition
 * on both sides of the limit that it names.
 */

const fn = enumx.cardEffectFunType
const BLESSINGS = [99001, 99002, 99003, 99004]

beforeAll(() => {
  createStore()
  parseTables(readTables())
})

const ownerOf = (cardId: number) => [...heroes.values()].find(line => line.cards.includes(cardId))?.id ?? 110101

/** The text of a card outside of a fight, in sentences without their marks. */
const sentencesOf = (cardId: number) =>
  (Data.cardDataArr[cardId]?.baseDes ?? '').replace(/[@$]/g, '').split('。').filter(Boolean)

/** Finds the entry of a table with which a text begins. "N" in its keys stands for a number. */
function find<T>(table: Record<string, T>, text: string) {
  for (const [key, entry] of Object.entries(table)) {
    const pattern = key.replace(/[()]/g, '\\$&').replaceAll('N', '[+-]?(\\d+)')
    const [, ...found] = new RegExp(`^${pattern}，?(.*)$`).exec(text) ?? []
    const rest = found.pop()
    if (rest !== undefined) return { entry, rest, numbers: found.map(Number) }
  }
}

interface Meaning {
  /** Gains that the card always brings. */
  always: string[]
  /** Gains that depend on a situation, the most that they can be, and the situations to try. */
  depends: string[]
  limit: number
  cases: Case[]
  deeds: { deed: Deed; numbers: number[] }[]
}

/** Divides the text of a card into gains, conditions and deeds. */
function understand(cardId: number): Meaning {
  const meaning: Meaning = { always: [], depends: [], limit: Number.POSITIVE_INFINITY, cases: [], deeds: [] }
  for (const sentence of sentencesOf(cardId)) {
    const condition = find(CONDITIONS, sentence)
    if (condition) {
      const [gain, limit = 'Infinity'] = condition.rest.split('，最多')
      meaning.depends.push(gain)
      meaning.limit = Number.parseFloat(limit)
      meaning.cases.push(...condition.entry(...condition.numbers))
      continue
    }
    // a keyword in front of a sentence only names its effect
    const text = sentence.replace(/^[^：]*：/, '')
    const isDeed = find(DEEDS, text)?.rest === ''
    for (const clause of isDeed ? [text] : text.split('，')) {
      const deed = find(DEEDS, clause)
      if (deed?.rest === '') meaning.deeds.push({ deed: deed.entry, numbers: deed.numbers })
      else meaning.always.push(clause)
    }
  }
  return meaning
}

function costOf({ record }: Trial, cardId: number) {
  const { typeEn, enPoint } = rowOf(cardId)
  const most = Data.cardDataArr[cardId]?.maxPower
  return typeEn === 1 ? 0 : most ? Math.min(record.cur_energy, most) : enPoint
}

/** Gains that the text of a card promises in a situation, less the cost of playing it. */
function promised(trial: Trial, cardId: number, { count, after, isLucky = false, isDiscarded }: Case): Gains {
  const { always, depends, limit } = understand(cardId)
  const reader = new Reader(trial)
  const read = (clause: string) => {
    const gains = reader.read(spoken(clause, trial.match.round, isLucky))
    if (!gains) throw new Error(`nobody understands "${clause}"`)
    return gains
  }
  const base = add(...always.map(read))
  const factor = typeof count === 'number' ? count : count(trial)
  const more = depends.map(clause => {
    if (/^重演/.test(clause)) return times(base, factor)
    const scaled = times(read(clause), factor)
    return Object.fromEntries(Object.entries(scaled).map(([name, amount]) => [name, Math.min(amount, limit)]))
  })
  if (isDiscarded) return add({ energy: 1 }, ...more)
  const followers = after?.(trial.partner) ?? []
  return add(base, ...more, { energy: -costOf(trial, cardId) }, ...followers.map(id => promised(trial, id, at(0))))
}

/** Gains that the client promises with the badges below the text of a card. */
function shownOn(trial: Trial, cardId: number): Gains {
  const { match, own, other } = trial
  const { buffData, room, user } = Data
  const [self, enemy] = [own, other].map(recordOf)
  const { round: roundNumber, lastFight: lastFightRecord } = match
  Object.assign(buffData, { self_obj: self, self_temp_obj: self, enemy_obj: enemy, enemy_temp_obj: enemy })
  Object.assign(buffData, { obj: { roundNumber, lastFightRecord } })
  applyEnergy(buffData, true)
  user.uid = own.uid
  room.round = roundNumber
  room.selfTowerHp = Object.fromEntries(own.towers.entries())
  Data.fightHero[user.battleIndex] = trial.heroes.map((id, position) => ({ id, position }))

  const card = Data.cardDataArr[cardId] as CardData
  const gains: Gains = {}
  for (const { type, target, value } of cardBadges(card)) {
    if (type === fn.energyAdd || type === fn.energyChange) gains.energy = Number(value) - costOf(trial, cardId)
    if (type === fn.expAdd && value) gains[`experience ${target}`] = Number(value)
    if (type === fn.addCardNumAdd && value) gains.refills = Number(value)
  }
  return gains
}

/** The amount in the brackets of a text. */
function bracketOn(cardId: number) {
  const text = Data.cardDataArr[cardId]?.fightDes ?? ''
  const placeholder = Data.cardUtils.extraDes(cardId).find(({ old }) => text.includes(old))
  return placeholder && Number(placeholder.new.slice(1, -1))
}

it('every card belongs to a hero or a blessing', () => {
  const known = new Set([...cards, ...BLESSINGS])
  expect(cardRows.filter(({ cardID }) => !known.has(cardID))).toEqual([])
})

it.each([...cards, ...BLESSINGS].map(id => [rowOf(id).cardName, id, rowOf(id).cardReq] as const))(
  '%s %i does what it says: %s',
  (_, cardId) => {
    const { cases, deeds, depends } = understand(cardId)
    const text = sentencesOf(cardId).join()
    if (!cases.length) cases.push(at(0))
    if (/\d至\d/.test(text)) cases.push({ ...cases[0], isLucky: true })
    if (text.includes('回合数')) cases.push(at(0, inRound(4)))
    for (const situation of cases) {
      const trial = new Trial(ownerOf(cardId))
      const { before, after, isLucky, isDiscarded } = situation
      before?.(trial, cardId)
      trial.record.cur_energy ||= ENERGY
      const expected = tidy(promised(trial, cardId, situation))
      trial.hold(cardId, isLucky ? 0.999 : 0.001)
      if (!after && !isDiscarded) expect(expected).toMatchObject(shownOn(trial, cardId))
      const bracket = bracketOn(cardId)
      if (bracket !== undefined) {
        const rest = depends.length ? promised(trial, cardId, { ...situation, count: 0 }) : { energy: expected.energy }
        expect(bracket).toBe(Object.values(tidy(add(expected, times(rest, -1))))[0] ?? 0)
      }
      const seen = trial.changeBy(() => {
        trial.use(cardId, isDiscarded ? DISCARD : PLAY)
        for (const id of after?.(trial.partner) ?? []) trial.use(id)
      })
      trial.nextRound()
      const next = {
        'next refills': trial.record.addCardNum - 3,
        'next limit': trial.record.curRoundUseMaxAddCardNum - 10,
      }
      expect(tidy(add(seen, next))).toEqual(expected)
    }
    for (const { deed, numbers } of deeds) {
      const [seen, told] = deed(new Trial(ownerOf(cardId)), cardId, ...numbers)
      expect(seen).toEqual(told)
    }
  },
)
