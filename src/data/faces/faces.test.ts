/*
 * Runs the helpers for amounts, buffs, pictures and faces against a headless engine and compares
 * what ends up in skins, texts, positions and list arrays. Before each test the engine, the words,
 * the language and the store are set up anew, so a test can put just the rows it needs into
 * `Data`. Faces are groups whose children carry the names that the helpers look up. Files come
 * from a function in the setup, and a picture counts as present only after a test has loaded it or
 * listed it in the atlas map.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import cn from '../../../assets/i18n/cn.json'
import { readWords } from '../../../tools/tables'
import { createStore } from '../../boot/store'
import { Button, DisplayNode, Label, List, loader, Picture, pool, type RichText, Sprite } from '../../engine'
import { png } from '../../engine/fixture'
import { type Hand, startHeadless } from '../../engine/headless'
import { config } from '../../framework/config'
import { Data } from '../Data'
import type { Keyed } from '../keyed'
import { LanguageUtils, setWords } from '../LanguageUtils'
import type { CardData, HeroData, RuneRow } from '../rows'
import { resNumber, separatorNumber, synthesizerNumber } from '../utils/amounts'
import { equals } from '../utils/buffs'
import { setHeadRes, setRes } from '../utils/pictures'
import { setNewCardDes, setNewCardPower, setNewCardRes, setNewCardTime } from './cards'
import { expert, recoverExpert } from './experts'
import { setHeroRes, setHeroRune, setHeroSkin, setRune, setRuneStarTwinkle } from './heroes'
import { setBtnPrefab, setPropRes } from './items'

/** Rows with no more than a test needs. */
const fixture = <T>(rows: object) => rows as Keyed<T>

/**
 * List cell that logs the calls made on it, so a test can compare which cells were told what, and
 * how often. Its 40 by 30 size enters the expected list heights and positions below.
 */
class Cell extends DisplayNode {
  calls: string[] = []
  constructor() {
    super()
    Object.assign(this, { width: 40, height: 30 })
  }
  showLevel = () => this.calls.push('show')
  hideLevel = () => this.calls.push('hide')
  twinkle = () => this.calls.push('twinkle')
  stop = () => this.calls.push('stop')
}

const list = () => Object.assign(new List(), { cellClass: Cell })

/** A group of named nodes, as the layouts hold it. */
function group(parts: Record<string, DisplayNode>) {
  // The width of 300 matters to the rune list, which is placed from the right edge of its face.
  const face = Object.assign(new DisplayNode(), { width: 300, height: 400 })
  for (const [name, node] of Object.entries(parts)) face.add(node).name = name
  return face
}

let hand: Hand

beforeEach(() => {
  // Answers by url: the atlas map names one picture, `common/a/z.png`; urls in `cn/` get
  // undefined; any other url gets an image of 140 by 140.
  hand = startHeadless({
    files: url =>
      url === 'map.json' ? '{"common/a/z.png":"common/a/z.png"}' : url.startsWith('cn/') ? undefined : png(140, 140),
  })
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  // One test switches to the `tw` words, so they have to be set again each time.
  setWords(cn)
  LanguageUtils.language = 'zh-CN'
  createStore()
})

afterEach(() => {
  // A test turns this on, and left on it would append ids to the names that later tests compare.
  config.info = false
})

/**
 * Requests the images and steps the engine once, so that a test can use them on its next line.
 */
const load = (...urls: string[]) => {
  loader.load(urls.map(url => ({ url, type: 'image' })))
  hand.step()
}

describe('amounts', () => {
  // The short form counts whole units of 10,000 and drops the rest: 123456 gives 12万, and
  // 999999999 gives 99999万 rather than 100000万. The long form keeps separators up to 999,999,999
  // and from 1,000,000,000 on writes billions rounded to one decimal, so 1.25 becomes 1.3 B.
  it.each([
    [0, '0', '0'],
    [999, '999', '999'],
    [9999, '9,999', '9,999'],
    [10000, '1万', '10,000'],
    ['123456', '12万', '123,456'],
    [-1234, '-1,234', '-1,234'],
    [999999999, '99999万', '999,999,999'],
    [1000000000, '100000万', '1.0 B'],
    [1250000000, '125000万', '1.3 B'],
    [1234567890, '123456万', '1.2 B'],
  ])('writes %s as %s or %s', (amount, short, long) => {
    expect([resNumber(amount), separatorNumber(amount)]).toEqual([short, long])
  })

  // Reading back can't restore digits that the short form dropped: 123456 is written as 12萬 and
  // read as 120000. The unit follows the words in use, hence the switch in the middle.
  it('reads them back in both scripts', () => {
    expect(['9,999', '12万', '-1,234', '1.2 B'].map(synthesizerNumber)).toEqual([9999, 120000, -1234, 1200000000])
    setWords(readWords('tw'))
    expect(resNumber(123456)).toBe('12萬')
    expect(synthesizerNumber('12萬')).toBe(120000)
  })
})

