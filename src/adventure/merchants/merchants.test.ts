/*
 * Plays the stalls, boxes and deck panels of a run through taps and requests, and compares what
 * they show with the state in `Data.adventureUtils`. `beforeEach` puts a new adventure into
 * `play`, which the helpers share. `meet` starts an event and opens its panel; `tap` presses a
 * node, lets the answers settle and moves time on by 400. Where timing matters, tests press
 * through `play.hand` without settling, use `play.lose` for an answer that gets lost, or replace
 * `game.server`.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { ints } from '../../data/ids'
import type { DisplayNode, Label, List } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { type GameRequest, game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { type KindName, kindNumber } from '../events/kinds'
import { openAdventure, type Play } from '../fixture'
import type { ItemAdventureHeroCardInfo } from '../run/runes/ItemAdventureHeroInfo'
import type { TicketLine } from '../run/TicketLine'
import type { AdventureEventBoxPanel } from './boxes/AdventureEventBoxPanel'
import type { ItemAdventureEventBox } from './boxes/ItemAdventureEventBox'
import type { DeckPanel } from './deck/DeckPanel'
import type { ItemOffer } from './ItemOffer'
import type { StallPanel } from './StallPanel'

let play: Play

/**
 * A function, so that `Data.adventureUtils` is looked up when a test uses it and not when the
 * module loads.
 */
const run = () => Data.adventureUtils
/**
 * Copied, so that a deck kept from before a trade or removal can be compared with the one after
 * it.
 */
const deck = () => [...run().heroTalentList()]
const isOpen = (view: string) => !!sceneLayer.get(view)?.onDisplay

/**
 * `eventArr` may have empty places, so an entry is checked before its type is read.
 */
const eventOf = (kind: KindName) => run().eventArr.find(event => event && run().eventTypeToName(event.type) === kind)

/** Starts a run with an event of this kind, and opens its panel. */
function meet<View>(kind: KindName, view: string, silver = 500) {
  // The silver has to be set before `queryRoom`, whose answer brings it to the panel's side.
  play.adventure.start(kind, 'warriorShop').silver = silver
  run().queryRoom()
  play.settle()
  const event = eventOf(kind)
  const panel = sceneLayer.add(view, [event]) as View
  play.hand.run(400)
  // `info` comes from the board of `play.adventure`, not from the client's event. A test that
  // changes it must call `queryRoom` and settle before the panel can show the change.
  return { panel, event, info: play.adventure.run.board.get(event?.position ?? 0)?.info }
}

function tap(node?: DisplayNode) {
  // Without this, a cell that was never drawn could pass for a tap that has no effect.
  if (!node) throw new Error('nothing there to be tapped')
  play.hand.tap(node)
  play.settle()
  play.hand.run(400)
}

const cells = <Cell>(list: List) => list.cells as Cell[]

/** Arguments of the next call of this `Control` function. */
function next(operation: string): Promise<unknown[]> {
  // Has to be called before the tap that leads to the operation. The replacement removes itself at
  // its first call and only records the arguments, so the box or question itself doesn't open.
  return new Promise(done => {
    Object.assign(Control, {
      [operation](...args: unknown[]) {
        Reflect.deleteProperty(Control, operation)
        done(args)
      },
    })
  })
}

beforeEach(async () => {
  // pictures are missing here, which is reported as a warning
  vi.spyOn(console, 'warn').mockReturnValue()
  play = await openAdventure()
})

