/*
 * Builds the option lists that screens hand to a `CustomCombox`. Most lists are getters that make
 * new options at each reading, so captions follow the current language, but a list that is already
 * open keeps its old ones. The order matters: unless `autoSelect(false)` is set, the first option
 * is chosen at every showing.
 */
import { Data } from '../../data/Data'
import { type WordKey, Words } from '../../data/LanguageUtils'
import { ADVENTURE_MODEL, RANK_CRAZY_MODEL, RANK_MODEL } from '../../data/roomModes'
import type { ComboxOption } from './CustomComboxItem'

const filter = (id: number, key: WordKey, icon?: ComboxOption['icon']): ComboxOption => ({
  id,
  text: { fontSize: 40, bold: true, color: '#ffffff', stroke: 3, strokeColor: '#3a3a44', text: Words[key] },
  skin: 'common/img_xl2.png',
  icon,
})

/**
 * Has no caption, so the picture alone tells what the option is: 'tt_dzdw' becomes
 * 'main_scene/tt_dzdw.png'.
 */
const mode = (id: number, words: string): ComboxOption => ({
  id,
  skin: 'common/img_gk2.png',
  icon: `main_scene/${words}.png`,
})

/**
 * The id is also part of the picture's path. The fixed `x` puts captions at 8 + 68 + 5 = 81, and
 * an option without an icon is aligned to that.
 */
const race = (id: number, key: WordKey) =>
  filter(id, key, { skin: `race_class_icon/race_icon_${id}.png`, x: 8, width: 68, height: 58 })

const profession = (id: number, key: WordKey) =>
  filter(id, key, { skin: `race_class_icon/class_icon_${id}.png`, x: 18, width: 68, height: 58 })

/** Options that several screens offer, in the current language. */
export const CustomComboxGroup = {
  get RankModel() {
    return [mode(RANK_MODEL, 'tt_dzdw'), mode(RANK_CRAZY_MODEL, 'tt_kydw'), mode(ADVENTURE_MODEL, 'tt_mxdw')]
  },

  /** Kinds of cards, by keyword. */
  get CardType() {
    // Ids are not places in the list: the fourth option has id 4.
    return [
      filter(0, 'TIPUTILS_BTN_QBLX'),
      filter(1, 'TIPUTILS_TEXT_EXP'),
      filter(2, 'TIPUTILS_TEXT_NL'),
      filter(4, 'TIPUTILS_TEXT_FS'),
    ]
  },

  /** Races. */
  get Zz() {
    // These ids don't overlap with those of `Zy`, so an id alone tells which list it came from.
    return [
      filter(-1, 'TIPUTILS_BTN_QBZZ'),
      race(51, 'TIPUTILS_HERO_YSZ'),
      race(52, 'TIPUTILS_HERO_RZ'),
      race(53, 'TIPUTILS_HERO_MZ'),
      race(54, 'TIPUTILS_HERO_JXZ'),
      race(55, 'TIPUTILS_HERO_LZ'),
    ]
  },

  /** Professions. */
  get Zy() {
    return [
      filter(-2, 'TIPUTILS_BTN_QBZY'),
      profession(11, 'TIPUTILS_HERO_ZS'),
      profession(12, 'TIPUTILS_HERO_QS'),
      profession(13, 'TIPUTILS_HERO_CK'),
      profession(14, 'TIPUTILS_HERO_LR'),
      profession(15, 'TIPUTILS_HERO_FS'),
      profession(16, 'TIPUTILS_HERO_SS'),
      profession(17, 'TIPUTILS_HERO_MS'),
    ]
  },

  get Language() {
    return CustomComboxGroup.Zy
  },

  /** Difficulties of the adventure, by rank. The list is shared: copy it before you change its options. */
  get AdventureMapLevel() {
    return Data.rankStar.adventureMapLevelList
  },
}
