/*
 * Plays through the hand as a user and a server would: cards are dealt by message, dragged or
 * tapped with a scripted finger, and confirmed or refused by message. The tests then compare the
 * ids in the hand, the requests sent and what is visible. A new table is opened before each test,
 * and `finger.run` lets the timers and animations go on. Positions are those of the screen, so
 * `spot` converts them from the scaled hand.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Data } from '../../data/Data'
import type { GuideStep } from '../../data/guideSteps'
import { DisplayNode, Label } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { sound } from '../../framework/sound'
import type { FightStatisticalPanel } from '../results/FightStatisticalPanel'
import { ENEMY, MODE, OWN, openTable, receive, type Table } from './fixture'

const [EXPERIENCE, ENERGY, FLAG] = ['10103', '10101', '10104']

let table: Table

beforeEach(() => {
  table = openTable()
})

/** Deals cards and lets them settle. */
function deal(...cards: string[]) {
  receive(4001, { mode: MODE, cards })
  // This is longer than the 150 ms that the hand allows for cards to come to rest, so that
  // positions read afterwards are final.
  table.finger.run(200)
}

/**
 * Ids may be numbers or strings, depending on where they came from, so they are compared as
 * strings.
 */
const ids = () => table.hand.itemArr.map(card => String(card.getValue()))

/** Where a card lies on the screen. */
const spot = (index: number) => {
  const { x, y } = table.hand.itemArr[index]
  return table.hand.toStage({ x, y })
}

/** Takes a card a little above its middle, and lets it go at a point of the screen. */
function drag(index: number, x: number, y: number) {
  const { finger } = table
  // The card keeps its distance to the finger: pressed 40 above its middle and moved to 900, it
  // lies at 940.
  const from = spot(index)
  finger.press(from.x, from.y - 40)
  finger.step()
  finger.move(x, y)
  finger.step()
  const card = table.hand.itemArr[index]
  // Has to be read before the release, after which the card may be hidden or on its way back.
  const held = table.hand.toStage({ x: card.x, y: card.y })
  finger.release()
  finger.step()
  return held
}

const refuse = (code: number) => receive(4003, { mode: MODE, code })
/**
 * Type 1 answers a played card and type 2 a discarded one, the same numbers as in the requests.
 */
const confirm = (type: number, cardId: string) => receive(4003, { mode: MODE, code: 1, type, cardId, uid: OWN })

