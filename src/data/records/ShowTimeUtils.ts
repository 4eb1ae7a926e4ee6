import { deployment } from '../../framework/deployment'
import { Data } from '../Data'
import { LanguageUtils, Words } from '../LanguageUtils'
import { getRecordState, setRecordState } from '../proxy/records'

interface ShareTemplate {
  /** Address of the picture on the mini-game host's server. */
  wx: string
  /** The picture that comes with the app. */
  local: string
}

/** An achievement that a player can share, and the template of its picture. */
interface Milestone {
  title: string
  shareNumber: string
}

/** A rank tier. It counts as just reached from `star` to `star + extra` stars. */
export interface TierMilestone extends Milestone {
  id: number
  name: string
  star: number
  extra: number
  /** It was shown today. */
  do: boolean
}

export interface WinMilestone extends Milestone {
  winNumber: number
}

interface ClearMilestone extends Milestone {
  name: string
}

/** For each tier the key of its texts, and the star count at which it begins. */
const TIERS = [
  ['HT', 190],
  ['LY', 350],
  ['ZJ', 530],
  ['BJ', 780],
  ['ZUANS', 1040],
  ['DS', 1400],
  ['ZONGS', 1760],
  ['CS', 2120],
] as const
const STREAKS = [3, 7, 12, 20, 30] as const
const BOUNTY_WINS = [7, 8, 9, 10, 11, 12] as const
const CLEARS = ['SELF', 'WORLD'] as const

/** Numbers of the first pictures of each kind. */
const PICTURES = { bounty: 1, streak: 7, tier: 13, clear: 23 }

const pictureName = (number: number) => `img_${String(number).padStart(2, '0')}`

/** A template is known by the id that the host has issued for it; where there is none, by its own name. */
const templateId = (name: string) => deployment.shareTemplates[name]?.id ?? name
const template = (name: string, picture = name): [id: string, template: ShareTemplate] => [
  templateId(name),
  { wx: deployment.shareTemplates[name]?.wx ?? '', local: `${picture}.png` },
]
const shareNumber = (picture: number) => templateId(pictureName(picture))

const pictures = Array.from({ length: 25 }, (_, number) => number).filter(number => number !== 12)

const text = LanguageUtils.fylabels

/** Made when they are first asked for, since their texts need the dictionary. */
let tiers: TierMilestone[] | undefined

/** Achievements that a player can share: rank tiers, winning streaks, bounty wins and first clears, with pictures. */
export const ShowTimeUtils = {
  /** Templates of shared pictures by id. */
  shareObject: Object.fromEntries([
    ...pictures.map(number => template(pictureName(number))),
    template('invitation', pictureName(24)),
  ]),
  /** Templates for shares that name none, and for invitations. */
  defaultShareNumber: shareNumber(0),
  inviteShareNumber: templateId('invitation'),

  get level(): TierMilestone[] {
    tiers ??= TIERS.map(([key, star], index) => ({
      id: index + 1,
      name: text(Words[`TIPUTILS_SHOWTIME_LEVEL_${key}`]),
      star,
      extra: 10,
      title: text(Words[`TIPUTILS_SHOWTIME_LEVEL_${key}TITLE`]),
      shareNumber: shareNumber(PICTURES.tier + index),
      do: false,
    }))
    return tiers
  },

  /** Makes the tiers, and marks those that were shown today. */
  init() {
    for (const tier of ShowTimeUtils.level) tier.do = Boolean(getRecordState(tier.name, true))
  },

  /** Id of the tier that a star count has just reached, unless the tier was already shown today or since the start. */
  fitLevel(star: number): number | undefined {
    if (star < Data.gc.fitRankOpenLevel) return undefined
    const reached = ShowTimeUtils.level.find(tier => star >= tier.star && star <= tier.star + tier.extra && !tier.do)
    return reached && !getRecordState(reached.name, true) ? reached.id : undefined
  },
  getLevelInfoById: (id: number) => ShowTimeUtils.level.find(tier => tier.id === id),
  saveLevelById(id: number) {
    const tier = ShowTimeUtils.getLevelInfoById(id)
    if (!tier) return
    tier.do = true
    setRecordState(tier.name, true)
  },

  get rank(): WinMilestone[] {
    return STREAKS.map((winNumber, index) => ({
      winNumber,
      title: text(Words[`TIPUTILS_SHOWTIME_RANK_WIN${winNumber}`]),
      shareNumber: shareNumber(PICTURES.streak + index),
    }))
  },
  /** Whether a winning streak of this length can be shared. */
  fitRank: (wins: number): boolean => ShowTimeUtils.getRankInfo(wins) !== undefined,
  getRankInfo: (wins: number) => ShowTimeUtils.rank.find(({ winNumber }) => winNumber === wins),

  get bounty(): WinMilestone[] {
    return BOUNTY_WINS.map((winNumber, index) => ({
      winNumber,
      title: text(Words[`TIPUTILS_SHOWTIME_BOUNTY_WIN${winNumber}`])
        .replace('x', String(winNumber))
        .replace('Y', String(Data.bountyRoom.overstep)),
      shareNumber: shareNumber(PICTURES.bounty + index),
    }))
  },

  get adventure(): ClearMilestone[] {
    return CLEARS.map((who, index) => {
      const name = text(Words[`TIPUTILS_SHOWTIME_ADVENTURE_${who}`])
      return { name, title: name, shareNumber: shareNumber(PICTURES.clear + index) }
    })
  },
  getAdventureInfo: (name: string) => ShowTimeUtils.adventure.find(entry => entry.name === name),
}
