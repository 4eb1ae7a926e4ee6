import { Data } from '../data/Data'
import type { SceneName } from '../data/records/Temporary'
import { sceneLayer } from '../framework/sceneLayer'
import { sound } from '../framework/sound'
import { Control } from './Control'

/** A view to be shown, with its arguments. */
export interface Shown {
  view: string
  args?: unknown[]
  /** Whether it appears without its opening animation. */
  still?: boolean
}

export const given = (view: string, ...args: unknown[]): Shown => ({ view, args })

interface DisplayOptions {
  /** The scene's name in `Data.temporary.scene`; without one the player is in none. */
  scene?: SceneName
  /** Whether dialogs, toasts and the tutorial are cleared, too. */
  all?: boolean
}

/** Counts the scenes that were asked for, and the times that the player has left the lobby for something else. */
let latest = 0

/** Drops the scenes that are still loading, since a fight, matching or the login begins. */
export const leaveLobby = () => {
  latest++
}

/** Tells later whether the player is still in this scene: no other one was asked for, and the lobby wasn't left. */
export function staying() {
  const asked = latest
  return () => asked === latest
}

/** Opens something after its loading, unless the player has left the scene in which it was asked for. */
export function ifStillThere(open: () => void) {
  const isThere = staying()
  return () => {
    if (isThere()) open()
  }
}

/** Opens a scene after its loading, in place of those that are still loading, unless it is left in the same way. */
export function unlessLeft(open: () => void) {
  latest++
  return ifStillThere(open)
}

export function nameScene(scene: SceneName) {
  Data.temporary.scene = scene
  if (scene === 'fight' || scene === 'match') leaveLobby()
}

/** Dialogs of the app lie over all scenes of one place, and go with it. */
const placeOf = (scene: SceneName) => (!scene || scene === 'login' ? 'start' : scene === 'fight' ? 'match' : 'lobby')

/** Clears the display and puts a scene's views on it, the lowest first. */
export function display(views: (string | Shown)[], { scene = '', all }: DisplayOptions = {}) {
  const shown = views.map(view => (typeof view === 'string' ? { view } : view) as Shown)
  // a view that cannot be made fails here, while the old scene still stands
  for (const { view } of shown) sceneLayer.registe(view)
  if (placeOf(scene) !== placeOf(Data.temporary.scene)) sceneLayer.removeDialogs()
  nameScene(scene)
  // from the first scene on, whichever it is, no loading screen stands for the wait mark any more
  const isInGame = scene !== '' && scene !== 'login'
  if (isInGame) Data.login.mainResComplete = true
  // a fight has music of its own, and the way to the lobby none: its file would hold up the others there
  if (scene !== 'fight' && (scene || sound.isPlaying)) sound.play('main')
  sceneLayer.removeAll(all)
  for (const { view, args, still } of shown) {
    const added = sceneLayer.add(view, args)
    if (still) added.stopAni()
  }
  // the line may have been lost while the scene was loading
  if (isInGame && Data.login.isUnderWay) Control.wait()
}
