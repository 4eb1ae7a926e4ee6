/*
 * Drives the tutorial and its explanation panels through a headless lobby. A test puts the player
 * at a step with reach, then gives a sign, a return to the game or a tap. It compares the step
 * with done, the record of messages and opened screens such as '2090 4', and with redrawn, the
 * number of DO_GUIDE events.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Data } from '../data/Data'
import type { GuideRecovery } from '../data/guideSteps'
import { EquipGuideExplainOpenNumber } from '../data/records/EquipGuideExplainOpenNumber'
import type { Hand } from '../engine/headless'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { sceneLayer } from '../framework/sceneLayer'
import { done, listen, openLobby, show } from '../lobby/fixture'
import { readers } from '.'
import type { ExplainPanel } from './explain/ExplainPanel'

const read = listen(readers)

let hand: Hand
let redrawn: number

beforeEach(() => {
  hand = openLobby()
  redrawn = 0
  eventUtils.on(EventName.DO_GUIDE, null, () => redrawn++)
})

/** Sets the step that the player has reached, as a login does. */
function reach(step: number) {
  const { guide, room, user } = Data
  // The route comes first, because without it there are no steps and setting one does nothing.
  // Repeated calls are harmless, as a later choice is ignored. Nothing is sent here, so done shows
  // only what the test itself causes.
  guide.route = guide.PVP
  guide.step = step
  user.isGuide = room.isGuide = guide.inGuide
}

describe('the tutorial', () => {
  const [PLAY_A_CARD, PLAY_FREELY, THROW_AWAY, CHOOSE_A_MODE] = [3, 11, 12, 15]

  // Step 3 ends in two stages: 'outcard' saves 4 but leaves the player at 3 without an event, and
  // 'expAniComplete' then moves on and saves 4 again. At step 11 'throwcard' only repeats the
  // hint. Step 15 is the last, so going on sends 999 and clears both isGuide flags.
  it.each([
    ['something that no step waits for', PLAY_A_CARD, 'fight_over', PLAY_A_CARD, [], 0],
    ['a card was played, though its lights still fly', PLAY_A_CARD, 'outcard', PLAY_A_CARD, ['2090 4'], 0],
    ['they have arrived', PLAY_A_CARD, 'expAniComplete', 4, ['2090 4'], 1],
    ['the hand has changed: another hint is due', PLAY_FREELY, 'throwcard', PLAY_FREELY, [], 1],
    ['the next round', PLAY_FREELY, 'round_start_sendcard', 12, ['2090 12'], 1],
    ['a card was thrown away', THROW_AWAY, 'throwcard', 13, ['2090 13'], 1],
    ['the end', CHOOSE_A_MODE, 'selectModel', 999, ['2090 999'], 1],
  ])('goes on with what happens: %s', (_, step, sign, next, saved, events) => {
    reach(step)
    Data.guide.next(sign)
    expect([Data.guide.step, done, redrawn]).toEqual([next, saved, events])
    expect([Data.user.isGuide, Data.room.isGuide]).toEqual([next !== 999, next !== 999])
  })

  // Without a running match the recovery steps are followed one by one, and each is saved: from 2
  // to 1, then to 0, where the first match is requested. From 14 the way leads on to 15.
  it.each([
    ['a match that is gone begins anew', 2, ['2090 1', '2090 0', '3001 2 1']],
    ['its end counts as played', 14, ['2090 15', 'showMain']],
    ['the lobby waits', 15, ['showMain']],
    ['it is over', 999, ['showMain']],
  ])('lets a player who comes back go on: %s', (_, step, way) => {
    reach(step)
    Data.guide.toScene(false)
    expect([done, redrawn]).toEqual([way, 1])
  })

  // With a match running nothing is saved, even where the player is set back from 7 to 6.
  it.each([
    [3, 3],
    [7, 6],
  ])('goes on in a running match: from step %i with %i', (step, next) => {
    reach(step)
    Data.guide.toStep(true)
    expect([Data.guide.step, done, redrawn]).toEqual([next, [], 1])
  })

  // Before a tutorial is chosen, throwing away is open but rounds don't start by themselves. 999
  // lies beyond every step, so a finished tutorial opens both.
  it.each([
    [undefined, true, false],
    [0, false, false],
    [11, false, true],
    [12, true, true],
    [999, true, true],
  ])('opens features step by step: at %s throwing away %s, rounds by themselves %s', (step, throws, ready) => {
    if (step !== undefined) reach(step)
    expect([Data.guide.openThrowGuide, Data.guide.autoReady]).toEqual([throws, ready])
  })

  it('ends for a player whose step is unknown, without telling the server', () => {
    // 15 is the last step and stays; 16 has no data and becomes 999.
    const checked = [3, 15, 16, 999].map(step => {
      reach(step)
      Data.guide.check()
      return Data.guide.step
    })
    expect([checked, done]).toEqual([[3, 15, 999, 999], []])
  })

  it('knows steps by their names, and passes one without a sign', () => {
    reach(CHOOSE_A_MODE)
    const { guide } = Data
    // An unknown name gives step 0 as a place, but undefined as data.
    expect([guide.idToStep('n61'), guide.idToStep('nobody'), guide.getDataById('nobody')]).toEqual([6, 0, undefined])
    expect([guide.includes('main'), guide.includes('fight'), guide.roundEnd(1)]).toEqual([true, false, undefined])
    reach(THROW_AWAY)
    guide.next()
    expect([guide.step, done, redrawn]).toEqual([13, ['2090 13'], 1])
  })

  it.each<[what: string, recovery: GuideRecovery, inRoom: boolean, way: string[]]>([
    ['to a step of its own', { scene: 'main', to: 'n151' }, true, ['showMain']],
    ['out of the tutorial', { scene: 'fight', errorTo: 999 }, false, ['2090 999', 'showMain']],
    ['into a match', { scene: ['main', 'match'] }, false, ['3001 2 1']],
    ['into the adventure', { scene: 'adventure' }, false, ['20021']],
    ['on in the match that is running', { scene: 'fight' }, true, []],
  ])('leads a player who comes back %s', (_, recovery, inRoom, way) => {
    reach(THROW_AWAY)
    // Replaces only the recovery of the current step; its other fields stay.
    Object.assign(Data.guide.data ?? {}, { toStep: recovery })
    // Keeps the query itself out, so that only the message 20021 is recorded.
    vi.spyOn(Data.adventureUtils, 'queryRoom').mockReturnValue()
    Data.guide.toScene(inRoom)
    expect(done).toEqual(way)
  })
})

