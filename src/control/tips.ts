import { Data } from '../data/Data'
import { clock, type DisplayNode, type Point } from '../engine'
import { game } from '../framework/game'
import { type Layer, sceneLayer } from '../framework/sceneLayer'
import { askHost } from '../platform/miniHost'
import { Control } from './Control'
import { closes, load, showAnew, shows } from './opening'

/** The latest word counts: it takes the place of the one before. */
const says =
  <Args extends unknown[]>(view: string) =>
  (...args: Args): void =>
    load(['tipsRes'], () => showAnew(view, args))

const warn = says<[text: string, color?: string]>('WarnTips')

/** Dialogs, toasts, the wait mark and what points at something. */
export const tips = {
  tips: says<[text: string, sure?: () => void, cancel?: () => void, sureName?: string, cancelName?: string]>(
    'TipsPanel',
  ),
  knowTips: says<[text: string, title?: string, buttonName?: string]>('KnowTips'),
  sTips: says<[text: string, color?: string]>('ShortTips'),
  goldTips: says<[amount: number | string]>('GoldShortTips'),
  /** The dialog of the mini-game host, where there is one. */
  warnTips(text: string, color?: string) {
    if (!askHost('wxAlert', '', text)) warn(text, color)
  },
  /** There is no line. */
  socketTips:
    says<[text: string, reconnect?: () => void, close?: () => void, sureName?: string, cancelName?: string]>(
      'SocketTipsPanel',
    ),
  removeSockeTips: closes('SocketTipsPanel'),
  appSingleTips: says<[text: string, buttonName?: string, sure?: () => void]>('AppSinglePrompt'),
  showShareGetTips: shows('ShareGetTips'),

  /** Waits are not counted: one removal ends them all. Before the lobby has been loaded, the loading screen is enough. */
  wait() {
    // without a line there is nothing to wait for but the player's answer
    if (!Data.login.mainResComplete || Control.sceneIsShow('SocketTipsPanel')) return
    if (!Control.sceneIsShow('FrameWait')) Data.temporary.waitingSince = clock.now
    sceneLayer.add('FrameWait')
  },
  removeWait: closes('FrameWait'),

  /** Puts a view that its owner removes on top of a layer, at a point of the stage. */
  appointTips(layer: string | Layer, view: DisplayNode, position: Point) {
    const { c, maskNode } = typeof layer === 'string' ? sceneLayer.layerOf(layer) : layer
    const { x, y } = c.toLocal(position)
    view.x = x
    view.y = y
    if (maskNode) c.add(maskNode)
    c.add(view)
  },
  clearCommonElement() {
    sceneLayer.clearLayer('common')
  },

  showFingerPanel: shows<[from: Point, to?: Point, click?: boolean]>('FingerPanel'),
  removeFingerPanel: closes('FingerPanel'),

  /** Answers the invitation by which the player came. Nobody invites himself, whatever a link says. */
  shareOrder() {
    const { temporary, user } = Data
    const inviter = Number(temporary.paramUid)
    const kind = temporary.paramLocation
    if (!Number.isSafeInteger(inviter) || inviter <= 0 || inviter === Number(user.uid)) return
    if (!['invite', 'friendFight'].includes(kind)) return
    if (kind === 'invite') game.server.send(2354, inviter)
    temporary.paramUid = 0
    temporary.paramLocation = ''
  },
}