describe('the fan', () => {
  it('leans up to five cards apart by the same angle, and moves more of them closer together', () => {
    deal(EXPERIENCE, ENERGY, FLAG)
    const [left, middle, right] = table.hand.itemArr
    // The outer cards lean by 6.1 degrees on a circle of radius 2400. That puts them 2400 *
    // sin(6.1°) = 255 beside the centre at 720, and about 13.6 lower than the middle card.
    expect([left, middle, right].map(({ x }) => Math.round(x))).toEqual([465, 720, 975])
    expect([left, middle].map(({ y }) => Math.round(y * 10) / 10)).toEqual([245.6, 232])
    expect(right.rotation).toBeCloseTo(6.1)
    // Ten cards would need 9 * 6.1 = 54.9 degrees. The fan is limited to 26, so the gaps shrink to
    // about 2.9 degrees and the first card has to stay on the screen.
    deal(...Array(7).fill(ENERGY))
    const { x, width } = table.hand.itemArr[0]
    expect(table.hand.toStage({ x: x - width / 4, y: 0 }).x).toBeGreaterThan(0)
    expect(ids().slice(0, 3)).toEqual([EXPERIENCE, ENERGY, FLAG])
  })

  it('starts anew when the room is restored, and lets go of what was under way', () => {
    deal(EXPERIENCE, ENERGY)
    drag(0, 540, 900)
    expect(table.cover.parent).toBeDefined()
    // The second argument marks a rebuilt hand, which replaces the old cards instead of adding to
    // them and drops the request under way.
    eventUtils.event(EventName.GIVE_HAND_CARD, [[FLAG, ENERGY], true])
    table.finger.run(200)
    expect([ids(), table.cover.parent]).toEqual([[FLAG, ENERGY], undefined])
    // the answer to the request that was under way
    confirm(1, EXPERIENCE)
    expect(ids()).toEqual([FLAG, ENERGY])
  })

  it('loses the card that was played before it was dealt anew, not the one that waits now', () => {
    deal(EXPERIENCE, ENERGY)
    drag(0, 540, 900)
    eventUtils.event(EventName.GIVE_HAND_CARD, [[EXPERIENCE, ENERGY, FLAG], true])
    table.finger.run(200)
    drag(1, 540, 900)
    // The late answer names the first card while the second one waits. It must remove the card by
    // its id and leave the newer request open, hence the `true` in the next line.
    confirm(1, EXPERIENCE)
    expect([ids(), Data.temporary.isOutCarding]).toEqual([[ENERGY, FLAG], true])
    confirm(1, ENERGY)
    expect([ids(), Data.temporary.isOutCarding]).toEqual([[FLAG], false])
  })

  it('shows a card that the tables lack with a blank face, and says so in passing', () => {
    deal('99999999', ENERGY)
    expect(ids()).toEqual(['99999999', ENERGY])
    expect(table.asked).toContainEqual(['sTips', expect.stringContaining('99999999'), '#ff0000'])
    // A notice in passing is wanted here, and no warning dialog beside it.
    expect(table.asked.filter(([name]) => name === 'WarnTips')).toEqual([])
  })

  it('carries an open side panel, which makes room for new cards', () => {
    const panel = sceneLayer.add<FightStatisticalPanel>('FightStatisticalPanel')
    const height = () => {
      table.finger.run(300)
      return Math.round(-panel.c.y)
    }
    panel.show()
    // Measured with neither cards nor button, when the panel stands on the heaps. The button and
    // then a card each have to lift it further.
    const low = height()
    table.hand.buttonOver()
    const middle = height()
    // The lower edge of the panel may not cover the button. The 1 added below allows for rounding.
    const edge = panel.c.toStage({ x: 0, y: panel.c.height }).y
    expect([low < middle, edge <= table.hand.btn_over.toStage({ x: 0, y: 0 }).y + 1]).toEqual([true, true])
    deal(EXPERIENCE)
    expect([height(), middle < table.hand.fy]).toEqual([Math.round(table.hand.fy), true])
  })

  it('loses cards that the server takes', () => {
    deal(EXPERIENCE, ENERGY)
    receive(4109, { mode: MODE, uid: ENEMY, cardId: Number(ENERGY) })
    // The message about the opponent's card leaves the own hand alone, even though the id is the
    // same.
    expect(ids()).toEqual([EXPERIENCE, ENERGY])
    receive(4109, { mode: MODE, uid: OWN, cardId: Number(ENERGY) })
    expect(ids()).toEqual([EXPERIENCE])
    // Now there are two equal cards. The server takes one while the first waits for its answer,
    // and the answer then has to remove the other one, so that none is left.
    deal(EXPERIENCE)
    drag(0, 540, 900)
    receive(4109, { mode: MODE, uid: OWN, cardId: Number(EXPERIENCE) })
    confirm(1, EXPERIENCE)
    expect(ids()).toEqual([])
  })
})

