import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { BOND_FIELDS, bondCounts } from '../bondCounts'
import { type CardBuff, enumx } from '../cards'
import type { BuffData } from './BuffData'
import { toShown } from './shownBuffs'

/** The steps in which a received pair of player records reaches the fight. */

export function countDraws({ self_temp_obj, enemy_temp_obj }: BuffData) {
  for (const { uid = 0, addCardNum = 0 } of [self_temp_obj, enemy_temp_obj]) {
    eventUtils.event(EventName.PLAYER_SUB_TIME, [uid, addCardNum])
  }
}

export function applyEnergy({ self_temp_obj: own, enemy_temp_obj: enemy }: BuffData, isReback: boolean) {
  const { room, cardUtils } = Data
  const energy = own.cur_energy ?? 0
  if (energy > room.curPower && !isReback) eventUtils.event(EventName.GROW_POWER_HANDLER, [energy - room.curPower])
  room.curPower = energy
  room.allPower = own.max_energy ?? 0
  cardUtils.power = energy
  eventUtils.event(EventName.PLAYER_POWER_CHANGE, [own.uid ?? 0, room.curPower, room.allPower])
  eventUtils.event(EventName.PLAYER_POWER_CHANGE, [enemy.uid ?? 0, enemy.cur_energy ?? 0, enemy.max_energy ?? 0])
  cardUtils.getPowerNumber = own.energy_add ?? 0
  cardUtils.usePowerNumber = own.energy_reduce ?? 0
  cardUtils.maxSubTime = own.curRoundUseMaxAddCardNum ?? 0
}

export function showBuffs({ self_temp_obj, enemy_temp_obj }: BuffData) {
  Data.room.selfBuffArr = toShown(self_temp_obj.haveBuffCardArray)
  Data.room.enemyBuffArr = toShown(enemy_temp_obj.haveBuffCardArray)
  Data.cardUtils.recountDB()
}

/** The buffs from the first one on that differs from the buff at its place before. */
function changedFrom(before: CardBuff[], now: CardBuff[]) {
  const first = now.findIndex((buff, index) => buff.uuid !== before[index]?.uuid)
  return first < 0 ? [] : now.slice(first)
}

/** Tells the buff column of one side how many buffs are new, and the heroes what they have gained. */
export function announceBuffs(records: BuffData, isReback: boolean) {
  const { self_obj, self_temp_obj, enemy_obj, enemy_temp_obj } = records
  const announce = (uid: number | undefined, count: number) =>
    eventUtils.event(EventName.FIGHT_BUFF_VIEW, [uid, isReback ? 0 : count])

  const own = self_temp_obj.haveBuffCardArray
  if (own) {
    const before = self_obj.haveBuffCardArray ?? []
    announce(self_temp_obj.uid, toShown(changedFrom(before, own)).length)
    if (isReback) return
    const known = new Set(before.map(({ uuid }) => uuid))
    for (const buff of own) {
      const isGain = buff.type === enumx.cardRoomCardBuffType.hero1Attribute && !known.has(buff.uuid)
      if (isGain) eventUtils.event(EventName.GROW_HERO_ATTR, [buff])
    }
  } else if (enemy_obj.haveBuffCardArray && enemy_temp_obj.haveBuffCardArray) {
    const changed = changedFrom(enemy_obj.haveBuffCardArray, enemy_temp_obj.haveBuffCardArray)
    announce(enemy_temp_obj.uid, changed.length)
  }
}

/** The own heroes grow at once, the opponent's when they may be seen. */
export function applyExperience({ self_temp_obj, enemy_temp_obj }: BuffData, isReback: boolean) {
  const { selfHeroExpArr } = Data.room
  for (const [hid, exp] of Object.entries(self_temp_obj.expArray ?? {})) {
    const gain = exp - (selfHeroExpArr[hid] ?? 0)
    if (gain > 0 && !isReback) eventUtils.event(EventName.GROW_EXP_HANDLER, [hid, gain])
    selfHeroExpArr[hid] = exp
    if (!isReback) continue
    eventUtils.event(EventName.REFRESH_FIGHT_SELF_HERO_LEVEL, [true])
    eventUtils.event(EventName.REFRESH_FIGHT_ENEMY_HERO_LEVEL, [true])
  }
  for (const [hid, exp] of Object.entries(enemy_temp_obj.expArray ?? {})) Data.fdUtils.saveExp(hid, exp)
}

/** Updates the badge that shows the cards dealt this round and their limit. */
export function applyDrawLimit({ self_obj, self_temp_obj }: BuffData, isReback: boolean) {
  const { first } = Data.room.customBuff
  if (!first) return
  first.pre_value = self_temp_obj.curRoundHasSendCardNum ?? 0
  first.tail_value = self_temp_obj.curRoundUseMaxAddCardNum ?? 0
  const hasChanged = self_temp_obj.curRoundUseMaxAddCardNum !== self_obj.curRoundUseMaxAddCardNum
  eventUtils.event(EventName.UPDATE_CUSTOM_BUFF, isReback ? [] : [hasChanged])
}

export function applyBonds({ self_temp_obj, enemy_temp_obj }: BuffData, isReback: boolean, isOwn: boolean) {
  const { fetters, fdUtils, user, enemy } = Data
  if (isOwn) fetters.selfFetters = bondCounts(self_temp_obj)
  fdUtils.saveFetters()
  if (isOwn && !isReback) for (const field of BOND_FIELDS) fetters.setChange(user.uid, field, self_temp_obj[field])
  for (const field of BOND_FIELDS) fetters.setChange(enemy.uid, field, enemy_temp_obj[field])
  eventUtils.event(EventName.REFRESH_FIGHT_SELF_HERO_FETTERS, [isReback])
  if (isReback) eventUtils.event(EventName.REFRESH_FIGHT_ENEMY_HERO_FETTERS)
}

/** The room gets the received lists themselves, not copies, so a single buff that comes or goes changes both. */
export function shareAdventureBuffs({ self_temp_obj, enemy_temp_obj }: BuffData) {
  Data.room.selfAdventureBuffArr = self_temp_obj.advBuffArray ?? []
  Data.room.enemyAdventureBuffArr = enemy_temp_obj.advBuffArray ?? []
  pickAdventureAttributes()
}

/** Picks the attribute buffs out of the adventure buffs. Must be called whenever a buff has come or gone. */
export function pickAdventureAttributes() {
  const { room, cardUtils } = Data
  const { addHeroAttribute } = enumx.cardRoomAdvBuffType
  room.selfAdventureAttrBuffArr = cardUtils.pickAdventureSpecial(room.selfAdventureBuffArr, addHeroAttribute)
  room.enemyAdventureAttrBuffArr = cardUtils.pickAdventureSpecial(room.enemyAdventureBuffArr, addHeroAttribute)
}
