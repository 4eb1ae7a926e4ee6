import { Data } from '../../../data/Data'
import { type Id, sameId } from '../../../data/ids'
import { isEnemy, isPlayer } from '../../../data/proxy/decks'
import { equipmentList } from '../../../data/proxy/equipment'
import { getUsedRunes } from '../../../data/proxy/runes'
import { setRes } from '../../../data/utils/pictures'
import { Label, type List, type PathStep, tweens } from '../../../engine'
import { row } from '../../../framework/BaseScene'
import { config } from '../../../framework/config'
import { EventName } from '../../../framework/EventName'
import { Hearing } from '../../../script/Hearing'
import type { StacksAction } from '../../actions'
import type { ItemFightHeroEquip } from './ItemFightHeroEquip'

const MOVE_MS = 150

/** Middle and outline of the badge with the level. */
const BADGE = { x: 20, y: 18, outline: '#1A1440' }

/**
 * Pictures of the health and of the health just lost, and the badge: its colour, its form and the radii of its edge and
 * its face. The opponent's is a square on its tip, since not everybody tells the colours apart.
 */
const SIDES = {
  own: { health: 'fight/img_hpa.png', lost: 'fight/img_hpb.png', color: '#2E6FD0', corners: 6, edge: 20, face: 16 },
  enemy: { health: 'fight/img_hpb.png', lost: 'fight/img_hpe.png', color: '#B23A56', corners: 4, edge: 25, face: 19 },
}

/** Distance of the bar above the head, and of the hero's equipment below the feet. */
export const ABOVE_HEAD = 20
const BELOW_FEET = 12

/** A regular form that stands on a corner. */
const polygon = (corners: number, radius: number) =>
  Array.from({ length: corners }, (_, i): PathStep => {
    const angle = (i / corners) * 2 * Math.PI + Math.PI / 2
    const corner = [BADGE.x + radius * Math.cos(angle), BADGE.y + radius * Math.sin(angle)] as const
    return i ? { line: corner } : { move: corner }
  })

/** Left part of the bar beside which the runes stand. */
const FRAME = 15

const toCents = (value: number) => Math.round(value * 100) / 100

/** The bar above a hero: health and shield, level and experience, cooldown, equipment and runes. */
export class ItemBlood extends row('fight/item/ItemBlood') {
  belongUid: Id = 0
  belongHid: Id = 0
  /** Width of a full strip. Its picture is the same all along, so a share is shown by a smaller width. */
  readonly #full: number = this.line.width
  #owner?: Label

  constructor() {
    super()
    this.mouseEnabled = false
    this.list.onRender = (cell: ItemFightHeroEquip, index: number) => this.#renderEquipment(cell, index)
    this.attach(Hearing).to({
      [EventName.UPDATE_HERO_EQUIP]: () => this.initEquipment(),
      [EventName.UPDATE_ENEMY_HERO_EQUIP]: () => this.initEnemyEquipment(),
      [EventName.FIGHT_UPDATE_RUNE]: () => this.updateRunes(),
      [EventName.UPDATE_HERO_TAKE_RUNES]: () => this.updateRunes(),
      [EventName.FIGHT_EVE_WAIT]: () => this.#hideInFog(),
      [EventName.FIGHT_EVE_OVER]: () => this.#hideInFog(),
    })
  }

  /** `heroSize` is the height at which the bar hangs. */
  belong(uid: Id, hid: Id, heroSize: number) {
    this.belongUid = uid
    this.belongHid = hid
    const { health, lost, color, corners, edge, face } = isPlayer(uid) ? SIDES.own : SIDES.enemy
    setRes(this.line, health)
    setRes(this.lost_blood, lost)
    this.badge.draw
      .clear()
      .path(polygon(corners, edge), { color: BADGE.outline })
      .path(polygon(corners, face), { color })
    this.list.y = this.height + ABOVE_HEAD + heroSize + BELOW_FEET
    this.expBar.width = 0
    this.showTarget()
    this.#showEquipment()
    this.#hideInFog()
    if (config.info) this.#nameOwner()
  }

  /** Prepares the bar for a new round. */
  reset(level: number) {
    tweens.clear(this)
    this.alpha = 1
    this.setLevel(level)
    this.bloodProgress(1, 1)
    this.stopProgress()
    this.updateRunes()
  }

  // Looks

  /** Shows the experience, with thin health below it, while cards are played. */
  changeExp() {
    this.ani.stop(0)
  }

  /** Shows the health, with the cooldown below it, during the fight. */
  changeFight() {
    this.ani.play()
  }

