/*
 * Drives the hero panel with a simulated hand: levels and attributes, paging, card and rune
 * collections, skins, ways to obtain a hero, and the bond panel. Each test starts from a newly
 * opened lobby and an emptied record. It then usually calls `open`, taps nodes, plays the server
 * with `answer`, and compares what the nodes show or what `done` has recorded. The helpers read
 * the shared `panel`, which `open` replaces, so they describe the panel opened last.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Fighter } from '../../../../practice/battle/Fighter'
import { Control } from '../../../control/Control'
import { resManager } from '../../../control/resManager'
import { CurrencyTypes } from '../../../data/CurrencyTypes'
import { Data } from '../../../data/Data'
import { HEROINFOTYPE$1 } from '../../../data/HeroInfoType'
import { takeOutUsedTalent } from '../../../data/proxy/cards'
import { setNewHero } from '../../../data/proxy/marks'
import { getHeroSkinIndex } from '../../../data/proxy/skins'
import type { HeroLine } from '../../../data/rows'
import { type List, loader, RichText } from '../../../engine'
import type { Hand } from '../../../engine/headless'
import { HeroSkillAnalysisUtils } from '../../../fight/info/HeroSkillAnalysisUtils'
import { ItemHeroSkill as FightItemHeroSkill } from '../../../fight/info/ItemHeroSkill'
import type { BaseScene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { sceneLayer } from '../../../framework/sceneLayer'
import { done, forget, listen, openLobby, show } from '../../fixture'
import '../../../fight'
import { readers } from '../..'
import type { FettersPanel, ItemBondTier } from './FettersPanel'
import type { HeroInfoPanel } from './HeroInfoPanel'
import type { ItemHeroLevel } from './ItemHeroLevel'
import { ItemHeroSkill } from './ItemHeroSkill'
import type { ItemHeroSkin } from './ItemHeroSkin'
import type { ItemRuneSelect } from './ItemRuneSelect'
import type { ItemTalent } from './ItemTalent'

/** A hero with a second skin, one skill and one rune. */
const KNIGHT = 110201
/**
 * The tabs by position; `open` hands the number on to the panel.
 */
const [INFO, RUNES, CARDS, SKINS] = [0, 1, 2, 3]

const answer = listen(readers)

let hand: Hand
let panel: HeroInfoPanel

/**
 * Returns the live row of Data, not a copy, so tests change a hero by writing to it.
 */
const line = (id = KNIGHT) => Data.heroUtils.heroAll[id] as HeroLine

function open(tab = INFO, type: number = HEROINFOTYPE$1.INFO, id = KNIGHT) {
  // A test may open several panels in a row, as the one about paging does; the previous one has to
  // go first.
  sceneLayer.remove('HeroInfoPanel')
  panel = show<HeroInfoPanel>('HeroInfoPanel', Data.heroUtils.heroByID[id], 0, false, type, tab)
  // by now its files have loaded, and it can be closed
  hand.run(100)
  return panel
}

const cellsOf = <Cell>({ cells }: List) => cells as unknown as Cell[]
/**
 * Level buttons are told from the other children by their setData method. They come in the order
 * of levels, so level 3 is at index 2.
 */
const levels = () => panel.info_c.children.filter(node => 'setData' in node) as ItemHeroLevel[]
const isGrey = (node: { filters: readonly unknown[] }) => node.filters.length > 0
/**
 * Labels have the form "name：value" with a full-width colon; "x：12" gives "12".
 */
const valueIn = ({ text }: { text: string }) => text.split('：')[1]

beforeEach(() => {
  // The paging test puts a function of its own on Control; without this it would stay in place for
  // the tests that follow.
  Reflect.deleteProperty(Control, 'showHeroInfoPanel')
  hand = openLobby()
  Data.user.uid = 7
  Data.user.battleIndex = 2
  Data.heroUtils.reSort([])
  // Comes last, so that nothing recorded while the lobby opened is left in `done`.
  forget()
})

