/*
 * Taps hero tiles and the collection scene with a simulated hand and checks what follows: messages
 * to the server, calls noted in `done`, visible buttons and shown lists. Before each test the
 * lobby is opened anew and lineup 1 gets heroes on places 1, 2 and 4, so place 3 is its first gap.
 * `tile` builds one tile and then empties both records, so that the expectations see only what the
 * taps cause.
 */
import { beforeEach, expect, it } from 'vitest'
import { Data } from '../../data/Data'
import { getNewHero, setNewHero } from '../../data/proxy/marks'
import { reSortHero } from '../../data/proxy/skins'
import type { HeroLine } from '../../data/rows'
import type { DisplayNode } from '../../engine'
import type { Hand } from '../../engine/headless'
import { type GameServer, game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { CustomCombox } from '../../script/lists/CustomCombox'
import { done, forget, openLobby, show } from '../fixture'
import type { HeroScene } from './HeroScene'
import { ItemHero } from './ItemHero'
import { ItemHeroAtlas } from './ItemHeroAtlas'

const [PRIEST, KNIGHT, ARCHER, FIGHTER] = [110101, 110201, 120201, 150101]

let hand: Hand
let sent: [id: number, lineup: { id: number; position: number }[]][]

const line = (id: number) => Data.heroUtils.heroAll[id] as HeroLine
const place = (id: number, position: number) => ({ id, position })

/** A tile as the lineup screen shows it: in the lineup with a position, among the idle heroes without. */
function tile(id: number, position = 0) {
  const hero = sceneLayer.layerOf('bottom').c.add(new ItemHero())
  hero.clear()
  hero.useEvent()
  if (position) hero.battle()
  hero.data(line(id), 1, position)
  hand.step()
  forget()
  sent = []
  return hero
}

beforeEach(() => {
  hand = openLobby()
  Data.user.battleIndex = 1
  // The stub reads `sent` at each call, so a test may replace the array with an empty one and
  // later messages still land in it.
  game.server = { send: (...message: (typeof sent)[0]) => sent.push(message) } as unknown as GameServer
  Data.fightHero[1] = [place(KNIGHT, 1), place(ARCHER, 2), place(FIGHTER, 4)]
  sent = []
})

/**
 * A button counts as offered only while `btn` is visible too, whatever its own flag says.
 */
const buttons = (hero: ItemHero) =>
  [hero.btn_battle, hero.btn_remove, hero.btn_info].map((button: DisplayNode) => hero.btn.visible && button.visible)

it('a selected hero joins the lineup on its first free place, unless the lineup is full', () => {
  const hero = tile(PRIEST)
  hand.tap(hero.c)
  expect(buttons(hero)).toEqual([true, false, true])
  expect(hero.height).toBeGreaterThan(600)
  hand.tap(hero.btn_battle)
  expect(sent).toEqual([[2068, [...(Data.fightHero[1] ?? []), place(PRIEST, 3)]]])
  // The lineup still has three entries after the tap: joining only sends a message, and the local
  // data stays as it was.
  expect([hero.btn.visible, hero.height, Data.fightHero[1]?.length]).toEqual([false, 440, 3])

  // Places 1 to 5 are now taken, so a sixth hero is refused: no message goes out, a tip appears
  // and the buttons stay open.
  Data.fightHero[1]?.push(place(120101, 3), place(130101, 5))
  hand.tap(hero.c)
  sent = []
  hand.tap(hero.btn_battle)
  expect([sent, done.at(-1), hero.btn.visible]).toEqual([[], 'sTips 阵容英雄超出数量', true])
})

it('a hero of the lineup leaves its place empty', () => {
  const hero = tile(ARCHER, 2)
  hand.tap(hero.c)
  expect(buttons(hero)).toEqual([false, true, true])
  hand.tap(hero.btn_remove)
  // The others keep their places: FIGHTER stays on 4 and does not move up.
  expect(sent).toEqual([[2068, [place(KNIGHT, 1), place(FIGHTER, 4)]]])
})

it('an idle tile of a hero in the lineup offers information only; a press elsewhere closes it', () => {
  const hero = tile(KNIGHT)
  hand.tap(hero.c)
  expect(buttons(hero)).toEqual([false, false, true])
  hand.tap(hero.btn_info)
  expect(done.at(-1)).toBe('showHeroInfoPanel')
  expect(hero.btn.visible).toBe(false)
})

it('a hero of the collection opens its information, whose pages follow the collection', () => {
  Object.assign(line(ARCHER), { have: true })
  setNewHero(PRIEST)
  const hero = sceneLayer.layerOf('bottom').c.add(new ItemHeroAtlas())
  hero.useEvent()
  hero.data(line(PRIEST), 1)
  forget()
  hand.tap(hero.c)
  expect([done, hero.btn.visible, getNewHero(PRIEST)]).toEqual([['showHeroInfoPanel 0 false -1'], false, 0])
  // HeroInfoPanel turns its pages through `sortArr`, so the page after PRIEST is ARCHER.
  expect(Data.heroUtils.sortArr.slice(0, 3)).toEqual([PRIEST, ARCHER, KNIGHT])
})

it('the collection begins with the player’s own heroes, and follows its filters and what is gained', () => {
  reSortHero()
  const scene = show<HeroScene>('HeroScene')
  hand.run(500)
  const shown = () => (scene.c_hero.array as HeroLine[]).map(({ id }) => id)
  const all = shown()
  expect([all.length, all[0]]).toEqual([Data.heroUtils.heroActual.length, PRIEST])
  setNewHero(ARCHER)
  hand.step()
  expect([shown()[0], scene.c_hero.cells[0].child<DisplayNode>('c')?.filters.length]).toEqual([ARCHER, 0])

  const choose = (button: DisplayNode, id: number) => {
    button.component(CustomCombox)?.select(id)
    hand.step()
    return shown()
  }
  const [HUMANS, SPIRITS, HUNTERS, EVERYBODY] = [52, 55, 14, -1]
  const humans = Data.heroUtils.heroActual.filter(({ kind }) => kind === HUMANS)
  const hunters = humans.filter(({ profession }) => profession === HUNTERS).map(({ id }) => id)
  // Takes the hunters out of SPIRITS, so that the two filters together match nobody below.
  for (const line of Data.heroUtils.heroActual) if (line.kind === SPIRITS && line.profession === HUNTERS) line.kind = 0
  expect(choose(scene.c_zz, HUMANS)).toHaveLength(humans.length)
  expect(choose(scene.c_zy, HUNTERS)).toEqual(hunters)
  expect([choose(scene.c_zz, SPIRITS), scene.txt_none.text]).toEqual([[], '暂无符合条件的英雄'])
  // Choosing -1 lifts the filter by kind only; HUNTERS is still chosen from before, and 110801 has
  // to pass it.
  expect(choose(scene.c_zz, EVERYBODY)).toContain(110801)
  expect(scene.txt_none.text).toBe('')
})
