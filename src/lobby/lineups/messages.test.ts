/*
 * Feeds messages of the server to the readers of lineups, helps, card sets and runes, and checks
 * what they leave in `Data`. Before each test three decks are read, with deck 2 in use. `read`
 * plays a message and returns the requests and calls it caused, which are also collected in
 * `done`. `hears` adds events to the same log, so that their order among the calls can be checked.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { Data } from '../../data/Data'
import type { CardSlot } from '../../data/player'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { cardSets } from '../cards/cardSets'
import { done, listen, openLobby } from '../fixture'
import { runes } from '../runes/messages'
import { lineups } from './messages'
import { deckProps } from './propMessages'

const [OWN, ENEMY] = [5001, 5002]
const [PRIEST, ARCHER, KNIGHT] = [110101, 120201, 110201]

const read = listen([lineups, deckProps, cardSets, runes])

const hears = (event: string) => eventUtils.on(event, event, () => done.push(event))
/**
 * An entry of a changed lineup, which tells nothing about skins. `dressed` is the fuller form that
 * comes with whole decks.
 */
const place = (heroId: number, position: number) => ({ heroId, position })
const dressed = (heroId: number, position: number) => ({ heroId, position, skin: '0' })

beforeEach(() => {
  openLobby()
  Data.user.uid = OWN
  Data.user.battleIndex = 2
  read(2065, {
    decks: [
      { deck: 1, name: '', heroes: [dressed(KNIGHT, 1)] },
      { deck: 2, name: '潮汐', heroes: [dressed(PRIEST, 3), dressed(ARCHER, 1)] },
      { deck: 3, name: '空', heroes: [] },
    ],
  })
})

describe('decks', () => {
  it('ask for the cards of the heroes in use, and open the lineups for a player who wanted to see them', () => {
    // The log still holds what reading the decks has caused. Two requests go out for each hero of
    // deck 2, and none for the knight, who is in deck 1.
    expect(done).toEqual(['2820 0 110101', '2821 110101', '2820 0 120201', '2821 120201', '2834'])
    expect([Data.fightHero[3]?.groupName, Data.heroGroup.maxIndex]).toEqual(['空', 3])
    // A flag set earlier makes the next list of decks open the scene. That list is empty, so no
    // hero's cards are asked for.
    Data.temporary.isShowHero = true
    expect(read(2065, { decks: [] })).toEqual(['savePreScene', 'showMatchScene', '2834'])
  })

  it('keep what a hero carries when it moves', () => {
    read(2820, { heroId: PRIEST, cards: [{ cardId: 7, slot: 3 }] })
    read(7404, { code: 1, uid: OWN, heroId: PRIEST, deck: 2, runes: ['301'] })
    const asked = read(2068, { code: 1, deck: 2, heroes: [place(PRIEST, 4), place(KNIGHT, 1)] })
    // Two requests for each of the two heroes.
    expect(asked.filter(entry => /^28/.test(entry))).toHaveLength(4)
    const [priest, knight] = Data.fightHero[2] ?? []
    expect([priest.position, priest.runeArr, priest.talentArr?.[3].id]).toEqual([4, ['301'], 7])
    // The knight is new in this deck and brings nothing along, while the priest keeps cards and
    // runes on another place.
    expect(knight).toEqual({ id: KNIGHT, position: 1 })
    expect(Data.fightHero[2]?.groupName).toBe('潮汐')
  })

  it('stay as they were after a refusal, and are drawn again', () => {
    hears(EventName.UPDATE_BATTLE_CARD_ROLE)
    // A copy is needed: if the reader changed the stored deck itself, a mere reference would
    // change with it and the comparison would prove nothing.
    const before = structuredClone(Data.fightHero[2])
    expect(read(2068, { code: -2 })).toEqual([
      'removeWait',
      'sTips 阵容英雄超出数量',
      EventName.UPDATE_BATTLE_CARD_ROLE,
    ])
    expect(Data.fightHero[2]).toEqual(before)
  })

  it('take a copied lineup with its cards and runes', () => {
    const copied = { ...dressed(KNIGHT, 2), runeId: '', cards: [{ cardId: 9, slot: 1 }] }
    // The copied deck replaces the old one entirely, so neither the priest nor the archer is left
    // in it.
    expect(read(2829, { code: 1, deck: 2, heroes: [copied] })).toContain(`7404 ${OWN} 7 ${KNIGHT} 2`)
    expect(Data.fightHero[2]).toEqual([
      { id: KNIGHT, position: 2, skinIndex: '0', runeArr: [], talentArr: [{ id: 9, position: 1, lock: false }] },
    ])
  })
})

