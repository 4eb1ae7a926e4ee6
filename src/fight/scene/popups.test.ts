import { beforeEach, expect, it } from 'vitest'
import { Data } from '../../data/Data'
import { HEROES, type Match, OWN, openMatch, RANKED } from '../equipment/fixture'
import type { FightCardChoose } from '../hud/choice/FightCardChoose'

const CARDS = ['10101', '10102', '10103']

let match: Match

beforeEach(() => {
  match = openMatch()
})

/** Beside every popup. */
const tapBeside = () => match.hand.tap(30, 1000)

it('a card that is looked at can be closed after the server was asked meanwhile', () => {
  const { scene, view } = match
  scene.showLookRecordCardPanel(Data.cardDataArr[CARDS[0]])
  scene.showGrayMark()
  tapBeside()
  expect(view('LookRecordCardPanel').onDisplay).toBe(true)
  scene.clearGrayMark()
  tapBeside()
  expect(view('LookRecordCardPanel').onDisplay).toBe(false)
})

it('the time to choose the opening hand is that of its panel', () => {
  const { hand, receive, scene, view } = match
  Data.fdUtils.isComplete = false
  receive(4024, { mode: RANKED, operationMs: 3000, chooseCards: 1 })
  receive(4001, { mode: RANKED, cards: CARDS })
  hand.run(5000)
  expect(view<FightCardChoose>('FightCardChoose').clock.txt_time.text).toBe('0')
  expect([Data.fdUtils.isComplete, scene.hand.readyState]).toEqual([false, false])
  receive(4025, { mode: RANKED, code: 1, cards: CARDS.map(Number) })
  receive(4024, { mode: RANKED, operationMs: 9000, chooseCards: 0 })
  expect([scene.clock.visible, scene.clock.txt_time.text, scene.hand.itemArr.length]).toEqual([true, '9', 3])
})

it('a new turn begins with a free view of the board', () => {
  const { hand, receive, scene, unit, view } = match
  Data.fetters.selfFetters = { 52: 4 }
  scene.showFightSet()
  unit(HEROES[0]).taps.__checkHeroInfo()
  scene.showFettersExplainPanel(Data.fetters.filterTrue({ 52: 4 }, false, OWN)[0])
  receive(4024, { mode: RANKED, operationMs: 9000, chooseCards: 0 })
  expect(scene.sceneIsShow()).toBe(false)
  // nothing is left of what had taken the taps beside them
  const { x, y } = unit(HEROES[0]).toStage({ x: 0, y: -60 })
  hand.tap(x, y)
  expect(view('FightHeroInfoPanel').onDisplay).toBe(true)
})
