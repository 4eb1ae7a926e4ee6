/** What a release tells about its files. */
export interface ReleaseFiles {
  /** Address of each bundle → the files in it, one after the other, with their sizes in bytes. */
  bundles?: Record<string, [path: string, size: number][]>
  /** Path → a stamp that stays the same until the file changes. */
  stamps?: Record<string, string>
}

/** The path of an address, without the stamp of the release that may follow it. */
const pathOf = (url: string) => url.split('?')[0]

class Bundle {
  readonly files: ReadonlyMap<string, number>
  readonly size: number

  constructor(
    readonly url: string,
    files: [path: string, size: number][],
  ) {
    this.files = new Map(files)
    this.size = this.sizeOf(this.files.keys())
  }

  holds(url: string) {
    return this.files.has(pathOf(url))
  }

  sizeOf(paths: Iterable<string>) {
    let sum = 0
    for (const path of paths) sum += this.files.get(path) ?? 0
    return sum
  }
}

/** Small files that are fetched together, since on a phone's line a request takes longer than its answer. */
export class Bundles {
  /** Bundles that have not been fetched yet. */
  #closed: Bundle[] = []
  readonly #contents = new Map<string, Uint8Array<ArrayBuffer>>()
  #stamps: Record<string, string> = {}

  use({ bundles = {}, stamps = {} }: ReleaseFiles) {
    this.#closed = Object.entries(bundles).map(([url, files]) => new Bundle(url, files))
    this.#stamps = stamps
  }

  /** The address of a file with a stamp of its own, by which browsers know it from older releases. */
  ownAddress(url: string) {
    const [path, stamp] = url.split('?')
    return stamp && path in this.#stamps ? `${path}?v=${this.#stamps[path]}` : url
  }

  /** Bundles worth fetching for these addresses: at least half of each is wanted. Each bundle is given only once. */
  take(urls: readonly string[]): Bundle[] {
    if (!this.#closed.length) return []
    const wanted = new Set(urls.map(pathOf))
    const taken = this.#closed.filter(bundle => bundle.sizeOf(wanted) >= bundle.size / 2)
    this.#closed = this.#closed.filter(bundle => !taken.includes(bundle))
    return taken
  }

  /** Keeps the files of a bundle, but none of one that has not arrived whole. */
  open({ files, size }: Bundle, buffer?: ArrayBuffer) {
    if (buffer?.byteLength !== size) return
    let start = 0
    for (const [path, size] of files) {
      this.#contents.set(path, new Uint8Array(buffer, start, size))
      start += size
    }
  }

  /** The file, if it has come in a bundle. */
  find(url: string) {
    return this.#contents.get(pathOf(url))
  }
}
