import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Keyed } from '../../data/keyed'
import type { LineupHero } from '../../data/player'
import { currentDeck, isEnemy, isHero, isPlayer } from '../../data/proxy/decks'
import { RANK_CRAZY_MODEL, RANK_MODEL } from '../../data/roomModes'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { copyObject } from '../../framework/utils/records'
import { bondCounts } from '../../rules/bondCounts'
import type { PlayerRecord } from '../../rules/cardRoom/BuffData'
import { type FightRecord, lastFrame } from '../record'
import { restock } from '../supplies/messages'
import { askForEnemyEquipment, askForOwnEquipment } from './equipment'
import { type FightSnapshot, OVER, PLAYBACK } from './fightSnapshot'
import { closeQuestions } from './questions'
import { beginTurn, deal, giveTime } from './turn'

/** How long a replay takes to start, when it has to catch up with the server. */
const START_MS = 1000

/** Steps of the tutorial that wait for the next round. */
const ROUND_WAITS = ['talk-k1k2k3', 'PVP_WAIT_NEXT']

/** Brings the whole match to the server's state, whether its scene is open already or not. */
export function restoreFight(fight: FightSnapshot) {
  Data.temporary.offlineReconnect = true
  enterRound(fight)
  restoreTable(fight)
  restoreTurn(fight)
  restoreHeroes(fight)
  Data.temporary.offlineReconnect = false
  dealHand(fight)
  if (fight.replay) catchUp(fight.replay.record, fight.replay.played)
  if (Data.user.isGuide) restoreGuide(fight.phase)
  restoreOffers(fight)
  if (fight.replay) showFightAlone()
  Data.adventureUtils.chapterIndex = fight.chapterIndex
  Data.adventureUtils.isGuide = fight.isGuide
  Data.room.isGuide = fight.isGuide === 1
}

function enterRound(fight: FightSnapshot) {
  const { room, temporary, enemy } = Data
  // a replay that the player has seen begin may still be running
  const isKnown = fight.phase === PLAYBACK && fight.round === room.round
  room.clear()
  room.isFight = true
  room.round = fight.round
  restock(fight.supplies)
  room.supplyMoney = fight.supplyMoney
  room.selfTowerAttack = fight.ownTowers.attack
  room.selfTowerHp = fight.ownTowers.hp
  room.enemyTowerAttack = fight.enemyTowers.attack
  room.enemyTowerHp = fight.enemyTowers.hp
  recallLineup(fight.own, room.selfHeroExpArr, currentDeck())
  recallLineup(fight.enemy, room.enemyHeroExpArr, Data.fightEnemyHero)
  temporary.doMatchIng = false
  temporary.isMatchLoadingComplete = true

  askForOwnEquipment()
  enemy.uid = fight.opponent
  game.server.send(2837, fight.opponent)
  const { nickName, headUrl } = Data.userArr[fight.opponent] ?? enemy
  Object.assign(enemy, { nickName, headUrl })

  Control.removeWait()
  // the player may have answered before the line was lost; whatever is still open is asked again
  closeQuestions()
  Control.showFightScene()
  if (!isKnown) beginTurn()
  // nobody is hurried in the tutorial's match
  giveTime(fight.isGuide ? 0 : Math.floor(fight.ownTime / 1000), fight.selectCards)
}

/** Cards played, and heaps. */
function restoreTable(fight: FightSnapshot) {
  const { room, buffData, fdUtils, temporary } = Data
  eventUtils.event(EventName.UPDATE_USER_DATA)
  temporary.fightScene?.getStaticLayer().clearAll()
  for (const card of fight.usedCards) {
    if (isEnemy(card.uid) && card.round === room.round) fdUtils.saveOutCard(card.value)
    eventUtils.event(EventName.RECORD_OUT_CARD, [card])
  }
  eventUtils.event(EventName.REFRESH_FIGHT_HERO_ATTR)
  buffData.self_temp_obj = fight.own
  buffData.enemy_temp_obj = fight.enemy
  buffData.obj = fight.cardRoom
  room.selfCardHeapArr = fight.drawHeap
  room.selfDiscardHeapArr = fight.discardHeap
  room.selfThrowCardHeapArr = fight.thrownHeap
  eventUtils.event(EventName.UPDATE_FIGHT_HEAP)
}

/** Restores how far the player is in the turn. */
function restoreTurn(fight: FightSnapshot) {
  const { room, temporary } = Data
  room.selfChooseEnd = room.round > 1 || room.isGuide ? 1 : fight.ownChoiceEnd
  room.enemyChooseEnd = room.round > 1 ? 1 : fight.enemyChoiceEnd
  const hand = temporary.fightScene?.getCardLayer().selfHand
  if (fight.isOwnPlayOver) hand?.completeWait()
  else if (!fight.hand.length && room.roundOverType === room.BUTTONOVERTYPE) hand?.buttonOver()
}

