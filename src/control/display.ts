import { Data } from '../data/Data'
import { sceneLayer } from '../framework/sceneLayer'

/** A view of a scene with what it is given. */
export interface Shown {
  view: string
  args?: unknown[]
  /** Appears without its opening animation. */
  still?: boolean
}

export const given = (view: string, ...args: unknown[]): Shown => ({ view, args })

interface DisplayOptions {
  /** The scene's name in `Data.temporary.scene`. */
  scene?: string
  /** Clears dialogs, toasts and the tutorial, too. */
  all?: boolean
}

/** How often the player has left the lobby for a fight, for matching or for the login. */
let departures = 0

export const leaveLobby = () => {
  departures++
}

/** For a scene that has to load first: when the player has left the lobby meanwhile, it comes too late and is dropped. */
export function unlessLeft(open: () => void) {
  const asked = departures
  return () => {
    if (asked === departures) open()
  }
}

export function nameScene(scene: string) {
  Data.temporary.scene = scene
  if (scene === 'fight' || scene === 'match') leaveLobby()
}

/** Clears the display and puts a scene's views on it, from the ground up. */
export function display(views: (string | Shown)[], { scene, all }: DisplayOptions = {}) {
  const shown = views.map(view => (typeof view === 'string' ? { view } : view) as Shown)
  // a view that cannot be made fails here, while the old scene still stands
  for (const { view } of shown) sceneLayer.registe(view)
  if (scene) nameScene(scene)
  sceneLayer.removeAll(all)
  for (const { view, args, still } of shown) {
    const added = sceneLayer.add(view, args)
    if (still) added.stopAni()
  }
}
