/*
 * Drives the widgets of the fight screen as a player and a server would, and checks what they
 * show, ask and send. Each test starts from a new table; input comes through `raise` for events,
 * `receive` for server messages and `table.finger` for taps and passing time. Results are read
 * from the nodes, from `table.asked` for tips and dialogs, and from `table.sent` for messages. The
 * widgets read the shared `Data`, so most tests fill it before they add a widget or raise the
 * event that redraws it.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { EquipGuideExplainOpenNumber } from '../../data/records/EquipGuideExplainOpenNumber'
import { type DisplayNode, Label, type List, type Picture } from '../../engine'
import { config } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { sound } from '../../framework/sound'
import { HeartBeat } from '../../net/HeartBeat'
import type { ShownBuff } from '../../rules/cardRoom/shownBuffs'
import { Img_Origin } from '../../script/badges/Img_Origin'
import { ENEMY, MODE, OWN, openTable, receive, type Table } from '../hand/fixture'
import type { ItemBuff } from './buffs/ItemBuff'
import { FightChat } from './chat/FightChat'
import type { FightCardChoose } from './choice/FightCardChoose'
import { Clock } from './clock/Clock'
import { ladderAt } from './clock/ladder'
import { FightIcon } from './FightIcon'
import type { ItemRecordCard } from './log/ItemRecordCard'
import { RecordCardPanel } from './log/RecordCardPanel'
import { EnemyHand } from './opponent/EnemyHand'
import { StaticPanel } from './StaticPanel'

const [ADVENTURE, FREE] = [6, 2]

let table: Table

beforeEach(() => {
  table = openTable()
  table.hand.detach()
})

/**
 * Passes the arguments on as one array, so a test can list them singly.
 */
const raise = (event: string, ...args: unknown[]) => eventUtils.event(event, args)

describe('the clock', () => {
  const start = (...args: Parameters<Clock['start']>) => {
    const clock = table.scene.add(new Clock())
    clock.start(...args)
    return clock
  }

  // The danger of 0 falls back to 5, so red starts at 5 and not at 6. The sound plays for 5, 4, 3,
  // 2 and 1, five times; at 0 the clock calls `over` instead and stops, which is why the last two
  // seconds repeat `0!`.
  it('counts down, red and ticking in the last seconds, and calls once', () => {
    const over = vi.fn()
    const play = vi.spyOn(sound, 'playSound')
    const clock = start(7, 0, over)
    const { txt_time } = clock
    const seen = [txt_time.text]
    for (let i = 0; i < 9; i++) {
      table.finger.run(1000)
      seen.push(txt_time.text + (txt_time.color === '#ff0000' ? '!' : ''))
    }
    expect(seen.join(' ')).toBe('7 6 5! 4! 3! 2! 1! 0! 0! 0!')
    expect([play.mock.calls.length, over.mock.calls.length]).toEqual([5, 1])
    // A new countdown must take the red of the last one away.
    clock.start(7)
    expect(txt_time.color).not.toBe('#ff0000')
  })

  it.each([
    ['a rookie in a ranked match', { model: 7 }, { star_number: 49 }, '∞'],
    ['a rookie elsewhere', { model: FREE }, { star_number: 49 }, '28'],
    ['a player with enough stars', { model: 7 }, { star_number: 50 }, '28'],
    ['the first adventure', { model: ADVENTURE }, { isGuide: true }, '∞'],
  ])('gives %s the right time', (_, room, user, expected) => {
    Object.assign(Data.room, room)
    Object.assign(Data.user, user)
    // Without arguments the clock starts at 30, and two ticks fit into 2010 ms, which gives 28.
    // The rows with 49 and 50 stars lie on either side of the limit for rookies.
    const clock = start()
    table.finger.run(2010)
    expect(clock.txt_time.text).toBe(expected)
  })

  it('goes on while the phone is too busy to show it', () => {
    const clock = start(20)
    // All the time passes in one step here, unlike `run` in the other tests. The timer's `catchUp`
    // makes good the ticks that were missed: 20 less 5 is 15.
    table.finger.step(5010)
    expect(clock.txt_time.text).toBe('15')
  })

  it('shows in a replay when damage rises, also to a rookie', () => {
    Object.assign(Data.user, { star_number: 0 })
    // From 50 on the steps are 10 seconds long: at 59 nine have passed and 1 is left, at 61 eleven
    // have passed, which counts as 1 and leaves 9.
    expect([0, 29, 30, 31, 59, 60, 61, 70].map(time => ladderAt(time).left)).toEqual([30, 1, 10, 9, 1, 0, 9, 10])
    const clock = start(20)
    Data.temporary.fightLoop = true
    // Ends the countdown begun above, whose ticks would otherwise write over the time of the
    // replay.
    clock.stop()
    // The second 30 is dropped because the clock was already set for that second. Damage is
    // announced at 30, 40 and 50.
    for (const time of [0, 30, 30, 40, 50, 60, 70]) clock.setFightTime(time)
    expect(table.asked.filter(([name]) => name === 'growCombatPrompt')).toHaveLength(3)
    // Must do nothing while `fightLoop` is set: after 1100 ms the clock still shows the 10 of
    // second 70, not 19.
    clock.start(20)
    table.finger.run(1100)
    expect(clock.txt_time.text).toBe('10')
    table.finger.tap(clock.c)
    expect(clock.combatPrompt.visible).toBe(true)
  })
})