// A number and its text are the same type, and differing `uuid` or extra fields don't matter.
// Cards 1 and 2 match although their ids differ and card 2 has no row; card 3 differs from card 1
// by its `isMerge`.
it.each([
  [{ type: 1, uuid: 1 }, { type: '1', uuid: 2, more: 1 }, true],
  [{ type: 1 }, { type: 2 }, false],
  [{ type: 1 }, undefined, false],
  [{ cardID: 1 }, { cardID: 2 }, true],
  [{ cardID: 1 }, { cardID: 3 }, false],
])('takes the buffs %j and %j for one: %s', (first, second, same) => {
  Data.cardDataArr = fixture({ 1: { isMerge: 0 }, 3: { isMerge: 1 } })
  expect(equals(first, second)).toBe(same)
})

describe('pictures', () => {
  it('lie in the common folder, else in that of the language', () => {
    load('common/a/x.png')
    loader.useAtlasMap('map.json')
    hand.step()
    const picture = new Picture()
    const skin = (path: string, mode?: 'unuse') => {
      setRes(picture, path, mode)
      return picture.skin
    }
    // In order: loaded, known only from the atlas map, known from neither and so sought in the
    // language's folder, already carrying that folder, and empty, which stays empty.
    expect(['a/x.png', 'a/z.png', 'a/y.png', 'cn/a/x.png', ''].map(path => skin(path))).toEqual([
      'common/a/x.png',
      'common/a/z.png',
      'cn/a/y.png',
      'cn/a/x.png',
      '',
    ])
    // This mode takes the path as it stands, even though `common/a/x.png` is loaded.
    expect(skin('a/x.png', 'unuse')).toBe('a/x.png')
    expect(() => setRes(undefined as never, '')).toThrow('setRes target is null')
  })

  // Only the path whose picture was loaded is shown; the others end at the avatar, including
  // 110199, a hero id for which no picture is loaded.
  it.each([
    [undefined, 'common/main_scene/avatar.png'],
    ['0', 'common/main_scene/avatar.png'],
    ['http://host/a.png', 'common/main_scene/avatar.png'],
    ['rank_icon/a.png', 'common/rank_icon/a.png'],
    ['//host/cn/a.png', 'common/main_scene/avatar.png'],
    ['cn/../../a.png', 'common/main_scene/avatar.png'],
    ['-5', 'common/main_scene/avatar.png'],
    ['nowhere.png', 'common/main_scene/avatar.png'],
    ['110199', 'common/main_scene/avatar.png'],
  ])('show the head %s as %s', (head, path) => {
    load('common/main_scene/avatar.png', 'common/rank_icon/a.png')
    const sprite = new Sprite()
    setHeadRes(sprite, head)
    expect(sprite.textureUrl).toBe(path)
  })

  it("keep a hero's head once it was cut", () => {
    load('common/hero_head/img_110101.png')
    const sprites = [new Sprite(), new Sprite()]
    for (const sprite of sprites) setHeadRes(sprite, '110101')
    expect(sprites[0].texture).toMatchObject({ width: 100, height: 100 })
    // `toBe` compares identity: the second sprite must get the very same texture, not another cut
    // of equal size.
    expect(sprites[1].texture).toBe(sprites[0].texture)

    load('common/hero_head/img_110201.png', 'common/role/110201.png')
    setHeadRes(sprites[0], '110201')
    // All source images measure 140 by 140, so neither 100 nor 216 is simply the size of the file.
    // The larger size appears when the role picture is loaded as well.
    expect(sprites[0].texture).toMatchObject({ width: 216, height: 216 })
  })
})

