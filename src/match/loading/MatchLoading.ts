import { Data } from '../../data/Data'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import { setHeadRes, setRes } from '../../data/utils/pictures'
import { type FileEntry, loader, timers } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { loadUtils } from '../../framework/loadUtils'
import { sound } from '../../framework/sound'
import { autoFontSize } from '../../framework/utils/shapes'
import { AppInterface } from '../../platform/AppInterface'
import { Hearing } from '../../script/Hearing'
import { digitPictures, ImageFont } from '../../script/texts/ImageFont'
import { loadMatch } from './loadMatch'

const COMPLETE = 100
/** Time for one percent; the second half takes five seconds. */
const STEP_MS = 100

/** Font size of a short name. */
const NAME_SIZE = 48

/** Negative, since the pictures of the digits include their outlines. */
const GAP = -28

const GLYPHS = { ...digitPictures('match/nb_l#.png'), '%': 'match/nb_lbfh.png' }

/** Shows both players while the match is loaded and prepared. The first 50 % stand for the files. */
export class MatchLoading extends scene('loading/MatchLoading', { layer: 'icon', scaleX: 1, scaleY: 1 }) {
  readonly #percentage = new ImageFont(GLYPHS, 'center', 'center', GAP)
  #value = 0
  #cacheIng = false
  /** Number of this opening. What was begun in an earlier one is ignored. */
  #opening = 0
  /** Addresses of files that have failed; they were reported and asked for once more. */
  #failed = new Set<string>()

  override onAwake() {
    this.middle.add(this.#percentage)
    this.attach(Hearing).to({
      [loadUtils.onProgress]: (share: number) => this.#onProgress(share),
      [EventName.MATCH_RIVAL]: () => this.#complete(),
      [EventName.UPDATE_USER_DATA]: () => this.#drawPlayers(),
    })
  }

  override onEnable() {
    const opening = ++this.#opening
    const isOpen = () => this.onDisplay && opening === this.#opening
    this.c.scaleX = this.c.scaleY = game.scale
    this.#failed.clear()
    this.#cacheIng = true
    this.#draw(0)
    this.#drawPlayers()
    sound.play('fight')
    loader.on('error', this.#retry, this)
    Data.temporary.isMatchLoadingComplete = false
    loadMatch({
      loaded: () => isOpen() && this.#onLoaded(),
      prepared: () => isOpen() && this.#onPrepared(),
    })
  }

  override onDisable() {
    loader.off('error', this.#retry, this)
    timers.clearAll(this)
  }

  #onProgress(share: number) {
    if (!Data.temporary.isMatchLoadingComplete) this.#draw(Math.max(this.#value, Math.floor((share * COMPLETE) / 2)))
  }

  #onLoaded() {
    Data.temporary.isMatchLoadingComplete = true
    if (this.#value < COMPLETE) timers.every(STEP_MS, this, this.#advance)
  }

  #onPrepared() {
    this.#cacheIng = false
    game.server.send(3140, COMPLETE)
  }

  #advance() {
    this.#draw(Math.min(this.#value + 1, this.#cacheIng ? COMPLETE - 1 : COMPLETE))
    if (this.#value === COMPLETE) timers.clear(this, this.#advance)
  }

  /** The server has both players. */
  #complete() {
    timers.clear(this, this.#advance)
    this.#draw(COMPLETE)
  }

  #draw(value: number) {
    this.#value = value
    this.#percentage.text = `${value}%`
  }

  #drawPlayers() {
    const { enemy, headUtils, room, user } = Data
    const isAdventure = room.model === ADVENTURE_MODEL
    const rank = `rank_icon/${String(enemy.headUrl).split('_')[0]}.png`
    autoFontSize(this.self_name, user.nickName, NAME_SIZE)
    autoFontSize(this.enemy_name, enemy.nickName, NAME_SIZE)
    setHeadRes(this.self_head, user.headUrl)
    setHeadRes(this.enemy_head, isAdventure ? rank : enemy.headUrl)
    setRes(this.self_frame, headUtils.getUrlByNumber(user.headNumber))
    setRes(this.enemy_frame, headUtils.getUrlByNumber(enemy.headNumber))
  }

  #retry(entry: FileEntry) {
    if (this.#failed.has(entry.url)) return
    this.#failed.add(entry.url)
    AppInterface.warn(`战斗加载失败资源->${entry.url}`)
    loadUtils.load([entry], undefined, null, true, true)
  }
}