describe('the opponent', () => {
  const open = () => {
    Data.fightEnemyHero = [1, 5, 3].map(position => ({ id: 110001 + position * 100, position }))
    return table.scene.add(new EnemyHand(Data.enemy))
  }
  // The order of the nodes does not matter here. Sorting as text is enough, because the angles all
  // have three digits.
  const backs = ({ backs }: EnemyHand) => backs.children.map(back => Math.round(back.rotation)).sort()

  it('holds three cards at most', () => {
    const enemy = open()
    // Five are announced but three backs appear, 20 degrees apart and centred on 180.
    raise(EventName.UPDATE_ENEMY_HANDCARD_NUMBER, 5)
    expect(backs(enemy)).toEqual([160, 180, 200])
    receive(4109, { mode: MODE, uid: OWN, cardId: 10101 })
    // The two messages differ only in the player, and together they take away a single back, from
    // three to two.
    receive(4109, { mode: MODE, uid: ENEMY, cardId: 10101 })
    expect(backs(enemy)).toEqual([170, 190])
    raise(EventName.ENEMY_OUT_CARD, '10101')
    expect([backs(enemy), Data.fdUtils.enemyTempOutCardMemeryArr]).toEqual([[180], [10101]])
    // The number is added to what is held and does not replace it: one back and 1 more give two.
    raise(EventName.UPDATE_ENEMY_HANDCARD_NUMBER, 1)
    expect(backs(enemy)).toEqual([170, 190])
  })

  it('shows heroes until the own turn is over, except in the adventure', () => {
    const enemy = open()
    const shown = () => [enemy.c_eve.visible, enemy.c_card.visible]
    // The heroes were given at positions 1, 5 and 3, and are listed from the highest position
    // down.
    expect([shown(), enemy.list.array.map(({ position }) => position)]).toEqual([
      [true, false],
      [5, 3, 1],
    ])
    Data.fdUtils.complete()
    expect(shown()).toEqual([false, true])
    // Opens the own turn again, so that from here on only the adventure can be what keeps the
    // heroes hidden.
    Data.fdUtils.resetComplete()
    Data.room.model = ADVENTURE
    raise(EventName.FIGHT_EVE_WAIT)
    expect(shown()).toEqual([false, true])
    // the own turn may end when the fight has already begun
    enemy.startFight()
    raise(EventName.FIGHT_EVE_OVER)
    expect(shown()).toEqual([false, false])
    Data.room.model = MODE
    // Back in a match, a wait still brings nothing up, as the fight is running. Only `round` lets
    // the next wait show the heroes again.
    raise(EventName.FIGHT_EVE_WAIT)
    expect(shown()).toEqual([false, false])
    enemy.round()
    raise(EventName.FIGHT_EVE_WAIT)
    expect(shown()).toEqual([true, false])
  })

  it('shows the bonds in force, and all of them on request', () => {
    const enemy = open()
    Data.fetters.enemyFetters = { 51: 1, 52: 2 }
    raise(EventName.REFRESH_FIGHT_ENEMY_HERO_FETTERS)
    const counts = () => enemy.e_list.array.map(({ trigger_data }) => trigger_data.number)
    // Of the two bonds only the one that counts 2 is in force; the tap below adds the other behind
    // it.
    expect(counts()).toEqual([2])
    table.finger.tap(enemy.btn_look)
    expect(counts()).toEqual([2, 1])
  })
})

