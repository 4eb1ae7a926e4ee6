/*
 * Plays adventure runs from start to end with seeded random choices and, after each step, compares
 * what the client holds with what the host holds. playRun() starts a run through begin(), then
 * loops while the host's account has one: it settles owed runes or rewards first, and otherwise
 * changes equipment or meets an event, which may lead into fight(). Requests go out through ask,
 * or through tryTo where the answer may get lost, and query() asks for the room again. The kinds
 * of events met are gathered over all seeds, to prove that the random choices reach them.
 */
import { expect, it } from 'vitest'
import { draw, randomFrom } from '../../practice/random'
import { Data } from '../data/Data'
import { type Id, sameId } from '../data/ids'
import { ADVENTURE_MODEL } from '../data/roomModes'
import type { BoardEvent } from './events/EventInfo'
import { isFight, type KindName } from './events/kinds'
import { mirrors, openAdventure, type Play } from './fixture'
import { judgeRune } from './rules/runes'
import { AdventureSelectData } from './run/AdventureSelectData'

/** `RUNS=200 npx vitest run src/adventure/runs.test.ts` plays more runs. */
const RUNS = Number(process.env.RUNS ?? 20)
/**
 * Counts passes of the main loop, not requests; one pass through a fight sends many.
 */
const LONGEST_RUN = 600
/** Share of requests whose answer the client never gets. */
const LOSSES = 0.05

