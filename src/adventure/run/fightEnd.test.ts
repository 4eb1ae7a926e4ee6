/*
 * Plays the end of adventure fights with the client and a server side that the tests can inspect,
 * and compares what both hold afterwards. `fight` brings a run to its result panel, and
 * `openLevel` then opens the choice of a new level, so it needs a fight before it. Many tests cut
 * the line at a chosen moment: gains, revivals and choices must then neither get lost nor count
 * twice. `play` is shared by all helpers and set up anew before each test.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import type { DisplayNode } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import type { KindName } from '../events/kinds'
import { openAdventure, type Play } from '../fixture'
import type { FightAdventureUplv } from './levelUp/FightAdventureUplv'
import type { ItemAdventureUplv } from './levelUp/ItemAdventureUplv'
import type { FightAdventureResult } from './result/FightAdventureResult'
import type { ItemAdventureResultCard } from './result/ItemAdventureResultCard'

type Confirmed = (card: number) => void

let play: Play

beforeEach(async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  play = await openAdventure(1, { rounds: 1, opponent: 'idle', chooseMs: 0, turnMs: 0 })
  // videos are watched at once
  Data.user.videoVip = 1
  // when a card has to go, the player picks the first one of the run
  Object.assign(Control, {
    // Calls back at once instead of opening a panel, so a tap that needs a card to go finishes
    // without further input.
    showAdventureCardPanel: (pick: Confirmed) => pick(Data.adventureUtils.heroTalentList()[0]),
    showCardOperationPanel: (card: number, _: unknown, confirmed: Confirmed) => confirmed(card),
  })
  // the first test loads the whole client
}, 60_000)

/** Silver, cards and equipment of the run, as the client has them and as the server has them. */
const amounts = () => {
  const { adventureUtils: own } = Data
  const { run } = play.adventure
  // The client's row comes first. A test that expects `Array(2).fill(row)` therefore also demands
  // that both sides agree.
  return [
    [own.money, own.heroTalentList().length, own.getEquipNumber],
    [run.silver, run.cards.length, run.gear.bag.size],
  ]
}

/** Fights in a run that has this much experience, and opens the panel at the end of the fight. */
function fight(kind: KindName, exp = 0, outcome: 'win' | 'lose' = 'win', ms = 3000) {
  // Experience and outcome are set on the server side before the client asks for the run and the
  // fight starts, so both work with them.
  play.adventure.start(kind).exp = exp
  play.host.matches.plan.outcome = outcome
  Data.adventureUtils.queryRoom()
  play.settle()
  // Places on the board can be empty, so this takes the first one that holds an event.
  play.ask(20008, Data.adventureUtils.eventArr.find(Boolean)?.id, '')
  Object.assign(Data.temporary, { scene: 'fight', fightEnd: false })
  play.ask(3140, 100, ADVENTURE_MODEL)
  play.ask(7301, ADVENTURE_MODEL)
  play.ask(4025, [], ADVENTURE_MODEL)
  play.ask(4326, ADVENTURE_MODEL)
  // Forgets what opened on the way here, so the tests see just what the end of the fight opens.
  play.opened.length = 0
  const panel = sceneLayer.add('FightAdventureResult', [Data.room.fightResultData]) as FightAdventureResult
  // After the default 3000 ms a new level that is due has been announced; after 900 ms it has not
  // yet, which two tests below rely on.
  play.hand.run(ms)
  return panel
}

function openLevel() {
  play.settle()
  const panel = sceneLayer.add('FightAdventureUplv') as FightAdventureUplv
  play.hand.run(1000)
  return panel
}

/** Taps, and cuts the line before or after the server has received the request. */
function tapAndLose(node: DisplayNode, isHeard: boolean) {
  play.hand.tap(node)
  play.cut(isHeard)
  play.settle()
}

