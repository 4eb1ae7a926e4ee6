/*
 * Holds what the two season panels share: the settings of their scenes and the drawing of title,
 * captions, button and three rank badges.
 */
import { Words } from '../../data/LanguageUtils'
import type { Members } from '../../engine'
import { setRankLevel } from '../../script/badges/rankBadge'

/**
 * Star counts, not ranks. Both a season's result and the user's data have these fields, so either
 * can be drawn.
 */
interface Levels {
  star_number: number
  adventure_number: number
  crazy_number: number
}

export function drawLevels(view: Members<'seasons/SeasonLevels'>, title: string, levels: Levels) {
  view.title.label = title
  view.txt_rank.text = Words.TIPUTILS_SEASON_EXPLAIN_RANK
  view.txt_adventure.text = Words.TIPUTILS_SEASON_EXPLAIN_ADVENTURE
  view.txt_crazy.text = Words.TIPUTILS_SEASON_EXPLAIN_RANK_CRAZY
  view.btn_sure.label = Words.TIPUTILS_BTN_QR
  setRankLevel(view.rank, levels.star_number)
  setRankLevel(view.adventure, levels.adventure_number)
  setRankLevel(view.crazy, levels.crazy_number)
}

export const SETTINGS = { layer: 'panel_dark', ani: 2 } as const
