import { page } from '../engine'
import { config } from '../framework/config'
import { getLocal, saveLocal } from '../framework/utils/storage'
import { configFile } from './configFile'

/** The texts of the client by key. Their types, with the texts themselves as comments, are written by the build. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the build
export interface Dictionary {}

export type WordKey = keyof Dictionary

/** The texts of the language in use. */
export const Words = {} as Dictionary

export const setWords = (dictionary: Dictionary) => {
  Object.assign(Words, dictionary)
}

/** Translations by key for languages without a dictionary of their own; there are none yet. */
export const WordsFy: Record<string, string> = {}

/** The text of a key that is put together at run time, if there is one. */
export const wordOf = (key: string): string | undefined => Words[key as WordKey]

export interface Language {
  /** Name shown in the language choice. */
  name: string
  /** Code that is stored and compared. */
  value: string
  /** Picture of the choice button. */
  skin: string
}

const SIMPLIFIED: Language = { name: '中文', value: 'zh-CN', skin: 'user_panel/bt_jtzw2.png' }
const TRADITIONAL: Language = { name: '繁體', value: 'zh-TW', skin: 'user_panel/bt_ftzw2.png' }

/** Which language the client speaks. A change takes effect at the next start. */
export const LanguageUtils = {
  CHINESE: SIMPLIFIED.value,
  TRADITIONALCHINESE: TRADITIONAL.value,
  HKCHINESE: 'zh-HK',
  /** Languages by device code, each with the folder of its files and the code that the server knows. */
  LANGUAGES: [
    { ...SIMPLIFIED, code: 'zh-CN', resCode: 'cn', serviceCode: 'cn' },
    { ...TRADITIONAL, code: 'zh-TW', resCode: 'tw', serviceCode: 'tc' },
    { ...TRADITIONAL, code: 'zh-HK', resCode: 'tw', serviceCode: 'tc' },
  ],
  /** The languages to choose from; the index of each is its number in the configuration files. */
  list: [SIMPLIFIED, TRADITIONAL],
  /** Storage key of the player's choice. */
  local_key: 'local_saved_language',
  /** The language in use; empty before `init`. */
  language: '',
  /** Index of the fallback language in the list; -1 until the configuration file has been read. */
  defaultLanguageCode: -1,

  init() {
    LanguageUtils.defaultLanguageCode = -1
    LanguageUtils.read()
  },

  read() {
    LanguageUtils.language = LanguageUtils.getSystemLanguage().value
  },

  save({ value }: Language) {
    LanguageUtils.language = value
    saveLocal(LanguageUtils.local_key, value)
  },

  /** The player's choice, else the device's language, else the fallback. */
  getSystemLanguage() {
    return LanguageUtils.languageToValue(getLocal(LanguageUtils.local_key) || page.language)
  },

  languageToValue(code: string) {
    return LanguageUtils.LANGUAGES.find(language => language.code === code) ?? fallback()
  },

  toResLang(code: string): string {
    return LanguageUtils.languageToValue(code).resCode
  },

  serverLang(code: string): string {
    return LanguageUtils.languageToValue(code).serviceCode
  },

  /** Folder of the files that all languages share. */
  commonDir: 'common/',

  /** Folder of the language's own files. */
  get separator(): string {
    if (!LanguageUtils.language) throw new Error('语言包错误.')
    return `${LanguageUtils.toResLang(LanguageUtils.language)}/`
  },

  /** Folders of the other languages. */
  get othersKeyword(): string[] {
    const others = LanguageUtils.list.filter(({ value }) => value !== LanguageUtils.language)
    return others.map(({ value }) => `${LanguageUtils.toResLang(value)}/`)
  },

  /** For the language choice: the names, joined by commas, and the index of the language in use. */
  get labels(): string {
    return LanguageUtils.list.map(({ name }) => name).join(',')
  },
  get selectedIndex(): number {
    return Math.max(
      LanguageUtils.list.findIndex(({ value }) => value === LanguageUtils.language),
      0,
    )
  },

  fylabels,
}

/** The text to show for a text or for a record with a key and a value; undefined for anything else. */
function fylabels(label: string | { key: string; value: string }): string
function fylabels(label: unknown): string | undefined
function fylabels(label: unknown): string | undefined {
  if (typeof label === 'string') return label
  const { key = '', value } = (label ?? {}) as { key?: string; value?: string }
  return WordsFy[key] ?? value
}

function fallback() {
  const { list, LANGUAGES } = LanguageUtils
  if (!list[LanguageUtils.defaultLanguageCode]) {
    // a start that fails speaks before there are settings
    const { defaultLanguageCode = Number(config.os) } = configFile() ?? {}
    LanguageUtils.defaultLanguageCode = defaultLanguageCode === 1 ? 1 : 0
  }
  const { value } = list[LanguageUtils.defaultLanguageCode]
  return LANGUAGES.find(language => language.value === value) ?? LANGUAGES[0]
}
