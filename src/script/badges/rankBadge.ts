import { part } from '../../data/faces/face'
import { type RankDisplay, starTransformRank } from '../../data/proxy/ranks'
import { setRes } from '../../data/utils/pictures'
import { type DisplayNode, type Label, type Picture, timers } from '../../engine'
import { extendUtils } from '../../framework/coreUtils'
import { clearScript } from '../../framework/utils/nodes'
import { CommonProgress } from '../CommonProgress'
import { TextGrow } from '../texts/TextGrow'

const FLASH_PICTURES = 11
const FRAMES_PER_PICTURE = 5

const flashPicture = (index: number) => `fight_result/tx_pwdj${index}.png`

/** The badge's ways of showing stars: below the top tier a bar towards the next one, at the top their number. */
function starArea(badge: DisplayNode) {
  const area = part(badge, 'c_star')
  const [low, high] = [part(area, 'c_low'), part(area, 'c_high')]
  return { area, low, high, progress: part<Label>(low, 'txt_pro'), total: part<Label>(high, 'txt_star') }
}

const bar = (low: DisplayNode) => part(low, 'bar').component(CommonProgress)

/**
 * Fills a rank badge from a star count. After a rise to another tier the old one fills up and bursts before the new one
 * shows.
 */
export function setRankLevel(badge: DisplayNode, stars: number, animated = false, promoted = false) {
  const { low, high, progress } = starArea(badge)
  for (const way of [low, high]) part(way, 'star').dataSource = { s: 1 }
  const rank = starTransformRank(stars)
  part<Label>(badge, 'txt_name').text = rank.name ?? ''
  setRes(part(badge, 'lv_icon'), `rank_icon/${rank.url.split('_')[0]}.png`)
  badge.tag.rank = rank

  if (promoted) {
    const full = progress.tag.curMaxNumber ?? rank.nextNeedStar
    progress.text = `${full}/${full}`
    bar(low)?.setProgress(1, animated)
    rankGrowLevelAni(badge, () => {
      bar(low)?.resetZero()
      showStars(badge, animated, true)
    })
  } else showStars(badge, animated, animated)
  if (rank.nextNeedStar > 0) progress.tag.curMaxNumber = rank.nextNeedStar
}

/** Shows the stars of the rank that the badge was given last, which may have changed while it burst. */
function showStars(badge: DisplayNode, moveBar: boolean, countUp: boolean) {
  const { nextNeedStar, currentStar }: RankDisplay = badge.tag.rank
  const { area, low, high, progress, total } = starArea(badge)
  low.visible = nextNeedStar > 0
  high.visible = !low.visible
  if (low.visible) {
    progress.text = `${currentStar}/${nextNeedStar}`
    bar(low)?.setProgress(currentStar / nextNeedStar, moveBar)
    return
  }
  const centre = () => {
    high.width = total.x + total.width
    high.x = Math.floor((area.width - high.width) / 2)
  }
  clearScript(total, TextGrow)
  if (countUp) {
    total
      .attach(TextGrow)
      .start(total.tag.curStar ?? 0, currentStar, '×')
      .update(centre)
  } else total.text = `×${currentStar}`
  total.tag.curStar = currentStar
  centre()
}

/** The star to which newly won stars fly. */
export function getRankStar(badge: DisplayNode): DisplayNode | undefined {
  const { low, high } = starArea(badge)
  return [low, high].find(({ visible }) => visible)?.child('star')
}

/** Lets the badge burst. Another burst takes the place of a running one. */
function rankGrowLevelAni(badge: DisplayNode, done: () => void) {
  const flash = part<Picture>(badge, 'uplv')
  timers.clearAll(flash)
  flash.visible = true
  let shown = 0
  timers.everyFrames(FRAMES_PER_PICTURE, flash, () => {
    setRes(flash, flashPicture(++shown))
    if (shown < FLASH_PICTURES) return
    timers.clearAll(flash)
    flash.visible = false
    setRes(flash, flashPicture(1))
    done()
  })
}

const rankBadge = { setRankLevel, getRankStar, rankGrowLevelAni }

type RankBadge = typeof rankBadge

declare module '../../framework/coreUtils' {
  interface CoreUtils extends RankBadge {}
}

extendUtils(rankBadge)
