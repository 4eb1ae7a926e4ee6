import { type FileEntry, loader } from '../engine'
import type { BaseScene } from './BaseScene'
import { eventUtils } from './events'
import { sceneLayer, type ViewRef } from './sceneLayer'
import { cacheAtlasAndImage } from './utils/resources'

/** A view shown while a list loads. */
interface LoadingView extends BaseScene {
  progress?(fraction: number): void
}

/** Loads the resources of a screen before it opens. */
export const loadUtils = {
  /** Raised when a list has loaded. */
  onloaded: 'loadUtils_loadComplete',
  /** Raised with the loaded fraction, 0 to 1. */
  onProgress: 'loadUtils_loadProgress',

  /** A quiet load raises no events, so that a screen that shows the progress of other files does not count it. */
  load(list: FileEntry[], done?: () => void, loadingView?: ViewRef<LoadingView> | null, cache = false, quiet = false) {
    const view = loadingView ? sceneLayer.add(loadingView) : null
    loader.load(list, {
      progress: fraction => {
        if (quiet) return
        if (view?.parent && view.progress) view.progress(fraction)
        else eventUtils.event(loadUtils.onProgress, [Math.round(fraction * 100) / 100])
      },
      done: () => {
        if (cache) cacheAtlasAndImage(list)
        if (view) sceneLayer.remove(view)
        if (!quiet) eventUtils.event(loadUtils.onloaded)
        done?.()
      },
    })
  },
}
