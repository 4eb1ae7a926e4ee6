/*
 * Plays the choice of blessings and pacts, from the tap on an offer to the cards that are removed
 * or gained. A run from the fixture gets its offers planted in one event, the choice panel is
 * opened on that event, and taps go through the simulated hand. Where cards have to be picked,
 * `step` catches what the card panel would have received, and the test picks the cards through the
 * caught callback. `play`, `panel` and `step` are shared by the helpers, so `open` has to run
 * before `cells`, `marked` or `isOpen` is used.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import type { DisplayNode } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import type { BlessOffer, PanelEvent } from '../events/EventInfo'
import { openAdventure, type Play } from '../fixture'
import { type AdventureBlessPanel, ItemAdventureBless } from './AdventureBlessPanel'
import type { ChoicePanel } from './ChoicePanel'
import type { ItemAdventureChoiceBless } from './ItemAdventureChoiceBless'

const [FIRST, SECOND, THIRD] = [71001, 71005, 71013]

let play: Play
let panel: ChoicePanel
/** The panel with cards that a choice has opened: its event, and the callback for a chosen card. */
let step: [event: PanelEvent, choose: (card: Id) => void] | undefined

const cells = () => panel.list.cells as ItemAdventureChoiceBless[]
const marked = () => cells().map(({ isChoice }) => isChoice)
const isOpen = () => panel.onDisplay

/**
 * Settling lets the server's answer arrive, and the 400 ms let movements end. A test that needs
 * the moment before the answer calls `play.hand.tap` directly instead.
 */
function tap(node: DisplayNode) {
  play.hand.tap(node)
  play.settle()
  play.hand.run(400)
}

/**
 * The offers are put into the event on the server's side before `queryRoom` reads the room, so the
 * client learns of them as it does in play. The panel is then given the event that the client
 * keeps under the same id.
 */
function open(kind: 'bless' | 'demon', ...itemList: BlessOffer[]) {
  const told = [...play.adventure.start(kind).board.values()].find(event => event.kind === kind)
  if (told) told.info = { itemList }
  Data.adventureUtils.queryRoom()
  play.settle()
  const event = Data.adventureUtils.eventArr.find(event => event?.id === told?.id)
  const view = kind === 'bless' ? 'AdventureChoiceBlessPanel' : 'AdventureChoiceDemonBlessPanel'
  panel = sceneLayer.add(view, [event]) as ChoicePanel
  play.hand.run(400)
}

beforeEach(async () => {
  // pictures are missing here, which is reported as a warning
  vi.spyOn(console, 'warn').mockReturnValue()
  play = await openAdventure()
  step = undefined
  const keep = (...args: NonNullable<typeof step>) => {
    step = args
  }
  // Both ways to pick cards end in `keep`, so `step` staying undefined shows that a choice had no
  // second step.
  Object.assign(Control, { showAdventureDiscardPanel: keep, showAdventureWiseMall: keep })
})

