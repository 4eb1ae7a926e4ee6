/*
 * Checks what the panels and bubbles of a fight show, mostly by driving a whole match. A test
 * changes the shared Data or the scene, opens a view through the match's hand or a direct call,
 * lets time run and reads the labels. Each test starts from a match of its own, and its steps
 * build on each other, so their order matters. Only the skill texts are checked without a view.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { Data } from '../../data/Data'
import { JsonUtils } from '../../data/JsonUtils'
import { type DisplayNode, stage } from '../../engine'
import { getMaxExp } from '../../rules/attributes/bonusSources'
import { FaceDragon } from '../../script/FaceFactory'
import { HEROES, type Match, openMatch, RANKED } from '../equipment/fixture'
import type { ItemAdventureGridEquip } from '../equipment/ItemAdventureGridEquip'
import type { HeadChat } from '../hud/chat/HeadChat'
import type { FightFettersPanel, ItemFettersExplain, ItemHeroHead } from './FightFettersPanel'
import type { FightHeroInfoPanel } from './FightHeroInfoPanel'
import type { FightRuneInfoPanel } from './FightRuneInfoPanel'
import type { GrowCombatPrompt } from './GrowCombatPrompt'
import { HeroSkillAnalysisUtils } from './HeroSkillAnalysisUtils'
import type { ItemHeroInfoRune } from './ItemHeroInfoRune'
import type { ItemHeroSkill } from './ItemHeroSkill'

const [QIN, LIN] = HEROES

let match: Match

beforeEach(() => {
  match = openMatch()
})

/**
 * Calls the unit's check directly instead of tapping it, then steps the hand once before the view
 * is fetched.
 */
const open = (hero = QIN) => {
  match.unit(hero).taps.__checkHeroInfo()
  match.hand.step()
  return match.view<FightHeroInfoPanel>('FightHeroInfoPanel')
}

describe('the text of a skill', () => {
  // The base 100.9 is cut to 100, and 0.8 × 250 adds 200, which makes 300. A "!" marks a coloured
  // part. Two markers in a row leave an empty part between them, hence the double bar; only an
  // empty part at the end is dropped.
  it.each([
    ['no number', 'no number'],
    ['@p1@ first', '|300!| first'],
    ['two @m1@@r1@', 'two |300!||300!'],
    ['a lone @ ends, and @x1@ does', 'a lone @ ends, and @x1@ does'],
  ])('"%s" is shown with its numbers', (content, expected) => {
    const { text, attribute } = HeroSkillAnalysisUtils.analysis(content)
    const source = (type: string) => (type === '1' ? '250' : undefined)
    const runs = text.map((run, i) => {
      const value = HeroSkillAnalysisUtils.keysToValue(run, ['1', '0.8', '100.9'], source)
      return attribute[i].color ? `${value}!` : value
    })
    expect(runs.join('|')).toBe(expected)
  })
})

