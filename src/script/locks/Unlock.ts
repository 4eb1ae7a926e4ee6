import { resManager } from '../../control/resManager'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { starTransformRank } from '../../data/proxy/ranks'
import { setRes } from '../../data/utils/pictures'
import { Component, Label, Picture, timers } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { loadUtils } from '../../framework/loadUtils'
import { viewGray } from '../../framework/utils/nodes'
import { getCnReg } from '../../framework/utils/texts'
import { Burst, centreOver } from './Burst'

/** The lock in the badge. */
const LOCK = { x: 30, width: 64, height: 64 } as const

/** The x of the text in the badge, behind the lock, and the space after the text. */
const TEXT_X = 110
const TEXT_END = 30

const TEXT = {
  x: TEXT_X,
  y: 15,
  fontSize: 50,
  bold: true,
  color: '#ffffff',
  stroke: 3,
  strokeColor: '#000000',
  padding: '2,0,0,0',
  align: 'center',
  valign: 'middle',
} as const

/** Keeps its owner grey and closed, with a badge that names a rank. At that rank, the owner bursts open. */
export class Unlock extends Component {
  protected threshold = 0
  /** Whether the locked owner can still be pressed. */
  protected pressable = false

  readonly #badge = new Picture()
  readonly #text = this.#badge.add(Object.assign(new Label(), TEXT))
  readonly #lock = this.#badge.add(Object.assign(new Picture(), LOCK))
  #glowSkin = ''
  #offx = 0
  #offy = 0
  #closed = false
  #done?: () => void
  #burst?: Burst

  get locked() {
    return this.#closed
  }

  /** Ranked stars from which on the owner is open. */
  limit(value = 0): this {
    const rank = getCnReg(starTransformRank(value).name ?? '')
    this.threshold = value
    this.write(rank && Words.TIPUTILS_TEXT_RAML_LEVEL + rank + Words.TIPUTILS_TEXT_JS)
    this.test()
    return this
  }

  /** Sets the pictures of badge and glow, and the offset of the badge from the owner's middle. */
  bindSkin(lockSkin: string, lightSkin = '', offx = 0, offy = 0): this {
    setRes(this.#badge, lockSkin)
    setRes(this.#lock, 'comp/ic_lock.png')
    this.#glowSkin = lightSkin
    this.#offx = offx
    this.#offy = offy
    this.test()
    return this
  }

  lockGrid(value: string): this {
    this.#badge.grid = value
    timers.atFrameEnd(this, this.adapterPrompt)
    return this
  }

  /** Runs at the end of the opening. */
  complete(done: () => void): this {
    this.#done = done
    return this
  }

  lock() {
    this.#closed = true
    this.owner.add(this.#badge)
    viewGray(this.owner, true, this.pressable)
    timers.atFrameEnd(this, this.adapterPrompt)
  }

  unlock() {
    if (!this.#closed) return
    this.#closed = false
    loadUtils.load(resManager.unlockRes, () => this.#closed || this.destroyed || this.#open())
  }

  /** Hides the owner until the player has reached the threshold, instead of showing a badge. */
  hideIcon() {
    this.owner.visible = this.progress >= this.threshold
  }
  hide() {
    this.owner.visible = false
    this.#closed = true
  }

  /** Fits the badge to its text and puts it in the middle of the owner. */
  adapterPrompt() {
    const { owner } = this
    const badge = this.#badge
    badge.width = TEXT_X + this.#text.width + TEXT_END
    badge.x = (owner.width - badge.width) / 2 + this.#offx
    badge.y = (owner.height - badge.height) / 2 + this.#offy
    for (const part of [this.#lock, this.#text]) part.y = (badge.height - part.height) / 2
  }

  override onEnable() {
    eventUtils.on(EventName.UPDATE_USER_DATA, this, this.#rise)
    this.test()
  }

  override onDisable() {
    eventUtils.off(EventName.UPDATE_USER_DATA, this, this.#rise)
  }

  override onDestroy() {
    this.#end()
    this.#burst?.destroy()
    this.#badge.destroy()
  }

  /** The player's stars, or another number that has to reach the threshold. */
  protected get progress(): number {
    return Data.user.star_number
  }

  protected write(text: string) {
    this.#text.text = text
    timers.atFrameEnd(this, this.adapterPrompt)
  }

  protected test() {
    if (this.progress < this.threshold) this.lock()
    else this.unlock()
  }

  #rise() {
    if (this.progress >= this.threshold) this.unlock()
  }

  #open() {
    const look = {
      ...{ pictures: 'unlock/tx_lj', count: 20, frames: 2 },
      place: (picture: Picture) => centreOver(picture, this.owner, this.#offx, this.#offy),
    }
    this.#burst ??= new Burst(
      this.owner,
      look,
      () => this.#badge.detach(),
      () => this.#end(),
    )
    this.#burst.start(this.#glowSkin)
  }

  #end() {
    const done = this.#done
    this.#done = undefined
    done?.()
    this.#badge.detach()
    this.#burst?.stop()
    eventUtils.event(EventName.UPDATE_ORIGIN)
  }
}