describe('the sheet', () => {
  it('shows the hero at the selected level, with the numbers of its skills', () => {
    // The skill text reaches the screen as coloured runs, so its number can only be picked out of
    // the arguments of setRuns, by colour.
    const texts = vi.spyOn(RichText.prototype, 'setRuns')
    // Makes level 3 one that the player has not reached, though it can still be selected below.
    line().maxLevel = 2
    open()
    const { heroByID, heroSkill } = Data.heroUtils
    const skillOf = (level: number) => {
      const row = heroByID[`${line().levelPrefix}${level}`] as HeroLine
      const id = String(row.skill).split('|')[1]
      // An effect reads "type|rate|base". For instance "1|0.5|20" with an attack of 101 gives 20 +
      // 50.5, rounded down to 70; any type but 1 multiplies the spell power.
      const [type, rate, base] = String(heroSkill[id]?.skillEffect).split('|').map(Number)
      return [row, Math.floor(base + (type === 1 ? row.attack : row.spellPower) * rate)] as const
    }
    const shown = () => {
      // The last call belongs to the level tapped last, as each tap draws the skill again.
      const number = texts.mock.lastCall?.[0].find(({ color }) => color === '#d71e1e')?.text
      return [valueIn(panel.txt_hp), valueIn(panel.txt_attack_speed), Number(number), panel.skill_panel.array.length]
    }
    for (const level of [1, 3]) {
      hand.tap(levels()[level - 1])
      const [row, number] = skillOf(level)
      // The row holds the time between two attacks, the panel shows attacks per unit of time with
      // two decimals: 0.6 becomes 1.67.
      const speed = 1 / row.attack_speed
      expect(shown()).toEqual([String(row.hp), String(Math.round(speed * 100) / 100), number, 1])
    }
    // With a maximum of 2, the first two levels are in colour and the three above them grey.
    expect(levels().map(({ bg }) => isGrey(bg.children[0]))).toEqual([false, false, true, true, true])
  })

  it('has the numbers with which the server fights', () => {
    const { hero: levels, heroSkill } = Data.heroUtils
    // Each level row is held against a Fighter built from the same id, and the rows that differ
    // are collected, so a failure names them all.
    const differing = levels.filter(({ attack, hp, id, physics_defense, skill, spellPower }) => {
      const fighter = new Fighter(1, 7, { heroId: id, cell: { x: 0, y: 0 } })
      const effects = String(heroSkill[String(skill).split('|')[1]]?.skillEffect).split('|')
      const shown = HeroSkillAnalysisUtils.keysToValue('@p1@', effects, type => (type === '1' ? attack : spellPower))
      // The order has to match the list on the next line: attributes 1, 2, 3 and 6 stand beside
      // hp, attack, spellPower and physics_defense. Joining makes numbers and numeric strings
      // equal.
      const fought = [...[1, 2, 3, 6].map(attribute => fighter.attributes[attribute]), fighter.power(fighter.skill)]
      return fought.join() !== [hp, attack, spellPower, physics_defense, shown].join()
    })
    // Without any rows the comparison below would pass without having checked anything.
    expect(levels).not.toEqual([])
    expect(differing).toEqual([])
  })

  it('has room for the text of every skill, here and in the fight', () => {
    const rows = [new ItemHeroSkill(), new FightItemHeroSkill()]
    const overflowing = Object.keys(Data.heroUtils.heroSkill).filter(id =>
      rows.some(row => {
        // Answering '9999' whenever a value is asked for gives each text wide numbers to make room
        // for.
        row.dataSource = { id, source: () => '9999' }
        // The text overflows when its lower edge lies below the row; a text of height 50 at y 20
        // needs a row of at least 70.
        return row.skill_txt.y + row.skill_txt.height > row.height
      }),
    )
    expect(overflowing).toEqual([])
  })

  it('has all attributes in a sheet of its own, until the next press', () => {
    open()
    hand.tap(levels()[2])
    hand.tap(panel.btn_open)
    expect([panel.attrPanel.parent, valueIn(panel.attrPanel.txt_move)]).toEqual([panel, String(line().move_speed)])
    const { btn_open } = panel
    // The hand presses in stage coordinates, so the middle of the button is converted from its
    // own.
    const { x, y } = btn_open.toStage({ x: btn_open.width / 2, y: btn_open.height / 2 })
    hand.press(x, y)
    // Pressing the button that opened the sheet does not take it away; the tap on the hero's
    // picture does, and the panel stays.
    expect(panel.attrPanel.parent).toBe(panel)
    hand.release()
    hand.tap(panel.roleImg)
    expect([panel.attrPanel.parent, panel.onDisplay]).toEqual([undefined, true])
  })

  it('adds what the adventure gives, and forgets the run when it closes', () => {
    const { adventureUtils, fetters } = Data
    const race = Data.heroUtils.heroActual.filter(({ kind }) => kind === line().kind).slice(0, 4)
    // Four heroes of one race stand on places 1 to 4, enough for a bond that gives 8 spell power.
    adventureUtils.adventureFightHero = race.map(({ id }, i) => ({ id, position: i + 1 }))
    open(INFO, HEROINFOTYPE$1.ADVENTUREINFO)
    expect([Number(valueIn(panel.txt_spell_power)) - line().spellPower, panel.txt_spell_power.color]).toEqual([
      8,
      '#13ef02',
    ])
    // Hit points are not raised by this bond, so they keep the ordinary ink and not the green of a
    // bonus.
    expect(panel.txt_hp.color).toBe('#321e17')
    sceneLayer.remove('HeroInfoPanel')
    // The bonds are kept in shared Data, so they would outlive the panel if closing did not empty
    // them.
    expect(fetters.selfFetters).toEqual({})
  })
})