describe('the information about a hero', () => {
  it('keeps its sheet of attributes until the player presses something else', () => {
    const { attrPanel, btn_open, txt_name } = open()
    match.hand.tap(btn_open)
    const isKeptBy = (node: DisplayNode) => {
      match.hand.run(400)
      const { x, y } = node.toStage({ x: node.width / 2, y: node.height / 2 })
      // The sheet is looked at while the finger is still down, so the press itself must close it,
      // not the release.
      match.hand.press(x, y)
      const { onDisplay } = attrPanel
      match.hand.release()
      return onDisplay
    }
    // The button has to come first: the press on the name takes the sheet away, and nothing after
    // it could be found kept.
    expect([btn_open, txt_name].map(isKeptBy)).toEqual([true, false])
  })

  it('shows the attributes from the replay, or without one those of the hero with all that strengthens it', () => {
    const panel = open()
    const row = Data.heroUtils.heroByID[QIN]
    expect([panel.txt_hp.text, panel.txt_hp.color]).toEqual([`生命值：${row?.hp}`, '#ffffff'])
    // One more than the hero's own first value must turn green. 0.29 × 100 falls just short of 29
    // in floating point, so cutting instead of rounding would show 28%.
    const attributes = { 1: (row?.hp ?? 0) + 1, 2: 20, 4: 0.05, 5: 3.456, 24: 0.29 }
    // Replaced only after the first check, so the panel that is already open has to change over to
    // these values.
    match.scene.map.getCurrentFrameAttrByOnlyId = () => attributes
    match.hand.run(1100)
    const shown = [panel.txt_hp, panel.txt_attack, panel.txt_attack_speed, panel.txt_attack_dis, panel.txt_cd]
    expect(shown.map(({ text, color }) => `${text.split('：')[1]} ${color}`)).toEqual([
      `${attributes[1]} #13ef02`,
      '20 #ff2800',
      '0.1 #ff2800',
      '3.46 #ff2800',
      '29% #13ef02',
    ])
  })

  it('shows all skills but the common attack, with numbers from the panel', () => {
    const panel = open()
    const skills = panel.skill_panel.cells as ItemHeroSkill[]
    expect(skills).toHaveLength(1)
    expect(skills[0].txt_cd.text).toBe('冷却：7秒')
    // Type 3 is read back from the attack label, so the answer is a text and not a number.
    expect(panel.getPanelAttribute('3')).toBe(String(Data.heroUtils.heroByID[QIN]?.attack))
  })

  // Experience counts from the very beginning: 70 is past the first 60 and leaves 10 of the next
  // 100, although the level given is still 1.
  it.each([
    [0, 1, '0/60', 0, false],
    [40, 1, '40/60', 2 / 3, false],
    [70, 1, '10/100', 0, false],
    [510, 5, 'Max', 1, true],
  ])('shows %i experience on level %i', (exp, level, text, share, isBlessed) => {
    JsonUtils.config = { cardRoom_overExpBuff_needHowMuchExp: '10' }
    const panel = open()
    const total = getMaxExp(QIN)
    // 510 only marks the last case; the hero's real maximum takes its place.
    panel.init(0, Data.heroUtils.heroAll[QIN] as never, level, Data.user.uid, exp === 510 ? total : exp)
    const { bar, txt_exp, kingbless } = panel
    expect([txt_exp.text, kingbless.visible]).toEqual([text, isBlessed])
    expect((bar.clip?.width ?? 0) / bar.width).toBeCloseTo(share)
  })

  it('explains blessings beside the edge of the screen, but not beyond it', () => {
    const panel = open()
    // Made visible by hand, so that the tap does not depend on the hero's experience.
    panel.kingbless.visible = true
    match.hand.run(300)
    match.hand.tap(panel.kingbless)
    // The bubble joins the badge's parent as its last child.
    const bubble = panel.c.children.at(-1)
    expect(bubble?.child('txt')).toMatchObject({ text: expect.stringContaining('王者赐福') })
    expect(bubble?.toStage({ x: bubble.width, y: 0 }).x).toBeLessThan(stage.width)
  })

  it('closes when an item is dragged out of the bag, but not when one is dragged off the hero', () => {
    const hero = Data.fightHero[0]?.[0]
    if (hero) hero.equipArr = [10001]
    const panel = open()
    const [slot] = panel.list.cells as ItemAdventureGridEquip[]
    match.drag(slot, match.unit(LIN))
    // The panel must still be open here, or the drag out of the bag below would prove nothing
    // about closing it.
    expect([panel.onDisplay, match.sent]).toEqual([true, []])
    Data.room.equipArr = { 0: 10002 }
    match.unfold('bag')
    const bag = match.view<{ list: typeof panel.list } & typeof panel>('FightBag')
    match.drag(bag.list.cells[0], match.unit(LIN))
    expect([panel.onDisplay, match.sent]).toEqual([false, [[7302, RANKED, LIN, 0]]])
  })

  it('leads to the rune that is in effect', () => {
    const { runeData } = Data
    const lowest = String(runeData.excal_belong_data[QIN]?.heroRuneID).split('|')[0]
    const next = String(runeData._getNextRuneId(lowest))
    const hero = Data.fightHero[0]?.[0]
    // The hero uses the rune's next level while the table names the lowest, so the row has to
    // match the two through their lowest id.
    if (hero) hero.usedRuneArr = [next]
    const [rune] = open().list_rune.cells as ItemHeroInfoRune[]
    expect(rune.list.array).toEqual([1, 1, 0])
    match.hand.tap(rune.icon)
    const panel = match.view<FightRuneInfoPanel>('FightRuneInfoPanel')
    expect([panel.onDisplay, panel.txt_des.text]).toEqual([true, runeData.getMaxRuneDes(lowest)])
  })

  it('leads to the bond, with the heroes who form it and the tier that is reached', () => {
    Data.fetters.selfFetters = { 52: 4 }
    // This one comes from equipment and not from a hero, so it must appear as "×1" in the last
    // cell.
    Data.buffData.self_obj.hashRaceOrDutyNumExtra_equip = { 52: 1 }
    // the name beside the sign leads there, too
    match.hand.tap(open().txt_kind)
    const panel = match.view<FightFettersPanel>('FightFettersPanel')
    const heads = panel.heroList.cells as ItemHeroHead[]
    const tiers = panel.explain_list.cells as ItemFettersExplain[]
    expect(heads.map(({ txt_number }) => txt_number.text)).toEqual(['', '', '', '×1'])
    // Only the tier at index 1 has the colour of a reached tier.
    expect(tiers.map(({ txt_explain }) => txt_explain.color)).toEqual(['#ffffff', '#7ce2ff', '#ffffff', '#ffffff'])
    expect(panel.height).toBeGreaterThan(panel.explain_list.y + panel.explain_list.height)
  })
})

describe('a bubble', () => {
  const say = (id: number) => match.scene.showHeadChat({ x: 300, y: 300 }, id)
  const bubble = () => match.view<HeadChat>('HeadChat')

  it('shows the last thing that was said, for two seconds', () => {
    const [emote] = Data.fcdUtils.faceList
    say(emote.id)
    expect([bubble().face.visible, bubble().word.visible]).toEqual([true, false])
    match.hand.run(1500)
    say(2002)
    expect([bubble().face.visible, bubble().txt.text]).toEqual([false, '祝你好运!'])
    expect(bubble().face.children.some(child => child instanceof FaceDragon)).toBe(false)
    // 3400 ms after the first words but 1900 after the second, so the two seconds must have begun
    // again.
    match.hand.run(1900)
    expect(bubble().onDisplay).toBe(true)
    match.hand.run(200)
    expect(bubble().onDisplay).toBe(false)
  })
})

describe('the growth prompt', () => {
  it('goes by itself, and stays longer when it comes again', () => {
    match.scene.growCombatPrompt()
    match.hand.run(1000)
    match.scene.growCombatPrompt()
    match.hand.run(1000)
    const prompt = match.view<GrowCombatPrompt>('GrowCombatPrompt')
    // Only 1000 ms have passed since the second call, too few for the showing animation and the
    // full second of rest after it.
    expect(prompt.onDisplay).toBe(true)
    match.hand.run(1000)
    expect(prompt.onDisplay).toBe(false)
  })
})
