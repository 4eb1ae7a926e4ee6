import { draw, type Random } from '../../practice/random'
import { AppModules } from '../../src/platform/AppModules'
import { browserShell } from '../../src/platform/browserShell'
import type { HostApi } from '../../src/platform/host/api'
import { followForeground } from '../../src/platform/host/foreground'
import type { Client } from '../client'

/** What a browser and a mini-game's host call when the phone is put away and taken up again. */
const ears: Record<string, () => void> = {}
const hears = (event: string) => (hear: () => void) => {
  ears[event] = hear
}
browserShell.addEventListener = (event, hear) => hears(event)(hear)
AppModules.init(true)
const updates = { onCheckForUpdate() {}, onUpdateReady() {}, onUpdateFailed() {} }
followForeground({ onHide: hears('hide'), onShow: hears('show'), getUpdateManager: () => updates } as object as HostApi)

const EVENTS = [
  ['pause', 'resume'],
  ['hide', 'show'],
] as const

/** Share of phones on which the client hears nothing until it is back, and then everything at once. */
const FROZEN = 0.5

/** Share of players who have just looked at something else for a moment. */
const GLANCES = 0.3

/** Puts the phone away for some ms, perhaps after a glance at it. */
export async function putAway({ line, schedule, sleep }: Client, ms: number, random: Random) {
  const [[away, back]] = draw(EVENTS, 1, random)
  if (random() < GLANCES) {
    ears[away]()
    await sleep(0, ears[back])
  }
  const { lag } = line
  const end = schedule.now() + ms
  if (random() < FROZEN) line.lag = () => Math.max(0, end - schedule.now())
  ears[away]()
  await sleep(ms, ears[back])
  line.lag = lag
}
