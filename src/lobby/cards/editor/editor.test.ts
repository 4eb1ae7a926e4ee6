/*
 * Plays the deck editor in a headless lobby, with the tests giving the server's answers through
 * the lobby's readers. Changes sent as 2811 are caught and written down as text, so a test can
 * compare the whole set of six slots. The deck has three heroes that begin with 4, 5 and 6 cards,
 * which gives one with two free slots, one with a single free slot and one that is full.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { Data } from '../../../data/Data'
import type { LineupHero } from '../../../data/player'
import type { List } from '../../../engine'
import type { Hand } from '../../../engine/headless'
import { type GameRequest, type GameServer, game, type Requests } from '../../../framework/game'
import { done, forget, listen, openLobby, show } from '../../fixture'
import '../../../fight'
import { readers } from '../..'
import type { HeroCardEditScene } from './HeroCardEditScene'
import type { ItemHeroCardEditEasyCard } from './ItemHeroCardEditEasyCard'
import type { ItemHeroCardEditTab } from './ItemHeroCardEditTab'
import type { ItemHeroCardEditTalent } from './ItemHeroCardEditTalent'

const [KNIGHT, ARCHER, MAGE] = [120801, 120201, 120301]

const answer = listen(readers)

let hand: Hand
let scene: HeroCardEditScene
/** The sets of cards that were sent. */
let sets: string[]

/**
 * The cards that a hero can have, in the order of the data. The tests dress heroes from its start,
 * so the cards on offer begin at the index where the worn ones end.
 */
const poolOf = (hero: number) => String(Data.talentArr[hero]?.heroCardID).split('|').map(Number)
const slotsOf = (tab: ItemHeroCardEditTab) => tab.list.cells as ItemHeroCardEditEasyCard[]
const cards = () => (scene.panel as List).cells as ItemHeroCardEditTalent[]
/**
 * Reads the hero itself, not the lineup, to see whether a change has reached it as well.
 */
const held = (hero: number) => Data.heroUtils.heroAll[hero]?.talentArr?.map(({ id }) => id)
const tabs = () => [scene.p1, scene.p2, scene.p3, scene.p4, scene.p5]

/** Gives a hero of the deck the first cards of its pool. */
function dress(hero: number, count: number) {
  // Makes the whole pool owned, so that no card is grey unless a test sends a shorter list.
  answer(2821, { heroId: hero, cards: poolOf(hero) })
  answer(2820, {
    heroId: hero,
    cards: poolOf(hero)
      .slice(0, count)
      .map((cardId, slot) => ({ cardId, slot })),
  })
}

/**
 * The arguments are those of the scene's addParam: the lineup to show and whether it is only to be
 * looked at. With none, the deck in use is edited.
 */
function open(...args: unknown[]) {
  scene = show<HeroCardEditScene>('HeroCardEditScene', ...args)
  hand.step()
  forget()
}

beforeEach(() => {
  hand = openLobby()
  Data.user.battleIndex = 2
  Data.fightHero[2] = [KNIGHT, ARCHER, MAGE].map((id, i) => ({ id, position: i + 1 }))
  // The counts are 4 + 0, 4 + 1 and 4 + 2, so the last hero has a card in all six slots.
  for (const [i, hero] of [KNIGHT, ARCHER, MAGE].entries()) dress(hero, 4 + i)
  sets = []
  const { send } = game.server
  game.server = {
    send: (...[id, ...args]: GameRequest) => {
      // Only 2811 is held back; other requests go on to the sender that was there before.
      if (id !== 2811) return send(id, ...args)
      const [, hero, deck, slots] = args as Requests[2811]
      sets.push(`${hero} in ${deck}: ${slots.map(({ position, id }) => `${position}=${id}`).join(' ')}`)
    },
  } as unknown as GameServer
  open()
})

it('shows the heroes of the deck, the cards that the first one could still take, and what the deck carries', () => {
  // A banner has six slots even where cards are missing, while the two places without a hero have
  // none.
  expect(tabs().map(tab => slotsOf(tab).length)).toEqual([6, 6, 6, 0, 0])
  expect(tabs().map(tab => tab.frame.visible)).toEqual([true, false, false, false, false])
  expect(scene.panel.array).toEqual(
    poolOf(KNIGHT)
      .slice(4)
      .map(id => ({ id })),
  )
  expect(scene.tg_list.array.map(({ id }: { id: number }) => id)).toEqual([1, 2, 4])
  expect([...slotsOf(scene.p1), ...cards()].some(({ btn, light }) => btn.visible || light.visible)).toBe(false)
})

it('a tap chooses another hero; an empty place leaves the cards on the table', () => {
  hand.tap(scene.p2.head)
  const offered = scene.panel.array
  // The archer wears the cards 0 to 4 of its pool, so the first one on offer is number 5.
  expect([scene.p2.frame.visible, offered[0].id]).toEqual([true, poolOf(ARCHER)[5]])
  hand.tap(scene.p5)
  // No hero belongs to the fifth place, so the marks go out, but the table still offers the
  // archer's cards.
  expect([tabs().some(tab => tab.frame.visible), scene.panel.array]).toEqual([false, offered])
})