describe('an explanation', () => {
  const tapButton = ({ btn_know }: ExplainPanel) => {
    // The button moves with the height of the page, so its place is asked for at each tap.
    const { x, y } = btn_know.toStage({ x: btn_know.width / 2, y: btn_know.height / 2 })
    hand.tap(x, y)
  }

  it('has to be looked at for three seconds, each time', () => {
    // The countdown hangs on these timers; unless they run, the button stays locked.
    Data.timerUtils.start()
    // The second round shows that closing the page leaves no unlocked button behind for the next
    // one.
    for (let time = 0; time < 2; time++) {
      const panel = show<ExplainPanel>('ModelExplainPanel', 7)
      const texts = [panel.btn_know.label]
      for (let second = 0; second < 3; second++) {
        tapButton(panel)
        hand.run(1000)
        texts.push(panel.btn_know.label)
      }
      expect(texts).toEqual(['我知道了（3）', '我知道了（2）', '我知道了（1）', '我知道了'])
      tapButton(panel)
      hand.run(1000)
      expect(panel.onDisplay).toBe(false)
    }
  })

  it('of equipment goes on to what the player wanted', () => {
    const closed = vi.fn()
    show('EquipExplainPanel', 'pve', closed)
    hand.run(500)
    expect(closed).not.toHaveBeenCalled()
    sceneLayer.remove('EquipExplainPanel')
    expect(closed).toHaveBeenCalledOnce()
    show('EquipExplainPanel', 'pve', closed)
    // The panel remembers the scene in which it was opened. Now that it differs, closing must not
    // call back, and the count stays at one.
    Data.temporary.scene = 'login'
    sceneLayer.remove('EquipExplainPanel')
    expect(closed).toHaveBeenCalledOnce()
  })

  it('is counted by the server', () => {
    // Five different numbers, so that two swapped reads would show.
    read(7900, { pvp: 1, pve: 2, pvpExplain: 3, crazyExplain: 4, adventureExplain: 5 })
    expect(Object.values(EquipGuideExplainOpenNumber)).toEqual([1, 2, 3, 4, 5])
  })
})
