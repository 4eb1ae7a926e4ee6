import { Control } from '../../control/Control'
import type { Id } from '../../data/ids'
import type { HeroData } from '../../data/rows'
import type { DisplayNode, Point } from '../../engine'
import { type BaseScene, scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { dismiss } from '../../script/popups/dismiss'
import { PressCover } from '../../script/popups/PressCover'
import { letGo } from '../letGo'

/** Registered names of the popups that can lie over the fight. Each is made when it is shown for the first time. */
type Popup =
  | 'FightFettersPanel'
  | 'FightRuneInfoPanel'
  | 'OutCardHeapPanel'
  | 'LookRecordCardPanel'
  | 'FightHeroInfoPanel'
  | 'FightUserInfo'
  | 'FightSet'
  | 'PlayGuide'
  | 'GameExplainPanel'
  | 'HeadChat'
  | 'BuildChat'
  | 'GrowCombatPrompt'

/** A popup as the fight opens it. */
type Opened = BaseScene & { init(...args: unknown[]): void; show(id?: number): void; offx: number }

/** Popups that are outdated, or in the way, when the time to play cards begins. */
export const INFORMATION: Popup[] = ['FightFettersPanel', 'FightHeroInfoPanel', 'FightUserInfo', 'FightSet']

/** Popups that stop the player from seeing the fight. */
const COVERING: Popup[] = [...INFORMATION, 'LookRecordCardPanel', 'OutCardHeapPanel']

/** Distance of the upper popups from the top of the design area, and share of the free height above the prompt. */
const TOP = 50
const PROMPT_HEIGHT = 0.45
/** How much higher a hero's panel stands above bag and supplies, so that items can be dragged between the two. */
const ABOVE_PANEL = 200

/** The fight scene's popups, bubbles and prompts. */
export abstract class FightPopups extends scene('fight/FightScene', { layer: 'bottom', readAgain: 'stays' }) {
  /** Closes the popup at a tap beside it. */
  readonly #cover = new PressCover(this)
  /** Takes all taps while the client waits for the server. */
  readonly #mask = new PressCover(this)

  sceneIsShow(): boolean {
    return COVERING.some(name => sceneLayer.get(name)?.onDisplay)
  }

  /** Closes whatever a tap beside it would close, also on the layers above the fight. */
  closeInformation() {
    this.closePopups(...COVERING)
    const views = sceneLayer.layers.flatMap(({ c }) => c.children)
    for (const view of views) if (view.component(ClickStageRemove)) dismiss(view)
  }

  /** Nothing covers a fight that begins, nor a result. */
  clearView() {
    letGo()
    this.closeInformation()
    this.closePopups('FightRuneInfoPanel', 'PlayGuide')
    sceneLayer.remove('EquipExplainPanel')
    Control.clearEt()
  }

  // Information, closed by a tap beside it

  showFettersExplainPanel(bond: unknown) {
    eventUtils.event(EventName.CLEAR_GUIDE)
    this.#overCover('FightFettersPanel', panel => panel.init(bond))
  }

  showRuneInfoPanel(rune: Id) {
    this.#overCover('FightRuneInfoPanel', panel => panel.addParam(rune))
  }

  /** The cards that both players have used. */
  showAllOutCardPanel(plays: unknown[]) {
    Control.showOutCardHeapPanel(plays)
  }

  showLookRecordCardPanel(card: unknown, _uid?: Id) {
    eventUtils.event(EventName.CLEAR_GUIDE)
    this.#overCover('LookRecordCardPanel', panel => panel.init(card))
  }

  /** Nothing can be tapped until the mark is cleared. */
  showGrayMark() {
    this.#mask.lay()
  }

  clearGrayMark() {
    this.#mask.detach()
  }

  // Information that closes itself

  showHeroInfoPanel(onlyId: Id, hero: HeroData | undefined, level: number, uid: Id, exp: number) {
    eventUtils.event(EventName.CLEAR_GUIDE)
    // the tap lies beside the panel of the hero shown before, and would close it; opened anew, the panel stays
    this.removeHeroInfoPanel()
    const panel = this.popup('FightHeroInfoPanel')
    panel.init(onlyId, hero, level, uid, exp)
    this.showCentred(panel)
    if (Control.bagState || Control.supplyState) panel.y -= ABOVE_PANEL
  }

  removeHeroInfoPanel() {
    this.closePopups('FightHeroInfoPanel')
  }

  showEnemyInfo() {
    this.#showAbove('FightUserInfo')
  }

  showFightSet() {
    this.#showAbove('FightSet')
  }

  // What players say, and what the fight announces

  /** Shows a player's message beside the player's head, beneath the information about the opponent. */
  showHeadChat(point: Point, id: number) {
    const bubble = this.#bubble('HeadChat', point, id)
    bubble.pivotY = bubble.height / 2
    const info = sceneLayer.get('FightUserInfo')
    if (info?.parent === this) this.setChildIndex(bubble, this.childIndex(info))
  }

  showBuildChat(point: Point, id: number) {
    const bubble = this.#bubble('BuildChat', point, id)
    bubble.pivotX = bubble.width / 2
    bubble.pivotY = bubble.height
  }

  growCombatPrompt() {
    const prompt = this.popup('GrowCombatPrompt')
    prompt.show()
    this.add(prompt)
    prompt.x = Math.floor((this.width - prompt.width) / 2)
    prompt.y = (this.height - prompt.height) * PROMPT_HEIGHT
  }

  protected popup(name: Popup): Opened {
    return sceneLayer.registe(name) as Opened
  }

  protected closePopups(...names: Popup[]) {
    for (const name of names) {
      const popup = sceneLayer.get(name)
      if (popup?.parent === this) popup.detach()
    }
  }

  /** Closes all popups, at the end of a match and before the next one. */
  protected closeAll() {
    this.clearGrayMark()
    this.closePopups(...COVERING, 'FightRuneInfoPanel', 'PlayGuide')
  }

  protected showCentred(view: DisplayNode) {
    this.add(view)
    view.x = (this.width - view.width) / 2
    view.y = (this.height - view.height) / 2
  }

  /** Shows a popup over the cover. It is placed after it is filled, since its size depends on its content. */
  #overCover(name: Popup, fill: (popup: Opened) => void) {
    const popup = this.popup(name)
    this.#cover.lay(popup)
    this.add(popup)
    fill(popup)
    this.showCentred(popup)
  }

  #showAbove(name: Popup) {
    const popup = this.add(this.popup(name))
    popup.x = Math.floor((this.width - popup.width) / 2)
    popup.y = TOP
  }

  #bubble(name: Popup, point: Point, id: number): Opened {
    const bubble = this.add(this.popup(name))
    bubble.show(id)
    Object.assign(bubble, this.toLocal(point))
    return bubble
  }
}
