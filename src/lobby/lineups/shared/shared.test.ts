/*
 * Tests the shared decks from the tap to the message: the browser with its search, its rows, and
 * the lineup panel with copying and pasting. answer() feeds a server message to the readers and
 * gives what they did in return, while done gathers what was sent or called until forget() empties
 * it. A test therefore calls forget() before a step that it wants to check alone.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { ints } from '../../../data/ids'
import type { LineupHero } from '../../../data/player'
import type { Picture } from '../../../engine'
import type { Hand } from '../../../engine/headless'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { done, forget, listen, openLobby, show } from '../../fixture'
import '../../../fight'
import { readers } from '../..'
import type { ItemOthersHero } from '../ItemOthersHero'
import { pasteLineup } from '../requests'
import type { HeroGroupSuggestPanel } from './HeroGroupSuggestPanel'
import type { ItemHeroGroupSuggest } from './ItemHeroGroupSuggest'
import type { QueryHeroGroupPanel } from './QueryHeroGroupPanel'

const [KNIGHT, ARCHER] = [110201, 120201]
const AUTHOR = 100200

const answer = listen(readers)

let hand: Hand

/**
 * For example, decks(1, 2) gives two entries by "player 1" and "player 2", both with deck index 1.
 */
const decks = (...uids: number[]) => uids.map(uid => ({ uid, deck: 1, author: `player ${uid}`, hot: 7 }))
/** A deck of two heroes, each with the first cards of its own. */
let lineup: { heroId: number; position: number; skin: string; cards: { cardId: number; slot: number }[] }[]

// The lineup is built anew for each test, because one of them changes a skin in it. Deck 2 is in
// use, and that number returns in the expected 2841 and 2829.
beforeEach(() => {
  hand = openLobby()
  Data.user.battleIndex = 2
  lineup = [KNIGHT, ARCHER].map((heroId, i) => {
    const cards = ints(Data.talentArr[heroId]?.heroCardID ?? '').slice(0, 3)
    return { heroId, position: i + 1, skin: '0', cards: cards.map((cardId, slot) => ({ cardId, slot })) }
  })
})

describe('the browser', () => {
  let panel: HeroGroupSuggestPanel
  const rows = () => panel.list.cells as ItemHeroGroupSuggest[]
  const authors = () => panel.list.array.map(({ uid }) => uid)

  // Drags the list up by 400 in moves of 40, with a step after each, then lets it run on after the
  // release.
  function pullUp() {
    const { x, y } = panel.list.toStage({ x: 300, y: 900 })
    hand.press(x, y)
    for (let way = 0; way <= 400; way += 40) {
      hand.move(x, y - way)
      hand.step()
    }
    hand.release()
    hand.run(400)
  }

  beforeEach(() => {
    panel = show<HeroGroupSuggestPanel>('HeroGroupSuggestPanel')
    hand.step()
  })

  it('asks for one page after the other, each once, until there are no more', () => {
    // Opening the panel is enough to ask for page 0; the last 0 is sent when no author is given.
    expect(done).toEqual(['wait', '2839 0 0'])
    expect(answer(2839, { page: 0, decks: decks(1, 2, 3) })).toEqual(['removeWait', '2828 1 1', '2828 2 1', '2828 3 1'])
    forget()
    pullUp()
    // The second pull comes while page 1 is still awaited, so it must send nothing.
    pullUp()
    expect(done).toEqual(['wait', '2839 1 0'])
    answer(2839, { page: 1, decks: decks(4) })
    expect(authors()).toEqual([1, 2, 3, 4])
    forget()
    pullUp()
    answer(2839, { page: 2, decks: [] })
    forget()
    pullUp()
    expect(done).toEqual(['wait', '2839 3 0'])
  })

  it('finds the decks of one author, or says that there are none', () => {
    answer(2839, { page: 0, decks: decks(1) })
    // Only the digits count: 10a02b is searched as 1002.
    panel.txt_author.enter('10a02b')
    forget()
    hand.tap(panel.btn_search)
    // The old decks leave the list with the search itself, before its answer.
    expect([done, authors()]).toEqual([['wait', '2839 0 1002'], []])
    answer(2839, { page: 0, decks: [] })
    expect(panel.tip_nothing.visible).toBe(true)
    forget()
    // With nothing found for this author, pulling asks for no further page.
    pullUp()
    expect(done).toEqual([])
    hand.tap(panel.btn_reset)
    expect([done, panel.txt_author.text, panel.tip_nothing.visible]).toEqual([['wait', '2839 0 0'], '', false])
    // the answer is lost with the line, while the player types
    panel.txt_author.enter('7')
    forget()
    // Reading again repeats the last search, with author 0; the typed 7 stays in the field and is
    // not searched yet.
    eventUtils.event(EventName.READ_AGAIN)
    expect([done, panel.txt_author.text]).toEqual([['wait', '2839 0 0'], '7'])
  })

  it('shows the heroes of a deck when they arrive', () => {
    answer(2839, { page: 0, decks: decks(AUTHOR) })
    const kinds = () => rows()[0].tg_list.array.map(({ id, num }: { id: number; num: unknown }) => `${id}:${num}`)
    expect([rows()[0].list.array.length, kinds()]).toEqual([5, ['1:?', '2:?', '3:?']])
    answer(2828, { code: 1, uid: AUTHOR, deck: 1, heroes: lineup })
    expect([rows()[0].list.array.length, kinds()[0]]).toEqual([2, expect.stringMatching(/^1:\d$/)])
    // The list has no deck of owner 5, so the first row keeps its two heroes.
    answer(2828, { code: 1, uid: 5, deck: 1, heroes: [] })
    expect(rows()[0].list.array).toHaveLength(2)
  })

  it('takes a deck over, after a question when a card is missing', () => {
    answer(2839, { page: 0, decks: decks(AUTHOR) })
    answer(2828, { code: 1, uid: AUTHOR, deck: 1, heroes: lineup })
    // With all cards of the lineup in illUsedArr, the tap sends 2841 without a question.
    Data.illUsedArr = lineup.flatMap(({ cards }) => cards.map(({ cardId }) => cardId))
    forget()
    hand.tap(rows()[0].btn_use)
    expect(done).toEqual(['wait', `2841 2 ${AUTHOR} 1`])
    // Taking out the last card, one of ARCHER's, leaves one missing, so the tap now brings only
    // the question and sends nothing.
    Data.illUsedArr.pop()
    forget()
    hand.tap(rows()[0].btn_use)
    expect(done).toEqual([expect.stringMatching(/^tips 此攻略部分符文或卡牌尚未获得/)])
    // Refused or accepted, the wait is removed; only the accepted answer asks for all decks again.
    expect(answer(2841, { code: -3 })).toEqual(['removeWait', 'sTips 阵容错误'])
    expect(answer(2841, { code: 1 })).toEqual(['removeWait', '2065', 'sTips 使用成功'])
  })
})

