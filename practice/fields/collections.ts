import type { Field, Host } from '../host'
/** Head frames, towers and emotes. */
export const collections: Field = {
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
}

const emotesOf = (uid: number, { account }: Host) => ({ uid, blocked: Number(account.blocked.has(uid)) })