it('turns its pages in a circle, on the same tab', () => {
  const { sortArr } = Data.heroUtils
  const [first, second] = sortArr
  const last = sortArr[sortArr.length - 1]
  // Opens the panel at `from`, replaces the function that would show the next page, and returns
  // the arguments it got: the id of the hero, then the rest.
  const turn = (from: number, button: 'btn_left' | 'btn_right') => {
    open(RUNES, HEROINFOTYPE$1.INFO, from)
    const pages: unknown[] = []
    Control.showHeroInfoPanel = ({ id }, ...how) => pages.push(id, ...how)
    hand.tap(panel[button])
    return pages
  }
  const how = [undefined, false, HEROINFOTYPE$1.INFO, RUNES]
  expect(turn(first, 'btn_right')).toEqual([second, ...how])
  // Left from the first hero leads to the last, and right from the last to the first.
  expect(turn(first, 'btn_left')).toEqual([last, ...how])
  expect(turn(last, 'btn_right')).toEqual([first, ...how])
  Data.heroUtils.sortArr = []
  // With no order to leaf through, no page is asked for and the panel is removed. The elements are
  // evaluated from left to right, so `done` is read after the tap.
  expect([turn(KNIGHT, 'btn_right'), done.at(-1)]).toEqual([[], 'removeHeroInfoPanel'])
})

it('loads the pages beside it ahead, so that whoever leafs fast loses no tap', () => {
  const { sortArr } = Data.heroUtils
  const load = vi.spyOn(loader, 'load')
  open(INFO, HEROINFOTYPE$1.INFO, sortArr[0])
  // Only loads marked as ahead count; the files of the open page itself are left out.
  const ahead = load.mock.calls.filter(([, options]) => options?.ahead).flatMap(([list]) => list)
  // The page before the first hero is the last one, so the neighbours here are the second and the
  // last.
  expect(ahead).toEqual(resManager.heroInArray([], [line(sortArr[1]), line(sortArr.at(-1))]))
  // Two empty lists would be equal as well.
  expect(ahead.length).toBeGreaterThan(0)
})