describe('buffs', () => {
  // Type and key stay the same throughout, so buffs made here differ only in uuid, card and value.
  const buff = (uuid: number, cardID: number, value = 1) =>
    ({ uuid: String(uuid), cardID, value, type: 'nextRound1AddCardNum', key: 0 }) as ShownBuff
  const open = () => {
    const panel = table.scene.add(new StaticPanel())
    // Relies on the two columns being the last children of the panel, the opponent's before the
    // own one.
    const [enemy, own] = panel.children.slice(-2) as [DisplayNode, DisplayNode]
    const icons = (column: DisplayNode) => column.children as ItemBuff[]
    return { panel, enemy, own, icons }
  }

  it('stand in columns of six, and equal ones share an icon', () => {
    const { own, enemy, icons } = open()
    // Eight buffs make seven icons, since the last has the value 7 like the one before it; another
    // card and uuid do not keep them apart. Positions are divided by the icon size: six icons
    // stand in the first column, and the seventh starts the next at `[-2, -1]`.
    const different = [1, 2, 3, 4, 5, 6, 7].map(value => buff(value, 10102, value))
    Data.room.selfBuffArr = [...different, buff(8, 10103, 7)]
    Data.room.enemyBuffArr = [buff(1, 10102), buff(2, 10102), buff(3, 10102, 2)]
    raise(EventName.FIGHT_BUFF_VIEW, OWN, 1)
    raise(EventName.FIGHT_BUFF_VIEW)
    const { width, height } = icons(own)[0]
    expect(icons(own).map(({ x, y }) => [x / width, y / height])).toEqual([
      ...[1, 2, 3, 4, 5, 6].map(row => [-1, -row]),
      [-2, -1],
    ])
    expect(
      icons(own)
        .map(icon => icon.txt_overlying.text)
        .at(-1),
    ).toBe('×2')
    expect(icons(enemy).map(icon => icon.txt_overlying.text)).toEqual(['×1', ''])
  })

  it('of the opponent are seen when the own turn is over', () => {
    const { enemy, panel } = open()
    raise(EventName.FIGHT_EVE_WAIT)
    expect(enemy.visible).toBe(false)
    Data.fdUtils.complete()
    expect(enemy.visible).toBe(true)
    // Taking the panel away and adding it again after another wait must show the column, as the
    // own turn is over.
    raise(EventName.FIGHT_EVE_WAIT)
    panel.detach()
    table.scene.add(panel)
    expect(enemy.visible).toBe(true)
  })

  it('tell what they do, one at a time, until the next press', () => {
    const { own, icons } = open()
    Data.room.selfBuffArr = [buff(1, 10102, 1), buff(2, 10102, 2)]
    raise(EventName.FIGHT_BUFF_VIEW)
    table.finger.step()
    const [first, second] = icons(own)
    const areOpen = () => [first.looking, second.looking]
    table.finger.tap(first)
    expect([areOpen(), first.self_txt.text]).toEqual([[true, false], '下回合补牌次数1'])
    table.finger.run(300)
    // Opening the second closes the first without a press in between on anything else.
    table.finger.tap(second)
    expect(areOpen()).toEqual([false, true])
    table.finger.step()
    table.finger.press(500, 900)
    expect(areOpen()).toEqual([false, false])
  })
})