describe('card face', () => {
  const card = (more: Partial<CardData>) =>
    ({
      id: 7,
      name: 'Card',
      cardRes: 'k',
      newType: 2,
      point: 3,
      cardKeyWord: '',
      target: ['0', ''],
      ...more,
    }) as CardData

  function cardFace() {
    const head = Object.assign(new Picture(), { width: 20, height: 20 })
    // The cost label sits inside `head`, not directly on the face, so hiding `head` hides the cost
    // too.
    head.add(new Label()).name = 'txt_power'
    return group({
      htmlBelow: new DisplayNode(),
      head,
      top: new Picture(),
      bottom: new Picture(),
      equip: new Picture(),
      txt_name: new Label(),
      txt_hero: Object.assign(new Label(), { text: 'anyone' }),
      list: list(),
      list_target: list(),
      txt_des: Object.assign(new Label(), { x: 50, y: 100, width: 200, height: 150 }),
    })
  }
  const text = (face: DisplayNode, name: string) => face.child<Label>(name)?.text
  const power = (face: DisplayNode) => face.child('head')?.child<Label>('txt_power')

  beforeEach(() => {
    // Ties card 7 to the hero, whose name then replaces the laid-out "anyone". Card 8 has no such
    // row.
    Data.talentArr = fixture({ 110101: { heroID: 110101, heroCardID: '7' } })
    Data.heroUtils.heroAll = fixture({ 110101: { id: 110101, name: 'Hero' } })
  })

  it('shows what the row says, and nothing of the card before', () => {
    const face = cardFace()
    setNewCardRes(face, card({ cardKeyWord: '1|3', target: ['51', '51'] }))
    expect(face.child<Picture>('top')?.skin).toBe('cn/card/img_card_1pc.png')
    expect([text(face, 'txt_name'), text(face, 'txt_hero'), power(face)?.text]).toEqual(['Card', 'Hero', '3'])
    // The doubled target "51" yields one entry, as a number, and so the list is one cell of 30
    // high.
    expect(face.child<List>('list_target')?.array).toEqual([51])
    expect(face.child<List>('list_target')?.height).toBe(30)

    setNewCardRes(face, card({ id: 8, newType: 1 }))
    expect(face.child<Picture>('bottom')?.skin).toBe('cn/card/img_card_3pb.png')
    // The same face is filled again, so the hero's name from card 7 must give way to the text of
    // the layout.
    expect([face.child('head')?.visible, text(face, 'txt_hero')]).toEqual([false, 'anyone'])
    expect(face.child<List>('list_target')?.array).toEqual([])
    // Exactly one description node may remain after two fillings, and it must be the topmost
    // child.
    expect(face.children.filter(({ name }) => name === 'htmlText')).toEqual([face.children.at(-1)])
  })

  it('colours a cost that differs from the usual one', () => {
    const face = cardFace()
    const colors = [2, 3, 4].map(cost => {
      setNewCardPower(face, cost, 3)
      return power(face)?.color
    })
    expect(colors).toEqual(['#cbff81', '#ffffff', '#ff6a6a'])
  })

  it('centres the description on the place kept for it', () => {
    const face = cardFace()
    setNewCardRes(face, card({}))
    setNewCardDes(face, '抽牌$@法术@', 5)
    const html = face.child<RichText>('htmlText') as RichText
    // `txt_des` marks the place: its middle is 50 + 200 / 2 = 150 across and 100 + 150 / 2 = 175
    // down.
    expect(html.x + html.width / 2).toBe(150)
    expect(html.height).toBeGreaterThan(60)
    expect(html.y + html.height / 2).toBe(175)
  })

  it('adds counts, and ids for developers', () => {
    const face = cardFace()
    const name = (count?: number | string) => {
      setNewCardTime(face, card({}), count)
      return text(face, 'txt_name')
    }
    // A count of 0 adds nothing, while a text is appended as it is.
    expect([name(0), name('×2')]).toEqual(['Card', 'Card×2'])
    config.info = true
    expect(name()).toBe('Card\n[7]')
  })
})

