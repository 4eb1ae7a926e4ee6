/** What a release tells about the files that browsers keep. Their names change with their content. */
export interface ReleaseFiles {
  /** Address of each bundle → the files in it, one after the other, with their sizes in bytes. */
  bundles?: Record<string, [path: string, size: number][]>
  /** Path → the stamp in the file's name. */
  stamps?: Record<string, string>
}

/** Where a release keeps the file of a path: "common/bg.png" → "assets/common/bg.12bbedf3.png". */
export const keptAt = (path: string, stamp: string) => `assets/${path.replace(/\.\w+$/, `.${stamp}$&`)}`

/** The path of an address, without the query that may follow it. */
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

  /** Where the file of an address is fetched: no other release has another one there, so browsers may keep it. */
  ownAddress(url: string) {
    const path = pathOf(url)
    return path in this.#stamps ? keptAt(path, this.#stamps[path]) : url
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
