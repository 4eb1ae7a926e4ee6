import { storage } from '../../engine'
import { miniGame } from '../miniGame'

/** Values that the host refused, as JSON in the engine's storage. They win over what the host still holds. */
const REFUSED = 'refused_by_host'

function refusedValues(): Record<string, string> {
  try {
    return { ...JSON.parse(storage.get(REFUSED) ?? '{}') }
  } catch {
    return {}
  }
}

/** Keeps a value as text: on mini-games the host does, everywhere else the engine. */
export function saveLocal(key: string, value: string | number | boolean) {
  const { host } = miniGame
  if (!host) return storage.set(key, value)
  const refused = refusedValues()
  try {
    host.setlocal(key, String(value))
    if (!(key in refused)) return
    delete refused[key]
  } catch {
    refused[key] = String(value)
  }
  storage.set(REFUSED, JSON.stringify(refused))
}

/** The stored text; null when there is none, or an empty one. */
export function getLocal(key: string): string | null {
  const { host } = miniGame
  if (!host) return storage.get(key)
  const refused = refusedValues()[key]
  if (refused !== undefined) return refused || null
  try {
    return host.getlocal(key) || null
  } catch {
    return null
  }
}
