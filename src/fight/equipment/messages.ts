import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Keyed } from '../../data/keyed'
import type { WordKey } from '../../data/LanguageUtils'
import { isEnemy } from '../../data/proxy/decks'
import { refreshUsedRunes } from '../../data/proxy/runes'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import { timers } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { sound } from '../../framework/sound'
import { codeTip, type MsgRead, type ReaderGroup } from '../../net'
import { GRANTED } from '../../net/reply'
import { QuickBuyUtils } from '../supplies/QuickBuyUtils'
import { dress, exchange, gearOf, replaceBag } from './gear'

const {
  UPDATE_HERO_EQUIP,
  UPDATE_ENEMY_HERO_EQUIP,
  UPDATE_BAG_EQUIP,
  UPDATE_ORIGIN,
  USE_HERO_EQUIP_SUCCESS,
  BAG_COMPOSE_EQUIP_SUCCESS,
  CLEAR_EQUIP_DRAG_VIEW,
  REMOVE_COMPOSE_TIPS,
} = EventName

/** Answer to putting an item on: it was composed with one that the hero wore. */
const WORN_TOGETHER = 2
/** Way of composing: the target lies in the bag. */
const IN_BAG = 1

const DISMANTLE_TIPS: Record<number, WordKey> = { [-1]: 'TIPUTILS_7303_1', [-2]: 'TIPUTILS_7303_2' }
const RESET_TIPS: Record<number, WordKey> = { [-1]: 'TIPUTILS_7304_1', [-2]: 'TIPUTILS_7304_2' }

const raise = (...events: string[]) => {
  for (const event of events) eventUtils.event(event)
}

const readGear = (message: MsgRead) => gearOf(message.readByte())

/** What heroes wear, by hero. */
function readWorn(message: MsgRead): Keyed<number[]> {
  const worn: Keyed<number[]> = {}
  message.readList(message.readByte(), () => {
    const hero = message.readInt()
    worn[hero] = [...(worn[hero] ?? []), message.readInt()]
  })
  return worn
}

/** The server refuses: whatever was dragged goes back. */
function refuse(code: number, tips: Record<number, WordKey>) {
  codeTip(code, tips)
  raise(UPDATE_BAG_EQUIP, UPDATE_HERO_EQUIP, CLEAR_EQUIP_DRAG_VIEW)
}

const showMove = () => raise(CLEAR_EQUIP_DRAG_VIEW, UPDATE_BAG_EQUIP)