describe('the log', () => {
  const play = (value: Id, uid: number, type = 1, round = 1) =>
    raise(EventName.RECORD_OUT_CARD, { value, uid, type, round })
  const cells = (list: List) => list.cells as ItemRecordCard[]
  // `c` is the face of a card, so a cell where it is hidden counts as face down.
  const faces = (list: List) => cells(list).map(cell => (cell.c.visible ? 'up' : 'down'))

  it("keeps the last five cards in view, the opponent's face down until the own turn is over", () => {
    const { list } = table.scene.add(new RecordCardPanel())
    for (const card of [10101, 10102, 10103, 10104]) play(card, OWN)
    // Type 2 marks the card as thrown, and only this cell shows the picture for it.
    play(10105, OWN, 2)
    expect(cells(list).map(cell => cell.throwImg.visible)).toEqual([false, false, false, false, true])
    // The id is saved as a number but played as text, and the card must still be known as the one
    // to hide.
    Data.fdUtils.saveOutCard(20101)
    play('20101', ENEMY)
    expect(faces(list)).toEqual(['up', 'up', 'up', 'up', 'down'])
    // A sixth play pushed the first out of view, so the opponent's card is the last of five.
    // Looking at it while it is face down must give nothing away, not even a tip.
    cells(list)[4].lookCard()
    expect(table.asked).toEqual([])
    Data.fdUtils.complete()
    expect(faces(list).at(-1)).toBe('up')
  })

  it.each([
    ['stay face down', MODE, 'down', 'sTips'],
    ['are open in the adventure', ADVENTURE, 'up', 'showLookRecordCardPanel'],
  ])('cards of a private deck %s', (_, model, face, answer) => {
    const { list } = table.scene.add(new RecordCardPanel())
    Object.assign(Data.room, { model })
    Data.enemy.openGroup = 0
    play(20101, ENEMY)
    // With the own turn over, only the private deck can still keep the card face down.
    Data.fdUtils.complete()
    expect(faces(list)).toEqual([face])
    cells(list)[0].lookCard()
    expect(table.asked.map(([name]) => name)).toEqual([answer])
  })

  it('turns the cards up when the server tells late that the deck is public', () => {
    const { list } = table.scene.add(new RecordCardPanel())
    Data.enemy.openGroup = 0
    play(20101, ENEMY)
    expect(faces(list)).toEqual(['down'])
    // No further card is played, so the message alone must turn the cards that are already in the
    // list.
    receive(2837, { uid: ENEMY, isPublic: 1 })
    expect(faces(list)).toEqual(['up'])
  })

  it('opens all cards by round, and follows new ones', () => {
    const panel = table.scene.add(new RecordCardPanel())
    Data.room.round = 3
    play(10101, OWN, 1, 1)
    play(20101, ENEMY, 1, 1)
    // Opened without any plays. The rows checked below come from the next play, whose event brings
    // the whole log and not just the new card.
    sceneLayer.add('OutCardHeapPanel', [[]])
    play(10102, OWN, 1, 3)
    const rows = sceneLayer.get('OutCardHeapPanel')?.child('panel')?.children ?? []
    const texts = rows.map(row => [
      row.child<Label>('txt_round')?.text,
      row.child<List>('self')?.array.length,
      row.child<List>('enemy')?.array.length,
    ])
    // Round 2 has a row although nobody played in it.
    expect(texts).toEqual([
      ['回合3', 1, 0],
      ['回合2', 0, 0],
      ['回合1', 1, 1],
    ])
    expect(panel.list.array).toHaveLength(3)
  })
})

