import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { starTransformRank } from '../../data/proxy/ranks'
import { timers } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { BOARDS, type Board } from './boards'
import type { ItemListRank } from './ItemListRank'

/** Rows of a page. */
const PAGE = 10
/** The ranked board, as the messages about daily rewards number it. */
const RANKED = 1
/** Space on both sides of the star in the player's own line. */
const GAP = 12

const LISTED = { color: '#ff8076', stroke: 4 }
const NOT_LISTED = { color: '#525559', stroke: 0 }

/** One of the boards of the best players, with the player's own place. */
export class RankPanel extends scene('boards/RankPanel', { layer: 'panel_dark', ani: 2 }) {
  #board: Board = 1
  /** Number of pages asked for. */
  #pages = 1

  override onAwake() {
    this.attach(ClickStageRemove)
    this.btn_rule.attach(BtnScript).do(() => timers.atFrameEnd(this, this.#explain))
    this.list.onRender = (cell: ItemListRank, i) => this.#drawRow(cell, i)
    this.txt_my.text = `${Words.TIPUTILS_TEXT_WDPM}：`
    this.bubble.detach()
    this.attach(Hearing).to({
      [EventName.UPDATE_RANK]: () => this.#draw(),
      [EventName.STAGE_MOUSE_DOWN]: () => this.bubble.detach(),
    })
  }

  override addParam(board: Board) {
    this.#board = board
    this.frame.title.label = Words[BOARDS[board].title]
    this.list.array = []
    this.txt_none.text = ''
    this.list.scroll.value = 0
    this.#drawOwn()
    this.#ask(1)
  }

  override onDisable() {
    this.bubble.detach()
  }

  /** The reward that the place on the ranked board earns each day. */
  claimDaily() {
    game.server.send(2031, RANKED)
  }

  #ask(page: number) {
    this.#pages = page
    Control.wait()
    game.server.send(2029, this.#board, page)
  }

  #draw() {
    const pages = Data[BOARDS[this.#board].pages]
    this.#drawOwn()
    this.list.array = Array.from({ length: this.#pages }, (_, i) => pages[i + 1] ?? []).flat()
    this.txt_none.text = this.list.array.length ? '' : Words.TIPUTILS_TEXT_ZWPM
  }

  /** The last row asks for the next page, unless the last page was not full. */
  #drawRow(cell: ItemListRank, i: number) {
    const { length } = this.list.array
    cell.init(this.list.array[i], i)
    if (i === length - 1 && length >= PAGE * this.#pages) this.#ask(this.#pages + 1)
  }

  #drawOwn() {
    const { ic_star, own, txt_my, txt_place, txt_rank, txt_score } = this
    const { place, value } = BOARDS[this.#board]
    const isListed = Data.user[place] >= 0
    const { currentStar, name } = starTransformRank(Data.user[value])
    Object.assign(txt_place, isListed ? LISTED : NOT_LISTED, {
      text: isListed ? Data.user[place] : Words.TIPUTILS_TEXT_WSB,
      x: txt_my.x + txt_my.width,
    })
    txt_rank.text = name ?? ''
    txt_score.text = currentStar
    txt_score.x = own.width - txt_my.x - txt_score.width
    ic_star.x = txt_score.x - GAP - ic_star.width
    txt_rank.x = ic_star.x - GAP - txt_rank.width
  }

  #explain() {
    const { btn_rule, bubble, txt_rule } = this
    txt_rule.text = Words[BOARDS[this.#board].rule]
    bubble.height = txt_rule.height + 2 * txt_rule.y
    bubble.scaleX = bubble.scaleY = game.scale
    const { x, y } = btn_rule
    Control.appointTips('common', bubble, this.toStage({ x, y: y + btn_rule.height / 2 }))
  }
}
