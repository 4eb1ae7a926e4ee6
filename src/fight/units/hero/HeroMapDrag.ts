import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { sameId } from '../../../data/ids'
import { currentDeck } from '../../../data/proxy/decks'
import { Component, type Point, stage, timers } from '../../../engine'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { game } from '../../../framework/game'
import { sound } from '../../../framework/sound'
import type { DragonHero } from '../DragonHero'
import { board } from '../onBoard'

/** A press of at most this length is a tap, unless the finger has moved farther than this distance. */
const TAP_MS = 200
const DISTANCE = 3

interface Press {
  /** The finger's first position, on the unit and in its parent. Without `hold` the unit cannot be dragged. */
  hold?: Point
  start: Point
  isMove: boolean
}

/** Lets the player tap an own hero, or drag it to another place of the lineup while cards are played. */
export class HeroMapDrag extends Component {
  declare owner: DragonHero
  /** Opens the hero's information after a tap. */
  openFunc?: () => void
  #press?: Press

  override onEnable() {
    eventUtils.on(EventName.RESET_FIGHT_HERO_POSITION, this, this.#stop)
  }

  override onDisable() {
    eventUtils.off(EventName.RESET_FIGHT_HERO_POSITION, this, this.#stop)
    if (this.#press) board()?.getMap().clearShadows()
    this.#press = undefined
  }

  override onMouseDown() {
    const canDrag = Data.heroUtils.heroDrag && !Data.fdUtils.isComplete && !Data.temporary.fightAnimation
    this.#press = {
      hold: canDrag ? this.owner.pointer() : undefined,
      start: this.#finger(),
      isMove: false,
    }
    if (!canDrag) return
    Control.hideGuidePanel()
    board()?.getMap().showArea(Data.room.selfPosArr)
    board()?.triggerDrag()
    sound.playSound('takecard')
  }

  override onUpdate() {
    // a node that came up above the board may have caught the release
    if (stage.pressed) this.#follow()
    else this.#release()
  }

  #follow() {
    const { owner } = this
    const press = this.#press
    if (!press?.hold) return
    const { x, y } = this.#finger()
    owner.parent?.add(owner)
    owner.x = x - press.hold.x
    owner.y = y - press.hold.y
    if (press.isMove || Math.max(Math.abs(x - press.start.x), Math.abs(y - press.start.y)) <= DISTANCE) return
    press.isMove = true
    Data.temporary.fightScene?.removeHeroInfoPanel()
  }

  override onMouseUp() {
    this.#release()
  }

  override onStageMouseUp() {
    this.#release()
  }

  /** Ends a press. Both the unit and the stage may report the release, and only the first report counts. */
  #release() {
    // the board may have put the unit back on its cell since the last frame
    this.#follow()
    const press = this.#press
    if (!press) return
    this.#press = undefined
    const isShort = stage.pressMs <= TAP_MS
    if (!isShort && !press.hold) return
    if (isShort && !press.isMove) {
      sound.playSound('button')
      if (press.hold) this.openFunc?.()
      else this.owner.taps.__checkHeroInfo()
    } else timers.once(TAP_MS, eventUtils, eventUtils.event, { args: [EventName.DO_GUIDE] })
    if (isShort || !this.#drop()) eventUtils.event(EventName.UPDATE_FIGHT_SELF_POSITION)
    this.#stop()
    board()?.getMap().clearShadows()
  }

  /** Moves the hero to the place below it, and a hero who stands there to the old one. False if there is no place. */
  #drop(): boolean {
    const { owner } = this
    const foot = owner.toStage({ x: 0, y: 0 })
    const place = board()?.getMap().getMovePosition(foot) ?? -1
    if (place < 0) return false
    const before = owner.position
    const lineup = currentDeck()
    for (const hero of lineup) {
      if (sameId(hero.id, owner.heroID)) hero.position = place
      else if (hero.position === place) hero.position = before
    }
    eventUtils.event(EventName.UPDATE_FIGHT_SELF_POSITION)
    if (place === before) return true
    Data.temporary.movesAsked++
    game.server.send(4019, lineup)
    return true
  }

  #stop() {
    this.#press = undefined
    eventUtils.event(EventName.UPDATE_HERO_INDEX)
  }

  #finger(): Point {
    return this.owner.parent?.pointer() ?? this.owner.pointer()
  }
}
