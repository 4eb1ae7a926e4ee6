import { Emitter } from '../emitter'
import { attempt } from '../errors'
import { type FileContents, host } from '../host'
import { timers } from '../time/timers'
import { Bundles, type ReleaseFiles } from './bundles'
import { type Bitmap, Texture } from './texture'

export interface FileEntry {
  url: string
  type: 'image' | 'atlas' | 'sound' | 'buffer' | 'json' | 'text'
  /** Address of the cuts, when `url` is the picture of an atlas. */
  jsonUrl?: string
}

/** Cuts of the pictures that lie beside them: short path → x, y, width, height, and the picture if it isn't the first. */
interface Atlas {
  frames: Record<string, [x: number, y: number, width: number, height: number, page?: number]>
  /** Number of pictures if there are several: "role.png", "role-1.png" and so on. */
  pages?: number
}

interface LoadOptions {
  /** Called with the share of the files that are finished, 0 to 1. */
  progress?: (share: number) => void
  /** Called exactly once, on a later frame. */
  done?: () => void
  /** The files are needed only later, so all others go before them. */
  ahead?: boolean
}

/** A loaded file, or an atlas with its picture and cuts, under all its names. */
interface Holding {
  names: Map<string, unknown>
}

/** A list of files that is being loaded. */
interface Order extends LoadOptions {
  total: number
  finished: number
}

/** Something to be fetched. */
interface Errand {
  /** Nobody waits for it yet. */
  ahead: boolean
  fetch(done: () => void): void
}

/** One address that is being loaded, with the lists that wait for it. */
interface Job extends Errand {
  entry: FileEntry
  orders: { order: Order; entry: FileEntry }[]
  /** The file was there when it was asked for. */
  held: boolean
  contents: Map<string, unknown> | undefined
  /** The bundle that has to come first. */
  bundle?: Errand
}

/** ms until a missing picture is tried again. */
const FIRST_PAUSE = 2000

/** If an atlas is asked for by the address of its cuts, its picture lies beside them. */
const pictureOf = (atlasUrl: string) => atlasUrl.replace('.atlas', '.png')

const addressesOf = ({ url, type, jsonUrl }: FileEntry) =>
  type === 'atlas' ? [jsonUrl ?? url, jsonUrl ? url : pictureOf(url)] : [url]

class Loader extends Emitter {
  /** Number of files that are fetched at the same time. */
  limit = 3
  /** Applied to every address just before it is fetched, never to names. */
  formatUrl = (url: string) => url
  /** Gives a file of the atlas map the address under which lists name it, so that it isn't loaded twice. */
  addressOf = (path: string) => path

  readonly #held = new Map<string, Holding>()
  readonly #jobs = new Map<string, Job>()
  #bundles = new Bundles()
  #queue: Errand[] = []
  #loading = 0
  #arrived: Job[] = []
  #idle: Order[] = []
  /** Short path → address of the atlas or single picture; unset until it has been read. */
  #atlasMap: Record<string, string> | undefined = {}
  readonly #wanted = new Map<string, Set<() => void>>()
  /** Those of them that could not be had. */
  readonly #missing = new Set<string>()

  load(entries: readonly FileEntry[], options: LoadOptions = {}) {
    const files = new Map(entries.map(entry => [entry.url, entry]))
    const order = { ...options, total: files.size, finished: 0 }
    const ahead = options.ahead ?? false
    const jobs: Job[] = []
    if (!files.size) this.#idle.push(order)
    for (const entry of files.values()) {
      const known = this.#jobs.get(entry.url)
      const job = known ?? this.#jobOf(entry, ahead)
      job.orders.push({ order, entry })
      jobs.push(job)
      if (known) {
        for (const errand of [known, known.bundle]) if (errand) errand.ahead &&= ahead
        continue
      }
      this.#jobs.set(entry.url, job)
      if (job.held) this.#arrived.push(job)
      else this.#queue.push(job)
    }
    this.#bundle()
    this.#unpack()
    if (ahead) this.#prefer(jobs)
    this.#fetch()
  }