describe('a card', () => {
  it('follows the finger and is played above the hand', () => {
    deal(EXPERIENCE, ENERGY, FLAG)
    const held = drag(1, 500, 900)
    expect([held.x, held.y]).toEqual([expect.closeTo(500, 0), expect.closeTo(940, 0)])
    expect(table.sent).toEqual([[4003, 1, ENERGY]])
    // A played card is only hidden until the server answers. It keeps its place in `itemArr`, so
    // the indexes of the others do not change.
    expect(table.hand.itemArr[1].visible).toBe(false)
    // nothing else can be played meanwhile
    drag(0, 500, 900)
    expect(table.sent).toHaveLength(1)
    confirm(1, ENERGY)
    table.finger.run(200)
    expect([ids(), table.cover.parent, Data.temporary.isOutCarding]).toEqual([[EXPERIENCE, FLAG], undefined, false])
    drag(0, 500, 900)
    expect(table.sent).toHaveLength(2)
  })

  it('stays out of the hand while it waits for the server, also when cards are dealt for the one before', () => {
    deal(EXPERIENCE, ENERGY)
    drag(0, 500, 900)
    confirm(1, EXPERIENCE)
    table.finger.run(200)
    drag(0, 500, 900)
    // Dealing lays the whole fan out again, which must neither show the waiting card nor end its
    // request. Only the refusal brings it back.
    deal(FLAG)
    expect(table.hand.itemArr.map(({ visible }) => visible)).toEqual([false, true])
    expect(Data.temporary.isOutCarding).toBe(true)
    refuse(-3)
    table.finger.run(200)
    expect(table.hand.itemArr.map(({ visible }) => visible)).toEqual([true, true])
  })

  it('stays under the finger while others are dealt', () => {
    deal(EXPERIENCE, ENERGY)
    const { x, y } = spot(0)
    table.finger.press(x, y)
    table.finger.move(300, 1300)
    table.finger.run(100)
    // The new layout moves the other cards but has to leave the held one to the finger and keep
    // the corners open, or else the release below would not discard.
    deal(FLAG)
    table.finger.move(60, 1720)
    table.finger.step()
    table.finger.release()
    expect(table.sent).toEqual([[4003, 2, EXPERIENCE]])
    refuse(-3)
    table.finger.run(300)
    const places = ids().map((_, index) => spot(index).x)
    // Sorting by position must change nothing: the refused card has returned to its own place in
    // the row.
    expect([ids(), places]).toEqual([[EXPERIENCE, ENERGY, FLAG], places.toSorted((a, b) => a - b)])
  })

  it('comes back when it may not be played', () => {
    deal(EXPERIENCE, ENERGY, FLAG)
    const place = spot(2)
    drag(2, 500, 900)
    refuse(-5)
    table.finger.run(400)
    expect(table.asked).toContainEqual(['sTips', '能量不足'])
    expect([ids(), spot(2), table.hand.itemArr[2].visible]).toEqual([[EXPERIENCE, ENERGY, FLAG], place, true])
    // A second request shows that the refusal has also freed the hand for the next card.
    drag(2, 500, 900)
    expect(table.sent).toHaveLength(2)
  })

  it.each([
    ['let go in the left corner', 0, 60, 1720, 2],
    ['let go in the right corner', 4, 1020, 1720, 2],
    ['let go among the others', 0, 540, 1760, 0],
    ['moved a little', 0, 200, 1790, 0],
    ['let go above the hand', 0, 60, 1600, 1],
    ['let go left of the game', 0, -40, 900, 0],
    ['let go right of the game', 0, 1100, 900, 0],
    ['let go above the game', 0, 540, -20, 0],
  ])('is used on purpose only: %s', (_, index, x, y, type) => {
    deal(EXPERIENCE, ENERGY, FLAG, ENERGY, EXPERIENCE)
    drag(index, x, y)
    // A type of 0 in the table stands for no request at all.
    expect(table.sent.map(([, kind]) => kind)).toEqual(type ? [type] : [])
    if (type !== 2) return
    // The spy starts after the drag, so that only the sound of the confirmed discard is counted.
    // Both corner rows use the same card, which lets one confirmation serve for either.
    const play = vi.spyOn(sound, 'playSound')
    confirm(2, EXPERIENCE)
    table.finger.run(200)
    expect([ids().length, play.mock.calls]).toEqual([4, [['drop']]])
  })

  it('can be thrown away although the answer for one played before a lost line comes while it is held', () => {
    deal(EXPERIENCE, ENERGY)
    drag(0, 540, 900)
    eventUtils.event(EventName.GIVE_HAND_CARD, [[EXPERIENCE, ENERGY], true])
    table.finger.run(200)
    const { x, y } = spot(1)
    table.finger.press(x, y)
    table.finger.move(300, 1300)
    table.finger.step()
    // This answer removes the other card and lays out the fan while the finger still holds one.
    // The corners have to stay open during that, or the card could not be thrown away.
    confirm(1, EXPERIENCE)
    table.finger.move(60, 1720)
    table.finger.step()
    table.finger.release()
    expect(table.sent.at(-1)).toEqual([4003, 2, ENERGY])
  })

  it.each([
    ['above the hand', 540, 900],
    ['in a corner', 60, 1720],
  ])('that is held %s goes back when the system takes the touch away', (_, x, y) => {
    deal(EXPERIENCE, ENERGY, FLAG, ENERGY, EXPERIENCE)
    const { finger } = table
    // Runs the whole gesture for the leftmost and then the rightmost card, and keeps where each
    // lay before and after.
    const places = [0, 4].map(index => {
      const place = spot(index)
      finger.press(place.x, place.y)
      finger.run(300)
      finger.move(x, y)
      finger.step()
      finger.cancel()
      finger.run(300)
      return [spot(index), place]
    })
    expect(table.sent).toEqual([])
    for (const [now, before] of places) expect(now).toEqual(before)
  })

  it('leaves nothing lit when it is taken out of the hand while the finger holds it', () => {
    deal(EXPERIENCE, ENERGY)
    const { corners } = table.hand
    const { x, y } = spot(0)
    table.finger.press(x, y)
    table.finger.run(300)
    const put = vi.fn()
    eventUtils.on(EventName.FIGHT_CANCEL_CHOICE_CARD, put, put)
    expect(corners.isOpen).toBe(true)
    // Emptying the hand takes the card away from under the finger. The choice has to be cancelled
    // exactly once and the corners closed, although no release ever comes.
    table.hand.startFight()
    expect([put.mock.calls.length, corners.isOpen]).toEqual([1, false])
  })

  it('that the tables lack is reported in passing, since a dialog would block the match', () => {
    deal('99999', EXPERIENCE)
    expect(table.asked).toContainEqual(['sTips', expect.stringContaining('99999'), '#ff0000'])
  })

  it('stays when it is held without being moved', () => {
    deal(EXPERIENCE, ENERGY, FLAG, ENERGY, EXPERIENCE)
    const { x, y } = spot(0)
    table.finger.press(x, y)
    table.finger.run(300)
    table.finger.release()
    table.finger.run(300)
    expect([table.sent, spot(0)]).toEqual([[], { x, y }])
  })

  it('is shown enlarged by a tap, until the next press', () => {
    deal(EXPERIENCE, ENERGY)
    const { hand, finger } = table
    const chosen: unknown[] = []
    eventUtils.on(EventName.FIGHT_CHOICE_CARD, chosen, id => chosen.push(id))
    const tap = () => {
      finger.tap(spot(0).x, spot(0).y)
      finger.run(150)
    }
    tap()
    expect([hand.blursView.parent, hand.itemArr[0].light.visible]).toEqual([hand, true])
    // A number, since the enlarged view takes its id from the row of the table and not from the
    // card in the hand.
    expect(hand.blursView.card.getValue()).toBe(Number(EXPERIENCE))
    // a second tap puts the card back, so that none is chosen any more
    tap()
    expect([hand.blursView.parent, hand.itemArr[0].light.visible, chosen.at(-1)]).toEqual([undefined, false, undefined])
    tap()
    // A press elsewhere is enough to close the view, without a release, and it must not send
    // anything.
    finger.press(500, 300)
    expect([hand.blursView.parent, table.sent]).toEqual([undefined, []])
  })

  it('shows its present cost, which stays as it is while the card waits for the server', () => {
    deal(EXPERIENCE)
    const [card] = table.hand.itemArr
    const label = card.card.child('head')?.child<import('../../engine').Label>('txt_power')
    // With the cost mocked, the label has to show each value and the colour that belongs to it:
    // green at 2, white at 3 and red at 4.
    const cost = vi.spyOn(Data.cardUtils, 'usePower')
    for (const [value, color] of [
      [2, '#cbff81'],
      [3, '#ffffff'],
      [4, '#ff6a6a'],
    ] as const) {
      cost.mockReturnValue(value)
      eventUtils.event(EventName.PLAYER_POWER_CHANGE, [OWN, 5, 10])
      expect([label?.text, label?.color]).toEqual([String(value), color])
    }
    // From here on the card counts as waiting. A refresh must leave the 4 of the last round of the
    // loop, although the cost would now be 1.
    card.outing = true
    cost.mockReturnValue(1)
    eventUtils.event(EventName.REFRESH_CARD_DES)
    expect(label?.text).toBe('4')
  })
})

