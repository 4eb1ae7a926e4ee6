/*
 * Plays the panel of a stage, its helps and the two panels that change its lineup, all in a
 * headless lobby. Messages of the server are fed in through answer, and hand taps and lets time
 * pass. The calls and requests that follow are recorded in done as lines of text, and forget
 * empties it, so that a test compares only what came after. Data is shared by all tests, so the
 * beforeEach blocks set the fields that matter before a panel opens.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import constants from '../../../../assets/constants.json'
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { ints } from '../../../data/ids'
import { JsonUtils } from '../../../data/JsonUtils'
import { RankStarData } from '../../../data/records/RankStarData'
import type { Hand } from '../../../engine/headless'
import { sceneLayer } from '../../../framework/sceneLayer'
import { saveLocal } from '../../../framework/utils/storage'
import { done, forget, listen, openLobby, show } from '../../../lobby/fixture'
import { BanPickData } from '../../../match/pick/BanPickData'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { CustomCombox } from '../../../script/lists/CustomCombox'
import { readers } from '../..'
import type { AdventureHotLineup } from './AdventureHotLineup'
import type { AdventureMapPointInfo } from './AdventureMapPointInfo'
import type { AdventureSelectHeroPanel } from './AdventureSelectHeroPanel'
import type { ItemAdventureHotLineup } from './ItemAdventureHotLineup'
import type { ItemAdventurePointProp } from './ItemAdventurePointProp'
import type { RolledHero } from './RolledHero'

const answer = listen(readers)
let hand: Hand

beforeEach(() => {
  hand = openLobby()
  // The uid is part of the key under which a seen draw is stored; openAgain writes that key with
  // the same 1234.
  Object.assign(Data.user, { uid: 1234, gold: 1000, adventure_number: 0 })
})

describe('the panel of a stage', () => {
  const LINEUP = [110101, 110201, 110301, 110401, 110501]
  // Help 3 counts as bought and the boxes are doubled, unless a test passes other fields.
  const told = { code: 1, stage: 6, type: 1, lineup: LINEUP.join('|'), bought: '3', boxRate: 2 }
  let panel: AdventureMapPointInfo

  function open(fields: Partial<typeof told> = {}) {
    // The answer fills the stage data before the panel opens. The step then lets the panel draw
    // itself, which it does only at the end of the frame, and forget drops what the opening
    // recorded.
    answer(20034, { ...told, ...fields })
    panel = show('AdventureMapPointInfo')
    hand.step()
    forget()
  }
  /** Opens the panel of a stage whose lineup the player has already seen being drawn. */
  const openAgain = (fields?: Partial<typeof told>) => {
    // Has to match the key of the panel letter by letter, including the stage from the answer;
    // otherwise the heroes would roll and have no ids yet when a test taps them.
    saveLocal(`1234_ADVENTURE_EASY${fields?.stage ?? told.stage}_point_animations`, true)
    open(fields)
  }

  beforeEach(() => {
    // Makes stage 5 a cleared one and stage 6 one whose lineup can still be changed, which the
    // tests of the lineup rely on.
    answer(20032, { stage: 5, type: 1 })
    JsonUtils.config = constants
    Data.adventureMapPointTempData.props = constants.adv_prop
    Data.adventureMapData.refreshUsCost = 10
  })

  it('draws the lineup before the player, then tells its bonds and who has cleared with it', () => {
    open()
    const { c_fetters, group, txt_world } = panel
    // The answer comes while the heroes still roll, and 500 isn't enough for them to stop. So the
    // record and the bonds stay empty, and a tap on the group does nothing.
    answer(20026, { code: 1, own: 0, worldFirst: '', index: 0 })
    hand.run(500)
    forget()
    hand.tap(group)
    expect([c_fetters.array.length, txt_world.text, done]).toEqual([0, '', []])
    hand.run(3000)
    expect([c_fetters.array.length > 0, txt_world.text]).toEqual([true, '世界首通:暂无\n(已有15人挑战失败)'])
    hand.tap(group.h1)
    expect(done).toEqual(['showHeroInfoPanel 0 true -2'])

    sceneLayer.remove(panel)
    // The first opening has stored that the draw was seen, so the bonds are there at once. Now the
    // answer comes last, and it is what writes the record. The text node is still that of the
    // first opening, so the same panel must be shown again.
    open()
    expect(panel.c_fetters.array.length).toBeGreaterThan(0)
    answer(20026, { code: 1, own: 0, worldFirst: '阿灯', index: 0 })
    expect(txt_world.text).toBe('世界首通:阿灯')
  })

  // In the second row the player's own clear hides the double boxes despite a rate of 2. In the
  // third, rank 0 is below that of 85 stars, so its first level is sent and passview shows. In the
  // fourth, 50 is the player's own rank, so his exact level 7 is sent.
  it.each([
    // stars, chosen, cleared with the lineup, boxes; then the level that is sent, and the marks
    [0, 0, 0, 2, 1, false, true],
    [0, 0, 1, 2, 1, true, false],
    [85, 0, 0, 2, 1, true, true],
    [85, 50, 0, 1, 7, false, false],
  ])('with %i stars, at the difficulty of %i, cleared %i, boxes × %i, a run begins at level %i', (...row) => {
    const [stars, chosen, own, boxRate, level, isWithoutStars, isDouble] = row
    Data.user.adventure_number = stars
    openAgain({ boxRate })
    answer(20026, { code: 1, own, worldFirst: '', index: 0 })
    forget()
    panel.btn_level.component(CustomCombox)?.select(chosen)
    hand.tap(panel.btn_start)
    expect(done).toEqual(['wait', `20002 0 1 6 ${level}`])
    expect([panel.passview.visible, panel.doubleBox.visible]).toEqual([isWithoutStars, isDouble])
  })

  it('refuses a difficulty that the player has not reached', () => {
    openAgain()
    hand.tap(panel.btn_level)
    // Clicks an option above the rank of a player with 0 stars. The limit answers with a tip and
    // keeps the earlier choice, so the run still begins at level 1.
    panel.btn_level.children.at(-1)?.children[2].component(BtnScript)?.onClick()
    hand.tap(panel.btn_start)
    expect(done).toEqual(['sTips 冒险段位达到黄铜解锁', 'wait', '20002 0 1 6 1'])
  })

  it('begins no run without a table of difficulties', () => {
    // An empty table gives no level, and the start has to stop before it even waits.
    Data.rankStar = Object.assign(new RankStarData(), { star: [] })
    openAgain()
    hand.tap(panel.btn_start)
    expect(done).toEqual([])
  })

  describe('has helps', () => {
    const prop = (place: number) => panel.list_prop.cellAt<ItemAdventurePointProp>(place) as ItemAdventurePointProp
    const { adv_prop: helps } = constants
    // The second number of a price is its amount. The table is read by index from 1 and the cells
    // by place from 0, so helps[2] belongs to place 1.
    const [, price] = ints(helps[2].price)
    const look = (place: number) => [prop(place).txt_cost.text, prop(place).res.visible, prop(place).selected.visible]

    beforeEach(() => {
      // Only helps 2 and 4 have been used before. Help 2 therefore shows its price, while 1 and 3
      // are free; 4 is locked, which hides the price.
      answer(20054, { used1: 0, used2: 1, used3: 0, used4: 1, used5: 0 })
      openAgain()
    })

    it('that are free the first time, and closed until their stage is cleared', () => {
      expect([0, 1, 2, 3, 4].map(look)).toEqual([
        ['首次免费', false, false],
        [`${price}`, true, false],
        ['首次免费', false, true],
        [`第${helps[4].unlockStage + 1}关解锁`, false, false],
        [`第${helps[5].unlockStage + 1}关解锁`, false, false],
      ])
      for (const place of [0, 1, 2, 3]) hand.tap(prop(place).btn_buy)
      // Four taps make three requests: places 0 and 1 buy, place 2 is already bought and is given
      // back with 20039, and place 3 is locked.
      expect(done).toEqual(['wait', '20038 6 1 1', 'wait', '20038 6 1 2', 'wait', '20039 6 1 3'])
    })

    it('that cost their price only when they are not free, and return it when they are given back', () => {
      const gold = () => Data.user.gold
      // Enough for one purchase: help 2 takes the gold down to 500 and back up, while the free
      // help 1 moves it in neither direction.
      Data.user.gold = 500 + price
      answer(20038, { code: 1, prop: 1 })
      expect([gold(), prop(0).selected.visible]).toEqual([500 + price, true])
      answer(20038, { code: 1, prop: 2 })
      expect([gold(), prop(1).selected.visible]).toEqual([500, true])
      answer(20039, { code: 1, prop: 2 })
      expect([gold(), prop(1).selected.visible]).toEqual([500 + price, false])
      answer(20039, { code: 1, prop: 1 })
      expect([gold(), prop(0).selected.visible]).toEqual([500 + price, false])
    })
  })

  describe('lets the lineup be changed', () => {
    const OTHER = 120301
    const heroes = () => [panel.group.h1, panel.group.h2].map(hero => (hero as RolledHero).hid)
    /** Lets the player choose a hero for the first place. */
    function choose(id: number) {
      let chosen: (id: number) => void = () => {}
      // Catches the callback instead of opening the panel of heroes, so the choice can be made
      // directly and with any id.
      Control.showAdventureSelectHeroPanel = answer => {
        chosen = answer as typeof chosen
      }
      hand.tap((panel.group.h1 as RolledHero).editIcon)
      chosen(id)
    }

    it('unless the stage is cleared', () => {
      openAgain({ stage: 5 })
      const { btn_hot, group, us } = panel
      expect([btn_hot.visible, us.visible, (group.h1 as RolledHero).editIcon.visible]).toEqual([false, false, false])
    })

    it('hero by hero, but never with the same hero twice', () => {
      openAgain()
      choose(110201)
      expect(done).toEqual(['sTips 该英雄已上阵'])
      forget()
      choose(OTHER)
      // The recorded request doesn't include the heroes; the new one is seen in the row after the
      // answer.
      expect(done).toEqual(['wait', '20047 6 1'])
      answer(20047, { code: 1, stage: 6, type: 1, heroes: [OTHER, ...LINEUP.slice(1)] })
      expect(heroes()).toEqual([OTHER, 110201])
    })

    it('and leaves it as it was when the server refuses', () => {
      openAgain()
      choose(OTHER)
      // The stage takes over the chosen hero before the request goes out, so a refusal has to
      // bring 110101 back. The ids are compared as text, because the stage keeps them so.
      answer(20047, { code: -1 })
      choose(110201)
      expect([done.at(-1), Data.adventureMapPointTempData.lineup]).toEqual(['sTips 该英雄已上阵', LINEUP.map(String)])
    })

    it('or drawn anew, before the eyes of the player', () => {
      openAgain()
      hand.tap(panel.btn_change)
      expect(done).toEqual(['wait', '20040 6 1 10'])
      answer(20040, { code: 1, lineup: [OTHER, ...LINEUP.slice(1)].join('|'), cost: '7|10' })
      // While heroes roll past, each place has the id 0 and the bonds are cleared; the new ids
      // appear only when the heroes stop.
      expect([heroes(), panel.c_fetters.array]).toEqual([[0, 0], []])
      hand.run(3500)
      expect(heroes()).toEqual([OTHER, 110201])
      // the stage can be opened again even if the server has refused to tell its new state
      answer(20034, { code: -1 })
      sceneLayer.remove(panel)
      expect(answer(20034, told)).toContain('showAdventureMapPointInfo')
    })
  })
})

