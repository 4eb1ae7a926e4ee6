import { testHook } from '../../src/boot/testHook'
import { Data } from '../../src/data/Data'
import { currentDeck } from '../../src/data/proxy/decks'
import { type DisplayNode, stage, View } from '../../src/engine'
import type { FightScene } from '../../src/fight/scene/FightScene'
import { sceneLayer } from '../../src/framework/sceneLayer'
import { isButton, nameOf, targets } from './places'

/** What a client knows, shows and accepts, in lines that can be compared with those of another one. */
export type Look = string[]

/** What may differ, each with the reason. */
const LEFT_OUT = [
  /Time: |txt_\w*time|分钟/, // it goes on while the other client starts
  /roomFPS/, // one phone is slower
  /supplyWear/, // where an item that was bought last flashes, once it is seen there
  /(open|told)Since/, // counts the logins of this client
  /challenge_point/, // where the player has left the islands
  /eventArr\.\d+\.title/, // written when the event is opened
  /roomID/, // told before a match, and not to whoever comes back into it
  /enemy_(temp_)?obj\.(status|cardArray|card_length)/, // what the opponent is doing with his cards; nobody sees it
  /ChooseEnd/, // counts only during the choice of the opening hand
  /handCardArr/, // the cards dealt last; the hand itself is compared by its texts
  /OutCardMemeryArr/, // the cards played so far; only this client remembers them
  /VOS/, // places in the record of the round; those of the lineups are compared
  /statistical/, // told with each replay
  /enemyTempEquipArr/, // compared by what the opponent's heroes will wear
  /reverseTransform/, // only for the replay
  /bountyRoom\.(cost|choiceHero|choiceTalentHeroId)/, // what the start of the run has left
  /bountyHero\./, // in the order of their places or of their choice; the lineup is compared with the server's
  /_rank:/, // told when the season's page is opened
  /user\.(crystal|rankWinNumber):/, // asked for where they are shown
  /task\.withExtra/, // asked for with the last reward
  /user\.coupons:/, // counted by the server, and told at the login
  /user\.cup:/, // what was won since the login; nobody reads it
  /task\.withExtra/, // how the last reward was asked for
  /fetters\.ids/, // in the order of a table, which the rules sort once
  /\.uuid:/, // made of the time on this computer
]

/** What may also differ after the fight of a round. */
const AFTER_REPLAY = [
  /[dD]iscard|card_length|lastFightRecord|enemyLastRoundFetters/, // told when the next round begins
  /fightRate/, // the replay is sped up for whoever comes late
  /hero \d+ at|ItemBlood|overlying/, // then blows and healings don't land in the same order
]

/** What may also differ while the opening hand is chosen. */
const DURING_CHOICE = [/supply|txt_res/] // whoever has just signed in is told the offers already

/** Records that the server tells at each login, in every scene and in this one. */
const TOLD = ['user', 'bag', 'usedSkinArr', 'task', 'us', 'gloryRoad', 'blessCollectData'] as const
const TOLD_IN: Record<string, readonly (keyof typeof Data)[]> = {
  fight: ['room', 'fightEnemyHero', 'fetters', 'fdUtils', 'buffData'],
  adventure_challenge: ['adventureUtils'],
  adventure_map: ['adventureMapData'],
  bounty: ['bountyRoom'],
}

function texts(node: DisplayNode = stage, view = ''): Look {
  return node.children.flatMap(child => {
    if (!child.visible || !child.alpha) return []
    const owner = child instanceof View ? child.constructor.name : view
    const pieces = child._look()?.text?.block.lines.flatMap(line => line.pieces) ?? []
    const text = pieces.map(({ run }) => run.text).join('')
    return [...(text ? [`${owner} ${nameOf(child)}: ${text}`] : []), ...texts(child, owner)]
  })
}

/** All that a record holds, apart from empty values. */
function knowledge(value: unknown, path: string, owners: unknown[] = []): Look {
  if (!value || typeof value === 'function' || owners.includes(value)) return []
  if (typeof value !== 'object') return [`${path}: ${value}`]
  // a view, or an event of the adventure that has ended and keeps its place until the board opens again
  if ('onDisplay' in value || 'delete' in value) return []
  return Object.entries(value).flatMap(([name, part]) => knowledge(part, `${path}.${name}`, [...owners, value]))
}

const isVisible = (node?: DisplayNode): boolean => !node || (node.alpha > 0 && isVisible(node.parent))

/** Where the heroes of both sides stand. */
function heroes(): Look {
  const units = (Data.temporary.fightScene as FightScene | undefined)?.map.heroLayer.children ?? []
  return units.flatMap(unit =>
    'heroID' in unit ? [`hero ${unit.heroID} at ${Math.round(unit.x)}, ${Math.round(unit.y)}`] : [],
  )
}

/** What the opponent's heroes will wear when the player may see it. */
const equipmentToCome = () =>
  Data.fightEnemyHero.map(
    ({ equipArr, id }) => `${id} will wear ${Data.fdUtils.enemyTempEquipArr[id] ?? equipArr ?? ''}`,
  )

/** Buttons that a finger reaches. */
const buttons = () => targets([]).filter(target => isButton(target) && isVisible(target.node))

export function look(): Look {
  const { canUseBag, scene } = Data.temporary
  const told = [...TOLD, ...(TOLD_IN[scene] ?? [])]
  const lines = [
    ...testHook.shown(),
    ...texts(),
    ...buttons().map(({ name, x, y }) => `${name} at ${Math.round(x)}, ${Math.round(y)}`),
    ...told.flatMap(name => knowledge(Data[name], name)),
    ...Data.illUsedArr.map(id => `has card ${id}`),
    ...currentDeck().map(({ id, position }) => `the deck: ${id} at ${position}`),
    ...(scene === 'fight' ? [`may use items: ${canUseBag}`, ...heroes(), ...equipmentToCome()] : []),
  ]
  const leftOut = [
    ...LEFT_OUT,
    ...(scene === 'fight' && Data.temporary.fightLoop ? AFTER_REPLAY : []),
    ...(sceneLayer.shown('FightCardChoose') ? DURING_CHOICE : []),
  ]
  return lines.filter(line => !leftOut.some(part => part.test(line)))
}

/** Lines that the other list lacks, each as often as it does. */
function without(list: Look, others: Look) {
  const left = new Map<string, number>()
  for (const line of others) left.set(line, (left.get(line) ?? 0) + 1)
  return list.filter(line => {
    const count = left.get(line) ?? 0
    left.set(line, count - 1)
    return count < 1
  })
}

/** Lines that only one of both has, with its sign. */
export const differ = (one: Look, other: Look): Look => [
  ...without(one, other).map(line => `- ${line}`),
  ...without(other, one).map(line => `+ ${line}`),
]
