import { Data } from '../data/Data'
import { clock, type DisplayNode, type Point } from '../engine'
import { game } from '../framework/game'
import { type Layer, sceneLayer } from '../framework/sceneLayer'
import { askHost } from '../platform/miniHost'
import { onLivingLine } from '../platform/onLivingLine'
import { Control } from './Control'
import { closes, load, showAnew, shows } from './opening'

/** Shows a message in a view, in place of the view's last message. */
const says =
  <Args extends unknown[]>(view: string) =>
  (...args: Args): void =>
    load(['tipsRes'], () => showAnew(view, args))

/** Without a line there is nothing to wait for but the player's answer to one of these. */
const QUESTIONS = ['SocketTipsPanel', 'AppVersionUpdate']

const warn = says<[text: string, color?: string]>('WarnTips')

/** Dialogs, toasts, the wait mark and the pointing finger. */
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
  /** Tells the player that the line is lost. */
  socketTips:
    says<[text: string, reconnect?: () => void, close?: () => void, sureName?: string, cancelName?: string]>(
      'SocketTipsPanel',
    ),
  removeSockeTips: closes('SocketTipsPanel'),
  appSingleTips: says<[text: string, buttonName?: string, sure?: () => void]>('AppSinglePrompt'),
  showShareGetTips: shows('ShareGetTips'),

  /** One removal ends all waits. Before the first scene, the loading screen takes the place of the mark. */
  wait(since = clock.now) {
    if (!Data.login.mainResComplete || QUESTIONS.some(Control.sceneIsShow)) return
    if (!Control.sceneIsShow('FrameWait')) Data.temporary.waitingSince = since
    sceneLayer.add('FrameWait')
  },
  removeWait: closes('FrameWait'),

  /** Puts a view on top of a layer, at a point of the stage. The caller has to remove it. */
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
    if (kind === 'invite') onLivingLine(() => game.server.send(2354, inviter))
    temporary.paramUid = 0
    temporary.paramLocation = ''
  },
}