describe('a wish', () => {
  it('is marked, explained and granted', () => {
    open('bless', { blessOrDemonID: FIRST }, { blessOrDemonID: SECOND }, { blessOrDemonID: THIRD, deleteCardNum: 2 })
    // The first offer is marked from the start, without a tap, which is why the next tap on it
    // removes the mark.
    expect([marked(), panel.txt_des.text]).toEqual([
      [true, false, false],
      Data.adventureUtils.excal_bless[FIRST]?.blessReq,
    ])
    tap(cells()[0].box)
    expect([marked(), panel.txt_des.text]).toEqual([[false, false, false], ''])
    // Forgets the calls made so far; with nothing marked, the button may add no more than a tip.
    play.opened.length = 0
    tap(panel.btn_choice)
    expect([play.opened, isOpen()]).toEqual([['sTips'], true])
    tap(cells()[1].box)
    // No settling here: the request is still unanswered during the next two taps, so the second
    // wish must be granted and the third ignored.
    play.hand.tap(panel.btn_choice)
    // until the server has answered, no other one can be chosen
    play.hand.tap(cells()[2].box)
    tap(panel.btn_choice)
    expect([isOpen(), Data.adventureUtils.blessArr, step]).toEqual([false, [SECOND], undefined])
  })

  it('may cost cards, one by one, and the player can look at other wishes meanwhile', () => {
    open('bless', { blessOrDemonID: FIRST }, { blessOrDemonID: SECOND, deleteCardNum: 2 })
    const cards = [...Data.adventureUtils.heroTalentList()]
    tap(cells()[1].box)
    tap(panel.btn_choice)
    expect(step?.[0]).toMatchObject({
      title: Data.adventureUtils.excal_bless[SECOND]?.blessName,
      info: { deleteCardNum: 2 },
    })
    // The first of two cards; one is still owed, so the panel has to stay open.
    step?.[1](cards[0])
    play.settle()
    // Another wish can be looked at but no longer confirmed; back on the granted one, the button
    // opens the card panel again.
    tap(cells()[0].box)
    expect([isOpen(), panel.btn_choice.mouseEnabled, panel.btn_choice.label]).toEqual([true, false, '确定'])
    tap(cells()[1].box)
    expect([panel.btn_choice.mouseEnabled, panel.btn_choice.label]).toEqual([true, '打开'])
    step?.[1](cards[1])
    play.settle()
    expect([isOpen(), Data.adventureUtils.heroTalentList()]).toEqual([false, cards.slice(2)])
  })

  it('can be exchanged for others as long as none is granted', () => {
    open('bless', { blessOrDemonID: FIRST }, { blessOrDemonID: SECOND, deleteCardNum: 2 }, { blessOrDemonID: THIRD })
    expect(panel.refresh.visible).toBe(true)
    tap(panel.btn_refresh)
    expect([marked(), panel.list.array.map(({ blessOrDemonID }) => blessOrDemonID)]).toEqual([
      [true, false, false],
      expect.not.arrayContaining([FIRST, SECOND, THIRD]),
    ])
  })
})

it('a pact may bring cards, and ends with the last of them', () => {
  const talentCardArray = Data.adventureUtils.heroTalentList().slice(0, 2)
  // Four cards are offered, but two of them are already in the hero's list. Only the other two
  // reach the second step, as the counts below show.
  open('demon', { blessOrDemonID: 72001, talentCardArray: [10605, 10606, ...talentCardArray] })
  tap(panel.btn_choice)
  const offer = step?.[0].info.talentCardArray
  // A card that is taken leaves the same `offer` array, so its first entry is the next one to
  // take: two cards, then one left, then none, which closes the panel.
  for (const left of [1, 0]) {
    step?.[1](offer?.[0] ?? 0)
    play.settle()
    expect([offer?.length, isOpen()]).toEqual([left, left > 0])
  }
})

it('the cards of a choice go with a lost line, since the choice may have been lost with it', () => {
  open('bless', { blessOrDemonID: FIRST, deleteCardNum: 2 })
  play.opened.length = 0
  eventUtils.event(EventName.READ_AGAIN)
  expect([play.opened, isOpen()]).toEqual([
    ['closeAdventureEventBox', 'closeAdventureDiscardPanel', 'closeAdventureWiseMall'],
    true,
  ])
})

it('a blessing joins the open list of them as soon as the server tells of it', () => {
  play.adventure.start().blessings = [FIRST]
  const { list } = sceneLayer.add<AdventureBlessPanel>('AdventureBlessPanel')
  // The list is already open when the answer comes, so it has to be filled without being opened
  // anew.
  play.ask(20021)
  expect(list.array).toEqual([FIRST])
})

it('every blessing and pact is explained in letters that can be read', () => {
  const { excal_bless, excal_demon } = Data.adventureUtils
  const row = new ItemAdventureBless()
  // One row is reused for all ids. Collecting the ids whose text falls below size 34 makes a
  // failure name them.
  const small = [...Object.keys(excal_bless), ...Object.keys(excal_demon)].filter(id => {
    row.dataSource = id
    return row.txt_des.fontSize < 34
  })
  expect(small).toEqual([])
})
