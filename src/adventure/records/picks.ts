import { Data } from '../../data/Data'
import { type Id, sameId } from '../../data/ids'
import { getLocal, saveLocal } from '../../framework/utils/storage'

/** A recommendation of the strategy that the run follows; status 1: the player has it. */
export interface Pick {
  id: Id
  status: number
}

const CACHE = 'ROOKIE_COMPONENT_CACHE'
const MOST = 3

const isPick = (kept: Partial<Pick> | null): kept is Pick => ['number', 'string'].includes(typeof kept?.id)

const has = (ids: readonly Id[], id: Id) => ids.some(other => sameId(other, id))

/** Cards, equipment worn, runes, blessings and pacts: those of the player, or of the strategy. */
function holdings(ofStrategy: boolean): (readonly Id[])[] {
  const { adventureUtils: run } = Data
  const { suggestData } = run
  if (ofStrategy && !suggestData) return []
  const lineup = ofStrategy ? suggestData?.list : undefined
  const { blessArr, demonArr } = (ofStrategy && suggestData) || run
  return [run.heroTalentList(lineup), run.heroEquipList(lineup), run.heroRuneList(lineup), blessArr, demonArr]
}

/** Removes a random id from the pool, and returns it in a list. */
const draw = (pool: Id[]) => pool.splice(Math.floor(pool.length * Math.random()), 1)

/** Up to three things at random; those that the player still lacks come first. */
function drawPicks(): Pick[] {
  const own = holdings(false)
  const kinds = holdings(true)
  const missing = kinds.flatMap((ids, kind) => ids.filter(id => !has(own[kind], id)))
  const owned = kinds.flatMap((ids, kind) => ids.filter(id => has(own[kind], id)))
  const picks: Pick[] = []
  while (picks.length < MOST && missing.length + owned.length) {
    const status = missing.length ? 0 : 1
    const [id] = draw(status ? owned : missing)
    picks.push({ id, status })
  }
  return picks
}

/** The picks that the device has stored, if any. Those that the player has found since are marked. */
function keptPicks(): Pick[] {
  let kept: unknown
  try {
    kept = JSON.parse(getLocal(CACHE) || '""')
  } catch {
    console.error('攻略助手数据错误', getLocal(CACHE))
  }
  if (!Array.isArray(kept)) return []
  const own = holdings(false).flat()
  return kept.filter(isPick).map(({ id, status }) => ({ id, status: has(own, id) ? 1 : status }))
}

/** What the player is advised to look for. The picks stay until `forgetPicks`, also when the game is started again. */
export function currentPicks(): Pick[] {
  const kept = keptPicks()
  const picks = kept.length ? kept : drawPicks()
  saveLocal(CACHE, JSON.stringify(picks))
  return picks
}

export const forgetPicks = () => saveLocal(CACHE, JSON.stringify(''))