describe('a choice of cards', () => {
  const list = [10101, 10102, 10101, 10103]
  const open = (name: string, prompt: object) => {
    const answer = vi.fn()
    // The array becomes the arguments of the panel's `addParam`: the prompt, then the function
    // that takes the answer.
    const panel = sceneLayer.add(name, [{ list, ...prompt }, answer]) as DisplayNode
    table.finger.step()
    const cards = panel.child<List>('list') as List
    const tap = (...places: number[]) => {
      for (const place of places) table.finger.tap(cards.cellAt(place) as DisplayNode)
    }
    const confirm = () => table.finger.tap(panel.child('btn_sure') as DisplayNode)
    return { answer, tap, confirm, title: () => panel.child<Label>('txt_title')?.text }
  }

  it('takes as many cards as are asked for, the same card twice if there are two', () => {
    const { answer, tap, confirm, title } = open('FightChoiceCardPanel', { number: 2, title: '弃牌' })
    expect(title()).toBe('弃牌(0/2)')
    // The third tap comes when two cards are marked, so it is refused with a tip and changes no
    // mark.
    tap(2, 0, 1)
    expect([title(), table.asked]).toEqual(['弃牌(2/2)', [['sTips', '选择数量已达上限']]])
    // Frees place 0 and marks place 1. Place 2 has been marked since the first tap, so the answer
    // starts with its 10101, although 10102 comes earlier in the list.
    tap(0, 1)
    confirm()
    // The second tap on the button must not answer again.
    confirm()
    expect(answer.mock.calls).toEqual([[[10101, 10102]]])
  })

  it('of a single card moves the mark to the card last tapped, and cannot be confirmed without one', () => {
    const { answer, tap, confirm } = open('FightTakeCardPanel', { number: 1, selectAll: true })
    confirm()
    expect(answer).not.toHaveBeenCalled()
    // With a limit of one, the second tap is not refused as it is above; it takes the mark from
    // place 0 to place 3.
    tap(0, 3)
    confirm()
    expect(answer.mock.calls).toEqual([[[10103]]])
  })
})

describe('the opening hand', () => {
  const open = (seconds = 20) => {
    const panel = sceneLayer.add('FightCardChoose', [[10101, 10102, 10103], seconds]) as FightCardChoose
    table.finger.step()
    return panel
  }

  it('exchanges the cards that are marked', () => {
    const panel = open()
    table.finger.tap(panel.c1)
    table.finger.tap(panel.c2)
    table.finger.tap(panel.c3)
    // The second tap on the middle card takes its mark away, so only the outer two are sent.
    table.finger.tap(panel.c2)
    table.finger.tap(panel.btn_sure)
    expect(table.sent).toEqual([[4025, [10101, 10103]]])
  })

  it('is kept when time is over', () => {
    // One second is left, so the first tick ends the choice. No exchange is sent, the button goes,
    // and later taps leave the cards unmarked.
    const panel = open(1)
    table.finger.run(1100)
    expect([Data.room.selfChooseEnd, panel.btn_sure.visible, table.sent]).toEqual([1, false, []])
    table.finger.tap(panel.c1)
    expect(panel.c1.choose).toBe(false)
  })

  it('is dealt again once, for tickets', () => {
    const panel = open()
    table.finger.tap(panel.c1)
    table.finger.tap(panel.btn_refresh)
    // The new cards replace the old ones and clear the mark set on the first.
    receive(4303, { mode: MODE, code: 1, cards: [10104, 10105, 10106], cost: 5 })
    expect([panel.c1.id, panel.c1.choose]).toEqual([10104, false])
    // Another request in the same match ends in a tip, and 4303 is not sent a second time.
    table.finger.tap(panel.btn_refresh)
    expect(table.sent).toEqual([[4303], [10001]])
    expect(table.asked).toEqual([['wait'], ['removeWait'], ['sTips', '每场对战仅限刷新一次']])
  })
})

