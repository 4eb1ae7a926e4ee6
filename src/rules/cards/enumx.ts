/** The code tables that client and server share. */
export const enumx = {
  /** What a card buff does. */
  cardRoomCardBuffType: {
    nextCard_1meetConditionTrigger: 1, // the next card, if it has the keyword, fires the trigger effect
    laterOutCard_1meetConditionTriggerBuff1Round: 2, // every later card with the keyword fires it
    laterOutCard_1meetConditionTriggerBuff1Count: 3, // the first later card with the keyword fires it
    nextCard_1extra_energy_cost: 4,
    nextCard_1effect_percent_add: 5,
    nextCard_1extra_trigger_effect_num: 6,
    nextCard_1extra_base_effect_num: 7,
    nextCard_1extra_all_effect_num: 8,
    nextRound1AddCardNum: 9,
    hero1Attribute: 10,
    add1CardNum: 11, // more cards this round
    extraAdd1CardNum: 12, // more cards for the rest of the match
    curRound_afterOutCardReturnToTake: 13, // played cards return to the draw pile
    curRound_allEnergyExtraCost: 14,
    allRoundOnlyCardEnergyCostChange: 15, // one card, for the rest of the match
    nextRound_allEnergyExtraCost: 16,
    nextPlayCardToTakeTop: 17,
    thisCardToTakeTop: 18,
    curRound_addBuff_afterOutCardReturnToTake: 19, // becomes 13 after this card
    curRoundOnlyCardEnergyCostChange: 20, // one card, this round
    curRound_changeUseMaxAddCardNum: 21,
    allRound_changeUseMaxAddCardNum: 22,
  },

  /** What a blessing or pact does. */
  cardRoomAdvBuffType: {
    addHeroAttribute: 1,
    foreverAddCardNumChange: 2,
    eachRoundFirstExtraAllEffectNum: 3,
    eachRoundStartEnergyChange: 4,
    round1StartEnergyChange: 5,
    eachRoundDiscardEnergyChange: 6,
    meetKeyCardCostChange: 7,
    towerDestoryRemoveAdvBuff: 8,
    iAndEnemyMeetKeyExtraAllEffectNum: 9,
    gteEnergyExecAnotherEffect: 10,
    myHeroUplvExecAnotherEffect: 11,
    hisHeroUplvExecAnotherEffect: 12,
    eachRoundXCardNumMeetKeyCardCostChange: 13,
    washCardByForEverAddCardNumToEnergyChange: 14,
    meAddExp: 15,
    meAddEnergy: 16,
    heAddExp: 17,
    heAddEnergy: 18,
    percentAddEffect: 19,
    eachRoundEndEnergyChange: 20,
    rangeRoundExecEffect: 21,
    eachPlayXKeyWordCardAddExp: 22,
    eachPlayXKeyWordCardAddEnergy: 23,
    eachRoundFristPlayXKeyWordExpCardCostEffectMul: 24,
    advBaseMoneyAdd: 25,
    advExtraMoneyAdd: 26,
    eachRoundFirstExtraAllEffectNumNoDelete: 27,
    eachPlayLtEnergyCardAddOrReduceAttribute: 28,
    energyCardAddOrReduceValue: 29,
    eachRoundStartTowerNumEnergyChange: 30,
    eachRoundStartWinOrLoseAddCardNumChange: 31,
  },

  /** The operations of `willAddBuffs`, with their payload. */
  cardEffectFunType: {
    energyAdd: 1, // amount
    energyReduce: 2, // amount
    cardBuffRemove: 3, // card buff; 1 when all next-card buffs go
    cardBuffAdd: 4, // card buff
    advBuffRemove: 5, // adventure buff
    advBuffAdd: 6, // adventure buff
    expAdd: 7, // hero, experience
    addCardNumAdd: 8, // card buff with the increase that fits under the limit
    extraAddCardNumAdd: 9, // card buff with `value` and `value_limit`
    deleteTakeToThrow: 10, // cards from the draw pile to the discard pile
    randomGiveupOtherHandCard: 11, // played card, number
    giveupFirstHandCard: 12, // played card
    giveupAllHandCard: 13, // played card
    killThisHandCard: 14, // played card: it leaves the match
    throwRandomXNumToTake: 15, // cards from the discard pile to the draw pile
    advBuffEachRoundResetAdd: 16, // adventure buff, added again every round
    energyChange: 17, // signed amount
    exchangeTwoHeroExp: 18, // 1
    fromTakeRandomACardAndEnergyCostChange: 19, // card buff without its card, which the server picks
    fromTakeSelectXCardToThrow: 20, // number that the player picks
    exchangeTakeThrow: 21, // 1: the piles are swapped
    selectXTakeCard_selectACard: 22, // number of cards shown for picking one
    fromThrowSelectXCardToHand: 23, // number
    fromTakeSelectXCardToHand: 24, // number
    fromThrowSelectXCardToTake: 25, // number
    changeUseMaxAddCardNum_cr: 26, // card buff
    changeUseMaxAddCardNum_ar: 27, // card buff
    addRaceOrDutyNum: 28, // race or profession, signed count
    advBuffAddNoMerge: 29, // adventure buff
    washCard: 30, // 1: reshuffle
  },

  outCardType: { playCard: 1, discard: 2 },
} as const
