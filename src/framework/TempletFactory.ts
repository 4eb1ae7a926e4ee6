import { loader, loadSkeleton, type SkeletonTemplate } from '../engine'

const map = new Map<string, SkeletonTemplate>()

/** Loads each skeleton file once and builds any number of figures from it. */
export const TempletFactory = {
  /** Calls back once: at once if the template is there already, and `failed` if its files are missing. */
  createTemplet(path: string, done?: () => void, failed?: () => void) {
    if (!path) throw new Error('create templet can not null.')
    if (map.has(path)) {
      done?.()
      return
    }
    loadSkeleton(path, template => {
      if (template) map.set(path, template)
      if (template) done?.()
      else failed?.()
    })
  },

  getTemplet: (path: string) => map.get(path),

  createInstance(path: string) {
    const template = map.get(path)
    if (!template) throw new Error(`you want create skelete example, but the templete is not exist. name:${path}`)
    return template.build()
  },

  /** Call it when no figure of the template is shown. */
  destroyTemplet(path: string) {
    const template = map.get(path)
    if (!template) return
    loader.drop(path)
    template.destroy()
    map.delete(path)
  },
}