// Both cases must end alike. If just the answer is lost, the server has acted already and must not
// act twice; if the request is lost, the action still has to happen.
describe.each([
  ['answer', true],
  ['request', false],
])('a player who loses the line with the %s', (_, isHeard) => {
  it('has the gains of a victory once', () => {
    const panel = fight('enemyNormal')
    const { equipId } = play.adventure.run.gains ?? {}
    const names = (panel.list.cells as ItemAdventureResultCard[]).map(({ txt }) => txt.text)
    expect(names.slice(0, 2)).toEqual(['银币×40', Data.excal_equip[equipId ?? 0]?.equipName])
    // Read before the tap, when the client doesn't have the gains yet. Afterwards both sides must
    // have 40 silver more, the same cards and one piece of equipment.
    const [[silver, cards]] = amounts()
    tapAndLose(panel.btn_back, isHeard)
    expect(amounts()).toEqual(Array(2).fill([silver + 40, cards, 1]))
    expect(play.opened).toContain('showAdventureChallenge')
  })

  it('is revived after a defeat', () => {
    const panel = fight('enemyNormal', 0, 'lose')
    // The server already counts the lineup as dead while the client's state still says 1, so the
    // check after the tap has to look at both.
    expect([Data.adventureUtils.alive, play.adventure.run.alive]).toEqual([1, false])
    tapAndLose(panel.btn_u_video, isHeard)
    expect([Data.adventureUtils.alive, play.adventure.run.alive]).toEqual([1, true])
    expect(play.opened).toContain('showAdventureChallenge')
  })

  it('sees what a run that he gives up has brought', () => {
    const panel = fight('enemyNormal', 0, 'lose')
    tapAndLose(panel.btn_giveup, isHeard)
    expect(play.host.account.adventure.run).toBeUndefined()
    expect(play.opened).toContain('showAdventureChallenge')
  })

  it.each([
    ['btn_get', 1],
    ['btn_replace', 0],
  ] as const)('has a card of a new level once: %s', (button, gained) => {
    // A victory from 39 experience reaches a new level and one from 0 does not, as the last table
    // of these tests shows.
    fight('enemyNormal', 39)
    const panel = openLevel()
    const [[silver, cards]] = amounts()
    tapAndLose(panel[button], isHeard)
    expect(Data.adventureUtils.heroTalentList()).toHaveLength(cards + gained)
    play.hand.run(2000)
    expect(play.opened).toContain('removeAdventureUplv')
    // the rewards of the fight have come, too
    play.ask(20001)
    expect(amounts()).toEqual(Array(2).fill([silver + 25 + 40, cards + gained, 1]))
  })
})

it('a run whose end was lost with the line is settled once more, and only once', () => {
  play.adventure.start('enemyNormal').canSettle = true
  // Comes after `canSettle` is set, so the run that the client is told of can already be settled.
  Data.adventureUtils.queryRoom()
  play.settle()
  Data.temporary.scene = 'adventure_challenge'
  const tips = vi.fn()
  Object.assign(Control, { sTips: tips })
  sceneLayer.add('AdventureChallengeScene')
  play.cut()
  expect([play.opened.includes('showAdventureResult'), tips.mock.calls]).toEqual([true, []])
})

it('a player who goes on before the bar has shown a new level first chooses what it brings', () => {
  const panel = fight('enemyNormal', 39, 'win', 900)
  expect(play.opened).not.toContain('showAdventureUplv')
  play.hand.tap(panel.btn_back)
  expect([play.opened.at(-1), play.adventure.run.levelUp]).toEqual(['showAdventureUplv', expect.anything()])
  // The level has been offered once by now, so the same button leads on to the adventure.
  play.hand.tap(panel.btn_back)
  play.settle()
  expect(play.opened).toContain('showAdventureChallenge')
})

it('a new level offers no choice if the line was lost before the bar has shown it, since the server has settled it', () => {
  const panel = fight('enemyNormal', 39, 'win', 900)
  play.cut()
  play.settle()
  expect(play.adventure.run.levelUp).toBeUndefined()
  play.hand.tap(panel.btn_back)
  // As long as an ordinary fight gets for announcing its level, so the missing choice is not just
  // a matter of too little time.
  play.hand.run(3000)
  play.settle()
  expect(play.opened).not.toContain('showAdventureUplv')
  expect(play.opened).toContain('showAdventureChallenge')
})

it('the choice at a new level closes when the line was lost before the player chose', () => {
  fight('enemyNormal', 39)
  openLevel()
  // The removal has to come from the cut, not from anything before it.
  play.opened.length = 0
  play.cut()
  expect(play.opened).toContain('removeAdventureUplv')
})

it('the first choice at a new level counts, also if the line was lost before its answer came', () => {
  fight('enemyNormal', 39)
  const panel = openLevel()
  const [[, cards]] = amounts()
  // The spy starts after the panel has opened, so it counts nothing but the requests of the two
  // taps.
  const send = vi.spyOn(game.server, 'send')
  play.hand.tap(panel.btn_get)
  play.hand.tap(panel.btn_replace)
  expect(send).toHaveBeenCalledOnce()
  play.opened.length = 0
  play.cut()
  play.hand.run(2000)
  // One card more on the server proves that `btn_get` counted; `btn_replace` would have left the
  // number as it was.
  expect([play.opened.includes('removeAdventureUplv'), play.adventure.run.cards.length]).toEqual([true, cards + 1])
})

