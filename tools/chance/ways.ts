import type { Practice } from '../../practice'
import { Phase } from '../../practice/match/Match'
import type { AdventureChallengeScene } from '../../src/adventure/events/AdventureChallengeScene'
import type { AdventureMapScene } from '../../src/adventure/map/islands/AdventureMapScene'
import { testHook } from '../../src/boot/testHook'
import { Control } from '../../src/control/Control'
import { Data } from '../../src/data/Data'
import { RANK_CRAZY_MODEL } from '../../src/data/roomModes'
import { type DisplayNode, List, Panel, stage } from '../../src/engine'
import { sceneLayer } from '../../src/framework/sceneLayer'
import { playAdventure } from '../../src/lobby/main/playButtons'
import { BountyStartScript } from '../../src/match/bounty/buttons'
import { askForLineup } from '../../src/match/queue/askForMatch'
import type { Client } from '../client'
import { type Look, look } from './look'
import { isAtRestIn } from './places'

/** Scenes, and the way there from the lobby. Those that remember what the player has filtered are left out. */
export const WAYS = {
  bag: () => Control.showBag(),
  challenge: () => Control.showChallenge(),
  mall: () => Control.showMall(),
  gloryMall: () => Control.showGloryMall(),
  gloryRoad: () => Control.showGloryRoad(),
  season: () => Control.showSeasonScene(),
  match: () => askForLineup(RANK_CRAZY_MODEL),
  adventure_map: playAdventure,
  adventure_challenge: playAdventure,
  adventure_temple: () => Control.showAdventureTempleScene(),
  bounty: () => new BountyStartScript().onClick(),
}

type Way = keyof typeof WAYS
export const LOBBY = Object.keys(WAYS).slice(0, -4) as Way[]

/** Client time in ms after which late answers have come and nothing moves any more. */
const SETTLED = 3000

const DRAWN = 500

/** Scrolls every list to its beginning, since screens remember where they were left. */
function scrollBack(node: DisplayNode = stage) {
  if (node instanceof Panel || node instanceof List) {
    node.scroll.stop()
    node.scroll.value = 0
  }
  for (const child of node.children) scrollBack(child)
}

/** Whether the fight of the round, if there is one, has been replayed. */
function isReplayOver(practice: Practice) {
  const { fightAnimation, fightLoop } = Data.temporary
  return !fightAnimation && (fightLoop || practice.running?.phase !== Phase.replay)
}

/** Scenes that keep something until they are opened again, and when they do. */
const KEEPS: Partial<Record<string, () => boolean>> = {
  // the choice of heroes, and the buttons of the mode
  match: () => true,
  // the place of an event that has ended, and the order of the others
  adventure_challenge: () => {
    const board = sceneLayer.shown<AdventureChallengeScene>('AdventureChallengeScene')?.list.array
    return Data.adventureUtils.eventArr.some((event, place) => event?.delete || event !== board?.[place])
  },
  // its islands, although a box has opened one more
  adventure_map: () =>
    sceneLayer.shown<AdventureMapScene>('AdventureMapScene')?.map.array.length !==
    Data.adventureMapData.getEasyList().length,
}

/** Whether the scene can be compared as it stands. */
const standsIn = (scene: string) => isAtRestIn(scene) && !KEEPS[scene]?.()

/** The buttons that close what a player is told once: the notice of the day, and what a scene is about. */
const ONCE = ['NoticePanel/btn_close', 'ModelExplainPanel/btn_know']

/** Taps away what the player is told once. */
function closeTold(hand: Client['hand']) {
  const button = ONCE.map(path => testHook.spot(path)).find(Boolean)
  if (button) hand.tap(button.x, button.y)
}

/** Whether the player stands in the lobby. The notice of the day, which may open there at any time, is closed. */
function isBackInLobby() {
  sceneLayer.remove('NoticePanel')
  return isAtRestIn('main')
}

type Phone = Pick<Client, 'hand' | 'practice' | 'until' | 'wait'>

/** Goes through scenes and gives what is seen in each. A player who stands in the first one already stays there. */
export async function tour({ hand, practice, until, wait }: Phone, scenes: string[]) {
  const seen: Look[] = []
  // ways back that the player hasn't taken lead on from later scenes, too
  Control.preScene.length = 0
  await until(() => isBackInLobby() || isAtRestIn(scenes[0]), 'the start')
  for (const scene of scenes) {
    if (scene in WAYS && !standsIn(scene)) {
      Control.showMain()
      await until(isBackInLobby, `the way to "${scene}"`)
      WAYS[scene as Way]()
    }
    await until(() => {
      closeTold(hand)
      return isAtRestIn(scene) && isReplayOver(practice)
    }, `the scene "${scene}", at ${Data.temporary.scene}: ${testHook.shown()}`)
    await wait(SETTLED)
    sceneLayer.remove('NoticePanel')
    Control.clearLinked()
    scrollBack()
    await wait(DRAWN)
    seen.push(look())
  }
  return seen
}
