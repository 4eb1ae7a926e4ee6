import { Data } from '../../data/Data'
import { type WordKey, Words } from '../../data/LanguageUtils'
import type { BoardEvent } from './EventInfo'
import { isFight, type KindName } from './kinds'

/** What the card of an event shows. */
interface Look {
  name: string
  des: string
  button: string
  /** Names of the pictures of who or what waits there, and of the sky above. */
  icon: string
  sky: string
  /** The event leads on in the run; all others are optional. */
  isWay?: boolean
  /** The player may close the event without entering it. */
  canClose?: boolean
  /** An opponent's rank and heroes. */
  rank?: string
  team?: string[]
}

interface Plain {
  words: [name: WordKey, des: WordKey, button: WordKey]
  icon: string
  sky: string
}

const ENTER = 'TIPUTILS_BTN_JR'
const OPEN = 'TIPUTILS_BTN_DK'
const LUCK: Plain['words'] = ['TIPUTILS_TEXT_LUCKBX', 'TIPUTILS_TEXT_LUCKBXSM', OPEN]

const LOOKS: Partial<Record<KindName, Plain>> = {
  gate: { words: ['TIPUTILS_TEXT_CSM', 'TIPUTILS_TEXT_CSMSM', ENTER], icon: 'csm', sky: 'treasure' },
  toNextChapter: { words: ['TIPUTILS_TEXT_XYZJ', 'TIPUTILS_TEXT_XYZJSM', ENTER], icon: 'xyz', sky: 'wish' },
  boxLow: { words: ['TIPUTILS_TEXT_HSBX', 'TIPUTILS_TEXT_HSBXSM', OPEN], icon: 'hsbx', sky: 'shore' },
  boxMid: { words: LUCK, icon: 'jjbx', sky: 'treasure' },
  boxHig: { words: ['TIPUTILS_TEXT_HHBX', 'TIPUTILS_TEXT_HHBXSM', OPEN], icon: 'tlbx', sky: 'treasure' },
  boxLuck: { words: LUCK, icon: 'xybx', sky: 'treasure' },
  wiseShop: { words: ['TIPUTILS_TEXT_ZZSHOP', 'TIPUTILS_TEXT_ZZSHOPSM', ENTER], icon: 'zzsd', sky: 'market' },
  warriorShop: { words: ['TIPUTILS_TEXT_YZSHOP', 'TIPUTILS_TEXT_ZZSHOPSM', ENTER], icon: 'yzsd', sky: 'market' },
  train: { words: ['TIPUTILS_TEXT_XLC', 'TIPUTILS_TEXT_XLCSM', ENTER], icon: 'xlc', sky: 'shore' },
  trade: { words: ['TIPUTILS_TEXT_JYS', 'TIPUTILS_TEXT_JYSSM', ENTER], icon: 'jys', sky: 'market' },
  forgetWater: { words: ['TIPUTILS_TEXT_YWZQ', 'TIPUTILS_TEXT_YWZQSM', ENTER], icon: 'wyq', sky: 'wish' },
  bless: { words: ['TIPUTILS_TEXT_XYSX', 'TIPUTILS_TEXT_XYSXSM', ENTER], icon: 'xysx', sky: 'wish' },
  demon: { words: ['TIPUTILS_TEXT_EMQY', 'TIPUTILS_TEXT_EMQYSM', ENTER], icon: 'emqy', sky: 'doom' },
  equipment: { words: ['TIPUTILS_TEXT_ZBSD', 'TIPUTILS_TEXT_ZBSDSM', ENTER], icon: 'zb', sky: 'market' },
  godEquipment: { words: ['TIPUTILS_TEXT_SJGF', 'TIPUTILS_TEXT_SJGFSM', ENTER], icon: 'tjp', sky: 'market' },
}
/** The look of all other kinds. */
const GIFT: Plain = {
  words: ['TIPUTILS_GUIDE_EVENT_NAME', 'TIPUTILS_GUIDE_EVENT_DES', 'TIPUTILS_BTN_LQ'],
  icon: 'cjlb',
  sky: 'treasure',
}

export function lookOf(event: BoardEvent): Look {
  if (isFight(event.type)) return lookOfOpponent(event)
  const kind = Data.adventureUtils.eventTypeToName(event.type)
  const look = (kind && LOOKS[kind]) ?? GIFT
  const [name, des, button] = look.words.map(word => Words[word])
  const isWay = kind === 'toNextChapter'
  return { ...look, name, des, button, isWay, canClose: !isWay && look !== GIFT }
}

/** From the common opponent to the last one. */
const LEVELS: (KindName | undefined)[] = ['enemyNormal', 'bossNormal', 'bossFinal']

function lookOfOpponent({ info, type }: BoardEvent): Look {
  const { adventureUtils } = Data
  const level = LEVELS.indexOf(adventureUtils.eventTypeToName(type))
  const opponent = adventureUtils.excal_boss[info.enemyID ?? 0]
  return {
    name: opponent?.bossName_cn ?? '',
    // there is room for only one line above the heads
    des: adventureUtils.bossEventDesc(opponent?.bossName).replace('\n', ' '),
    button: Words.TIPUTILS_BTN_ZD,
    icon: `zhs${level + 1}`,
    sky: level ? 'doom' : 'fight',
    isWay: true,
    rank: opponent?.bossIcon.split('_')[0],
    team: opponent?.heroTeam.split('|') ?? [],
  }
}