  // Health

  bloodProgress(blood: number, max: number, shield = 0) {
    const { line, lost_blood, a_shield } = this
    const whole = blood + Math.max(shield, 0)
    const overflow = Math.max(whole - max, 0)
    const width = this.#widthOf(blood - overflow, max)
    a_shield.width = this.#widthOf(shield > 0 ? whole : 0, max)
    tweens.clear(line)
    if (overflow) tweens.to(line, { width }, MOVE_MS)
    else {
      line.width = width
      tweens.to(lost_blood, { width }, MOVE_MS)
    }
  }

  // Level and experience

  setLevel(level: number) {
    this.txt_level.text = level
  }

  set exp(text: string) {
    this.txt_exp.text = text
  }

  /** Moves to a share. With `rise` and a share of 0 it fills up, then goes from empty to `next`, if given. */
  exProgress(value: number, rise = false, next = -1) {
    const { expBar } = this
    tweens.clear(expBar)
    const again = () => {
      if (next < 0) return
      expBar.width = 0
      this.exProgress(next)
    }
    if (rise && !value) tweens.to(expBar, { width: this.#full }, MOVE_MS, { done: again })
    else tweens.to(expBar, { width: toCents(this.#full * value) }, MOVE_MS)
  }

  // Cooldown

  /** Fills the strip from empty within the given seconds. */
  startProgress(seconds: number) {
    this.progress.width = 0
    this.setCdValue(seconds)
  }

  /** Fills the strip from its present width within the given seconds. */
  setCdValue(seconds: number) {
    this.stopProgress()
    tweens.to(this.progress, { width: this.#full }, seconds * 1000)
  }

  /** Stops the strip at a share. */
  setValue(share: number) {
    this.stopProgress()
    this.progress.width = toCents(this.#full * share)
  }

  stopProgress() {
    tweens.clear(this.progress)
  }

  // Equipment, runes and targets of cards

  initEquipment() {
    if (isPlayer(this.belongUid)) this.#showEquipment()
  }

  initEnemyEquipment() {
    if (isEnemy(this.belongUid)) this.#showEquipment()
  }

  updateRunes() {
    const runes = getUsedRunes(Data.room.model, this.belongUid, this.belongHid)
    this.list_rune.repeatX = runes.length
    this.list_rune.array = runes
    this.list_rune.x = FRAME + Math.floor((this.width - FRAME - this.list_rune.width) / 2)
  }

  /** Shows the races, professions or heroes that a chosen card is for. */
  showTarget(list: readonly Id[] = []) {
    this.#showRow(this.list_card_target, list)
  }

  /** Shows how many stacks an effect of the equipment has. */
  overlying(stacks: StacksAction) {
    for (const cell of this.list.cells as ItemFightHeroEquip[]) cell.overlying(stacks)
  }

  #showEquipment() {
    this.#showRow(this.list, equipmentList(this.belongHid, this.belongUid))
  }

  /** The fog over the opponent's heroes isn't high enough for every bar. */
  #hideInFog() {
    this.visible = isPlayer(this.belongUid) || Data.fdUtils.isOpen
  }

  /** Shows the entries as a row that is centred on the bar. */
  #showRow(list: List, entries: readonly Id[]) {
    list.repeatX = entries.length
    list.array = entries
    list.x = Math.floor((this.width - list.width * list.scaleX) / 2)
  }

  /** An item that was just bought flashes once. */
  #renderEquipment(cell: ItemFightHeroEquip, index: number) {
    const { supplyWear } = Data.room
    cell.uid = this.belongUid
    cell.hid = this.belongHid
    if (supplyWear?.index !== index || !isPlayer(cell.uid) || !sameId(supplyWear.hid, cell.hid)) return
    cell.flash()
    Data.room.supplyWear = undefined
  }

  /** Widths are whole units. */
  #widthOf(part: number, whole: number) {
    const share = whole > 0 ? Math.min(Math.max(part / whole, 0), 1) : 0
    return Math.trunc(toCents(this.#full * toCents(share)))
  }

  /** Helps developers to tell the heroes apart. */
  #nameOwner() {
    this.#owner ??= this.add(Object.assign(new Label(), { fontSize: 30, bold: true, color: '#ffffff', stroke: 3 }))
    this.#owner.text = `${this.belongUid}:${this.belongHid}`
    this.#owner.x = (this.width - this.#owner.width) / 2
    this.#owner.y = this.height - this.#owner.height / 2
  }
}
