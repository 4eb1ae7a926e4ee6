/*
 * Checks which files each resource list names and what the functions built on them load, warm up
 * or free. The fixed lists are held against the picture catalogue and the layouts, so a name
 * without a picture, or a picture that a view shows but no list brings, fails a test. Lists that
 * follow from heroes, towers and emotes are computed from the small hero table that is set before
 * each test. Language, store and hero table are shared state and set anew each time; base address,
 * online flag and spies are put back afterwards.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { catalogue, type Entry } from '../../tools/art/catalogue'
import { readLayouts } from '../../tools/layouts'
import { createStore } from '../boot/store'
import { Data } from '../data/Data'
import { LanguageUtils } from '../data/LanguageUtils'
import type { CollectItem, HeroLine } from '../data/rows'
import { type FileEntry, loader } from '../engine'
import { startHeadless } from '../engine/headless'
import { config, version } from '../framework/config'
import { sound } from '../framework/sound'
import { TempletFactory } from '../framework/TempletFactory'
import { type ListName, resManager } from './resManager'
import { resourceLists } from './resources/lists'

/**
 * Read once while the module loads, before a test changes them, so that afterEach can restore the
 * original values. excelDir is not kept here; the test that changes it sets it back itself.
 */
const { headUrl, online } = config
/**
 * Cuts the address at its question mark, so that expectations name plain paths and do not depend
 * on the version stamp.
 */
const paths = (list: FileEntry[]) => list.map(({ url }) => url.split('?')[0])
/**
 * Reads every list through its getter, hence in the language in use at the moment of the call.
 * Repeated files stay in the result. The pages of the agreement are no key of resourceLists, but
 * come in through allGameRes, which names agreementRes.
 */
const listed = () => Object.keys(resourceLists).flatMap(name => paths(resManager[name as ListName]))
/** The file that brings a picture. */
const fileOf = ({ path, atlas }: Entry) => (atlas ? `res/atlas/${atlas}.atlas` : path)

/** Skeleton files of a hero line: body and effects by skin. */
const files = (...skins: [body: string, effects?: string][]) =>
  Object.fromEntries(
    skins.flatMap(([body, effects], skin) => [
      [`res_${skin}`, `dragon/${body}.sk`],
      [`img_${skin}`, `dragon/${body}.png`],
      ...(effects
        ? [
            [`tail_${skin}`, `dragon/${effects}.sk`],
            [`tailImg_${skin}`, `dragon/${effects}.png`],
          ]
        : []),
    ]),
  )

beforeEach(() => {
  createStore()
  // Lists with files of a language throw while none is set, so a test that wants another language,
  // or none, changes it after this.
  LanguageUtils.language = LanguageUtils.CHINESE
  // The keys are hero ids without their last digit, the level: 110601 and 110602 both belong to
  // 11060. The four lines cover the cases: effects in both skins, effects in the default skin
  // only, no effects, and no second skin.
  Data.heroUtils.idToHero = {
    11060: files(['HuoYuanSu', 'hystx'], ['HuoYuanSu_skin1', 'hystx_skin1']),
    12010: files(['GuangMingShiZhe', 'gmsztx'], ['GuangMingShiZhe_skin1']),
    13010: files(['KuangBaoYongShi'], ['KuangBaoYongShi_skin1']),
    11010: files(['GuangLing', 'gltx']),
  }
})

afterEach(() => {
  Object.assign(config, { headUrl, online })
  vi.restoreAllMocks()
})