describe('the tray', () => {
  it('counts energy, refills and heaps', () => {
    const { hand } = table
    const energy = (...change: [uid: number, energy: number, most: number]) =>
      eventUtils.event(EventName.PLAYER_POWER_CHANGE, change)
    energy(OWN, 5, 10)
    // Ignored, because the tray shows the player's energy only.
    energy(ENEMY, 1, 10)
    expect([hand.txt_power.text, hand.bar.clip?.width]).toEqual(['5/10', hand.bar.width / 2])
    // A maximum of 0 means that none is known yet. The default of 30 takes its place, and 5 of 30
    // fill a sixth of the bar.
    energy(OWN, 5, 0)
    expect([hand.txt_power.text, hand.bar.clip?.width]).toEqual(['5/30', hand.bar.width / 6])
    receive(4114, { mode: MODE, drawn: [10101, 10102], discarded: [10103], removed: [] })
    expect([hand.txt_card_heap.text, hand.txt_discard_heap.text]).toEqual(['2', '1'])
  })

  it('gains energy one by one', () => {
    const signs = vi.spyOn(Data.guide, 'next')
    const play = vi.spyOn(sound, 'playSound')
    eventUtils.event(EventName.GROW_POWER_HANDLER, [3])
    // Looks at 400, 500, 540 and 560 ms in total. The orbs start 100 ms apart, so the sounds come
    // one by one, and the guide hears only of the last.
    const landed = [400, 100, 40, 20].map(ms => {
      table.finger.run(ms)
      return [play.mock.calls.length, signs.mock.calls.length]
    })
    expect(landed).toEqual([
      [1, 0],
      [2, 0],
      [2, 0],
      [3, 1],
    ])
  })

  it('tells the gain of a card at the edge of the screen where it can be read', () => {
    const { finger, hand } = table
    // The point lies on the left edge of the screen. A label centred on it would be cut in half,
    // so it has to start at 0 instead.
    hand.status.gainEnergy(1, hand.toLocal({ x: 0, y: 900 }))
    finger.run(20)
    const label = hand.children.find(node => node instanceof Label && node.text === '能量+1')
    expect(label?.width).toBeGreaterThan(0)
    expect(label?.toStage({ x: 0, y: 0 }).x).toBeCloseTo(0)
  })

  it('ends the turn with a button, and only then shows what the opponent has done', () => {
    const { hand, finger } = table
    let seen = 0
    eventUtils.on(EventName.FIGHT_EVE_OVER, null, () => seen++)
    deal(ENERGY)
    // The button is still hidden, so the tap has no effect. It appears only after the message for
    // the own player, not after the one for the opponent.
    finger.tap(hand.btn_over)
    expect(table.sent).toEqual([])
    receive(4330, { mode: MODE, uid: ENEMY })
    expect(hand.btn_over.visible).toBe(false)
    receive(4330, { mode: MODE, uid: OWN })
    finger.tap(hand.btn_over)
    expect(table.sent).toEqual([[4326, MODE]])
    // A refused end of turn leaves the hand in play. After the accepted one and the message that
    // follows, the hand is empty and the tools are hidden.
    receive(4326, { mode: MODE, code: -1 })
    expect(hand.readyState).toBe(false)
    receive(4326, { mode: MODE, code: 0 })
    receive(4021, { mode: MODE, uid: OWN })
    expect([hand.readyState, hand.tools.visible, ids(), seen]).toEqual([true, false, [], 1])
    hand.wait()
    expect([hand.readyState, hand.tools.visible]).toEqual([false, true])
  })
})

