/*
 * Keeps the player's name, picture and tutorial step, and counts how often explanations were
 * shown.
 */
import type { Field, Host } from '../host'

/** The player's name and looks, emotes and settings. */
export const profile: Field = {
  2090: (ask, { account }) => {
    account.step = ask.step
  },
  6501: (_, { account }) => ({ nameChanges: account.nameChanges }),
  6502: (ask, { account }) => {
    // Spaces alone are refused, but the length is taken untrimmed: 12 characters pass, 13 do not.
    if (!ask.nickname.trim() || ask.nickname.length > 12) return { code: -2 }
    account.nickName = ask.nickname
    account.nameChanges++
    return { code: 1 }
  },
  6503: (ask, { account }) => {
    // A head has to be a hero the account owns; an id of 0 skips this check.
    if (ask.headId && !account.heroes.has(ask.headId)) return { code: -1 }
    account.head = String(ask.headId)
    return { code: 1 }
  },

  7900: (_, { account }) => {
    // The order is that of the indices that 7901 to 7905 count up, so the two must change
    // together.
    const [pvp, pve, pvpExplain, crazyExplain, adventureExplain] = account.explained
    return { pvp, pve, pvpExplain, crazyExplain, adventureExplain }
  },
  7901: countExplanation(0),
  7902: countExplanation(1),
  7903: countExplanation(2),
  7904: countExplanation(3),
  7905: countExplanation(4),
}

function countExplanation(index: number) {
  return (_: unknown, { account }: Host) => {
    account.explained[index]++
    return undefined
  }
}
