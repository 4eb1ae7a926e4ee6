import type { Field, Host } from '../host'

/** The player's name and looks, emotes and settings. */
export const profile: Field = {
  2090: (ask, { account }) => {
    account.step = ask.step
  },
  6001: (_, { account }) => ({ inUse: account.frame, frames: [...account.frames] }),
  6002: (ask, { account }) => {
    if (ask.frameId && !account.frames.has(ask.frameId)) return { code: -1 }
    account.frame = ask.frameId
    return { code: 1, inUse: ask.frameId }
  },
  6201: (_, { account }) => ({ inUse: account.tower, skins: [...account.towers] }),
  6202: (ask, { account }) => {
    if (ask.towerSkinId && !account.towers.has(ask.towerSkinId)) return { code: -1 }
    account.tower = ask.towerSkinId
    return { code: 1, inUse: ask.towerSkinId }
  },
  6501: (_, { account }) => ({ nameChanges: account.nameChanges }),
  6502: (ask, { account }) => {
    if (!ask.nickname.trim() || ask.nickname.length > 12) return { code: -2 }
    account.nickName = ask.nickname
    account.nameChanges++
    return { code: 1 }
  },
  6503: (ask, { account }) => {
    if (ask.headId && !account.heroes.has(ask.headId)) return { code: -1 }
    account.head = String(ask.headId)
    return { code: 1 }
  },

  7001: (ask, host) => emotesOf(ask.uid, host),
  7002: (ask, host) => {
    host.account.blocked.add(ask.uid)
    return emotesOf(ask.uid, host)
  },
  7003: (ask, host) => {
    host.account.blocked.delete(ask.uid)
    return emotesOf(ask.uid, host)
  },
  7004: (_, { account }) => ({ emotes: account.emoteBar, owned: [...account.emotes] }),
  7005: (ask, { account }) => {
    if (ask.emotes.some(id => id && !account.emotes.has(id))) return { code: -1 }
    account.emoteBar = [...ask.emotes]
    return { code: 1, emotes: account.emoteBar }
  },

  7900: (_, { account }) => {
    const [pvp, pve, pvpExplain, crazyExplain, adventureExplain] = account.explained
    return { pvp, pve, pvpExplain, crazyExplain, adventureExplain }
  },
  7901: countExplanation(0),
  7902: countExplanation(1),
  7903: countExplanation(2),
  7904: countExplanation(3),
  7905: countExplanation(4),
}

const emotesOf = (uid: number, { account }: Host) => ({ uid, blocked: Number(account.blocked.has(uid)) })

function countExplanation(index: number) {
  return (_: unknown, { account }: Host) => {
    account.explained[index]++
    return undefined
  }
}
