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

/** What can lie over the fight by its registered name; each is made when it is shown for the first time. */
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

/** What is no longer true, or in the way, when a player's time begins. */
export const INFORMATION: Popup[] = ['FightFettersPanel', 'FightHeroInfoPanel', 'FightUserInfo', 'FightSet']

/** Popups that stop the player from seeing the fight. */
const COVERING: Popup[] = [...INFORMATION, 'LookRecordCardPanel', 'OutCardHeapPanel']

/** Distance of the upper popups from the top of the design area, and height of the prompt among the free space. */
const TOP = 50
const PROMPT_HEIGHT = 0.45
/** With the bag open, the hero's panel stands so much higher: items go from one to the other. */
const ABOVE_BAG = 200

/** The fight scene's popups, bubbles and prompts. */
export abstract class FightPopups extends scene('fight/FightScene', { layer: 'bottom' }) {
  /** Takes the taps beside a popup, and goes with it. */
  readonly #cover = new PressCover(this)
  #covered?: Popup
  /** Takes all taps while the server is asked. */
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

  /** Nothing can be tapped until it is cleared. */
  showGrayMark() {
    this.#mask.lay()
  }

  clearGrayMark() {
    this.#mask.detach()
  }

  // Information, closed by its own means

  showHeroInfoPanel(onlyId: Id, hero: HeroData | undefined, level: number, uid: Id, exp: number) {
    eventUtils.event(EventName.CLEAR_GUIDE)
    // the tap lies beside the panel of the hero before: opened anew, it doesn't close by it
    this.removeHeroInfoPanel()
    const panel = this.popup('FightHeroInfoPanel')
    panel.init(onlyId, hero, level, uid, exp)
    this.showCentred(panel)
    if (Control.bagState) panel.y -= ABOVE_BAG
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

  // What somebody says, and what the fight announces

  /** Beside a head, beneath the information about the opponent. */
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
      if (name === this.#covered) this.#cover.detach()
    }
  }

  /** The next match begins without any of them. */
  protected closeAll() {
    this.clearGrayMark()
    this.closePopups(...COVERING, 'FightRuneInfoPanel', 'PlayGuide')
  }

  protected showCentred(view: DisplayNode) {
    this.add(view)
    view.x = (this.width - view.width) / 2
    view.y = (this.height - view.height) / 2
  }

  /** Placed when its content has given it its size. */
  #overCover(name: Popup, fill: (popup: Opened) => void) {
    const popup = this.popup(name)
    this.#covered = name
    this.#cover.lay(() => popup.detach())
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