  #jobOf(entry: FileEntry, ahead: boolean): Job {
    const job: Job = {
      ...{ entry, orders: [], held: this.has(entry.url), contents: undefined, ahead },
      fetch: done =>
        this.#read(entry, contents => {
          job.contents = contents
          this.#arrived.push(job)
          done()
        }),
    }
    return job
  }

  /** Puts these files first: of all that is needed only later, the latest list is needed soonest. */
  #prefer(jobs: readonly Job[]) {
    const latest = new Set<Errand | undefined>(jobs.flatMap(job => [job, job.bundle]))
    this.#queue.sort((one, other) => Number(latest.has(other)) - Number(latest.has(one)))
  }

  /** Files that come in a bundle wait for it. When it cannot be had, each is fetched on its own. */
  #bundle() {
    const jobs = this.#queue.filter(errand => 'entry' in errand) as Job[]
    for (const bundle of this.#bundles.take(jobs.flatMap(({ entry }) => addressesOf(entry)))) {
      const waiting = jobs.filter(({ entry }) => bundle.holds(entry.url))
      const errand: Errand = {
        ahead: waiting.every(({ ahead }) => ahead),
        fetch: done =>
          host.read('buffer', this.formatUrl(bundle.url), buffer => {
            this.#bundles.open(bundle, buffer)
            // files that the bundle has not brought are fetched after the other bundles
            const others = this.#queue.filter(errand => !('entry' in errand))
            this.#queue = [...others, ...waiting, ...this.#queue.filter(errand => 'entry' in errand)]
            this.#unpack()
            done()
          }),
      }
      for (const job of waiting) job.bundle = errand
      this.#queue = [errand, ...this.#queue.filter(other => !waiting.includes(other as Job))]
    }
  }

  /** Opens the files that have come in a bundle. Nothing has to be fetched for them, so they need not wait. */
  #unpack() {
    const isHere = (errand: Errand) =>
      'entry' in errand && addressesOf((errand as Job).entry).every(url => this.#bundles.find(url))
    const here = this.#queue.filter(isHere)
    if (!here.length) return
    this.#queue = this.#queue.filter(errand => !here.includes(errand))
    for (const errand of here) errand.fetch(() => {})
  }

  /** The content held under an address as it was given, or under a short path. */
  get<T = unknown>(path: string): T | undefined {
    return this.#held.get(path)?.names.get(path) as T | undefined
  }

  has(path: string) {
    return this.#held.has(path)
  }

  /** Whether a path is held or can be found through the atlas map. */
  knows(path: string) {
    return this.has(path) || path in (this.#atlasMap ?? {})
  }

  /** A second name for a loaded file, if that name is free. */
  alias(path: string, url: string) {
    const holding = this.#held.get(url)
    if (!holding || this.#held.has(path)) return
    holding.names.set(path, holding.names.get(url))
    this.#held.set(path, holding)
  }

  /** Forgets the file under all its names, an atlas with its pictures. */
  drop(path: string) {
    const holding = this.#held.get(path)
    if (!holding) return
    for (const [name, content] of holding.names) {
      this.#held.delete(name)
      if (content instanceof Texture) content.destroy()
    }
  }

  /** Where the file of an address is fetched. */
  placeOf(url: string) {
    return this.#bundles.ownAddress(this.formatUrl(url))
  }

  /** Reads which files come in bundles, and the names of all. Without them each comes on its own, by its path. */
  useRelease(url: string, ready?: () => void) {
    const done = () => {
      this.#bundles.use(this.get<ReleaseFiles>(url) ?? {})
      ready?.()
    }
    this.load([{ url, type: 'json' }], { done })
  }

  /**
   * Reads the map of the pictures that no list has loaded. `ready` is called also when the map is missing; then it is
   * tried again.
   */
  useAtlasMap(url: string, ready?: () => void, pause = FIRST_PAUSE) {
    this.#atlasMap = undefined
    this.load([{ url, type: 'json' }], {
      done: () => {
        this.#atlasMap = this.get<Record<string, string>>(url) ?? {}
        if (!this.has(url)) timers.once(pause, {}, () => this.useAtlasMap(url, undefined, pause * 2))
        for (const path of this.#wanted.keys()) this.#fetchPicture(path)
        ready?.()
      },
    })
  }

  /** The picture of a path. One that is not held yet is loaded on its own; `arrived` is called when it is there. */
  picture(path: string, arrived: () => void): Texture | undefined {
    const content = this.get(path)
    if (content instanceof Texture) return content
    const waiting = this.#wanted.get(path)
    this.#wanted.set(path, (waiting ?? new Set()).add(arrived))
    const isMissing = this.#missing.delete(path)
    if (this.#atlasMap && (!waiting || isMissing)) this.#fetchPicture(path)
  }

  /** Its place would stay empty if the line was down for a moment, so a missing one is tried again, ever more seldom. */
  #fetchPicture(path: string, pause = FIRST_PAUSE) {
    const place = this.#atlasMap?.[path]
    const url = place ? this.addressOf(place) : path
    this.load([{ url, type: url.split('?')[0].endsWith('.atlas') ? 'atlas' : 'image' }], {
      done: () => {
        if (this.get(url) instanceof Texture) this.alias(path, url)
        const waiting = this.#wanted.get(path)
        if (this.has(path)) this.#show(path)
        else if (waiting) {
          this.#missing.add(path)
          // whoever asked for it meanwhile has begun this anew
          timers.clearAll(waiting)
          timers.once(pause, waiting, () => this.#missing.delete(path) && this.#fetchPicture(path, pause * 2))
        }
      },
    })
  }

  #show(path: string) {
    const waiting = this.#wanted.get(path)
    this.#wanted.delete(path)
    this.#missing.delete(path)
    for (const arrived of waiting ?? []) attempt(arrived)
  }

  #fetch() {
    for (let errand = this.#next(); errand; errand = this.#next()) {
      this.#loading++
      errand.fetch(() => {
        this.#loading--
        this.#fetch()
      })
    }
  }

  /** What nobody waits for yet comes last, and leaves one place free for what may be asked for meanwhile. */
  #next(): Errand | undefined {
    const free = this.limit - this.#loading
    if (free <= 0) return
    const next = this.#queue.find(({ ahead }) => !ahead) ?? (free > 1 ? this.#queue[0] : undefined)
    if (next) this.#queue.splice(this.#queue.indexOf(next), 1)
    return next
  }

  /** Gives the contents of a file by name, or nothing if a part of it cannot be read. */
  #read(entry: FileEntry, done: (contents?: Map<string, unknown>) => void) {
    const { url, type } = entry
    const read = <K extends keyof FileContents>(kind: K, address: string, use: (content?: FileContents[K]) => void) => {
      const place = this.placeOf(address)
      const fetch = () => host.read(kind, place, use)
      const bytes = this.#bundles.find(address)
      if (!bytes) return fetch()
      // a file that has come damaged in its bundle is fetched on its own
      host.read(kind, place, content => (content === undefined ? fetch() : use(content)), bytes)
    }

    if (type === 'image') read('image', url, bitmap => done(bitmap && new Map([[url, new Texture(bitmap)]])))
    else if (type !== 'atlas') {
      read(type, url, content => done(content === undefined ? undefined : new Map([[url, content]])))
    } else {
      const [address, imageUrl] = addressesOf(entry)
      // both are fetched at once: on a slow line a request takes as long as a small picture
      let missing = 2
      let atlas: Atlas | undefined
      const pages: (Bitmap | undefined)[] = []
      const join = () => {
        if (--missing) return
        const [first] = pages
        if (!atlas?.frames || !first || pages.includes(undefined)) return done()
        const contents = new Map<string, unknown>([
          [address, atlas],
          [imageUrl, new Texture(first)],
        ])
        for (const [name, [x, y, width, height, page = 0]] of Object.entries(atlas.frames))
          contents.set(name, new Texture(pages[page] ?? first, x, y, width, height))
        done(contents)
      }
      const readPage = (page: number) =>
        read('image', page ? imageUrl.replace('.png', `-${page}.png`) : imageUrl, content => {
          pages[page] = content
          join()
        })
      read('json', address, content => {
        atlas = content as Atlas | undefined
        for (let page = 1; page < (atlas?.pages ?? 1); page++) {
          missing++
          readPage(page)
        }
        join()
      })
      readPage(0)
    }
  }

  /** Hands over what has arrived since the last frame; what is asked for meanwhile waits for the next frame. */
  deliver() {
    // a list may have brought them since
    for (const path of this.#missing) if (this.has(path)) this.#show(path)
    const complete = this.#idle.splice(0)
    const arrived: Job[] = []
    for (const job of this.#arrived.splice(0)) {
      if (job.held && !this.has(job.entry.url)) {
        // dropped since it was asked for
        job.held = false
        this.#queue.push(job)
      } else arrived.push(job)
    }
    this.#fetch()
    for (const { entry, contents } of arrived) {
      this.#jobs.delete(entry.url)
      if (contents) this.#hold(contents)
    }
    for (const { entry, orders } of arrived) {
      const failed = !this.has(entry.url)
      if (failed) console.warn(`${entry.url} could not be loaded`)
      for (const { order, entry } of orders) {
        if (failed) this.emit('error', entry)
        order.finished++
        attempt(order.progress, order.finished / order.total)
        if (order.finished === order.total) complete.push(order)
      }
    }
    for (const order of complete) attempt(order.done)
  }

  #hold(contents: Map<string, unknown>) {
    const holding = { names: new Map([...contents].filter(([name]) => !this.#held.has(name))) }
    for (const name of holding.names.keys()) this.#held.set(name, holding)
  }

  reset() {
    this.offAll()
    this.limit = 3
    this.formatUrl = url => url
    this.addressOf = path => path
    for (const held of [this.#held, this.#jobs, this.#wanted, this.#missing]) held.clear()
    this.#bundles = new Bundles()
    this.#queue = []
    this.#arrived = []
    this.#idle = []
    this.#loading = 0
    this.#atlasMap = {}
  }
}

export const loader = new Loader()