/** Plays a whole run, with random choices among those that the screens would offer. */
async function playRun(seed: number) {
  // The choices below draw from this one generator, so a seed repeats its run. One more or one
  // less draw anywhere shifts all choices after it.
  const random = randomFrom(seed)
  const chance = (share: number) => random() < share
  // An empty list is expected to give undefined; equip() and the warriorShop case test for that.
  const any = <T>(list: readonly T[]) => draw(list, 1, random)[0]
  const play = await openAdventure(seed, { rounds: 1, opponent: 'idle', chooseMs: 0, turnMs: 0 })
  const { host, ask, heard } = play
  /** Sends a request. Now and then its answer is lost with the line; then the result is false. */
  const tryTo = (...request: Parameters<Play['ask']>) => {
    const isLost = chance(LOSSES)
    if (isLost) play.lose(...request)
    else ask(...request)
    return !isLost
  }
  const { adventureUtils: run, adventureMapData: map, adventureMapPointTempData: stage } = Data
  const met = new Set<KindName>()

  // Called after each pass of the main loop, so that a difference shows up at the step that caused
  // it.
  const check = () => {
    const [own, truth] = mirrors(play.host.account)
    expect(own).toEqual(truth)
  }
  // The scene is set before the request, because fight() leaves it at 'fight'.
  const query = () => {
    Data.temporary.scene = 'adventure_challenge'
    run.queryRoom()
    play.settle()
  }

  function begin() {
    query()
    const next = map.checkRationalPoint(map.get_challenge_max_point(map.model) + 1)
    ask(20034, next, 1, 1)
    if (chance(0.3)) ask(20040, next, 1, map.refreshUsCost)
    for (const { index } of stage.props) if (chance(0.4)) ask(20038, next, 1, index)
    if (chance(0.3)) ask(20039, next, 1, any(stage.props).index)
    if (chance(0.3)) {
      // Only heroes that the account owns and the lineup lacks can come in, so no hero stands
      // there twice.
      const others = [...host.account.heroes.keys()].filter(id => !stage.lineup.some(it => sameId(it, id)))
      stage.replaceHero(any(stage.lineup), any(others))
      ask(20047, next, 1, stage.lineup)
    }
    ask(20002, 0, 1, next, 1)
    expect(heard(20002)).toEqual({ code: 1 })
    expect(run.inRoom).toBe(true)
  }

  function fight() {
    // The outcome is planned before the fight is asked for. Most fights are won, so that runs get
    // far enough to meet rarer events.
    host.matches.plan = { ...host.matches.plan, outcome: chance(0.85) ? 'win' : 'lose' }
    Object.assign(Data.temporary, { scene: 'fight', fightEnd: false })
    ask(3140, 100, ADVENTURE_MODEL)
    ask(7301, ADVENTURE_MODEL)
    ask(4025, [], ADVENTURE_MODEL)
    // Loops over a copy, since the requests inside may change the hand.
    for (const card of [...(host.matches.running?.own.record.handCardArray ?? [])]) {
      if (chance(0.5)) ask(4003, any([1, 2]), card.cardID, ADVENTURE_MODEL)
    }
    // Without the answer there is no fresh result to read below, so the room is queried at once.
    if (!tryTo(4326, ADVENTURE_MODEL)) return query()
    expect(host.matches.running?.phase).toBeUndefined()
    const result = Data.room.fightResultData
    // One lost fight in ten ends with 20017 and no query here; the main loop queries once the host
    // has no run left. The others go on with 20020.
    if (result?.winner !== host.account.uid) {
      // given up, or revived after a video
      if (chance(0.1)) return ask(20017)
      ask(20020, 1)
      return query()
    }
    run.exp = result.newExp ?? 0
    if (chance(0.3)) ask(20023)
    if (result.isGrade && chance(0.8)) {
      const { extraCards = [], addCard, deleteCard } = result
      // Without both an added and a deleted card, the request names the extra cards and perhaps
      // one of the heroes' cards, with 0 for none. With both, the choice is between 20060 and
      // 20058, which names a card. 20030 follows in each case, even after a lost answer.
      if (!addCard || !deleteCard) tryTo(20059, extraCards, chance(0.5) ? any(run.heroTalentList()) : 0)
      else if (chance(0.5)) tryTo(20060)
      else tryTo(20058, any(run.heroTalentList()))
      ask(20030)
    }
    tryTo(20012)
    query()
  }

  // Only the verdict 'full' refuses an item. One without an owner in the rune data, such as a
  // card, passes, and an owner who is not in the run counts as having no runes.
  const mayTake = (id: Id) => {
    const owner = Data.runeData.excal_data[id]?.runeBelong
    const used = owner ? (run.getHeroByID(owner)?.usedRuneArr ?? []) : []
    return !owner || judgeRune(id, used, Data.runeData) !== 'full'
  }

  /** A random choice that the panel of an event can send; undefined when the player leaves the event. */
  function choose({ type, info }: BoardEvent): object | undefined {
    const { talentCardArray = [], cardOrRuneArray = [], equipIDArray = [], runeArray = [], train = [] } = info
    // While changes are left, this comes before the kind is looked at, so it can answer any event
    // that carries changeNum.
    if (info.changeNum && chance(0.4)) return { isChange: 1 }
    const card = any(run.heroTalentList())
    const isLeaving = chance(0.3)
    switch (run.eventTypeToName(type)) {
      // The boxes ignore isLeaving: they always send a choice, unlike the shops.
      case 'boxLow':
      case 'boxMid':
      case 'boxHig':
        return { talentCardID: any(talentCardArray) }
      case 'boxLuck':
        return { talentCardID: any(cardOrRuneArray.filter(mayTake)) }
      case 'wiseShop':
        return isLeaving ? undefined : { talentCardID: any(talentCardArray) }
      case 'warriorShop': {
        const runeID = any(runeArray.filter(mayTake))
        return isLeaving || !runeID ? undefined : { runeID }
      }
      case 'equipment':
      case 'godEquipment':
        return isLeaving ? undefined : { equipID: any(equipIDArray) }
      case 'train':
        return isLeaving ? undefined : { trainID: any(train).trainID }
      case 'trade':
      case 'forgetWater':
        return isLeaving ? undefined : { talentCardID: card }
      case 'bless':
      case 'demon': {
        // This takes two visits. The first sends just the ID of a blessing or demon; once
        // youSelectID names it, the next visit finds it here and sends the second half: a card of
        // the heroes if deleteCardNum is set, otherwise one of the offered cards.
        const chosen = info.itemList?.find(({ blessOrDemonID }) => blessOrDemonID === info.youSelectID)
        const { blessOrDemonID, deleteCardNum, talentCardArray } = chosen ?? any(info.itemList ?? [])
        if (chosen && deleteCardNum) return { blessOrDemonID, actionType: 1, talentCardID: card }
        if (chosen) return { blessOrDemonID, actionType: 2, talentCardID: any(talentCardArray ?? []) }
        return { blessOrDemonID }
      }
    }
  }

  function meet(event: BoardEvent) {
    // Noted before any request, so a kind counts as met even if the answer is lost.
    met.add(run.eventTypeToName(event.type) as KindName)
    if (event.info.isCanRefresh && chance(0.2)) tryTo(20045, event.id)
    else if (isFight(event.type) || ['gate', 'toNextChapter'].includes(run.eventTypeToName(event.type) ?? '')) {
      // These kinds offer nothing to choose, so an empty string goes out in place of the JSON.
      ask(20008, event.id, '')
      if (isFight(event.type)) fight()
    } else if (chance(0.1)) tryTo(20024, event.id)
    else {
      const choice = choose(event)
      // Kinds that choose() does not know are left as well. A choice answered with a code other
      // than 1 is followed by leaving; after a lost answer no code is read, as none has come.
      if (!choice) tryTo(20007, event.id)
      else if (tryTo(20008, event.id, JSON.stringify(choice)) && heard(20008).code !== 1) ask(20007, event.id)
    }
  }

  /** Lets heroes change places, or put on, take off or sell a piece of equipment. */
  function equip() {
    // Keeps the indexes of filled places: a bag of [5, 0, 7] gives [0, 2]. Index 0 is a real
    // place, hence the comparisons with undefined below.
    const place = any(run.bag.flatMap((id, place) => (id ? [place] : [])))
    const hero = any(run.adventureFightHero)
    if (chance(0.2)) {
      const [one, two] = draw(run.adventureFightHero, 2, random)
      ;[one.position, two.position] = [two.position, one.position]
      run.createLineup(3)
      play.settle()
    }
    // The chances chain. With equipment both worn and in the bag, 0.2 take off, 0.8 × 0.7 = 0.56
    // put on, and the remaining 0.24 sell. The first free place is the first 0 in the bag.
    if (hero.equipArr?.length && chance(0.2))
      tryTo(7316, ADVENTURE_MODEL, hero.id, hero.equipArr[0], run.bag.indexOf(0))
    else if (place !== undefined && chance(0.7)) tryTo(7302, ADVENTURE_MODEL, hero.id, place)
    else if (place !== undefined) tryTo(7315, ADVENTURE_MODEL, place)
  }

  begin()
  check()
  let steps = 0
  // The host decides when the run is over, since the client may have missed the last answer.
  while (host.account.adventure.run) {
    if (++steps > LONGEST_RUN) throw new Error(`run ${seed} does not end`)
    // The list can hold gaps and events already marked as deleted; neither can be met.
    const events = run.eventArr.filter(event => event && !event.delete) as BoardEvent[]
    // Owed runes and rewards come first; events and equipment wait until both are settled.
    if (run.needSelectRune) tryTo(20042, draw(AdventureSelectData.list, run.needSelectRune, random))
    else if (run.haveResultReward) tryTo(20011)
    else if (chance(0.2)) equip()
    else meet(any(events))
    // after a run, the player enters the adventure again from the lobby
    if (!host.account.adventure.run) query()
    check()
  }
  if (host.account.adventure.ended) {
    // a player whose line was lost at the end sees the board once more, and settles from there
    if (run.inRoom) ask(20011)
    expect(play.opened).toContain('showAdventureResult')
  }
  return met
}

it(`${RUNS} runs played at random end, and the client always knows what the server knows`, async () => {
  const met = new Set<KindName>()
  // The runs follow one another, because they share the global Data.
  for (let seed = 1; seed <= RUNS; seed++) for (const kind of await playRun(seed)) met.add(kind)
  // The number of kinds met over all runs together. A new kind of event changes it, and a small
  // RUNS may miss a rare one.
  expect(met.size).toBe(18)
}, 600_000)
