import type { Practice } from '../../practice'
import { newDeck } from '../../practice/account/decks'
import { Fighter } from '../../practice/battle/Fighter'
import { deckList } from '../../practice/fields/lineups'
import { judgeDeck } from '../../practice/match/entry'
import { lineupOf, type Match, Phase, type Side } from '../../practice/match/Match'
import { bonusesOf, heroAtLevel } from '../../practice/match/rules/bonuses'
import { Control } from '../../src/control/Control'
import { Data } from '../../src/data/Data'
import { currentDeck } from '../../src/data/proxy/decks'
import { getUsedRunes } from '../../src/data/proxy/runes'
import { FRIEND_CRAZY_MODEL, FRIEND_MODEL, RANK_CRAZY_MODEL, RANK_MODEL } from '../../src/data/roomModes'
import type { FightScene } from '../../src/fight/scene/FightScene'
import { game } from '../../src/framework/game'
import { askForMatch } from '../../src/match/queue/askForMatch'
import { setHeroAttr } from '../../src/rules/attributes/heroSheet'
import type { Client } from '../client'
import { type Comparison, WORTH } from '../worth'
import { habits } from './habits'
import { inLobby, isAtLogin, isAtRestIn } from './places'
import type { Field } from './player'
import { POSSESSIONS } from './possessions'

/** A player's time is short, so that a match goes on even if he does nothing useful. */
export const PLAN = {
  thinkMs: 300,
  queueMs: 500,
  pickedMs: 500,
  pickMs: 5000,
  chooseMs: 20_000,
  turnMs: 25_000,
  rounds: 2,
}

/** Buttons that would end the match at once. */
export const waysOut = () => ['btn_giveUp', 'btn_giveup', 'btn_toMain', 'btn_flag']

const own = ({ running }: Practice) => (running as Match).own

const sorted = (values: Iterable<unknown>) => [...values].map(String).sort().join(' ')
const filled = (gear: Iterable<readonly [number | string, unknown]>) =>
  sorted([...gear].filter(([, item]) => item).map(([place, item]) => `${place}:${item}`))

/** Lines of a hero's sheet that are whole numbers, by attribute. */
const SHEET = { txt_hp: 1, txt_attack: 2, txt_spell_power: 3, txt_physics_defense: 6, txt_magic_defense: 7 }

/** What a hero's sheet shows. */
function shownOf(hero: number) {
  const view = Object.fromEntries(Object.keys(SHEET).map(name => [name, { text: '', color: '', stroke: 0 }]))
  setHeroAttr(view, hero, hero - 1 + (Data.room.selfHeroLevel[hero] ?? 1), Data.user.uid, true)
  return [hero, ...Object.values(view).map(({ text }) => text.replace(/\D/g, ''))]
}

/** What a hero would go into the fight with. */
function strengthOf(side: Side, hero: number) {
  const entrant = { heroId: heroAtLevel(side, hero), cell: { x: 0, y: 0 }, ...bonusesOf(side, hero) }
  const { attributes } = new Fighter(0, side.uid, entrant)
  return [hero, ...Object.values(SHEET).map(id => Math.round(attributes[id] ?? 0))]
}

const scene = () => Data.temporary.fightScene as FightScene | undefined