describe('for the lineup of a stage', () => {
  beforeEach(() => {
    // These three are the heroes that can be offered. 140101 is left out, so that a lineup with it
    // can't be used.
    for (const id of [110101, 110201, 120301]) Object.assign(Data.heroUtils.heroAll[id] ?? {}, { have: true })
    // No stage is opened here, so the number that the requests carry is set by hand.
    Data.adventureMapPointTempData.number = 6
  })

  it("one of the player's own heroes can be chosen, by race and profession", () => {
    const chosen: number[] = []
    const panel = show<AdventureSelectHeroPanel>('AdventureSelectHeroPanel', (id: number) => chosen.push(id))
    hand.run(400)
    const offered = () => panel.list.array.map(({ id }) => id)
    expect(offered().sort()).toEqual([110101, 110201, 120301])
    // The filters add up: 51 leaves two of the three heroes, and 12 then leaves one of those.
    panel.c_zz.component(CustomCombox)?.select(51)
    expect(offered().sort()).toEqual([110101, 110201])
    panel.c_zy.component(CustomCombox)?.select(12)
    expect(offered()).toEqual([110201])
    hand.tap(panel.list.cells[0])
    expect([chosen, panel.onDisplay]).toEqual([[110201], false])
  })

  it('whole lineups are recommended; those with heroes that the player lacks cannot be used', () => {
    const lineup = (name: string, ...originlist: number[]) => ({ name, name2: name, time: 0, originlist, index: 1 })
    BanPickData.suggestList = [lineup('潮水', 110101, 110201), lineup('铁壳', 110101, 140101)]
    const panel = show<AdventureHotLineup>('AdventureHotLineup')
    hand.run(400)
    const row = (place: number) => panel.list.cellAt<ItemAdventureHotLineup>(place) as ItemAdventureHotLineup
    // The second row holds 140101 and gives a tip without a wait; only the first row sends a
    // request.
    hand.tap(row(1).btn_use)
    hand.tap(row(0).btn_use)
    expect(done).toEqual(['sTips 阵容包含未获得的英雄，暂时无法使用', 'wait', '20047 6 1'])
    expect([row(0).txt_title.text, row(0).hot.visible, panel.nothing.visible]).toEqual(['潮水', false, false])

    answer(20056, { page: 1, lineups: [{ lineup: '110101|110201', hot: 0 }] })
    // The search result takes the place of both suggestions. Its hot of 0 must still be shown, as
    // text.
    expect([row(0).txt_hot.text, row(0).hot.visible, panel.list.array.length]).toEqual(['0', true, 1])
    answer(20047, { code: 1, stage: 6, type: 1, heroes: [110101, 110201] })
    expect(panel.onDisplay).toBe(false)
  })
})
