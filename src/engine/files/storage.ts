/** Values that last for this run only: in tests all of them, else those that a full or forbidden store refuses. */
const kept = new Map<string, string>()

const store = (): Storage | undefined => {
  try {
    return globalThis.document ? globalThis.localStorage : undefined
  } catch {
    return undefined
  }
}

/** Texts that are kept from run to run. An empty one counts as none: some hosts give it for what was never stored. */
export const storage = {
  get(key: string): string | null {
    try {
      return (kept.get(key) ?? store()?.getItem(key)) || null
    } catch {
      return null
    }
  },

  /** Stores the value as text, at once. */
  set(key: string, value: unknown) {
    const text = String(value)
    const place = store()
    try {
      if (!place) throw new Error('no store')
      place.setItem(key, text)
      kept.delete(key)
    } catch {
      kept.set(key, text)
    }
  },

  /** Whether a new start finds everything that was stored. */
  get lasts() {
    return !kept.size
  },
}

export const resetStorage = () => kept.clear()
