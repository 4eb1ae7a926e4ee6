/*
 * Plays the equipment part of a fight as a user would: items are put into Data, a simulated finger
 * drags or taps them, and the tests compare the requests in match.sent with what is expected.
 * Replies are fed in through match.receive, after which worn items, bag places, tooltips and the
 * dragged copy are checked. The match and its bag are opened afresh before each test, and the
 * helpers read these two shared variables, so a test that opens another match has to replace both.
 * Expected requests begin with the message id and are compared whole, so the order of their fields
 * matters.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { bagList } from '../../data/proxy/equipment'
import type { Point } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { box } from '../../script/fixture'
import type { FightHeroInfoPanel } from '../info/FightHeroInfoPanel'
import { HeroBuyLight } from '../units/hero/HeroBuyLight'
import { gainDes, getFuse } from './describe'
import type { EquipTips } from './EquipTips'
import type { FightBag } from './FightBag'
import { ADVENTURE, ENEMY, HEROES, type Match, OWN, openMatch, RANKED } from './fixture'
import type { ItemFightBag } from './ItemAdventureGridEquip'
import type { ItemEquipFusePlan } from './tipRows'

/**
 * The order matters: QIN is the first hero of the lineup, whom give() equips, and LIN stands
 * before LU, which decides between them when both are under a dropped item.
 */
const [QIN, LIN, LU] = HEROES
const [KNIFE, FEATHER, LAMP, PLANK] = [10001, 10002, 10003, 10004]
/** Composed of knife and feather, and of feather and lamp. */
const [BOW, STAFF] = [90002, 90009]
/**
 * These three are not worn. On a hero, the blessing has no effect, the dismantler takes his
 * equipment off, and the rune stone raises his rune in the adventure.
 */
const [BLESSING, DISMANTLER, RUNE_STONE] = [12001, 13001, 15001]

let match: Match
let bag: FightBag

beforeEach(() => {
  match = openMatch()
  bag = match.view('FightBag')
})

/**
 * Searches the player's own side. The result is undefined for a hero who is not in the lineup,
 * which differs from the empty array of a hero who wears nothing.
 */
const wornBy = (hero: number) => Data.fightHero[0]?.find(({ id }) => id === hero)?.equipArr
/**
 * Empty places hold 0 and are left out, so a knife at 0 and a lamp at 1 read as "0:10001" and
 * "1:10003". The bag is that of the ranked mode, even in a test about the adventure.
 */
const inBag = () => bagList(RANKED).flatMap((id, place) => (id ? `${place}:${id}` : []))

/** Sets what the first hero wears and, by place, what lies in the bag. */
function give(worn: number[], items: Record<number, number>) {
  const hero = Data.fightHero[0]?.[0]
  if (hero) hero.equipArr = worn
  // Places without an entry count as empty. The items have to be there before the bag unfolds,
  // since unfolding fills the list and fits the height to the last item.
  Data.room.equipArr = items
  eventUtils.event(EventName.UPDATE_HERO_EQUIP)
  match.unfold('bag')
}

/**
 * Looks the cell up anew at each call, through the bag that is current at that moment.
 */
const cell = (place: number) => bag.list.cellAt(place) as ItemFightBag

