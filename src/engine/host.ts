import type { Bitmap } from './files/texture'
import type { TextInput } from './nodes/input'

export interface FileContents {
  image: Bitmap
  json: unknown
  text: string
  buffer: ArrayBuffer
  /** Played by its address; the content says only that it is there. */
  sound: true
}

/** What the tree needs of the place where it runs: a browser, or Node for the tests. */
export interface Host {
  /** Font family of all texts. */
  font: string
  /** Measures texts. */
  context: Pick<CanvasRenderingContext2D, 'font' | 'measureText'>
  /** Reads a file, from its bytes if they are there already; gives nothing if that fails. */
  read<K extends keyof FileContents>(
    kind: K,
    url: string,
    done: (content?: FileContents[K]) => void,
    bytes?: Uint8Array<ArrayBuffer>,
  ): void
  /** Plays a file once. `end` is called when it is over or cannot be played, unless it is stopped before. */
  play(url: string, end: (isComplete: boolean) => void, fromSeconds?: number, strength?: number): Playing
  /** Puts a real text field over the node until the returned function is called. */
  edit(input: TextInput): () => void
}

export interface Playing {
  pause(): void
  resume(): void
  stop(): void
}

const missing = new Proxy({} as Host, {
  get() {
    throw new Error('the engine has not been started')
  },
})

export let host = missing

export function useHost(next: Host = missing) {
  host = next
}