/** Values to compare while the player can play. */
const PLAYING: Comparison = {
  hand: [
    () => sorted(scene()?.hand.itemArr.map(card => card.getValue()) ?? []),
    practice => sorted(own(practice).record.handCardArray.map(({ cardID }) => cardID)),
  ],
  places: [
    () => sorted(currentDeck().map(({ id, position }) => `${id}:${position}`)),
    practice => sorted(lineupOf(own(practice)).map(({ heroID, position }) => `${heroID}:${position}`)),
  ],
  'heroes on the board': [
    () => sorted((scene()?.map.heroLayer.children ?? []).flatMap(unit => ('heroID' in unit ? [unit.heroID] : []))),
    ({ running }) =>
      sorted([running?.own, running?.other].flatMap(side => side && lineupOf(side)).map(hero => hero?.heroID)),
  ],
  equipment: [
    () => filled(currentDeck().map(({ id, equipArr = [] }) => [id, equipArr.join()])),
    practice => filled([...own(practice).gear.worn].map(([id, worn]) => [id, worn.join()])),
  ],
  "the opponent's equipment": [
    () => filled(Data.fightEnemyHero.map(({ id, equipArr = [] }) => [id, equipArr.join()])),
    ({ running }) => filled([...(running?.other.wornBefore ?? [])].map(([id, worn]) => [id, worn.join()])),
  ],
  'the bag': [() => filled(Object.entries(Data.room.equipArr)), practice => filled(own(practice).gear.bag)],
  attributes: [
    () => sorted(currentDeck().map(({ id }) => shownOf(Number(id)))),
    practice => sorted(lineupOf(own(practice)).map(({ heroID }) => strengthOf(own(practice), heroID))),
  ],
  runes: [
    () => filled(currentDeck().map(({ id }) => [id, getUsedRunes(Data.room.model, Data.user.uid, id).join()])),
    practice => filled(own(practice).runes),
  ],
  silver: [() => Data.room.supplyMoney, practice => own(practice).silver],
  offers: [
    () => Data.room.supplylist.map(({ id, status = 0 }) => `${id}:${status}`).join(),
    practice =>
      own(practice)
        .offers.map(({ id, bought }) => `${id}:${Number(bought)}`)
        .join(),
  ],
  towers: [() => Object.values(Data.room.selfTowerHp).join(), practice => own(practice).towers.join()],
  "the opponent's towers": [
    () => Object.values(Data.room.enemyTowerHp).join(),
    ({ running }) => running?.other.towers.join(),
  ],
  round: [() => Data.room.round, ({ running }) => running?.round],
  energy: [() => Data.room.curPower, practice => own(practice).record.cur_energy],
  experience: [
    () => filled(Object.entries(Data.room.selfHeroExpArr)),
    practice => filled(Object.entries(own(practice).record.expArray)),
  ],
  'cards to draw': [() => sorted(Data.room.selfCardHeapArr), practice => sorted(own(practice).drawPile)],
  'discarded cards': [() => sorted(Data.room.selfDiscardHeapArr), practice => sorted(own(practice).discardPile)],
  'cards out of the match': [() => sorted(Data.room.selfThrowCardHeapArr), practice => sorted(own(practice).removed)],
}

/** Values to compare in the lobby: what the player has, and the deck for the next match. */
const { silver: _, ...PROPERTY } = WORTH
const AFTERWARDS: Comparison = {
  ...PROPERTY,
  ...POSSESSIONS,
  deck: [
    () => sorted((Data.fightHero[Data.user.battleIndex] ?? []).map(({ id }) => id)),
    ({ account }) => sorted(account.decks[Data.user.battleIndex - 1]?.heroes.map(({ heroId }) => heroId) ?? []),
  ],
}

export function comparison({ practice }: Client): Comparison {
  const { running } = practice
  const canPlay = running?.phase === Phase.play && !running.own.finished
  if (canPlay) return PLAYING
  // what a popup shows may be credited only when it closes
  return !running && isAtRestIn('main') ? AFTERWARDS : {}
}

/** Puts a full deck in the place of one with which no match begins. */
function fillDeck(practice: Practice) {
  const { account } = practice
  if (!judgeDeck(practice)) return
  account.decks[account.activeDeck - 1] = newDeck([...account.heroes.keys()].slice(0, 5))
  practice.push(2065, deckList(account))
}

/** Two matches in a row, each from the lobby and back. `ask` asks for the next one, knowing how many have been played. */
const matches = (ask: (played: number) => void) => (): Field => {
  const played = new Set<Match>()
  return {
    options: { match: PLAN },
    begin({ practice }) {
      if (practice.running) return
      fillDeck(practice)
      ask(played.size)
    },
    isOver({ practice }) {
      if (practice.running) played.add(practice.running)
      return played.size > 1 && !practice.running && inLobby()
    },
    comparison,
    habits,
    spared: waysOut,
    refusals: ({ practice: { running } }) => [
      [4019, { mode: running?.mode ?? 0, code: 0 }],
      [4309, { mode: running?.mode ?? 0, code: -5 }],
      [7302, { code: -1 }],
    ],
  }
}

export const match = matches(played => askForMatch(played ? RANK_MODEL : RANK_CRAZY_MODEL))

/** Both matches may be played in the same room, to which the friends return. */
export const friends = matches(played => {
  Data.room.model = played ? FRIEND_CRAZY_MODEL : FRIEND_MODEL
  Control.wait()
  game.server.send(3100, Data.room.model, 0)
})

/** Steps of a newcomer after his first match. */
const FIRST_STEPS = 150

/** The first match of all, which the tutorial leads through, and the first steps after it. */
export const newcomer = (): Field => {
  let steps = 0
  return {
    options: { newcomer: true, match: PLAN },
    starts: () => Data.temporary.scene === 'fight',
    isOver({ practice }) {
      if (steps || inLobby()) steps++
      if (steps < FIRST_STEPS || practice.running || isAtLogin()) return false
      if (!inLobby()) Control.showMain()
      return inLobby()
    },
    comparison,
    habits,
    spared: waysOut,
    refusals: () => [],
  }
}