/** Places, bonds and buffs of the heroes, with everything that follows from them. */
function restoreHeroes(fight: FightSnapshot) {
  const { temporary, fetters, buffData, user } = Data
  restorePlaces(currentDeck(), fight.own.fightHeroVOS)
  restorePlaces(Data.fightEnemyHero, fight.enemy.fightHeroVOS)
  temporary.lastFightHero = copyObject([...currentDeck()])
  temporary.movesAsked = 0
  fetters.selfLastRoundFetters = fight.ownBonds
  fetters.enemyLastRoundFetters = fight.enemyBonds
  fetters.enemyFetters = bondCounts(fight.enemyBonds)
  buffData.pcl(true, '', Number(user.uid))
  if (fight.phase !== PLAYBACK) {
    eventUtils.event(EventName.UPDATE_FIGHT_SELF_POSITION)
    eventUtils.event(EventName.UPDATE_FIGHT_ENEMY_POSITION)
  }
  eventUtils.event(EventName.REFRESH_FIGHT_SELF_HERO_LEVEL, [true])
  eventUtils.event(EventName.REFRESH_FIGHT_ENEMY_HERO_LEVEL, [true])
  eventUtils.event(EventName.REFRESH_SELF_TEAM_LEVEL)
  eventUtils.event(EventName.REFRESH_ENEMY_TEAM_LEVEL)
  eventUtils.event(EventName.REFRESH_FIGHT_SELF_HERO_FETTERS)
  eventUtils.event(EventName.REFRESH_FIGHT_ENEMY_HERO_FETTERS)
  askForEnemyEquipment()
}

/** Experience and places that the heroes had when the round began. Nothing newer may be seen of the opponent's. */
function recallLineup(player: PlayerRecord, experience: Keyed<number>, lineup: LineupHero[]) {
  for (const [id, exp] of Object.entries(player.lastRoundExpArray ?? {})) experience[id] = exp || 0
  restorePlaces(lineup, player.lastRoundFightHeroVOS)
}

function restorePlaces(lineup: LineupHero[], places: PlayerRecord['fightHeroVOS'] = []) {
  for (const { heroID, position } of places) {
    const hero = lineup.find(isHero(heroID))
    if (hero) hero.position = position
  }
}

/** Deals the hand. A player who has ended the turn, or who watches the fight, gets no cards. */
function dealHand(fight: FightSnapshot) {
  deal(fight.isOwnPlayOver || fight.replay ? [] : fight.hand, true)
  eventUtils.event(EventName.UPDATE_ENEMY_HANDCARD_NUMBER, [fight.enemyHand])
  eventUtils.event(EventName.FIGHT_PLAY_CARD_STATE, [0, Number(fight.isEnemyPlayOver)])
  eventUtils.event(EventName.REFRESH_FETTERS_BASE)
}

/** Replays a fight that has begun without the player, so fast that it ends together with the server's. */
function catchUp(record: FightRecord, played: number) {
  const { fdUtils, room, temporary } = Data
  const length = (lastFrame(record) / game.fps) * 1000
  if (length > 0) {
    room.reverseTransform = isPlayer(record.up)
    // a replay that is running goes on as it has begun
    if (!temporary.fightLoop) {
      const left = length - played - START_MS
      room.fightRate = room.aniRate(record) * (left > 0 ? length / left : 1)
      eventUtils.event(EventName.FIGHT_ANIMATION, [record, true])
    }
    eventUtils.event(EventName.START_FIGHT_ANIMATION)
  } else room.rateReset()
  fdUtils.complete()
}

/** Hides both hands, since nobody plays cards during a fight. */
function showFightAlone() {
  const hands = Data.temporary.fightScene?.getCardLayer()
  hands?.startFightToHide()
  hands?.hideHand()
}

function restoreGuide(phase: number) {
  const { guide, room } = Data
  guide.toStep(true, room.model === RANK_MODEL || room.model === RANK_CRAZY_MODEL ? 'rankFight' : 'fight')
  if (phase === OVER) {
    guide.next('fight_over')
    if (ROUND_WAITS.includes(guide.scene ?? '')) game.server.send(4040)
  } else if (room.round > 1) guide.next('round_start_sendcard')
  eventUtils.event(EventName.DO_GUIDE)
}

/** What can be bought, and at what price the opening hand can be drawn again. */
function restoreOffers(fight: FightSnapshot) {
  const { room } = Data
  room.refreshCost = fight.refreshCost
  room.refreshTime = fight.refreshTime
  room.supplyRefreshTime = fight.supplyRefreshTime
  eventUtils.event(EventName.FIGHT_CARD_CHOOSE_REFRESH, [undefined, room.refreshCost])
  if (room.supplylist.length) eventUtils.event(EventName.SHOW_SUPPLY_ICON)
  if (fight.isOwnPlayOver) eventUtils.event(EventName.FIGHT_EVE_OVER)
  eventUtils.event(EventName.UPDATE_SUPPLY_INFO)
}
