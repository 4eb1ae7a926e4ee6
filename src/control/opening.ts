import { Data } from '../data/Data'
import { Words } from '../data/LanguageUtils'
import { loadUtils } from '../framework/loadUtils'
import { sceneLayer } from '../framework/sceneLayer'
import { hasView, UnknownView } from '../framework/views'
import { Control } from './Control'
import { ifStillThere } from './display'
import { type ListName, resManager } from './resManager'

/** A function that a screen calls for the code that opened it. */
export type Callback = (...args: never[]) => unknown

const TOAST = 'ShortTips'

/** Runs `action`, which opens a screen. If that doesn't exist yet, a toast tells the player so. */
function open(action: () => void) {
  try {
    action()
  } catch (error) {
    if (!(error instanceof UnknownView) || !hasView(TOAST)) throw error
    console.warn(error.message)
    Control.sTips(Words.TIPUTILS_NOT_OPEN)
  }
}

/** Loads resource lists one after the other. `done` is never called before `load` has returned. */
export function load(lists: readonly ListName[], done: () => void) {
  const [name, ...rest] = lists
  loadUtils.load(resManager[name], () => (rest.length ? load(rest, done) : open(done)), null, true)
}

/** Shows the wait mark while something loads. That of a later request, or of a line lost meanwhile, stays. */
export function whileWaiting(loads: (loaded: () => void) => void, done: () => void) {
  const { temporary } = Data
  Control.wait()
  const own = temporary.waitingSince
  loads(() => {
    const since = Control.sceneIsShow('FrameWait') ? temporary.waitingSince : own
    Control.removeWait()
    done()
    if (since !== own) Control.wait(since)
  })
}

/** Loads resource lists under the wait mark. */
export const loadWaiting = (lists: readonly ListName[], done: () => void) =>
  whileWaiting(loaded => load(lists, loaded), done)

/**
 * Loads under the wait mark what the player has asked for. That belongs to the scene in which he did so: if he has left
 * it meanwhile, nothing opens.
 *
 * What the game turns to him with, because it gives or greets something or cannot go on without his answer, finds him
 * wherever he is: it opens by `finds`, or after `loadWaiting`.
 */
export const loadHere = (lists: readonly ListName[], open: () => void) => loadWaiting(lists, ifStillThere(open))

/** A view on display keeps its arguments when it is added again; this gives it the new ones. */
export function showAnew(view: string, args: unknown[]) {
  sceneLayer.remove(view)
  sceneLayer.add(view, args)
}

// Most operations differ only in their view, its arguments and its lists.

/** Shows a view at once; its pictures have been loaded with the scene on display. */
export const shows =
  <Args extends unknown[] = []>(view: string) =>
  (...args: Args) =>
    open(() => sceneLayer.add(view, args))

/** Shows a view at once, with its new arguments even if it is open already. */
export const showsAnew =
  <Args extends unknown[] = []>(view: string) =>
  (...args: Args) =>
    open(() => showAnew(view, args))

/** Shows a view that the player has asked for when its lists have loaded, without the wait mark. */
export const loads =
  <Args extends unknown[] = []>(view: string, ...lists: ListName[]) =>
  (...args: Args) =>
    load(
      lists,
      ifStillThere(() => sceneLayer.add(view, args)),
    )

/** Shows a view that the player has asked for when its lists have loaded, under the wait mark. */
export const waits =
  <Args extends unknown[] = []>(view: string, ...lists: ListName[]) =>
  (...args: Args) =>
    loadHere(lists, () => sceneLayer.add(view, args))

/**
 * Shows a view when its lists have loaded, under the wait mark, in whatever scene the player is by then, unless he has
 * signed out.
 */
export const finds =
  <Args extends unknown[] = []>(view: string, ...lists: ListName[]) =>
  (...args: Args) =>
    loadWaiting(
      lists,
      Data.login.whileHere(() => sceneLayer.add(view, args)),
    )

/** Takes views off the display; one that is not shown stays as it is. */
export const closes =
  (...views: string[]) =>
  () => {
    for (const view of views) sceneLayer.remove(view)
  }