it('a card set is one list for the hero and its deck; cards outside the six slots are dropped', () => {
  // The index becomes the card's number: 20 goes to slot 7, 21 to slot 1 and 22 to slot 0. Slot 7
  // is outside the six, so 20 is dropped and the free slots are filled with 0.
  read(2811, { code: 1, heroId: PRIEST, deck: 2, cards: [7, 1, 0].map((slot, card) => ({ slot, cardId: card + 20 })) })
  const slots = Data.heroUtils.heroAll[PRIEST]?.talentArr as CardSlot[]
  expect(slots.map(({ id }) => id)).toEqual([22, 21, 0, 0, 0, 0])
  // `toBe` asks for the very same array. With two equal copies, a later change to one would not
  // reach the other.
  expect(Data.fightHero[2]?.[0].talentArr).toBe(slots)
  read(2811, { code: -7 })
  expect(Data.fightHero[2]?.[0].talentArr).toBe(slots)
})

it('owned heroes come first, missing ones have level 1, unknown ids are skipped; all skins are asked for', () => {
  // 999 stands for no known hero, so one of the two counts as owned.
  const heroes = [999, KNIGHT].map(heroId => ({ heroId, maxLevel: 3 }))
  // Skins are noted for decks 1 and 2. Deck 2 is in use, and its entry is the one that has to
  // remain.
  Data.skinUsedList[KNIGHT] = [1, 2].map(group => ({ group, skinIndex: '1' }))
  const asked = read(2062, { heroes })
  // One request goes out for each known hero, owned or not.
  expect(asked).toHaveLength(Data.heroUtils.heroActual.length)
  // a skin may have been changed elsewhere, and is told for the deck in use only
  expect(Data.skinUsedList[KNIGHT]).toEqual([{ group: 2, skinIndex: '1' }])
  const { heroActual, sortArr } = Data.heroUtils
  expect([heroActual[0], heroActual.at(-1), Data.user.haveHero]).toMatchObject([
    { id: KNIGHT, maxLevel: 3 },
    { maxLevel: 1 },
    1,
  ])
  // the hero information can turn its pages
  expect(sortArr).toEqual(heroActual.map(({ id }) => id))
})

it('a help for the next match is paid for and returned, whatever is on display; the first of its kind is free', () => {
  const { heroGroupState, user } = Data
  Object.assign(heroGroupState, { prop: { 2: { price: '1|200' }, 3: { price: '1|300' } }, propsUseTime: [0, 0, 4, 0] })
  user.gold = 1000
  hears(EventName.SYNC_RES)
  // Takes helps 2 and 3, then returns both, and notes the gold after each step. Help 2 is free and
  // changes nothing either way; help 3 takes 300 from 1000 and gives them back.
  const left = ([2842, 2843] as const).flatMap(id =>
    [2, 3].map(prop => {
      read(id, { code: 1, prop })
      return user.gold
    }),
  )
  expect([left, heroGroupState.propsBuyed, done]).toEqual([[1000, 700, 700, 1000], [], [EventName.SYNC_RES]])
})

describe('runes', () => {
  it('in effect stand at their level, for the side that has them', () => {
    const [first, second] = Data.runeData._getRuneList(Object.keys(Data.runeData.excal_data)[0])
    Data.fightEnemyHero = [{ id: ARCHER, position: 1 }]
    const effect = (rune: unknown, level: number) => ({ runeId: String(rune), level })
    // Level 2 of the first rune is the second in its list. Level 9 lies beyond the list and the
    // last id is unknown, so both of these stay as they were sent.
    read(7402, { uid: ENEMY, runes: [effect(first, 2), effect(first, 9), effect('none', 1)], heroId: ARCHER, mode: 7 })
    expect(Data.fightEnemyHero[0].usedRuneArr).toEqual([second, first, 'none'].map(String))
  })

  it('are made for their price', () => {
    // The price is set to 300, so a successful answer leaves 1000 - 300 = 700. The refusal before
    // it must not take anything.
    Data.runeData.setMake('2|300')
    Data.user.dust = 1000
    const [rune] = Object.keys(Data.runeData.excal_data)
    expect(read(7403, { code: -4 })).toEqual(['removeWait', 'sTips 晶尘不足'])
    read(7403, { code: 1, heroId: PRIEST, runeId: rune })
    expect([Data.runeData.have_list, Data.runeData.new_list, Data.user.dust]).toEqual([[rune], [rune], 700])
    // A full list from the server replaces the stored one, so a rune that is missing from it is
    // gone.
    read(7406, { runes: [] })
    expect(Data.runeData.have_list).toEqual([])
  })
})