describe('a stall', () => {
  const priceOf = (equipment: number) => Data.excal_equip[equipment]?.price ?? 0
  const [BASIC, STRONG] = [10001, 11001]

  // The prices are functions because this table is built while the tests are collected, before
  // `beforeEach` has opened an adventure.
  it.each<[KindName, string, prices: () => unknown[]]>([
    ['equipment', 'AdventureEquipMall', () => [priceOf(BASIC), priceOf(BASIC)]],
    ['godEquipment', 'AdventureEquipMall', () => [priceOf(STRONG), priceOf(STRONG)]],
    ['wiseShop', 'AdventureWiseMallPanel', () => run().excal_buyGrowCoeArr],
    ['warriorShop', 'AdventureWarriorMallPanel', () => run().excal_runeBuyGrowCoeArr],
    ['train', 'AdventureTrainPanel', () => [0, 20]],
  ])('sells what the %s offers, and shows the next price', (kind, view, pricesOf) => {
    const prices = pricesOf().slice(0, 2).map(Number)
    const { panel } = meet<StallPanel>(kind, view)
    const price = () => cells<ItemOffer>(panel.list)[0].btn_buy.child<Label>('txt')?.text
    const told = [price()]
    // Counted before the purchase, to compare with the list after it.
    const offered = panel.list.array.length
    expect(panel.refresh.visible).toBe(true)
    tap(cells<ItemOffer>(panel.list)[1].btn_buy)
    // The second offer was bought, but the price is read from the first again: a purchase also
    // changes what the remaining offers cost.
    told.push(price())
    // A price of 0 is written as a word. Training costs 0 and then 20, so the button goes from 免费
    // to 20, and the 500 silver are still 500 after the first purchase.
    const written = prices.map(price => (price ? `${price}` : '免费'))
    expect([told, run().money, panel.refresh.visible]).toEqual([written, 500 - prices[0], false])
    // Training can be bought again and stays in the list; other goods leave it.
    expect(panel.list.array).toHaveLength(kind === 'train' ? offered : offered - 1)
  })

  it('sells nothing when the player has too little silver', () => {
    // One coin short, the closest case that must still be refused.
    const silver = priceOf(BASIC) - 1
    const { panel } = meet<StallPanel>('equipment', 'AdventureEquipMall', silver)
    const before = panel.list.array
    // Forgets what opening the panel has logged, so that only the refusal is compared.
    play.opened.length = 0
    tap(cells<ItemOffer>(panel.list)[0].btn_buy)
    expect([panel.list.array, play.adventure.run.silver, play.opened]).toEqual([
      before,
      silver,
      ['removeWait', 'sTips'],
    ])
  })

  it('closes with its last piece, even if the answer to the purchase is lost', () => {
    const { event, info, panel } = meet<StallPanel>('equipment', 'AdventureEquipMall')
    const [first, last] = info?.equipIDArray ?? []
    // Cut down to two pieces, so that the second purchase empties the stall.
    if (info) info.equipIDArray = [first, last]
    run().queryRoom()
    play.settle()
    expect(panel.list.array.map(({ id }) => id)).toEqual([first, last])

    // The purchase counts but its answer never comes, so the panel can learn of it only from the
    // `queryRoom` that follows.
    const buy = (equipID: number) => play.lose(20008, event?.id, JSON.stringify({ equipID }))
    for (const [id, left] of [
      [first, 1],
      [last, 0],
    ]) {
      buy(id)
      run().queryRoom()
      play.settle()
      // With 1 piece left, one price is gone from the 500 silver and the stall is open; with 0
      // left, two prices are gone and it has closed.
      expect([isOpen('AdventureEquipMall'), run().money]).toEqual([left > 0, 500 - priceOf(BASIC) * (2 - left)])
    }
  })

  it('takes two quick taps for one', () => {
    const { panel } = meet<StallPanel>('train', 'AdventureTrainPanel')
    const [{ btn_buy }] = cells<ItemOffer>(panel.list)
    // Pressed without settling, so the refresh and the second purchase come before the first
    // answer. Only the first press may count.
    play.hand.tap(btn_buy)
    play.hand.tap(panel.btn_refresh)
    tap(btn_buy)
    expect([run().trainArr.length, run().refresh_time, play.opened]).toEqual([
      1,
      0,
      expect.not.arrayContaining(['wait']),
    ])
    // Once the answer is there and time has passed, the same button sells again.
    tap(btn_buy)
    expect(run().trainArr).toHaveLength(2)
  })

  it('ignores a tap that was meant for the offer just sold', () => {
    const { panel } = meet<StallPanel>('wiseShop', 'AdventureWiseMallPanel')
    const left = () => panel.list.array.length
    const before = left()
    // Each entry is the total sold so far. The first tap buys, since `meet` has already let 400
    // pass. The one 100 later is ignored and the total stays 1; after another 400 a tap buys
    // again, which makes 2.
    const bought = [0, 100, 400].map(pause => {
      play.hand.run(pause)
      play.hand.tap(cells<ItemOffer>(panel.list)[0].btn_buy)
      play.settle()
      return before - left()
    })
    expect(bought).toEqual([1, 1, 2])
  })

  it('asks before a rune replaces another one, even if the server tells late who uses what', () => {
    const { info, panel } = meet<StallPanel>('warriorShop', 'AdventureWarriorMallPanel')
    // a hero with two runes
    const [hero, first, second] = [110101, 101011, 101021]
    const { lineup, runes } = play.adventure.run
    if (!lineup.includes(hero)) lineup[0] = hero
    if (info) info.runeArray = [String(first), String(second)]
    // The hero uses the first rune, so buying it again raises it, while the second would take its
    // place.
    runes.set(hero, String(first))
    const { server } = game
    const isLate = () => {
      // Request 7402 is swallowed but reported as sent; the others reach the real server.
      game.server = { send: (...[id, ...args]: GameRequest) => id === 7402 || server.send(id, ...args) } as never
    }
    const buy = () => {
      play.hand.run(400)
      play.opened.length = 0
      tap(cells<ItemOffer>(panel.list)[0].btn_buy)
      return [panel.list.array.length, play.opened.includes('tips')]
    }
    isLate()
    run().queryRoom()
    play.settle()
    // While the rune in use is unknown, a tap neither buys nor asks: both offers remain, and no
    // star is shown.
    expect([buy(), panel.list.array[0].star]).toEqual([[2, false], 0])
    game.server = server
    run().updateRune()
    play.settle()
    expect(panel.list.array[0].star).toBe(1)
    isLate()
    // The first offer raises the rune in use and is bought without a question, which leaves one.
    // The second would replace it, so the question opens and the offer stays.
    expect([buy(), buy()]).toEqual([
      [1, false],
      [1, true],
    ])
    const box = { type: kindNumber('boxLuck'), info: { cardOrRuneArray: [second] } }
    const { list } = sceneLayer.add('AdventureEventLuckBoxPanel', [box]) as AdventureEventBoxPanel
    play.opened.length = 0
    const [{ btn }] = cells<ItemAdventureEventBox>(list)
    // the answer to another choice may close the box, and no question outlives it
    run().isActing = true
    tap(btn)
    expect(play.opened).toEqual([])
    run().isActing = false
    tap(btn)
    expect(play.opened).toEqual(['tips'])
  })

  it('shows three pieces of equipment in a row', () => {
    const { list } = meet<StallPanel>('equipment', 'AdventureEquipMall').panel
    expect([list.array.length, list.repeatX, list.scaleX]).toEqual([6, 3, 1])
  })

  it('shows all that it offers, however much that is', () => {
    const { info, panel } = meet<StallPanel>('warriorShop', 'AdventureWarriorMallPanel')
    if (info) info.runeArray = Array(5).fill(info.runeArray?.[0])
    run().queryRoom()
    play.settle()
    const { list, width } = panel
    // Equal heights of 0 mean a single row. The width of the list is unscaled, so it is multiplied
    // by the scale before it is compared with the panel.
    expect(list.cells.map(({ y }) => y)).toEqual(Array(5).fill(0))
    expect(list.width * list.scaleX).toBeLessThan(width)
  })

  it('with gifts closes after the last of them', () => {
    const cards = Object.keys(Data.cardDataArr).slice(0, 2).map(Number)
    const event = { type: kindNumber('cardShop'), info: { hasBuyNum: 0, talentCardArray: cards } }
    sceneLayer.add('AdventureWiseMallPanel', [event, () => {}])
    const left = cards.map(card => {
      // The card leaves the event before the answer is announced, so the panel finds one gift left
      // in the first round and none in the second.
      event.info.talentCardArray = event.info.talentCardArray.filter(id => id !== card)
      const result = { eventID: 'a', eventType: kindNumber('bless'), newAddTalentCardID: card }
      eventUtils.event(EventName.ADVENTURE_BLESS_OR_DEMON, [result])
      return isOpen('AdventureWiseMallPanel')
    })
    expect(left).toEqual([true, false])
  })

  it('gets other goods for tickets, but keeps them when another event is refreshed', () => {
    const { panel } = meet<StallPanel>('wiseShop', 'AdventureWiseMallPanel')
    const before = panel.list.array
    play.ask(20024, eventOf('warriorShop')?.id)
    // `toBe` asks for the very same array: the refresh of another event must not even redraw this
    // one.
    expect(panel.list.array).toBe(before)
    tap(panel.btn_refresh)
    expect(panel.list.array).not.toEqual(before)
    // Both refreshes count, the one requested for the warrior shop and the one tapped here.
    expect(run().refresh_time).toBe(2)
  })

  it('shows tickets as soon as they are bought', () => {
    run().free_refresh_time = 0
    const { panel } = meet<StallPanel>('wiseShop', 'AdventureWiseMallPanel')
    const { btn_buy, txt_us } = panel.c_us as TicketLine
    // The second number in `useResult` is how many tickets one purchase brings.
    const [, tickets] = ints(Data.prop[Data.shop.usCounter]?.useResult ?? '')
    const before = Data.user.us
    play.ask(2088)
    expect([txt_us.text, btn_buy.visible]).toEqual([`：${before + tickets}`, false])
  })
})

