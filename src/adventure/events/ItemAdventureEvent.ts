import { Control } from '../../control/Control'
import { ifStillThere } from '../../control/display'
import { Data } from '../../data/Data'
import { setRes } from '../../data/utils/pictures'
import { type Label, type Picture, tweens } from '../../engine'
import { row } from '../../framework/BaseScene'
import { config } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { TicketRefresh } from '../run/TicketRefresh'
import type { BoardEvent } from './EventInfo'
import { isFight, type KindName } from './kinds'
import { lookOf } from './looks'
import { openPanel } from './openPanel'

const FADE_MS = 200
/** Font sizes of the description, with an opponent's heroes below it, and without them. */
const [SMALL, LARGE] = [30, 36]

/** Lettering on the golden button of events that lead on, and on the blue one of all others. */
const ON_GOLD = { color: '#4A2406', stroke: 0 }
const ON_BLUE = { color: '#FFFFFF', stroke: 7, strokeColor: '#26307C' }

/** Events that lead on at once, without a panel. */
const WAYS: (KindName | undefined)[] = ['gate', 'toNextChapter']

/** An event on the board. When it changes, the old one fades out before the new one fades in. */
export class ItemAdventureEvent extends row('events/ItemAdventureEvent') {
  #event?: BoardEvent
  #fading?: 'out' | 'in'

  override onAwake() {
    this.attach(TicketRefresh)
    this.btn.attach(BtnScript).do(() => this.#act())
    this.btn_close.attach(BtnScript).do(() => this.#ask(20007))
    this.btn_refresh.attach(BtnScript).do(() => this.#exchange())
    this.attach(Hearing).to({
      [EventName.ADVENTURE_DELETE_EVENT]: (id: string) => {
        if (id === this.#event?.id) this.#fadeOut()
      },
      [EventName.ADVENTURE_RESET_EVENT_VIEW]: () => {
        this.#stopFading()
        this.alpha = 1
        this.#event = undefined
      },
    })
  }

  override onDisable() {
    if (this.#fading === 'in') this.alpha = 1
    this.#stopFading()
  }

  override set dataSource(event: BoardEvent | undefined) {
    this.#event = event
    this.visible = !!event
    if (!event) return
    const { ani } = event
    // the fade that is running ends with the event that is there by then
    if (ani || this.#fading) event.ani = undefined
    if (this.#fading) return
    if (ani) this.#fadeOut()
    else if (event.delete) this.#leave()
    else this.#draw()
  }

  #draw() {
    const event = this.#event
    if (!event) return
    const { button, canClose, des, icon, isWay, name, rank, sky, team } = lookOf(event)
    this.alpha = 1
    this.txt_name.text = name
    Object.assign(this.txt_des, { text: des, fontSize: team ? SMALL : LARGE })
    setRes(this.sky, `adventure_event/${sky}.png`)
    setRes(this.event_icon, `adventure_event_icon/img_mxrk_${icon}.png`)
    setRes(this.rank_icon, rank && `rank_icon/${rank}.png`)
    this.team.visible = !!team
    for (const [place, head] of (this.team.children as Picture[]).entries()) {
      setRes(head, team?.[place] && `hero_head/img_${team[place]}.png`)
    }
    setRes(this.btn, `comp/bt_${isWay ? 'gold' : 'blue'}.png`)
    Object.assign(this.btn.child<Label>('txt') as Label, { text: button, ...(isWay ? ON_GOLD : ON_BLUE) })
    this.btn_close.visible = canClose || !config.online
    this.refresh.visible = !!event.info.isCanRefresh
    if (Data.adventureUtils.eventTypeToName(event.type) === 'toNextChapter') {
      eventUtils.event(EventName.ADVENTURE_PROGRESS_FULL)
    }
  }

  // Fading

  #fadeOut() {
    this.#fade('out', () => {
      if (this.#event?.delete) this.#leave()
      if (!this.#event) return
      this.#draw()
      this.alpha = 0
      this.#fade('in', () => this.#catchUp())
    })
  }

  /** Shows what may have changed while the event was fading in. */
  #catchUp() {
    if (this.#event?.delete) this.#fadeOut()
    else this.#draw()
  }

  #fade(way: 'out' | 'in', then?: () => void) {
    this.#stopFading()
    this.#fading = way
    const done = () => {
      this.#fading = undefined
      then?.()
    }
    tweens.to(this, { alpha: Number(way === 'in') }, FADE_MS, { done })
  }

  #stopFading() {
    tweens.clear(this)
    this.#fading = undefined
  }

  /** The event is gone; its place stays empty and takes no taps. */
  #leave() {
    this.alpha = 0
    this.visible = false
    this.#event = undefined
  }

  // What the player does

  /** The event, as long as taps on it count. */
  get #open() {
    const event = this.#event
    return event && !this.#fading && !Data.adventureUtils.asked.has(event.id) ? event : undefined
  }

  #act() {
    const { asked, eventArr, eventTypeToName } = Data.adventureUtils
    const event = this.#open
    if (!event) return
    if (isFight(event.type)) this.#fight(event.id)
    else if (WAYS.includes(eventTypeToName(event.type))) {
      this.#ask(20008)
      // the other events go with it
      for (const other of eventArr) if (other) asked.add(other.id)
    } else openPanel(event)
  }

  #ask(request: 20007 | 20008 | 20045) {
    const event = this.#open
    if (!event) return
    Data.adventureUtils.asked.add(event.id)
    game.server.send(request, event.id)
  }

  /** Asks for another opponent. Until the answer has brought the next price, nothing else is exchanged. */
  #exchange() {
    const run = Data.adventureUtils
    if (!this.#open || run.isActing) return
    run.isActing = true
    this.#ask(20045)
  }

  /**
   * Asks the server to open the room of the fight, unless the player has left the board or signed in anew while its
   * files were loading. Afterwards the board appears as it was left, without fading.
   */
  #fight(id: string) {
    const isSameLogin = Data.delayUtils.sameLogin()
    const begin = ifStillThere(() => {
      if (!isSameLogin()) return
      game.server.send(20008, id)
      this.#event = undefined
      for (const event of Data.adventureUtils.eventArr) if (event) event.ani = false
    })
    Control.wait()
    Control.loadFightRes(begin)
  }
}
