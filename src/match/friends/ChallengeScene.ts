import { Data } from '../../data/Data'
import { scene } from '../../framework/BaseScene'
import { UIAdapter } from '../../script/bars/UIAdapter'

/** Height that the lobby's bar of tabs covers. */
const TABS = 145

/** A way to play beside the ranked modes. */
export interface Challenge {
  /** 1 with friends, 2 the bounty run, 3 the legend match, 4 cup time. */
  model: number
  /** Stars that a player needs for it; 0 or none if it is open to everybody. */
  open?: number
  lockImageUrl?: string
  lockGrid?: string
  lightImageUrl?: string
  /** Times of day; "all" for the whole day. */
  start: string
  end: string
}

const LEGEND = 3

/** The ways to play beside the ranked modes. */
export class ChallengeScene extends scene('friends/ChallengeScene', { top: true, safeArea: true }) {
  readonly group: Challenge[] = [
    {
      model: 1,
      open: Data.gc.friendOpenLevel,
      lockImageUrl: 'main_scene/img_js.png',
      lockGrid: '20,20,20,50',
      lightImageUrl: '',
      start: 'all',
      end: '',
    },
    { model: LEGEND, start: '20:00', end: '24:00' },
  ]

  /** On a tall screen the posters stand further apart. */
  override onAwake() {
    const { height, list } = this
    const free = UIAdapter.freeh()
    const gap = Math.max(0, free - height) / 3
    list.y += gap
    list.spaceY += gap
    list.height = free - TABS - list.y
  }

  override onEnable() {
    const { legend } = Data.matchData
    const legendMatch = this.group.find(({ model }) => model === LEGEND)
    const timeOf = (time: number) => Data.matchData.tempStampToString(time)
    Object.assign(legendMatch ?? {}, { start: timeOf(legend.start), end: timeOf(legend.end), open: legend.open })
    this.list.array = this.group
  }
}