describe('its collections', () => {
  it('show the cards when the player’s own have come; one that is missing can be made', () => {
    open(CARDS, HEROINFOTYPE$1.NOCARD)
    // Messages to the server are recorded with their number first, calls of Control by name; the
    // pattern keeps the messages.
    expect(done.filter(name => /^\d/.test(name))).toEqual([
      `2821 ${KNIGHT}`,
      `2820 2 ${KNIGHT}`,
      `7404 7 7 ${KNIGHT} 2`,
    ])
    // the player has leafed on before the cards of another hero came
    answer(2821, { heroId: 110101, cards: [] })
    // The answer for hero 110101 must not fill the page of another hero.
    expect([panel.static_panel.array, panel.txt_ysj.text]).toEqual([[], ''])
    const all = takeOutUsedTalent(KNIGHT).map(({ id }) => id)
    // The player owns all cards but the first, so cell 0 is grey, cell 1 is not, and the count is
    // one short.
    answer(2821, { heroId: KNIGHT, cards: all.slice(1) })
    const cards = cellsOf<ItemTalent>(panel.static_panel)
    expect([panel.txt_ysj.text, cards.slice(0, 2).map(({ card }) => isGrey(card))]).toEqual([
      `已收集卡牌：${all.length - 1}/${all.length}`,
      [true, false],
    ])
    forget()
    hand.tap(cards[0].card)
    hand.tap(cards[1].card)
    // The flag says whether the card can be made: true for the missing one, false for the owned
    // one.
    expect(done).toEqual(['showTalentInfoPanel true', 'showTalentInfoPanel false'])

    Object.assign(Data.talent, { makeCostType: CurrencyTypes.DUST, makeCost: 30 })
    Data.user.dust = 50
    answer(2826, { code: -2 })
    // A refusal costs nothing: the dust is still 50, and the wait is taken away.
    expect([done, Data.user.dust]).toEqual([['removeWait', 'sTips 晶尘不足'], 50])
    answer(2826, { code: 1, heroId: KNIGHT, cardId: all[0] })
    answer(2821, { heroId: KNIGHT, cards: all })
    // Making the card takes 30 of the 50 dust, and the same cell loses its grey without the panel
    // being opened again.
    expect([panel.txt_dust.text, isGrey(cards[0].card), Data.illUsedArr]).toEqual(['20', false, [all[0]]])
  })

  it('show the runes, grey until they are made; their explanation leaves the panel open', () => {
    open(RUNES)
    const [rune] = cellsOf<ItemRuneSelect>(panel.static_list_rune)
    const id = String(Data.runeData.excal_belong_data[KNIGHT]?.heroRuneID)
    expect([isGrey(rune.frame), panel.static_txt_rune_select_explain.text]).toEqual([true, '已收集符文：0/1'])
    hand.tap(rune.frame)
    expect(done.at(-1)).toBe(`showRuneInfo ${id} true ${Data.runeData.getMaxRuneDes(id)}`)
    const explanation = show<BaseScene>('RuneInfoPanel', id, true)
    hand.run(400)
    // The tap lies outside both panels and closes only the upper one. The same tap at the end of
    // the test, with nothing above, closes the hero panel.
    hand.tap(10, 10)
    expect([explanation.onDisplay, panel.onDisplay]).toEqual([false, true])
    hand.run(400)
    answer(7403, { code: 1, heroId: KNIGHT, runeId: id })
    expect([isGrey(rune.frame), panel.static_txt_rune_select_explain.text]).toEqual([false, '已收集符文：1/1'])
    hand.tap(10, 10)
    expect(panel.onDisplay).toBe(false)
  })
})

