/*
 * Turns one play or discard into operations for both players and returns them merged. The price
 * and the first adventure hooks come before the waiting next-card buffs, then follow the card's
 * own energy and halves, and last the answers to level gains. The steps append to one list in the
 * options and pass values on through the options and the acting player's scratch fields, so their
 * order matters and each card needs a new list.
 */
import { crAdvEffectBuriedPoint } from './adventure'
import { crCardBuffUtils } from './buffLists'
import { firesWhenDiscarded, firesWhenPlayed, givesEnergy, isPlay } from './cardRow'
import { crCalOutCardCost } from './cost'
import { crDealCardTwoEffect } from './effects'
import { enumx } from './enumx'
import { give } from './give'
import { crGetHeroLvByExp } from './heroes'
import { crMergeBuffValue } from './merge'
import { crNextCardEffectResume, crNextCardEffectTakeTest } from './nextCard'
import type { PlayOptions } from './records'
import { crCardConditionExec } from './storedTriggers'
import { scaled } from './utils'

const fn = enumx.cardEffectFunType

const ENERGY_FOR_DISCARD = 1

/** Tells hooks to add their operations to the card's own list. */
const UNMERGED = 0

/** Works out what playing or discarding a card would do to both players, without applying it. */
export function crCalOutCardEffect(options: PlayOptions) {
  const { ivo, outType } = options
  options.playCard_energy_need = crCalOutCardCost(options)
  // Cleared at each call, since options used before would still hold the last amounts.
  options.advExtraExp = 0
  options.advExtraEnergy = 0
  crAdvEffectBuriedPoint.bp_eachPlayXKeyWordCardAddExp(options)
  crAdvEffectBuriedPoint.bp_eachPlayXKeyWordCardAddEnergy(options)
  crAdvEffectBuriedPoint.bp_eachPlayLtEnergyCardAddOrReduceAttribute(options)
  if (options.advExtraEnergy > 0) give(options, fn.energyAdd, options.advExtraEnergy)
  // The copies start again from the record at each call, so that one preview leaves nothing behind
  // for the next.
  ivo.curRoundIncAddCardNumSum_copy = ivo.curRoundIncAddCardNumSum
  ivo.curRoundUseMaxAddCardNum_copy = ivo.curRoundUseMaxAddCardNum

  const r = crDealCard(options)
  // Has to come before merging, while each experience gain is still an operation of its own.
  answerLevelUps(options)
  return { calBfs: crMergeBuffValue(options), outType, code: 1, r }
}

/** Adds the card's own operations, and returns the result of each half that ran. */
function crDealCard(options: PlayOptions) {
  // Runs for a discard too, where it only sets the next-card fields back to 0.
  crNextCardEffectTakeTest(options)
  return isPlay(options) ? play(options) : discard(options)
}

function play(options: PlayOptions) {
  const { ivo, cardData, playCard_energy_need = 0, advExtraEnergyCostAllEffectMulNum = 0 } = options
  crCardConditionExec.f3(options)
  crCardConditionExec.f4(options)
  crCardConditionExec.f6(options)
  crCardConditionExec.f7(options)

  const runs = 1 + (ivo.thisOutCardBuff_nextCard_extra_all_effect_num ?? 0)
  if (givesEnergy(cardData)) {
    for (let run = 0; run < runs; run++) {
      give(options, fn.energyAdd, scaled(ivo, cardData.enPoint))
    }
    crAdvEffectBuriedPoint.bp_energyCardAddOrReduceValue(options)
  } else {
    crAdvEffectBuriedPoint.bp_gteEnergyExecAnotherEffect(options, UNMERGED)
    give(options, fn.energyReduce, playCard_energy_need)
  }

  const r = []
  // The adventure's extra runs repeat the halves but not the energy. With one extra run of each
  // kind an energy card gives energy twice and runs its halves three times; any other card still
  // pays once.
  for (let run = 0; run < runs + advExtraEnergyCostAllEffectMulNum; run++) {
    r.push(crDealCardTwoEffect.deal_effect_base(options))
    if (firesWhenPlayed(cardData)) r.push(crDealCardTwoEffect.deal_effect_trigger(options))
  }
  return r
}

function discard(options: PlayOptions) {
  const { ivo, cardData } = options
  const waiting = enumx.cardRoomCardBuffType.nextCard_1meetConditionTrigger
  for (const buff of crCardBuffUtils.getBuffAByType(ivo, waiting)) {
    give(options, fn.cardBuffRemove, buff, 1)
  }
  crNextCardEffectResume(options)
  give(options, fn.energyAdd, ENERGY_FOR_DISCARD)
  const r = firesWhenDiscarded(cardData) ? [crDealCardTwoEffect.deal_effect_trigger(options)] : []
  crAdvEffectBuriedPoint.bp_eachRoundDiscardEnergyChange(options)
  return r
}

/** Lets adventure buffs react to each experience gain that is enough by itself for a new level of its hero. */
function answerLevelUps(options: PlayOptions) {
  const { ivo, evo, willAddBuffs } = options
  // The loop goes over a copy because the hooks append to the list, and what they add is not
  // examined in turn.
  for (const { fn: code, t, p } of willAddBuffs.slice()) {
    // The cast holds only for experience gains; the code is checked before either value is used.
    const [heroID, exp] = p as [number, number]
    const held = code === fn.expAdd ? t.expArray?.[heroID] : undefined
    if (held === undefined || held === null) continue
    // If the next level needs 10 and the hero holds 5, gains of 3 and 4 are not answered, while a
    // single 6 is.
    if (crGetHeroLvByExp(heroID, held + exp) <= crGetHeroLvByExp(heroID, held)) continue
    // The hooks get the player whose hero grew as the acting one, but still add to the same list.
    const sides = { ...options, ivo: t, evo: t === ivo ? evo : ivo }
    crAdvEffectBuriedPoint.bp_myHeroUplvExecAnotherEffect(sides, UNMERGED)
    crAdvEffectBuriedPoint.bp_hisHeroUplvExecAnotherEffect(sides, UNMERGED)
  }
}