describe('a box', () => {
  const offers = (panel: AdventureEventBoxPanel) => cells<ItemAdventureEventBox>(panel.list)

  it.each<[KindName, string]>([
    ['boxMid', 'AdventureEventBoxPanel'],
    ['boxLuck', 'AdventureEventLuckBoxPanel'],
  ])('%s lets the player exchange one offer, and take one', (kind, view) => {
    const { panel } = meet<AdventureEventBoxPanel>(kind, view)
    const before = panel.list.array.map(({ id }) => id)
    tap(offers(panel)[0].btn_refresh)
    const after = panel.list.array.map(({ id }) => id)
    expect(after.filter((id, place) => id !== before[place])).toHaveLength(1)
    // One exchange uses up the chance for all three offers.
    expect(offers(panel).map(({ btn_refresh }) => btn_refresh.visible)).toEqual([false, false, false])

    const cards = deck()
    // The offers can be of other kinds too, and only a card makes the deck longer.
    const card = offers(panel).find(({ offer }) => offer.kind === 'card')
    tap(card?.btn)
    expect([isOpen(view), deck().length]).toEqual([false, cards.length + 1])
  })

  it('stays open when the answer of another box comes late', () => {
    const { event, panel } = meet<AdventureEventBoxPanel>('boxLow', 'AdventureEventBoxPanel')
    const [{ id }] = panel.list.array
    // The card is the right one but the event isn't, so the card alone must not close the box.
    eventUtils.event(EventName.ADVENTURE_GET_BOX_CARD, [id, 'another'])
    expect(isOpen('AdventureEventBoxPanel')).toBe(true)
    eventUtils.event(EventName.ADVENTURE_GET_BOX_CARD, [id, event?.id ?? ''])
    expect(isOpen('AdventureEventBoxPanel')).toBe(false)
  })

  it('with several cards stays open until they are taken', () => {
    const { panel } = meet<AdventureEventBoxPanel>('boxHig', 'AdventureEventBoxPanel')
    const cards = deck().length
    const count = panel.list.array.length
    for (let taken = 1; taken <= count; taken++) {
      tap(offers(panel)[0].btn)
      // With three cards, the box is open after the first and second and closed after the third,
      // when the deck has grown by three.
      expect([isOpen('AdventureEventBoxPanel'), deck().length]).toEqual([taken < count, cards + taken])
    }
  })
})

