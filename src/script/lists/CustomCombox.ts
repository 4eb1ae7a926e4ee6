import { setRes } from '../../data/utils/pictures'
import { Component, Picture, pointer, stage, timers } from '../../engine'
import { log } from '../../framework/config'
import { eventUtils } from '../../framework/events'
import { sound } from '../../framework/sound'
import { BtnCrossScript } from '../buttons/BtnScript'
import { type ComboxOption, CustomComboxItem } from './CustomComboxItem'

/** Makes its owner, mostly a button, open a list of options below or above itself. Only one list is open at a time. */
export class CustomCombox<Option extends ComboxOption = ComboxOption> extends Component {
  static readonly CLEAR_COMBOX_LIST = 'clear_bombox_list'

  #list: Option[] = []
  #chosen?: (view: CustomComboxItem<Option>) => void
  #allows?: (option: Option) => boolean
  readonly #frame = new Picture()
  /** Space above the first option and below the last one. */
  #margin = 0
  #gap = 0
  #choosesFirst = true
  #opensUpwards = true

  /** `chosen` is given a view of each choice. If it adds the view to the owner, the next choice removes it. */
  init(options: Option[], chosen: (view: CustomComboxItem<Option>) => void): this {
    this.#list = options
    this.#chosen = chosen
    return this
  }

  container(skin: string, grid?: string, margin = 0): this {
    setRes(this.#frame, skin)
    this.#frame.grid = grid
    this.#margin = margin
    return this
  }

  space(_x: number, y: number): this {
    this.#gap = y
    return this
  }

  /** Whether every showing begins with the first option chosen. */
  autoSelect(value: boolean): this {
    this.#choosesFirst = value
    return this
  }

  /** Makes the list always open downwards, even where there is no room for it: the screen makes some. */
  downwards(): this {
    this.#opensUpwards = false
    return this
  }

  /** Decides whether a pick counts. */
  limit(allows: (option: Option) => boolean): this {
    this.#allows = allows
    return this
  }

  /** 1 while the list is open, else 0. */
  get status() {
    return Number(this.#frame.parent !== undefined)
  }
  get itemArr() {
    return [...this.#frame.children]
  }

  get options() {
    return this.#list
  }
  setOptions(options: Option[]) {
    this.#list = options
  }

  /** Chooses the option with this id, even if `limit` doesn't allow it. */
  select(id?: number | string) {
    for (const option of this.#list) if (String(option.id) === String(id)) this.#choose(option)
  }

  /** Destroys the view of a choice, for screens that don't show it. */
  recoverItem(item: CustomComboxItem<Option>) {
    item.destroy()
  }

  override onAwake() {
    this.owner.attach(BtnCrossScript).do(() => {
      sound.button()
      eventUtils.event(CustomCombox.CLEAR_COMBOX_LIST)
      const { parent } = this.owner
      parent?.setChildIndex(this.owner, parent.children.length - 1)
      this.#open()
    })
  }

  override onEnable() {
    eventUtils.on(CustomCombox.CLEAR_COMBOX_LIST, this, this.#close)
    // by then the settings that are chained to `attach` have been made
    timers.atFrameEnd(this, this.#chooseFirst)
  }

  override onDisable() {
    eventUtils.off(CustomCombox.CLEAR_COMBOX_LIST, this, this.#close)
    this.#close()
  }

  override onDestroy() {
    this.#frame.destroy()
  }

  override onStageMouseDown() {
    if (!pointer.isKeptIn(this.owner)) this.#close()
  }

  #chooseFirst() {
    if (this.#choosesFirst && this.#list.length) this.#choose(this.#list[0])
  }

  #open() {
    const { owner } = this
    const frame = this.#frame
    const margin = this.#margin
    const gap = this.#gap
    frame.width = undefined
    const own = frame.width || owner.width
    const width = Math.max(own, owner.width)
    const views = this.#list.map(option => frame.add(new CustomComboxItem(option, () => this.#pick(option))))
    const indent = Math.max(...views.map(view => view.indent))
    let bottom = 0
    views.forEach((view, i) => {
      view.fitList(width - own, indent)
      view.x = Math.floor((width - view.width) / 2)
      view.y = i * (view.height + gap) + margin
      bottom = view.y + view.height
    })
    frame.width = width
    frame.height = bottom + margin
    frame.x = Math.floor((owner.width - width) / 2)
    // the list opens upwards where it would reach below the screen
    const fits = owner.toStage({ x: 0, y: owner.height + frame.height }).y <= stage.height
    frame.y = fits || !this.#opensUpwards ? owner.height : -frame.height
    owner.add(frame)
  }

  #close() {
    this.#frame.detach()
    for (const view of [...this.#frame.children]) view.destroy()
  }

  #pick(option: Option) {
    if (!this.#allows || this.#allows(option)) this.#choose(option)
    else this.#close()
  }

  #choose(option: Option) {
    log(option)
    for (const shown of [...this.owner.children]) if (shown instanceof CustomComboxItem) shown.destroy()
    this.#close()
    const view = new CustomComboxItem(option)
    view.notActive()
    this.#chosen?.(view)
  }
}