describe('a skin', () => {
  const cells = () => cellsOf<ItemHeroSkin>(panel.skinList)
  // The pair reads: can be put on, is worn. Both are false for a hero that the player lacks.
  const buttons = () => [panel.btn_use.visible, panel.btn_used.visible]
  beforeEach(() => {
    line().have = true
  })

  it('is tried on, and worn when the server agrees', () => {
    Data.usedSkinArr[KNIGHT] = { id: KNIGHT, skinIndex: '0', openSkinArr: ['1'] }
    open(SKINS)
    const names = cells().map(({ txt_name }) => txt_name.text)
    // The list has four cells though the hero has fewer skins; the rest are empty places.
    expect([names.slice(0, 2), names.length, buttons()]).toEqual([['经典', '贝壳海堤'], 4, [false, true]])
    hand.tap(cells()[1])
    // Choosing a skin changes the picture before the server is asked. Skin 1 adds "_1" to the file
    // name, skin 0 adds nothing.
    expect([panel.roleImg.skin, buttons()]).toEqual([`cn/piece_panel/${KNIGHT}_1.png`, [true, false]])
    forget()
    hand.tap(panel.btn_use)
    expect(done).toEqual(['wait', `2952 ${KNIGHT} 1`])
    answer(2952, { code: 1, heroId: KNIGHT, skin: '1', deck: 2 })
    // The index arrives as the string '1' and is read back as a number.
    expect([buttons(), getHeroSkinIndex(KNIGHT)]).toEqual([[false, true], 1])
    hand.tap(cells()[0])
    expect([panel.roleImg.skin, buttons()]).toEqual([`cn/piece_panel/${KNIGHT}.png`, [true, false]])
  })

  it('is marked as worn when the hero has just been bought', () => {
    line().have = false
    open(SKINS)
    expect(buttons()).toEqual([false, false])
    setNewHero(KNIGHT)
    // No new `open` here: the panel on display has to notice the purchase itself.
    expect(buttons()).toEqual([false, true])
  })

  it('that the player lacks is offered', () => {
    open(SKINS)
    hand.tap(cells()[1])
    expect(done.at(-1)).toBe('showUnlockHeroSkinPanel')
    // there is no fourth skin
    hand.tap(cells()[3])
    // A tap on an empty place changes nothing, so the last record is still that of the locked
    // skin.
    expect([done.at(-1), buttons()]).toEqual(['showUnlockHeroSkinPanel', [false, true]])
    // the skin was bought when the line was lost
    Data.usedSkinArr[KNIGHT] = { id: KNIGHT, skinIndex: '0', openSkinArr: ['1'] }
    // After this event the panel reads its skins again, and the tap that offered the skin before
    // now chooses it.
    eventUtils.event(EventName.READ_AGAIN)
    hand.tap(cells()[1])
    expect(buttons()).toEqual([true, false])
  })
})

describe('how to obtain a hero', () => {
  // With access 2 the price reads "type|amount", and a full-width semicolon parts two of them;
  // with access 3 it is a text to show, and there is no button to buy.
  it.each([
    ['for one price', 2, '1|3000', ['3000', '', true]],
    ['for one of two', 2, '1|3600；3|300', ['3600', '300', true]],
    ['in another way', 3, '赛季奖励', ['赛季奖励', '', false]],
  ])('%s', (_, heroAccess, heroPrice, expected) => {
    Object.assign(Data.heroUtils.heroBaseData[KNIGHT] ?? {}, { heroAccess, heroPrice })
    const { access } = open()
    // Hidden or blank texts are dropped, so a single price leaves the second expected text empty.
    const texts = [access.txt1, access.txt2, access.txt_access].filter(({ text, visible }) => visible && text)
    expect([texts[0].text, texts[1]?.text ?? '', access.btn_buy.visible]).toEqual(expected)
    // The box stays centred whether it shows one price or two.
    expect(access.x + access.width / 2).toBe(panel.width / 2)
    setNewHero(KNIGHT)
    expect(access.visible).toBe(false)
  })
})

// Tiers count from 0 and -1 means none. Four and five heroes reach the same tier, as a count
// between two steps keeps the lower one.
it.each([
  [undefined, -1],
  [4, 1],
  [5, 1],
  [99, 3],
])('a bond of %s heroes has reached tier %i', (count, reached) => {
  const bond = show<FettersPanel>('FettersPanel', 52, count)
  const tiers = cellsOf<ItemBondTier>(bond.explain_list)
  // Only the highest tier reached is coloured, not those below it.
  expect(tiers.map(({ txt_explain }) => txt_explain.color === '#7ce2ff')).toEqual(tiers.map((_, i) => i === reached))
  // The panel has to grow with its list, or the last tier would stick out.
  expect(bond.height).toBeGreaterThan(bond.explain_list.y + bond.explain_list.height)
})