describe('the deck', () => {
  it('is traded card by card, and shows the card that the player gets', async () => {
    const { event, panel } = meet<DeckPanel>('trade', 'AdventureExchangePanel')
    const cards = deck()
    const asked = next('showAdventureEventBox')
    tap(panel.list.cellAt(0))
    const question = await asked
    expect(question).toEqual([{ ...event, info: { surplusExchangeNum: 2, talentCardArray: [cards[0]] } }])
    // `next` has caught the call, so the test opens the box itself with the same arguments.
    const box = sceneLayer.add('AdventureEventBoxPanel', question) as AdventureEventBoxPanel
    play.hand.run(400)
    const [cell] = cells<ItemAdventureEventBox>(box.list)
    expect(cell.offer.id).toBe(cards[0])
    tap(cell.btn)
    expect([cell.btn.visible, cell.btn_sure.visible, box.btn_txt.visible]).toEqual([false, true, false])
    // One card goes and one comes: the length stays the same, and the cell now shows the card
    // gained.
    expect([deck().length, deck()]).toEqual([cards.length, expect.arrayContaining([cell.offer.id])])
    expect(panel.txt_explain.text).toContain('剩余1次')
    tap(cell.btn_sure)
    expect([isOpen('AdventureEventBoxPanel'), isOpen('AdventureExchangePanel')]).toEqual([false, true])
  })

  it('shows the cards that there are, also when the answer to a trade or a free removal finds it open', () => {
    const act = (eventId = '') => play.ask(20008, eventId, JSON.stringify({ talentCardID: deck()[0] }))
    const { event } = meet<DeckPanel>('trade', 'AdventureExchangePanel')
    // the player has asked for a trade, and looks at another card meanwhile
    const looked = deck()[1]
    const question = { ...event, info: { surplusExchangeNum: 2, talentCardArray: [looked] } }
    const box = sceneLayer.add('AdventureEventBoxPanel', [question]) as AdventureEventBoxPanel
    act(event?.id)
    const [cell] = cells<ItemAdventureEventBox>(box.list)
    // The trade took the first card of the deck, so the box with the second must keep its card and
    // its button.
    expect([cell.offer.id, cell.btn.visible]).toEqual([looked, true])

    const water = meet<DeckPanel>('forgetWater', 'AdventureDiscardPanel').event
    const panel = sceneLayer.add('AdventureCardPanel') as DeckPanel
    act(water?.id)
    expect(panel.list.array).toEqual(deck())
  })

  it.each([false, true])('can no longer be traded after the last trade, whose answer was lost: %s', isLost => {
    const { event } = meet<DeckPanel>('trade', 'AdventureExchangePanel')
    // Built anew for each request, since the first trade may change which card is first.
    const trade = () => [20008, event?.id, JSON.stringify({ talentCardID: deck()[0] })] as const
    play.ask(...trade())
    // The event allows two trades. The first is answered in both cases; only the answer to the
    // second may be lost.
    if (isLost) play.lose(...trade())
    else play.ask(...trade())
    run().queryRoom()
    play.settle()
    // a player who has seen the answer closes the panel himself
    expect([run().eventArr.some(it => it?.id === event?.id && !it?.delete), isOpen('AdventureExchangePanel')]).toEqual([
      false,
      !isLost,
    ])
  })

  it('loses a card after the player has confirmed, and the next one costs more silver', async () => {
    const { panel } = meet<DeckPanel>('forgetWater', 'AdventureDiscardPanel')
    const cards = deck()
    const asked = next('showAdventureEventBox')
    expect(panel.txt_explain.text).toBe('消耗银币移除一张现有卡牌（免费）')
    tap(panel.list.cellAt(1))
    const [question, confirm] = (await asked) as [{ info: object }, (card: number) => void]
    expect(question.info).toEqual({ hasDeleteCardNum: 0, talentCardArray: [cards[1]] })
    confirm(cards[1])
    // until the server has answered, the next price isn't known
    play.opened.length = 0
    // Pressed without settling, so the removal is still unanswered.
    play.hand.tap(panel.list.cellAt(0) as DisplayNode)
    expect(play.opened).toEqual([])
    play.settle()
    expect([deck().length, panel.txt_explain.text]).toEqual([cards.length - 1, '消耗银币移除一张现有卡牌（15）'])
    // while it drips away, the card in its place can be chosen
    const again = next('showAdventureEventBox')
    tap(panel.list.cellAt(1))
    expect((await again)[0]).toMatchObject({ info: { talentCardArray: [deck()[1]] } })
  })

  it('is filtered by hero', () => {
    run().adventureFightHero = [
      { id: 120701, position: 1, talentArr: [20701, 20702] },
      { id: 120301, position: 2, talentArr: [] },
    ]
    const panel = sceneLayer.add('AdventureCardPanel') as DeckPanel
    const counts = () => [panel.list.array.length, panel.tg_list.array.reduce((sum, { num }) => sum + num, 0) > 0]
    // Cell 0 stands for all heroes, 1 and 2 for one each. The first hero owns both cards, so the
    // counts are 2, 0 and 2.
    const seen = [0, 2, 1].map(place => {
      tap(panel.heroList.cellAt(place)?.child('btn') as DisplayNode)
      return counts()
    })
    expect(seen).toEqual([
      [2, true],
      [0, false],
      [2, true],
    ])
    // a card that was bought before the deck was opened
    run().addTalentCard(20703)
    eventUtils.event(EventName.UPDATE_ADVENTURE_INFO)
    const heads = panel.heroList.cells as ItemAdventureHeroCardInfo[]
    // The new card belongs to the first hero, so the total and his own count rise from 2 to 3.
    expect(heads.map(({ txt_num }) => txt_num.text)).toEqual(['3', '3', '0'])
  })
})
