import { Data } from '../data/Data'
import type { DisplayNode, Point } from '../engine'
import { game } from '../framework/game'
import { type Layer, sceneLayer } from '../framework/sceneLayer'
import { askHost } from '../platform/miniHost'
import { closes, load, loads, showAnew, shows } from './opening'

/** A toast starts afresh with every text. */
const toast = (view: string, ...args: unknown[]): void => load(['tipsRes'], () => showAnew(view, args))

/** Dialogs, toasts, the wait mark and what points at something. */
export const tips = {
  tips: loads<[text: string, sure?: () => void, cancel?: () => void, sureName?: string, cancelName?: string]>(
    'TipsPanel',
    'tipsRes',
  ),
  knowTips: loads<[text: string, title?: string, buttonName?: string]>('KnowTips', 'tipsRes'),
  sTips: (text: string, color?: string) => toast('ShortTips', text, color),
  goldTips: (amount: number | string) => toast('GoldShortTips', amount),
  /** The dialog of the mini-game host, where there is one. */
  warnTips(text: string, color?: string) {
    if (!askHost('wxAlert', '', text)) toast('WarnTips', text, color)
  },
  socketTips: loads<[text: string, reconnect?: () => void, close?: () => void]>('SocketTipsPanel', 'tipsRes'),
  removeSockeTips: closes('SocketTipsPanel'),
  appSingleTips: loads<[text: string, buttonName?: string, sure?: () => void]>('AppSinglePrompt', 'tipsRes'),
  showShareGetTips: shows('ShareGetTips'),

  /** Waits are not counted: one removal ends them all. Before the lobby has been loaded, the loading screen is enough. */
  wait() {
    if (Data.login.mainResComplete) sceneLayer.add('FrameWait')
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