describe('the buttons', () => {
  it.each([
    ['a match', { model: MODE }, false, 1, 'btn_chat btn_supply btn_onekey'],
    ['a match before equipment was explained', { model: MODE }, false, 0, 'btn_chat btn_supply'],
    ['the tutorial', { model: MODE }, true, 1, ''],
    ['the adventure', { model: ADVENTURE }, false, 0, 'btn_bless btn_supply'],
  ])('of %s', (_, room, isGuide, explained, expected) => {
    Object.assign(Data.room, room)
    Data.user.isGuide = isGuide
    EquipGuideExplainOpenNumber.PVP = explained
    const chat = table.scene.add(new FightChat())
    raise(EventName.SHOW_SUPPLY_ICON)
    const buttons = ['btn_chat', 'btn_bless', 'btn_supply', 'btn_onekey'] as const
    // The names are joined in the order of the array above, so the expected text must keep to it.
    expect(buttons.filter(name => chat[name].visible).join(' ')).toBe(expected)
  })

  it('mark new supplies until the player has looked at them, also when a lost line brings them again', () => {
    const { btn_supply } = table.scene.add(new FightChat())
    const isMarked = (round: number) => {
      Data.room.round = round
      raise(EventName.SHOW_SUPPLY_ICON)
      return !!btn_supply.component(Img_Origin)
    }
    // Raising the event twice for round 1 keeps the mark. After the tap, the same round must not
    // bring it back, but round 2 does.
    const seen = [isMarked(1), isMarked(1)]
    table.finger.tap(btn_supply)
    expect([...seen, isMarked(1), isMarked(2)]).toEqual([true, true, false, true])
  })

  it('offer quick buying once equipment has been explained, unless the turn is over', () => {
    Object.assign(Data.user, { isGuide: false })
    EquipGuideExplainOpenNumber.PVP = 1
    const { btn_onekey } = table.scene.add(new FightChat())
    const isOffered = [false, true].map(isOver => {
      // Sets the flag directly, so that the event below is the only thing that redraws the button.
      Data.fdUtils.isComplete = isOver
      raise(EventName.PVP_EQUIP_GUIDE_DONE)
      return btn_onekey.visible
    })
    expect(isOffered).toEqual([true, false])
  })

  it('let supplies be dropped into the bag, and count what is in it', () => {
    const icon = table.scene.add(new FightIcon())
    // Only equipment and bonds open the view for dropping; runes and props leave it closed.
    const offers = ['rune', 'equip', 'prop', 'fetter'].map(kind => {
      raise('common_drag_down', kind)
      return icon.buyView.visible
    })
    raise('common_drag_up')
    expect([offers, icon.buyView.visible]).toEqual([[false, true, false, true], false])
    expect(icon.btn_bag.component(Img_Origin)).toBeUndefined()
    const [first, second] = Object.keys(Data.excal_equip)
    // Slots 0 and 4 are filled with a gap between them, so the dot must count the items, 2, and
    // not the slots up to the last.
    Data.room.equipArr = { 0: first, 4: second }
    raise(EventName.UPDATE_BAG_EQUIP)
    const dot = icon.btn_bag.children.at(-1) as Picture
    expect(dot.children.find(child => child instanceof Label)?.text).toBe('2')
  })

  it('show already at the first opening whether music and sounds are on', () => {
    sound.musicVolume = 0
    const panel = sceneLayer.add('FightSet') as DisplayNode
    // Put back at once, as `sound` is shared between tests. The skins read below were thus chosen
    // while the panel opened with the music off.
    sound.musicVolume = 1
    const skins = ['icon_music', 'btn_music', 'icon_sound', 'btn_sound'].map(name => panel.child<Picture>(name)?.skin)
    expect(skins.join()).toMatch(/ic_musicOff.*bgmon.*ic_sound\.png.*bgmoff/)
  })

  it('give up only after the player has confirmed it', () => {
    const panel = sceneLayer.add('FightSet') as DisplayNode
    table.finger.step()
    table.finger.tap(panel.child('btn_giveUp') as DisplayNode)
    expect([table.sent, Data.temporary.fightWhiteFlag]).toEqual([[], false])
    // The empty array keeps a missing dialog from throwing here, so the test fails at the question
    // instead.
    const [, question, sure] = table.asked.find(([name]) => name === 'tips') ?? []
    expect(question).toBe('您确定要认输退出游戏？')
    ;(sure as () => void)()
    expect([table.sent, Data.temporary.fightWhiteFlag]).toEqual([[[4015]], true])
  })

  // 99 and 100 lie on either side of one limit, 999 and 1000 of another. A third limit falls
  // somewhere between 100 and 999, and these rows do not fix where.
  it.each([
    [99, '#25e001'],
    [100, '#d9c31f'],
    [999, '#e87912'],
    [1000, '#ff0000'],
  ])('lie below the delay, which has its own colour at %d ms', (delay, color) => {
    config.fightDelay = true
    HeartBeat.delay = delay
    const label = (sceneLayer.add('FightDelay') as DisplayNode).child<Label>('txt_delay')
    table.finger.step()
    // Reset before the check, so that a failure does not leave the display switched on for other
    // tests.
    config.fightDelay = false
    expect([label?.text, label?.color]).toEqual([`${delay}ms`, color])
  })
})