describe('what the server tells', () => {
  it('of the bag and the heroes replaces all that was there', () => {
    give([PLANK], { 5: PLANK })
    const heard: string[] = []
    // Registered only after give(), which itself sends UPDATE_HERO_EQUIP and would add an entry
    // too many. The order in which they are heard is checked as well.
    for (const event of [EventName.UPDATE_HERO_EQUIP, EventName.UPDATE_BAG_EQUIP, EventName.UPDATE_ORIGIN]) {
      eventUtils.on(event, event, () => heard.push(event))
    }
    match.receive(7301, {
      code: 1,
      mode: RANKED,
      worn: [{ heroId: LIN, equipId: FEATHER }],
      bag: [{ bagPos: 3, equipId: KNIFE }],
    })
    // The plank is mentioned nowhere in the message, yet it has to vanish both from QIN and from
    // place 5.
    expect([wornBy(QIN), wornBy(LIN), inBag()]).toEqual([[], [FEATHER], [`3:${KNIFE}`]])
    expect(heard).toEqual([EventName.UPDATE_HERO_EQUIP, EventName.UPDATE_BAG_EQUIP, EventName.UPDATE_ORIGIN])
  })

  // Fields that many replies share: they concern QIN and the item at place 0. A case overrides
  // them by naming a field again after the spread.
  const own = { code: 1, mode: RANKED, heroId: QIN, bagPos: 0 }
  // Each case gives the message id, its fields, what QIN wears afterwards and what the bag holds.
  // The client takes the resulting ids from the reply without checking a recipe, so a plank may
  // turn into a bow here. Place 0 has to be emptied before returned pieces are laid down, or the
  // plank sent to place 0 would be lost. A move overwrites its target even if the source is empty:
  // from 9 to 1 wipes out the lamp.
  it.each([
    ['an item is put on', 7302, { ...own, equipId: KNIFE }, [PLANK, KNIFE], ['1:10003']],
    ['it completes a worn item', 7302, { ...own, code: 2, equipId: BOW, replacedEquipId: PLANK }, [BOW], ['1:10003']],
    [
      'the pieces come back, one to where the tool lay',
      7303,
      { ...own, equips: [{ equipId: PLANK, toPos: 0 }] },
      [],
      ['0:10004', '1:10003'],
    ],
    ['there was nothing to exchange', 7304, { ...own, equips: [] }, [], ['1:10003']],
    [
      'two items of the bag become one',
      7308,
      { ...own, way: 1, heroId: 0, target: 1, newEquipId: STAFF },
      [PLANK],
      [`1:${STAFF}`],
    ],
    ['a worn item is composed', 7308, { ...own, way: 2, target: PLANK, newEquipId: BOW }, [BOW], ['1:10003']],
    ['an empty place is moved', 7312, { code: 1, mode: RANKED, fromPos: 9, toPos: 1 }, [PLANK], ['0:10001']],
    ['an item is moved', 7312, { code: 1, mode: RANKED, fromPos: 0, toPos: 5 }, [PLANK], ['1:10003', '5:10001']],
    ['something is sold', 7315, { code: 1, mode: RANKED, bagPos: 0, coins: 20 }, [PLANK], ['1:10003']],
    ['an item is taken off', 7316, { ...own, equipId: PLANK, bagPos: 2 }, [], ['0:10001', '1:10003', `2:${PLANK}`]],
    ['it concerns the adventure', 7306, { code: 1, mode: ADVENTURE, bagPos: 0 }, [PLANK], ['0:10001', '1:10003']],
  ] as const)('is applied when %s', (_, id, fields, worn, items) => {
    give([PLANK], { 0: KNIFE, 1: LAMP })
    match.receive(id, fields as never)
    expect([wornBy(QIN), inBag()]).toEqual([worn, items])
    // Selling for 20 coins in a ranked match must not fill the purse of the adventure.
    expect(Data.adventureUtils.money).toBe(0)
  })

  it('of a hero taking off one of two equal items outlives a move that is refused', () => {
    give([PLANK, PLANK], {})
    const [first, second] = Data.fightHero[0] ?? []
    // The swapped positions stand for a move that is already displayed but not yet confirmed. Its
    // refusal has to bring back the positions 0 and 1 without bringing back the plank that was
    // taken off meanwhile.
    Object.assign(first, { position: 1 })
    Object.assign(second, { position: 0 })
    match.receive(7316, { code: 1, mode: RANKED, heroId: QIN, equipId: PLANK, bagPos: 0 })
    match.receive(4019, { mode: RANKED, code: -1 } as never)
    expect(Data.fightHero[0]?.map(({ position }) => position).slice(0, 2)).toEqual([0, 1])
    expect(wornBy(QIN)).toEqual([PLANK])
  })

  it('of the opponent waits until the player has ended the turn', () => {
    const [first, second] = Data.fightEnemyHero
    Data.fdUtils.isComplete = false
    match.receive(7311, { code: 1, mode: RANKED, worn: [{ heroId: first.id, equipId: KNIFE }] })
    expect(match.scene.map.enemyHeroArr[first.id]?.blood?.list.array).toEqual([KNIFE])
    // This message and the next one are held back while the turn is open, unlike the 7311 above,
    // which shows at once. The second hero therefore still has no equipArr at all.
    match.receive(7310, { code: 1, mode: RANKED, worn: [{ heroId: second.id, equipId: LAMP }] })
    match.receive(7313, { uid: ENEMY, mode: RANKED, heroId: first.id, equips: [FEATHER] })
    match.receive(7313, { uid: OWN, mode: RANKED, heroId: QIN, equips: [FEATHER] })
    expect([first.equipArr, second.equipArr, wornBy(QIN)]).toEqual([[KNIFE], undefined, []])
    // Ending the turn applies what was held back: the feather replaces the knife, and the lamp
    // appears.
    Data.fdUtils.complete()
    // equipment of the round before no longer counts
    match.receive(7311, { code: 1, mode: RANKED, worn: [{ heroId: first.id, equipId: KNIFE }] })
    expect([first.equipArr, second.equipArr]).toEqual([[FEATHER], [LAMP]])
  })
})