describe('fixed lists', () => {
  // Columns are the list, its entries with repetitions, and its different files. For appShareRes,
  // img_[00-22] gives 23 pictures and the share pair 2 atlases; appLoginRes adds 6 pictures, 3
  // pairs and 2 atlases, so 23 + 2 + 14 = 39.
  it.each<[ListName, number, number]>([
    ['fightRes', 403, 215],
    ['mainRes', 161, 154],
    ['adventureMainRes', 151, 124],
    ['bountyRes', 143, 86],
    ['pickRes', 97, 95],
    ['gloryRoadRes', 41, 41],
    ['appShareRes', 39, 39],
    ['agreementRes', 28, 28],
  ])('%s names %i files, %i of them different', (name, entries, files) => {
    const list = resManager[name]
    expect([list.length, new Set(paths(list)).size]).toEqual([entries, files])
    // Emptying the array that was handed out must not touch the next reading, since a getter
    // builds a new array each time.
    list.length = 0
    expect(resManager[name]).toHaveLength(entries)
  })

  it.each([LanguageUtils.CHINESE, LanguageUtils.TRADITIONALCHINESE])(
    'names only pictures that exist in %s',
    language => {
      LanguageUtils.language = language
      const drawn = new Set(catalogue().map(fileOf))
      // Sounds are left out because the catalogue holds pictures only. Comparing with an empty
      // array makes a failure print the missing paths.
      expect(listed().filter(path => !path.startsWith('sound/') && !drawn.has(path))).toEqual([])
    },
  )

  it('hold what the views show; only decoration comes later', () => {
    const views = JSON.stringify(readLayouts())
    const files = new Set([...listed(), ...paths(resManager.preRes)])
    // The quotes around the path make it match as a whole value, so a path that is merely the end
    // of a longer one does not count. A picture inside an atlas counts as brought when its atlas
    // is listed.
    const late = catalogue().filter(entry => views.includes(`"${entry.path}"`) && !files.has(fileOf(entry)))
    // The order is that of the catalogue. A new picture in a layout turns up here until some list
    // names it.
    expect(late.map(({ path }) => path.replace('common/', ''))).toEqual([
      'hero_scene/bg_niche.png',
      'title/img_name.png',
      'bigImg/img_rays1.png',
      'bigImg/img_rays2.png',
      'bigImg/img_confetti.png',
      'adventure_map/img_lamps.png',
    ])
  })

  it.each<[view: string, lists: ListName[]]>([
    ['loading/MatchLoading', ['mainRes']],
    ['pick/FightPickScene', ['mainRes', 'pickRes', 'pickNightRes']],
    ['cards/ItemHeroCardEditTalent', ['mainRes', 'heroCardEditRes']],
    ['records/AdventureRookiePanel', ['mainRes', 'adventureMainRes', 'adventureRookieRes']],
  ])('%s has all its pictures when it opens', (view, lists) => {
    const layout = JSON.stringify(readLayouts()[view])
    // The files of preRes are added to each row, so a row names only the lists that its view needs
    // beyond them.
    const files = new Set([...lists, 'preRes' as const].flatMap(name => paths(resManager[name])))
    const late = catalogue().filter(entry => layout.includes(`"${entry.path}"`) && !files.has(fileOf(entry)))
    expect(late.map(({ path }) => path)).toEqual([])
  })

  it('takes the pages of the agreement and the tables in the language and the edition in use', () => {
    LanguageUtils.language = LanguageUtils.TRADITIONALCHINESE
    // One single page, 16 of the agreement and 12 of the privacy policy make 29; in the other
    // language it is 1 + 14 + 13 = 28.
    expect(resManager.agreementRes).toHaveLength(29)
    config.excelDir = 'excel/os/'
    expect(paths(resManager.preRes)).toContain('json/excel/os/tw/excel_json.json')
    config.excelDir = 'excel/in/'
  })

  it('needs a language only for the files of a language', () => {
    LanguageUtils.language = ''
    // One shared picture and two shared atlases; none of them asks for the folder of a language.
    expect(resManager.adventureCardRes).toHaveLength(3)
    // LEGAL_PAGES has no entry here, so legalPages gives undefined and ownEntries ends up with no
    // names before it would read the folder.
    expect(resManager.agreementRes).toEqual([])
    // The getter itself throws, so the reading has to happen inside a function that expect can
    // call.
    expect(() => resManager.tipsRes).toThrow('语言包错误.')
  })

  it('loads a sound under the address that plays it', () => {
    const hand = startHeadless()
    sound.playSound('getnewhero')
    // Whole addresses are compared, stamp included, because a sound loaded under another address
    // would not be the one that is played.
    expect(resManager.mainRes.map(({ url }) => url)).toContain(hand.sounds[0].url)
  })
})

// Columns are the base address, the online flag and the stamp expected on a skeleton. The picture
// and the atlas below carry version.cacheRes in every row, since image and atlas append it
// unconditionally; only their base changes.
it.each([
  ['', true, ''],
  ['http://cdn/plonx/2/', true, ''],
  ['', false, version.cacheRes],
])('stamps skeletons in test builds only: base "%s", online %s', (base, isOnline, stamp) => {
  Object.assign(config, { headUrl: base, online: isOnline })
  expect(resManager.dragonUrl('dragon/a.sk', 'buffer')).toEqual({ url: `${base}dragon/a.sk${stamp}`, type: 'buffer' })
  expect(resManager.rankUrl).toBe(`${base}res/atlas/common/rank_panel.atlas${version.cacheRes}`)
  expect(resManager.logoRes[0].url).toBe(`${base}cn/preload/ic_sy.png${version.cacheRes}`)
})

