import { dataFile } from '../data/configFile'
import { Data } from '../data/Data'
import { LanguageUtils } from '../data/LanguageUtils'
import type { FileEntry } from '../engine'
import { allUrl } from '../framework/addresses'
import { config, version } from '../framework/config'
import { loadUtils } from '../framework/loadUtils'
import { TempletFactory } from '../framework/TempletFactory'
import { clearCache } from '../framework/utils/resources'
import type { LegalText } from '../platform/links'
import { atlas, dragonUrl, namesOf, ownEntries } from './resources/addresses'
import { type HeroRequest, heroPaintings, heroResources } from './resources/heroes'
import { type ResourceList, resourceLists } from './resources/lists'

/** The agreement and the privacy policy are pictures, one a page. Their number depends on the language. */
export const LEGAL_PAGES: Record<string, Record<LegalText, number> | undefined> = {
  [LanguageUtils.CHINESE]: { agreement: 14, privacy: 13 },
  [LanguageUtils.TRADITIONALCHINESE]: { agreement: 16, privacy: 12 },
}

function legalPages() {
  const pages = LEGAL_PAGES[LanguageUtils.language]
  return pages && `agreement/img_yhxy agreement/img_yhxy[1-${pages.agreement}] agreement/img_yszc[1-${pages.privacy}]`
}

const dataEntry = (path: string, type: 'json' | 'text'): FileEntry => ({ url: dataFile(`json/${path}`), type })

const loadAll = (list: FileEntry[], done?: () => void) => loadUtils.load(list, done, null, true)

const catalogue = {
  ...heroResources,

  /** Pictures of all heroes. */
  get heroPainted(): FileEntry[] {
    return heroPaintings()
  },

  // Addresses

  dragonUrl,
  allUrl,
  /** The atlas that the friends' ranks of mini-games are drawn with. */
  get rankUrl(): string {
    return atlas(`${LanguageUtils.commonDir}rank_panel`).url
  },
  /** Name of a skeleton file without folder, skin and ending: "dragon/hystx_skin1.sk" → "hystx". */
  getSkillDragonName: (path: string) =>
    path
      .slice(path.lastIndexOf('/') + 1)
      .replace('.sk', '')
      .split('_')[0],

  // Start-up

  get configRes(): FileEntry[] {
    return [dataEntry('config.json', 'json'), dataEntry('config_os.json', 'json')]
  },
  get i18nRes(): FileEntry[] {
    return [dataEntry('i18n/cn.json', 'json'), dataEntry('i18n/tw.json', 'json')]
  },
  get preRes(): FileEntry[] {
    const { separator } = LanguageUtils
    return [
      dataEntry(`${separator}matchTips.json`, 'text'),
      dataEntry(`${config.excelDir}${separator}excel_json.json`, 'text'),
      dataEntry(`${separator}cardExplain.json`, 'json'),
      dataEntry(`${separator}guide.json`, 'json'),
      ...ownEntries({ languageImages: 'preload/bt_yhxy preload/bt_ystk' }),
      { url: catalogue.uiUrl, type: 'json' },
    ]
  },
  /** All layouts. */
  get uiUrl(): string {
    return `${config.headUrl}ui.json${version.cacheRes}`
  },
  get agreementRes(): FileEntry[] {
    return ownEntries({ languageImages: legalPages() })
  },

  // Loading

  loadHero(heroes: readonly HeroRequest[], done?: () => void) {
    if (!heroes?.length) throw new Error('please give a hero res url.')
    const list = heroResources.heroInArray([], heroes)
    if (list.length) loadAll(list, done)
    else done?.()
  },
  loadFight(heroes: readonly HeroRequest[], done?: () => void) {
    loadAll([...heroResources.getHeroResources(heroes), ...heroResources.getTowerResources()], done)
  },
  loadFace(done?: () => void) {
    loadAll(heroResources.getFaces(), done)
  },

  // Release, when the scene that needed the files is left

  /** After a fight: the default skins, the shared effects and the pictures of all heroes. */
  trashHeroRes() {
    catalogue._trashDragon(heroResources.getHeroResources(Data.heroUtils.heroActual))
    catalogue.clear(heroPaintings())
  },
  trashFaceRes() {
    catalogue._trashDragon(heroResources.getFaces())
  },
  trashAdventureRes() {
    catalogue.clear(heroPaintings())
  },
  /** Frees skeletons with their templates, and pictures. */
  _trashDragon(list: readonly FileEntry[] = []) {
    for (const entry of list) {
      if (entry.type === 'buffer') TempletFactory.destroyTemplet(entry.url)
      else if (entry.type === 'image') catalogue.clear([entry])
    }
  },
  clear(list: readonly FileEntry[]) {
    clearCache(list)
  },
}

type Lists = { readonly [Name in keyof typeof resourceLists]: FileEntry[] }

/** The files that the client loads, by screen. Every reading of a list gives a new one in the language in use. */
export const resManager = catalogue as typeof catalogue & Lists

/** The name of a list, for loading it. */
export type ListName = keyof Lists | 'agreementRes' | 'heroPainted'

for (const [name, list] of Object.entries<ResourceList>(resourceLists)) {
  const get = () => [...ownEntries(list), ...namesOf(list.lists).flatMap(other => resManager[other as ListName])]
  Object.defineProperty(resManager, name, { get, enumerable: true })
}