describe('an item that is dragged', () => {
  // True as long as the copy exists, which includes the time after the drop in which the server's
  // answer is awaited.
  const isDragged = () => !!Data.temporary.equipDragView

  it('is worn by the hero on whom it is dropped, once the server agrees', () => {
    give([], { 0: KNIFE, 1: LAMP })
    match.drag(cell(0), match.unit(QIN))
    expect(match.sent).toEqual([[7302, RANKED, QIN, 0]])
    expect([isDragged(), Data.temporary.isWearEquipWaiting]).toEqual([true, true])
    // nothing else can be taken meanwhile
    match.drag(cell(1), match.unit(QIN))
    // Still one request: the second drag is ignored while the first waits, and the same drag
    // succeeds once the reply has ended the waiting.
    expect(match.sent).toHaveLength(1)
    match.receive(7302, { code: 1, mode: RANKED, heroId: QIN, bagPos: 0, equipId: KNIFE })
    expect([isDragged(), wornBy(QIN), inBag()]).toEqual([false, [KNIFE], [`1:${LAMP}`]])
    match.drag(cell(1), match.unit(QIN))
    expect(match.sent).toHaveLength(2)
  })

  it('can be dropped on every hero from every place of a full bag, with one request', () => {
    eventUtils.event(EventName.GIVE_HAND_CARD, [['20703', '20703', '20703']])
    give([], Object.fromEntries(Array.from({ length: 30 }, (_, place) => [place, DISMANTLER])))
    for (const place of Array(30).keys()) {
      for (const hero of HEROES) {
        match.drag(cell(place), match.unit(hero))
        // Taking the requests out of the record lets the next drop be compared with exactly one
        // request again.
        expect(match.sent.splice(0)).toEqual([[7303, RANKED, hero, place]])
        // The refusal leaves the tool in its place and ends the waiting, so the next hero can be
        // tried with the same cell.
        match.receive(7303, { code: -1 })
      }
    }
  })

  it('makes the bag move aside until it is dropped', () => {
    give([], { 0: KNIFE })
    const { c } = bag
    const shown = c.y
    // Moves the finger, lets the bag react, and tells whether it stands where it stood when
    // unfolded.
    const carry = ({ x, y }: Point) => {
      match.hand.move(x, y)
      match.hand.run(200)
      return c.y === shown
    }
    const [start, neighbour] = [cell(0), cell(1)].map(place => place.toStage({ x: 80, y: 80 }))
    match.hand.press(start.x, start.y)
    match.hand.run(200)
    // Moving within the bag leaves it in place, leaving it pushes it aside, and coming back does
    // not return it before the finger is lifted. The release then happens over the item's own
    // place, so nothing is sent.
    expect([carry(neighbour), carry({ x: 540, y: 900 }), carry(start)]).toEqual([true, false, false])
    match.hand.release()
    match.hand.run(200)
    expect([c.y, match.sent]).toEqual([shown, []])
  })

  // Feather fits knife and lamp as well as plank, but the plank is worn first and so becomes the
  // target. The 2 after 7308 marks composing with a worn item, where a 1 marks two items of the
  // bag.
  it.each([
    ['is composed with the first worn item that fits', [PLANK, KNIFE, LAMP], FEATHER, [7308, 2, RANKED, QIN, 0, PLANK]],
    ['takes the equipment apart', [], DISMANTLER, [7303, RANKED, QIN, 0]],
    ['has no effect on a hero', [], BLESSING, undefined],
  ])('%s', (_, worn, item, request) => {
    give(worn, { 0: item })
    match.drag(cell(0), match.unit(QIN))
    expect(match.sent[0]).toEqual(request)
    expect(isDragged()).toBe(!!request)
  })

  it('stays under the finger when the server tells what the bag holds, unless that has changed', () => {
    const [stone, feather] = [RUNE_STONE, FEATHER]
    const previews = () => match.unit(QIN).components(HeroBuyLight).length
    // Starts dragging the stone from place 0, then lets the server send the whole bag. Returns
    // whether the drag goes on, the picture in cell 0, and the number of previews on QIN.
    const hold = (...bag: { bagPos: number; equipId: number }[]) => {
      give([], { 0: stone, 1: feather })
      const { x, y } = cell(0).toStage({ x: 30, y: 30 })
      match.hand.press(x, y)
      match.hand.run(300)
      expect(previews()).toBe(1)
      match.receive(7301, { code: 1, mode: RANKED, worn: [], bag })
      return [!!Data.temporary.equipDragView, cell(0).icon.skin ?? '', previews()]
    }
    // The stone is still at place 0, so the cell stays blank while the copy carries its picture;
    // that the feather has moved does not matter.
    expect(hold({ bagPos: 0, equipId: stone }, { bagPos: 2, equipId: feather })).toEqual([true, '', 1])
    match.hand.release()
    match.hand.run(300)
    expect([previews(), cell(0).icon.skin]).toEqual([0, expect.stringContaining('equipIcon')])
    // Here the blank picture has another reason: place 0 is now empty, so the drag ends and the
    // preview goes with it.
    expect(hold({ bagPos: 1, equipId: feather })).toEqual([false, '', 0])
  })

  it('leaves no preview on a hero who falls meanwhile', () => {
    give([], { 0: RUNE_STONE })
    const { x, y } = cell(0).toStage({ x: 30, y: 30 })
    match.hand.press(x, y)
    match.hand.run(300)
    const unit = match.unit(QIN)
    // Previews are shown on heroes who are on the board, but clearing has to go through the whole
    // selfHeroArr, or this hero would keep his light.
    unit.leave()
    match.hand.release()
    match.hand.step()
    expect(unit.components(HeroBuyLight)).toEqual([])
  })

  it('goes back when the server refuses, and everything can be pressed again', () => {
    give([], { 0: DISMANTLER, 1: KNIFE })
    match.drag(cell(0), match.unit(QIN))
    match.receive(7303, { code: -1 })
    expect(match.tips()).toEqual(['没有装备可拆除'])
    expect([isDragged(), cell(0).icon.skin]).toEqual([false, 'cn/equipIcon/hammer.png'])
    // A second drag that gets through shows that the refusal has also lifted whatever blocked
    // input during the wait.
    match.drag(cell(1), cell(4))
    expect(match.sent.at(-1)).toEqual([7312, RANKED, 1, 4])
  })

  it.each([
    ['moves to another place', 5, [7312, RANKED, 0, 5]],
    ['is composed with its counterpart', 1, [7308, 1, RANKED, 0, 0, 1]],
    ['stays at its own place', 0, undefined],
  ])('%s in the bag, also while the fight is replayed', (_, place, request) => {
    give([], { 0: FEATHER, 1: LAMP })
    // Arranging the bag needs no open turn, unlike dropping an item on a hero, which the next test
    // covers.
    Data.fdUtils.isComplete = true
    match.drag(cell(0), cell(place))
    expect(match.sent[0]).toEqual(request)
  })

  it('does not reach a hero while the fight is replayed', () => {
    give([], { 0: KNIFE })
    Data.fdUtils.isComplete = true
    match.drag(cell(0), match.unit(QIN))
    expect([match.sent, match.tips(), isDragged()]).toEqual([[], ['请等待下回合操作阶段'], false])
  })

  it('chooses the first of the lineup among heroes that stand close', () => {
    give([], { 0: KNIFE })
    const [second, first] = [match.unit(LU), match.unit(LIN)]
    // Standing 20 apart, both are within the reach of 70 around the copy. LU is the one aimed at,
    // but LIN has the lower position and gets the knife.
    Object.assign(second, { x: first.x + 20, y: first.y })
    match.drag(cell(0), second)
    expect(match.sent).toEqual([[7302, RANKED, LIN, 0]])
  })

  it('goes from a hero into the first free place when dropped on the button of the bag', () => {
    give([PLANK], { 0: KNIFE, 2: LAMP })
    bag.hide()
    match.unit(QIN).taps.__checkHeroInfo()
    const panel = match.view<FightHeroInfoPanel>('FightHeroInfoPanel')
    match.hand.step()
    const [slot] = panel.list.cells
    match.drag(slot, match.scene.icon.btn_bag)
    // Places 0 and 2 are taken, so the first free one is 1.
    expect(match.sent.at(-1)).toEqual([7316, RANKED, QIN, PLANK, 1])
    match.receive(7316, { code: -2 })
    expect([isDragged(), panel.list.cells[0] && wornBy(QIN)]).toEqual([false, [PLANK]])
  })

  it.each([
    ['a new item arrives', () => match.receive(7307, { code: 1, mode: RANKED, equipId: LAMP, bagPos: 8 })],
    ['the fight begins', () => eventUtils.event(EventName.FIGHT_ANIMATION)],
  ])('is no longer dragged when %s', (_, happens) => {
    give([], { 0: KNIFE })
    const { x, y } = cell(0).toStage({ x: 80, y: 80 })
    match.hand.press(x, y)
    match.hand.run(300)
    expect(isDragged()).toBe(true)
    happens()
    // Lifting the finger after the drag has been cancelled must not send a request for the item
    // that was held.
    match.hand.release()
    match.hand.step()
    expect([isDragged(), Data.temporary.dragged.id, match.sent]).toEqual([false, 0, []])
  })

  // The limit itself already counts as a drag. As the finger has not moved, such a drag ends at
  // its own place, with neither a tooltip nor a request.
  it.each([
    [199, true],
    [200, false],
  ])('was only tapped if the finger was down for less than 200 ms: %i', (ms, isTap) => {
    give([], { 0: KNIFE })
    const { x, y } = cell(0).toStage({ x: 80, y: 80 })
    match.hand.press(x, y)
    match.hand.step(ms)
    match.hand.release()
    match.hand.step()
    expect([!!Control.etd, match.sent, isDragged()]).toEqual([isTap, [], false])
  })

  it('raises the rune of a hero in the adventure, up to its last level', () => {
    // The bag has to be fetched again too, because cell() would otherwise look into that of the
    // ranked match.
    match = openMatch(ADVENTURE)
    bag = match.view('FightBag')
    const { adventureUtils, runeData } = Data
    const lowest = String(runeData.excal_belong_data[QIN]?.heroRuneID).split('|')[0]
    adventureUtils.equipArr = { 4: RUNE_STONE }
    match.unfold('bag')
    // Tries the lowest rune and then the highest of the same kind. The first yields a request with
    // the place and the rune, the second just the message.
    for (const rune of [lowest, runeData._getMaxRuneId(lowest)]) {
      adventureUtils.adventureFightHero[0].usedRuneArr = [String(rune)]
      match.drag(cell(4), match.unit(QIN))
    }
    expect([match.sent, match.tips()]).toEqual([[[7318, ADVENTURE, 4, lowest]], ['符文已满级']])
  })
})