describe('the lineup of another player', () => {
  let panel: QueryHeroGroupPanel
  const tile = (place: number) => panel.child(`c_slot_${place}`)?.children[0] as ItemOthersHero

  // Loads a page and its heroes, then opens the panel with the stored deck. What was done before
  // is forgotten, so that done begins with the panel's own requests.
  function open() {
    answer(2839, { page: 0, decks: decks(AUTHOR) })
    answer(2828, { code: 1, uid: AUTHOR, deck: 1, heroes: lineup })
    forget()
    panel = show<QueryHeroGroupPanel>('QueryHeroGroupPanel', Data.heroGroup.suggestlist[0]?.[0])
    hand.step()
  }

  it('shows its heroes, each with the rune that it carries', () => {
    Object.assign(Data.heroUtils.heroAll[KNIGHT] ?? {}, { have: true })
    // the skin came with a later release
    lineup[0].skin = '99'
    open()
    // Skin 99 is unknown, so the picture falls back to the one named after the hero's id.
    expect((tile(1).c.child('resImg') as Picture).skin).toMatch(`/${KNIGHT}.png`)
    const asked = [KNIGHT, ARCHER].flatMap(hero => [`2821 ${hero}`, `7404 ${AUTHOR} 7 ${hero} 1`])
    expect(done).toEqual(asked)
    // KNIGHT was marked as owned and is drawn without a filter; ARCHER was not, and gets one.
    expect([tile(1).c.filters.length, tile(2).c.filters.length]).toEqual([0, 1])
    const rune = { code: 1, uid: AUTHOR, deck: 1 }
    answer(7404, { ...rune, heroId: KNIGHT, runes: ['102011'] })
    answer(7404, { ...rune, heroId: ARCHER, runes: ['202011'] })
    expect([tile(1).c.list_rune.array, tile(2).c.list_rune.array]).toEqual([['102011'], ['202011']])
  })

  it('is copied with everything, and pasted into the deck in use', () => {
    const answers: (() => void)[] = []
    // Questions are not answered at once: their confirming functions are gathered, and the test
    // calls the one it needs.
    Object.assign(Control, { tips: (_: string, sure: () => void) => answers.push(sure) })
    pasteLineup()
    expect(done.at(-1)).toBe('sTips 没有可粘贴的卡组')
    open()
    const isOffered = [KNIGHT, ARCHER].map(heroId => {
      answer(7404, { code: 1, uid: AUTHOR, deck: 1, heroId, runes: heroId === KNIGHT ? ['102011'] : [] })
      return panel.btn_copy.visible
    })
    // After the first answer ARCHER's runes are still unknown; the empty list that follows counts
    // as told, and the button appears.
    expect(isOffered).toEqual([false, true])
    hand.tap(panel.btn_copy)
    const [knight] = Data.temporary.copyGroup as LineupHero[]
    expect([knight.id, knight.runeArr, knight.talentArr?.length]).toEqual([KNIGHT, ['102011'], 3])
    forget()
    pasteLineup()
    // The first entry belongs to an earlier question and is left alone; the second confirms the
    // paste.
    answers[1]()
    expect(done).toEqual(['wait', '2829 2'])
    Reflect.deleteProperty(Control, 'tips')
  })
})