describe('other faces', () => {
  it('dress a hero in the skin worn', () => {
    const picture = () => new Picture()
    const face = group({ race_img: picture(), duty_img: picture(), resImg: picture(), txt_name: new Label() })
    const hero = { id: 110101, name: 'Hero', kind: 51, profession: 12 } as HeroData
    const skin = (name: string) => face.child<Picture>(name)?.skin
    // The two records disagree on purpose: skin 2 is the one in use, skin 1 the one worn in deck
    // 0. `setHeroRes` shows the former, `setHeroSkin` without an index the latter.
    Data.usedSkinArr[110101] = { id: 110101, skinIndex: '2', openSkinArr: ['2'] }
    Data.skinUsedList[110101] = [{ group: 0, skinIndex: '1' }]
    setHeroRes(face, hero)
    expect([skin('race_img'), skin('duty_img'), skin('resImg')]).toEqual([
      'cn/race_class_icon/race_icon_51.png',
      'cn/race_class_icon/class_icon_12.png',
      'cn/role/110101_2.png',
    ])
    setHeroSkin(face, hero)
    expect(skin('resImg')).toBe('cn/role/110101_1.png')
    // Index 0 is a real choice, the default skin without a suffix; only a negative index makes the
    // helper look up the worn one.
    setHeroSkin(face, hero, 0)
    expect(skin('resImg')).toBe('cn/role/110101.png')
  })

  it('line runes up at the right edge', () => {
    const runes = list()
    const face = group({ list_rune: runes })
    setHeroRune(face, [1, 2, 3], true)
    // Three cells of 40 make the list 120 wide, which with the margin of 5 puts it at 175.
    expect(runes.x).toBe(300 - 3 * 40 - 5)
    expect((runes.cells as Cell[]).map(cell => cell.calls)).toEqual([['show'], ['show'], ['show']])
    setHeroRune(face)
    expect(runes.cells).toEqual([])
  })

  it('show a rune with its stars', () => {
    Data.runeData.excal_data = fixture({
      1: { id: 1, runeAdv: '0' },
      2: { id: 2, runeAdv: 1 },
      3: { id: 3, runeAdv: 2 },
    })
    const face = group({
      head: new Picture(),
      rune: new Picture(),
      txt_name: new Label(),
      txt_explain: new Label(),
      list: list(),
    })
    const rune = { id: 2, runeName: 'Rune', runeIcon: 'r', runeIntroduction: 'does', runeBelong: 110101 } as RuneRow
    setRune(face, rune)
    expect(face.child<Picture>('head')?.skin).toBe('cn/hero_head/img_110101.png')
    // Of the three levels in the table, rune 2 is the second, so two of three stars are lit.
    expect(face.child<List>('list')?.array).toEqual([1, 1, 0])
  })

  it('let one star twinkle', () => {
    const stars = Object.assign(list(), { repeatX: 3, array: [1, 1, 0] })
    setRuneStarTwinkle(group({ list: stars }), 1)
    expect((stars.cells as Cell[]).map(cell => cell.calls)).toEqual([['stop'], ['twinkle'], ['stop']])
  })

  it('give buttons pictures and texts', () => {
    const button = group({ icon: new Picture(), txt: new Label(), view: new Button() })
    setBtnPrefab(button, 'icon', 'btnRes/a.jpg')
    setBtnPrefab(button, 'txt', 5)
    // A name that the button lacks is passed over silently, whereas `part` would throw.
    setBtnPrefab(button, 'none', 5)
    expect([button.child<Picture>('icon')?.skin, button.child<Label>('txt')?.text]).toEqual(['cn/btnRes/a.jpg', '5'])
    expect(() => setPropRes(button, undefined as never)).toThrow('target must be not null!')
  })

  it('tag what a hero is good at, and use strips and labels again', () => {
    const strip = expert('坦克；；控制；爆发', 0, 3)
    // The empty second word gets no tag but keeps its place, so the third stands at 2 * (52 + 10)
    // = 124 and the strip ends at 124 + 52 = 176. The count of 3 covers places, not tags, which
    // cuts off the fourth word.
    expect(strip.children.map(({ x }) => x)).toEqual([0, 124])
    expect([strip.width, strip.height]).toEqual([176, 29])
    recoverExpert(strip)
    const again = expert('治疗', 1)
    expect(again).toBe(strip)
    expect(again.children).toHaveLength(1)
    // Recovering the strip gave back two labels and the new tag took one of them, so one is left
    // in the pool.
    expect(pool.drain('heroExpertLabel')).toHaveLength(1)
  })
})