describe('the bag', () => {
  it('unfolds as high as its last item needs, and folds when another panel unfolds', () => {
    give([], { 0: KNIFE })
    const rows = () => Math.ceil(bag.list.cells.length / 10)
    // One item at place 0 would need a single row of ten, but the bag shows at least two.
    expect([rows(), bag.state]).toEqual([2, 1])
    match.unfold('supplies')
    expect([bag.state, Control.supplyState]).toEqual([0, 1])
    // The height is fitted only while the bag is folded, which the supplies have just caused.
    // Place 29 is the thirtieth, so three rows are needed.
    give([], { 29: KNIFE })
    expect([rows(), bag.state, Control.supplyState]).toEqual([3, 1, 0])
  })
})

describe('a tooltip', () => {
  it('separates the attributes that an item gives from its skill', () => {
    const gains = [{ attrNumber: '2', des: '攻击+1' }]
    // The part without braces is dropped, and of the two parts with id 0 the last one becomes the
    // skill.
    expect(gainDes('{2}攻击+1；{0}甲；无；{0}乙')).toEqual({ gains, skill: '乙' })
  })

  it('marks what can be composed with the other items of the player', () => {
    const made = (owned: Parameters<typeof getFuse>[1]) =>
      getFuse(FEATHER, owned).flatMap(({ equipId, compose }) => (compose ? equipId : []))
    const heroes = [{ id: QIN, position: 0, equipArr: [LAMP] }]
    expect(getFuse(FEATHER, {})).toHaveLength(7)
    // The feather at place 0 is the item itself and must not count as its own counterpart.
    expect(made({ bag: [FEATHER], bagIndex: 0 })).toEqual([])
    // The knife gives the bow, the other feather at place 2 gives 90008, and the lamp that QIN
    // wears gives the staff.
    expect(made({ bag: [FEATHER, KNIFE, FEATHER], bagIndex: 0, heroes })).toEqual([BOW, 90008, STAFF])
  })

  it('that covers its item has to be seen before a tap opens another one', () => {
    const { hand } = match
    const explain = () => Control.showEquipTips({ id: FEATHER }, { x: 540, y: 600 }, 'panel')
    // Opened once just to learn where the first plan will lie. The box put there makes the same
    // point open the tooltip and then, once it is shown, hit the plan.
    explain()
    const tip = Control.etd?.e as unknown as EquipTips
    const [plan] = tip.list_fuse.cells as ItemEquipFusePlan[]
    const { x, y } = plan.icon2.toStage({ x: 0, y: 0 })
    Control.clearEt()
    box(x - 50, y - 50).on('click', explain)
    hand.tap(x, y)
    hand.run(120)
    // Only 120 ms after the first tap, this one falls on the plan but must not open its tooltip;
    // after a further 300 ms the tap counts.
    hand.tap(x, y)
    expect([Control.etd, Control.eftd].map(Boolean)).toEqual([true, false])
    hand.run(300)
    hand.tap(x, y)
    expect(Control.eftd).toBeDefined()
  })

  it('uses a blessing only while cards are played, and closes at a press beside it', () => {
    give([], { 0: BLESSING })
    match.hand.tap(cell(0))
    match.hand.run(200)
    const tip = Control.etd?.e as unknown as { btn_use: typeof bag.btn_hide; height: number; bg: typeof bag.btn_hide }
    expect(tip.btn_use.visible).toBe(true)
    Data.fdUtils.isComplete = true
    match.hand.tap(tip.btn_use)
    Data.fdUtils.isComplete = false
    // The tooltip has stayed open after the refused attempt, so the same button works as soon as
    // the turn is open.
    match.hand.tap(tip.btn_use)
    expect([match.tips(), match.sent]).toEqual([['请等待下回合操作阶段'], [[7306, RANKED, 0]]])
    // a popup beneath it needs a tap of its own
    const popup = sceneLayer.add('RuneInfoPanel', [Object.keys(Data.runeData.excal_data)[0]])
    match.hand.run(100)
    match.hand.tap(540, 20)
    // The tooltip closes at the end of the frame, so that popups can still see that the press was
    // meant for it. Without this step it would still be there.
    match.hand.step()
    expect([Control.etd, popup.onDisplay]).toEqual([undefined, true])
    match.hand.tap(540, 20)
    expect(popup.onDisplay).toBe(false)
  })
})