describe('lists that follow from lineups and tables', () => {
  const painted = (name: string) => `common/piece_panel/${name}.png`
  const pair = (name: string) => [`dragon/${name}.sk`, `dragon/${name}.png`]

  // Body and effects fall back to the default skin separately: 120101 in skin 1 takes the body of
  // that skin but the effects gmsztx of skin 0. The paintings of other skins are added whatever
  // skin is worn, and always at level 1, which is why 110602 also brings 110601_1.
  it.each([
    ['its skin', 110601, '1', [...pair('HuoYuanSu_skin1'), ...pair('hystx_skin1'), painted('110601_1')]],
    ['no skin', 110602, '', [...pair('HuoYuanSu'), ...pair('hystx'), painted('110601_1')]],
    ['a skin that it lacks', 110601, 2, [...pair('HuoYuanSu'), ...pair('hystx'), painted('110601_1')]],
    ['a skin without effects', 120101, 1, [...pair('GuangMingShiZhe_skin1'), ...pair('gmsztx'), painted('120101_1')]],
    ['no effects at all', 130101, 0, [...pair('KuangBaoYongShi'), painted('130101_1')]],
  ])('loads a hero with %s', (_, id, skinIndex, expected) => {
    // The first hero belongs to no known line and must add nothing, without stopping the one after
    // it.
    const list = resManager.heroInArray([], [{ id: 999991 }, { id, skinIndex }])
    expect(paths(list)).toEqual([...expected, painted(String(id))])
  })

  it('warms up the effects that a hero shows', () => {
    const heroes = [{ id: 110601, skinIndex: '1' }, { id: 120101, skinIndex: 1 }, { id: 130101 }, { id: 110601 }]
    // The last four entries are the shared effects of WARMED_UP and are cut off. Four heroes leave
    // three entries, because 130101 has no effects; 120101 falls back to the default ones and so
    // lacks the mark indefinite.
    expect(resManager.getSkillResByHeroId(heroes).slice(0, -4)).toEqual([
      { skin: 'dragon/hystx_skin1.sk', indefinite: true, skinIndex: '1' },
      { skin: 'dragon/gmsztx.sk' },
      { skin: 'dragon/hystx.sk' },
    ])
    expect(resManager.getSkillDragonName('dragon/hystx_skin1.sk')).toBe('hystx')
  })

  it('adds shared effects, towers and emotes', () => {
    // 11 shared skeletons with two files each make 22, and the chain frames 4 + 6 + 6 = 16,
    // together 38 even without a hero.
    expect(resManager.getHeroResources([])).toHaveLength(38)
    // A tower is a skeleton with its picture, so 8 files stand for four skeletons and the 16 below
    // for eight.
    expect(resManager.getTowerResources()).toHaveLength(8)
    Data.enemy.towerNumber = 106002
    Data.tower = [{ id: 106002 }] as CollectItem[]
    expect(resManager.getTowerResources()).toHaveLength(16)
    Data.fcdUtils.faceList = [{ icon: 'xl' }, { icon: '' }] as CollectItem[]
    expect(paths(resManager.getFaces())).toEqual(['face/xl.sk', 'face/xl.png'])
    // two pictures a line, and one for each further skin
    expect(resManager.heroPainted).toHaveLength(4 * 2 + 3)
  })

  it('calls back at once when there is no known hero to load, and refuses an empty list', () => {
    const done = vi.fn()
    resManager.loadHero([{ id: 999991 }], done)
    // No waiting is needed: with an empty file list loadHero calls back directly instead of going
    // through the loader.
    expect(done).toHaveBeenCalledOnce()
    expect(() => resManager.loadHero([], done)).toThrow('please give a hero res url.')
  })

  it('frees default skins, shared effects and paintings after a fight', () => {
    // Both spies replace the real release, so nothing is freed and the test only records which
    // addresses were handed over.
    const freed = vi.spyOn(TempletFactory, 'destroyTemplet').mockReturnValue()
    const dropped: FileEntry[] = []
    vi.spyOn(loader, 'drop').mockImplementation(url => dropped.push({ url, type: 'image' }))
    Data.heroUtils.heroActual = [{ id: 110601 }] as HeroLine[]
    resManager.trashHeroRes()
    const skeletons = freed.mock.calls.map(([url]) => url)
    // Body and effects of the one hero, in the default skin since its line names none, and the 11
    // shared skeletons.
    expect(skeletons).toHaveLength(2 + 11)
    expect(skeletons).toContain(resManager.allUrl('dragon/HuoYuanSu.sk'))
    // Only a sample of the dropped files. 110101 is not in heroActual; its painting is dropped all
    // the same, because the paintings of the whole hero table go.
    expect(paths(dropped)).toEqual(expect.arrayContaining(['dragon/sdl6.png', painted('110101'), painted('110601_1')]))
  })
})