/** The bag, and what heroes wear. */
export const equipment: ReaderGroup = {
  /** The whole bag, and everything that the heroes wear. */
  read_7301() {
    if (this.readInt() === GRANTED) {
      const model = this.readByte()
      const worn = readWorn(this)
      for (const hero of gearOf(model).heroes) hero.equipArr = worn[hero.id] ?? []
      const bag = this.readList(this.readByte(), () => [this.readByte(), this.readInt()])
      replaceBag(model, Object.fromEntries(bag))
    }
    raise(UPDATE_HERO_EQUIP, UPDATE_BAG_EQUIP, UPDATE_ORIGIN)
    QuickBuyUtils.goOn()
  },

  /** A hero puts something on. */
  read_7302() {
    const code = this.readInt()
    if (code === GRANTED || code === WORN_TOGETHER) {
      sound.playSound(code === GRANTED ? 'usecard' : 'levelup')
      const gear = readGear(this)
      const hero = this.readInt()
      gear.equipArr[this.readByte()] = 0
      const item = this.readInt()
      const replaced = code === GRANTED ? 0 : this.readInt()
      dress(gear, hero, worn => (replaced && worn.length ? exchange(worn, replaced, item) : [...worn, item]))
      raise(UPDATE_HERO_EQUIP, UPDATE_BAG_EQUIP)
      eventUtils.event(USE_HERO_EQUIP_SUCCESS, [hero, item])
    } else if (code < 0) raise(UPDATE_BAG_EQUIP, UPDATE_HERO_EQUIP)
    raise(UPDATE_ORIGIN, CLEAR_EQUIP_DRAG_VIEW)
  },

  /** A hero's equipment is taken apart; the pieces go into the bag. */
  read_7303() {
    const code = this.readInt()
    if (code !== GRANTED) return refuse(code, DISMANTLE_TIPS)
    sound.playSound('drop')
    const model = this.readByte()
    const gear = gearOf(model)
    dress(gear, this.readInt(), () => [])
    gear.equipArr[this.readByte()] = 0
    this.readList(this.readByte(), () => {
      const piece = this.readInt()
      gear.equipArr[this.readByte()] = piece
    })
    raise(UPDATE_BAG_EQUIP, UPDATE_HERO_EQUIP)
    if (model === ADVENTURE_MODEL) raise(UPDATE_ORIGIN)
  },

  /** A hero's equipment is exchanged for other equipment. */
  read_7304() {
    const code = this.readInt()
    if (code !== GRANTED) return refuse(code, RESET_TIPS)
    sound.playSound('drop')
    const gear = readGear(this)
    const hero = this.readInt()
    gear.equipArr[this.readByte()] = 0
    const items = this.readList(this.readByte(), () => this.readInt())
    dress(gear, hero, () => items)
    raise(UPDATE_BAG_EQUIP, UPDATE_HERO_EQUIP)
    for (const item of items) eventUtils.event(USE_HERO_EQUIP_SUCCESS, [hero, item])
  },

  /** A blessing is used. */
  read_7306() {
    if (this.readInt() !== GRANTED) return
    Control.clearEquipTips()
    readGear(this).equipArr[this.readByte()] = 0
    raise(UPDATE_BAG_EQUIP, UPDATE_ORIGIN)
  },

  /** A new item comes into the bag. */
  read_7307() {
    if (this.readInt() !== GRANTED) return
    const { equipArr } = readGear(this)
    const item = this.readInt()
    equipArr[this.readByte()] = item
    raise(UPDATE_BAG_EQUIP, UPDATE_ORIGIN)
  },

  /** Two items are composed: the target is a place of the bag, or an item that a hero wears. */
  read_7308() {
    const code = this.readInt()
    if (code === GRANTED) {
      sound.playSound('levelup')
      const way = this.readByte()
      const gear = readGear(this)
      const hero = this.readInt()
      gear.equipArr[this.readByte()] = 0
      const target = this.readInt()
      const item = this.readInt()
      if (way === IN_BAG) {
        gear.equipArr[target] = item
        raise(UPDATE_BAG_EQUIP)
        eventUtils.event(BAG_COMPOSE_EQUIP_SUCCESS, [target])
      } else {
        dress(gear, hero, worn => exchange(worn, target, item))
        raise(UPDATE_BAG_EQUIP, UPDATE_HERO_EQUIP)
        eventUtils.event(USE_HERO_EQUIP_SUCCESS, [hero, item])
      }
    } else if (code < 0) raise(UPDATE_BAG_EQUIP, UPDATE_HERO_EQUIP)
    raise(UPDATE_ORIGIN, CLEAR_EQUIP_DRAG_VIEW)
  },

  /** An item moves within the bag. */
  read_7312() {
    if (this.readInt() === GRANTED) {
      sound.playSound('usecard')
      const { equipArr } = readGear(this)
      const from = this.readByte()
      const item = equipArr[from] ?? 0
      equipArr[from] = 0
      equipArr[this.readByte()] = item
    }
    timers.atFrameEnd(equipment, showMove)
  },

  /** An item is sold; only the adventure pays for it. */
  read_7315() {
    Control.removeWait()
    if (this.readInt() === GRANTED) {
      const model = this.readByte()
      gearOf(model).equipArr[this.readByte()] = 0
      if (model === ADVENTURE_MODEL) Data.adventureUtils.money += this.readInt()
      raise(EventName.EQUIP_TRASH_SUCCESS, EventName.UPDATE_ADVENTURE_INFO)
    }
    raise(REMOVE_COMPOSE_TIPS, UPDATE_BAG_EQUIP)
  },

  /** A hero takes something off. */
  read_7316() {
    if (this.readInt() === GRANTED) {
      sound.playSound('usecard')
      const gear = readGear(this)
      const hero = this.readInt()
      const item = this.readInt()
      dress(gear, hero, worn => worn.filter((_, place) => place !== worn.indexOf(item)))
      gear.equipArr[this.readByte()] = item
      raise(UPDATE_HERO_EQUIP, UPDATE_BAG_EQUIP, UPDATE_ORIGIN)
    }
    raise(CLEAR_EQUIP_DRAG_VIEW)
  },

  /** A rune stone is used, which only the adventure has. */
  read_7318() {
    if (this.readInt() !== GRANTED) return
    this.readByte()
    Data.adventureUtils.equipArr[this.readByte()] = 0
    Data.adventureUtils.addRune(this.readString())
    refreshUsedRunes()
    Control.removeSupplySelectRuneMenu()
    raise(REMOVE_COMPOSE_TIPS, UPDATE_BAG_EQUIP)
  },

  // The opponent

  /** Equipment of this round, which stays hidden until the player has ended the turn. */
  read_7310() {
    if (this.readInt() !== GRANTED) return
    this.readByte()
    Data.fdUtils.saveEquip(readWorn(this))
  },

  /** The same for one hero. */
  read_7313() {
    const uid = this.readInt()
    this.readByte()
    const hero = this.readInt()
    const items = this.readList(this.readByte(), () => this.readInt())
    if (isEnemy(uid)) Data.fdUtils.saveEquipByHid(hero, items)
  },

  /** Equipment of the round before, unless that of this round can be seen already. */
  read_7311() {
    if (this.readInt() !== GRANTED || Data.fdUtils.isOpen) return
    this.readByte()
    const worn = readWorn(this)
    for (const hero of Data.fightEnemyHero) hero.equipArr = worn[hero.id]
    raise(UPDATE_HERO_EQUIP, UPDATE_ENEMY_HERO_EQUIP)
  },
  /** A hero's runes have changed: asks which are in effect now. */
  read_7407() {
    const uid = this.readInt()
    game.server.send(7402, uid, Data.room.model, this.readInt())
  },
}