it('the choice at a new level stays open when all has been read for a player whose fight ended as he signed in anew', () => {
  fight('enemyNormal', 39)
  const panel = openLevel()
  const [[, cards]] = amounts()
  // Everything is read anew here without a cut. The panel must survive this, unlike in the test
  // above where the line is lost, and its button must still work.
  eventUtils.event(EventName.READ_AGAIN)
  play.settle()
  play.hand.tap(panel.btn_replace)
  play.settle()
  // one card has gone for the new one
  expect(amounts().map(([, count]) => count)).toEqual([cards, cards])
})

it('the player gets the equipment that is shown, even if the line was lost while he exchanged it', () => {
  const panel = fight('enemyNormal')
  // A function, because the cells have to be read again after the exchange.
  const names = () => (panel.list.cells as ItemAdventureResultCard[]).map(({ txt }) => txt.text)
  const before = names()
  play.hand.tap(panel.btn_refresh)
  // No answer has been let through since the first tap. The server has heard the request when the
  // line goes, so the panel must find out about the new equipment without the lost answer.
  tapAndLose(panel.btn_refresh, true)
  const { gains, refreshes } = play.adventure.run
  const { equipId } = gains ?? {}
  // the second tap came before the next price
  expect(refreshes).toBe(1)
  expect(names()).not.toEqual(before)
  expect(names()).toContain(Data.excal_equip[equipId ?? 0]?.equipName)
})

// Each row holds the option, the change in the number of cards and the change in refills.
it.each([
  [0, -1, 0],
  [1, 0, 1],
])('each third level removes a card or lets the player draw more: option %i', (option, cards, refills) => {
  fight('enemyNormal', 99)
  const panel = openLevel()
  const { run } = play.adventure
  // Copies the numbers, since `run` itself changes when the server acts.
  const before = [run.cards.length, run.refills]
  play.hand.tap(panel.btn_do)
  play.hand.tap(panel.list.cellAt(option) as ItemAdventureUplv)
  // The spy still calls the function from the setup, which picks the first card.
  const pick = vi.spyOn(Control, 'showAdventureCardPanel')
  // until the server has answered, a second tap asks for nothing
  for (let tap = 0; tap < 2; tap++) play.hand.tap(panel.btn_do)
  // `-cards` is 1 for the option that removes a card and 0 for the other, which asks for no card.
  // Two taps must not ask twice.
  expect(pick).toHaveBeenCalledTimes(-cards)
  play.settle()
  expect([run.cards.length - before[0], run.refills - before[1]]).toEqual([cards, refills])
  expect(Data.adventureUtils.heroTalentList()).toHaveLength(run.cards.length)
  expect(play.opened).toContain('removeAdventureUplv')
})

it('a new level that brings many cards shows them all', () => {
  fight('enemyNormal', 39)
  // Has to happen before the panel opens, which takes its cards from this result.
  Object.assign(Data.room.fightResultData ?? {}, { extraCards: [10101, 10102, 10103, 10104] })
  const { list, width } = openLevel()
  // The level's own card and the four extra ones make five. The width counts after scaling, so the
  // list must fit between both edges of the panel.
  expect([list.cells.length, list.x > 0, list.x + list.width * list.scaleX < width]).toEqual([5, true, true])
})

// The last column tells how often the choice of a new level opens. The same 39 experience that
// opens it after an ordinary fight opens nothing after the last opponent, where the run is won.
it.each<[string, KindName, number, number]>([
  ['no level', 'enemyNormal', 0, 0],
  ['a new level', 'enemyNormal', 39, 1],
  ['the highest level', 'enemyNormal', 1189, 1],
  ['a new level with the last opponent', 'bossFinal', 39, 0],
])('a victory leads to %s', (_, kind, exp, levels) => {
  const panel = fight(kind, exp)
  expect(play.opened.filter(name => name === 'showAdventureUplv')).toHaveLength(levels)
  expect([panel.txt_lv.text, panel.win_c.visible, panel.final_c.visible]).toEqual([
    `Lv.${Data.adventureUtils.getLevelData()?.levelID}`,
    kind !== 'bossFinal',
    kind === 'bossFinal',
  ])
})