describe('in the tutorial', () => {
  // Replaces the getters of the guide, so that a test can set any step without running the
  // tutorial up to it. Another call within a test moves on to the next step.
  const step = (data: GuideStep) => {
    Data.user.isGuide = true
    vi.spyOn(Data.guide, 'data', 'get').mockReturnValue(data)
    vi.spyOn(Data.guide, 'scene', 'get').mockReturnValue(data.scene)
  }
  const [UP, CORNER] = [
    [500, 900],
    [60, 1720],
  ]

  it.each<[string, GuideStep, number[], number[][]]>([
    ['the card of the step is played', { necessary: EXPERIENCE, mustbe: 'outcard' }, UP, [[1]]],
    ['the same card for another hero is not played', { necessary: '20203', mustbe: 'outcard' }, UP, []],
    ['any other card is not played', { necessary: ENERGY, mustbe: 'outcard' }, UP, []],
    ['no card is played when several are named', { necessary: [EXPERIENCE, ENERGY], mustbe: 'throwcard' }, UP, []],
    ['one of the cards named is discarded', { necessary: [EXPERIENCE, ENERGY], mustbe: 'throwcard' }, CORNER, [[2]]],
    ['nothing is thrown away while a play is due', { necessary: EXPERIENCE, mustbe: 'outcard' }, CORNER, []],
    ['any card can be thrown away in a free step', { auto: true }, CORNER, [[2]]],
  ])('%s', (_, data, [x, y], types) => {
    deal(EXPERIENCE, ENERGY)
    step(data)
    drag(0, x, y)
    expect(table.sent.map(([, type]) => [type])).toEqual(types)
    table.finger.run(400)
    // A card that was sent stays hidden until it is answered. One that was not accepted for the
    // step is back in the hand after 400 ms.
    expect(table.hand.itemArr[0].visible).toBe(!types.length)
  })

  it('a card that looks just like that of the step is played, too', () => {
    deal(ENERGY)
    step({ necessary: '20201', mustbe: 'outcard' })
    drag(0, UP[0], UP[1])
    // The request carries the id of the card in the hand, not the one named by the step.
    expect(table.sent).toEqual([[4003, 1, ENERGY]])
  })

  it('a player who discards while a play is due is asked to think, even before discarding is explained', () => {
    deal(EXPERIENCE, ENERGY)
    const think = vi.spyOn(table.hand.thinkAni, 'play')
    vi.spyOn(Data.guide, 'openThrowGuide', 'get').mockReturnValue(false)
    step({ necessary: EXPERIENCE, mustbe: 'outcard' })
    drag(0, CORNER[0], CORNER[1])
    expect([think.mock.calls.length, table.sent]).toEqual([1, []])
    step({ necessary: EXPERIENCE, mustbe: 'throwcard' })
    table.finger.run(400)
    // Drags the card that the step does not name. The count stays at one, so the prompt to think
    // belongs to steps in which a play is due.
    drag(1, 1020, 1720)
    expect(think).toHaveBeenCalledOnce()
  })

  it('a beginner who can pay for nothing is told to throw a card away', () => {
    const { hand, finger, asked, scene } = table
    const icon = new DisplayNode()
    Object.assign(scene, { icon })
    step({ scene: 'talk-k1k2k3k4k5', repeat: 'k1k2k3k4k5', auto: true })
    Data.user.star_number = 0
    deal(EXPERIENCE, FLAG)
    // Takes the latest call and drops the name and the first two arguments.
    const pictures = () => asked.findLast(([name]) => name === 'showGuidePanel')?.slice(3)
    const energy = (amount: number) => {
      // The amount is stored in the room as well as announced, since the event alone would leave
      // `curPower` at its old value.
      Data.room.curPower = amount
      eventUtils.event(EventName.PLAYER_POWER_CHANGE, [OWN, amount, 10])
      finger.run(800)
    }
    energy(2)
    expect(pictures()).toEqual(['k1k2k3k4k5', 'guide/tt_tsqp.png', 'guide/tt_nlbz.png'])
    // With 2 energy neither card can be paid for. The rule is shown, the discard corner moves from
    // `c` up to the hand itself, and the icon is hidden. With 3 energy all of this is undone.
    expect([hand.tutorial.isRuleAni, hand.discard_left.parent, icon.visible]).toEqual([true, hand, false])
    energy(3)
    expect([hand.tutorial.isRuleAni, hand.discard_left.parent, icon.visible]).toEqual([false, hand.c, true])
    expect([pictures(), hand.guide.visible]).toEqual([['k1k2k3k4k5', '', ''], true])
    // points at the card that can be paid for
    expect(hand.guide.x).toBe(hand.itemArr[0].x)
  })

  it('a finger hops from one named card to the next, and gives way when a card is taken', () => {
    const { hand, finger } = table
    step({ necessary: [EXPERIENCE, FLAG] })
    deal(EXPERIENCE, ENERGY, FLAG)
    // One digit for each card from left to right, 1 if it is lit.
    const lit = () => hand.itemArr.map(card => Number(card.light.visible)).join('')
    hand.triggerScrollHand(true, [EXPERIENCE, FLAG])
    const seen = [lit()]
    for (let i = 0; i < 2; i++) {
      finger.run(500)
      seen.push(lit())
    }
    // The finger skips the middle card, which is not named, and starts over after the last.
    expect(seen).toEqual(['100', '001', '100'])
    finger.press(spot(1).x, spot(1).y)
    // Longer than the 500 ms between two hops, so a finger that was still active would have lit
    // another card by now.
    finger.run(600)
    expect(lit()).toBe('010')
  })
})
