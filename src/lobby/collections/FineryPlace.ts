/*
 * Runs one cell of a head frame or tower collection. The constructor wires the nodes once, and
 * `show` then puts any item into them. Whether the item is missing, owned or in use is worked out
 * from the `Finery` at every draw. A tap offers the use button or the source hint; using sends a
 * request, and the marks move when the event for changed user data redraws the cells.
 */
import { Control } from '../../control/Control'
import { LanguageUtils, Words } from '../../data/LanguageUtils'
import type { CollectItem } from '../../data/rows'
import { setRes } from '../../data/utils/pictures'
import { type Button, type DisplayNode, type Label, type Picture, tweens } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { sound } from '../../framework/sound'
import { BtnCrossScript, BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import type { Finery } from './finery'
import { hop } from './hop'
import type { SourceHint } from './SourceHint'

/** The look of a place in each state: the number of its background picture, and the style of the name. */
const USED = { ground: 1, name: { color: '#ffffff', bold: true, stroke: 3, strokeColor: '#ff6600' } }
const OWNED = { ground: 2, name: { color: '#ffffff', bold: true, stroke: 3, strokeColor: '#56527a' } }
/**
 * No `strokeColor` is given, so a cell used before keeps its old one, which has no effect at a
 * stroke of 0.
 */
const MISSING = { ground: 3, name: { color: '#454a53', bold: false, stroke: 0 } }

const LIGHT_MS = 200

interface PlaceNodes extends DisplayNode {
  bg: Picture
  icon: Picture
  txt_name: Label
  /** `light` and `used` mark the thing in use. */
  light: DisplayNode
  used: DisplayNode
  btn_use: Button
  tips: SourceHint
}

/** A head frame or a tower in its collection. A tap offers to use it, or tells where it can be had. */
export class FineryPlace {
  #item?: CollectItem
  readonly #nodes: PlaceNodes
  readonly #kind: Finery
  readonly #rest: number

  constructor(nodes: PlaceNodes, kind: Finery) {
    const { btn_use, icon, tips } = nodes
    this.#nodes = nodes
    this.#kind = kind
    // Read before the first hop, because `icon.y` in the middle of one would not be the resting
    // height.
    this.#rest = icon.y
    btn_use.attach(ClickStageRemove)
    btn_use.attach(BtnScript).do(() => this.#use())
    tips.attach(ClickStageRemove).mousedownAsClick()
    nodes.attach(BtnCrossScript).do(() => this.#tap())
    nodes.attach(Hearing).to({
      [EventName.UPDATE_USER_DATA]: () => this.#draw(),
      [kind.clicked]: () => btn_use.detach(),
    })
  }

  show(item?: CollectItem) {
    this.#item = item
    this.#draw()
  }

  get #isOwned() {
    return this.#item !== undefined && this.#kind.owned().includes(this.#item.id)
  }
  get #isUsed() {
    return this.#item?.id === this.#kind.used()
  }

  #draw() {
    const { bg, btn_use, icon, light, tips, txt_name, used } = this.#nodes
    // Ownership comes first: an item in use that is not among the owned ones is drawn as missing.
    // A head frame in use gets background 1, which makes `bag_scene/img_txkk1.png`.
    const state = !this.#isOwned ? MISSING : this.#isUsed ? USED : OWNED
    // The cell may have been given another item, so an offer or hint left from the last one has to
    // go.
    btn_use.detach()
    tips.detach()
    // `used.visible` still tells the state of the previous draw here, so the light fades in on a
    // change to used and not at every redraw. After the next line the condition could never hold.
    if (state === USED && !used.visible) lightUp(light)
    used.visible = light.visible = state === USED
    setRes(bg, `${this.#kind.ground}${state.ground}.png`)
    setRes(icon, this.#item && `bag_scene/${this.#item.icon}.png`)
    Object.assign(txt_name, state.name, { text: LanguageUtils.fylabels(this.#item?.name ?? '') })
  }

  #tap() {
    const nodes = this.#nodes
    sound.button()
    hop(nodes.icon, this.#rest)
    nodes.parent?.add(nodes)
    // Each place of this kind hears this and drops its button, this one included. The event
    // therefore has to come before the new button is added.
    eventUtils.event(this.#kind.clicked)
    if (!this.#isOwned) {
      nodes.tips.tell(this.#item)
      nodes.add(nodes.tips)
    } else if (!this.#isUsed) {
      nodes.btn_use.label = Words.TIPUTILS_BTN_SY
      nodes.add(nodes.btn_use)
    }
  }

  #use() {
    Control.wait()
    // `idOf` translates into the server's id; the default head frame 107000, for example, is sent
    // as 0.
    game.server.send(this.#kind.request, this.#kind.idOf(this.#item?.id ?? 0))
  }
}

function lightUp(light: DisplayNode) {
  tweens.clear(light)
  light.alpha = 0
  tweens.to(light, { alpha: 1 }, LIGHT_MS)
}