describe('a card', () => {
  const use = (card: ItemHeroCardEditTalent) => {
    hand.tap(card.card)
    hand.run(200)
    hand.tap(card.btn_use)
  }

  it.each([
    ['first', 1],
    ['second', 3],
  ])('of the %s row goes into the first free slot, and shows there at once', (_, place) => {
    const pool = poolOf(KNIGHT)
    const chosen = pool[4 + place]
    use(cards()[place])
    // Four cards are worn, so the new one lands in slot 4 and slot 5 stays 0.
    const set = [...pool.slice(0, 4), chosen, 0]
    expect(sets).toEqual([`${KNIGHT} in 2: ${set.map((id, i) => `${i}=${id}`).join(' ')}`])
    // Checked before any answer is given: the hero and its banner already show the card while the
    // wait is still on.
    expect([done, held(KNIGHT), slotsOf(scene.p1)[4].place.visible]).toEqual([['wait'], set, false])
    answer(2811, { code: 1, heroId: KNIGHT, deck: 2, cards: set.map((cardId, slot) => ({ slot, cardId })) })
    const others = pool.slice(4).filter(id => id !== chosen)
    expect(scene.panel.array).toEqual(others.map(id => ({ id })))
    // a card that is selected when the others move up
    hand.tap(cards()[0].card)
    // Without its first entry the table moves the next card into the selected cell. Its id differs
    // from the one kept there, so the buttons must close.
    scene.panel.array = scene.panel.array.slice(1)
    expect(cards().some(({ btn }) => btn.visible)).toBe(false)
  })

  it.each([-7, 1])('is back where it was only after a refusal: %i', code => {
    const before = held(KNIGHT)
    use(cards()[0])
    const changed = held(KNIGHT)
    const set = (changed ?? []).map((cardId, slot) => ({ slot, cardId }))
    // A refusal brings only its code, as the reader stops before it would read the hero and the
    // cards.
    answer(2811, code === 1 ? { code, heroId: KNIGHT, deck: 2, cards: set } : { code })
    expect(held(KNIGHT)).toEqual(code === 1 ? changed : before)
    // Slot 4 is empty again after the refusal -7 and filled after the acceptance 1.
    expect(slotsOf(scene.p1)[4].place.visible).toBe(code !== 1)
    // a later refusal is not about this card
    answer(2811, { code: -7 })
    // The first answer has used up the stored undo, so another refusal finds nothing to take back.
    expect(held(KNIGHT)).toEqual(code === 1 ? changed : before)
  })

  it('finds no room in a full set', () => {
    hand.tap(scene.p3.head)
    use(cards()[0])
    // Nothing is sent for the mage's six full slots; the player only gets the tip.
    expect([sets, done.at(-1)]).toEqual([[], 'sTips 卡牌列表已满'])
  })

  it('is taken out of its slot alone', () => {
    const slot = slotsOf(scene.p2)[3]
    hand.tap(slot)
    hand.run(200)
    expect([scene.p2.frame.visible, slot.btn.visible]).toEqual([true, true])
    hand.tap(slot.btn_off)
    // Five cards and one empty slot, with index 3 set to 0: the cards behind it keep their places
    // and do not move up.
    const set = poolOf(ARCHER).slice(0, 5).concat(0).with(3, 0)
    expect(sets).toEqual([`${ARCHER} in 2: ${set.map((id, i) => `${i}=${id}`).join(' ')}`])
  })

  it('changes the set of the deck in use, though its hero still has the cards of the one before', () => {
    // Gives the hero a set of one card that differs from the deck's. Were that set used, the
    // request would hold the wrong cards.
    Object.assign(Data.heroUtils.heroAll[KNIGHT] as object, { talentArr: [{ position: 0, id: poolOf(KNIGHT)[9] }] })
    use(cards()[0])
    const set = [...poolOf(KNIGHT).slice(0, 5), 0]
    expect(sets).toEqual([`${KNIGHT} in 2: ${set.map((id, i) => `${i}=${id}`).join(' ')}`])
  })

  it('can be looked at, and made if the player lacks it', () => {
    // An empty list leaves the knight without owned cards, so both the worn card and the one on
    // offer turn grey, with one filter each.
    answer(2821, { heroId: KNIGHT, cards: [] })
    hand.tap(slotsOf(scene.p1)[0])
    hand.run(200)
    hand.tap(slotsOf(scene.p1)[0].btn_info)
    expect(done.at(-1)).toBe('showTalentInfoPanel true')
    expect([slotsOf(scene.p1)[0].box.filters.length, cards()[0].card.filters.length]).toEqual([1, 1])
  })
})

it('a lineup that is only to be looked at shows every card in colour and keeps them', () => {
  // Only the knight is in this lineup, so just one of the five banners has slots.
  const lineup: LineupHero[] = [{ id: KNIGHT, position: 1, talentArr: Data.heroUtils.heroAll[KNIGHT]?.talentArr }]
  // The player owns none of these cards now, yet the slot must have no filter, since the view is
  // not for editing.
  answer(2821, { heroId: KNIGHT, cards: [] })
  scene.detach()
  open(lineup, true)
  const [slot] = slotsOf(scene.p1)
  expect([tabs().filter(tab => slotsOf(tab).length).length, slot.box.filters.length]).toEqual([1, 0])
  hand.tap(slot)
  hand.run(200)
  hand.tap(slot.btn_off)
  // The button still answers, but with a tip, and no set is sent.
  expect([sets, done.at(-1)]).toEqual([[], 'sTips 不可编辑'])
})

it('the decks that come anew after a lost line are edited from then on', () => {
  const heroes = [{ heroId: MAGE, position: 1, skin: '0' }]
  // The new deck holds the mage alone. The scene was opened without a lineup, so it reads the deck
  // in use afresh and needs no reopening.
  answer(2065, { decks: [{ deck: 2, name: '', heroes }] })
  dress(MAGE, 2)
  // The mage has moved to the first banner and wears two cards, so the offer begins with number 2
  // of its pool.
  expect([slotsOf(scene.p1).length, slotsOf(scene.p2).length, scene.panel.array[0].id]).toEqual([6, 0, poolOf(MAGE)[2]])
})
