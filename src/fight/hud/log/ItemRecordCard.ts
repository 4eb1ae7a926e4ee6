import { Control } from '../../../control/Control'
import { CompareUtils } from '../../../data/CompareUtils'
import { Data } from '../../../data/Data'
import { type Id, sameId } from '../../../data/ids'
import { Words } from '../../../data/LanguageUtils'
import { isEnemy, isPlayer } from '../../../data/proxy/decks'
import { ADVENTURE_MODEL, BOUNTY_MODEL } from '../../../data/roomModes'
import type { CardData } from '../../../data/rows'
import { setRes } from '../../../data/utils/pictures'
import { row } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { viewGray } from '../../../framework/utils/nodes'
import { umaSendEvent } from '../../../platform/MiniInterface'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { Hearing } from '../../../script/Hearing'
import { CustomUnlock } from '../../../script/locks/CustomUnlock'

/** A card that a player has played (type 1) or thrown away (2). */
export interface PlayRecord {
  value: Id // the card
  type: number
  uid: Id
  round: number
}

const THROWN_AWAY = 2

/** A small card: one that was played, or any card of a list. */
export class ItemRecordCard extends row('fight/item/ItemRecordCard') {
  protected card?: CardData
  /** Whether the card is face down. */
  protected islock = false
  #uid?: Id
  #showsOwned = false

  override onAwake() {
    this.attach(BtnScript).do(() => this.lookCard())
    this.attach(Hearing).to({
      [EventName.UPDATE_TALENT_CAN_USED]: () => this.test(),
      [EventName.FIGHT_EVE_OVER]: () => this.#reveal(),
    })
  }

  override onDisable() {
    viewGray(this.c, false)
    this.#showsOwned = false
    this.islock = false
  }

  override set dataSource(value: PlayRecord | { id: Id } | Id | undefined) {
    const record: Partial<PlayRecord & { id: Id }> = typeof value === 'object' ? value : { id: value }
    const id = record.value ?? record.id ?? ''
    const { cardUtils } = Data
    this.card = Data.cardDataArr[id]
    this.#uid = record.uid
    for (const part of [this.bg, this.icon, this.user]) part.visible = this.card !== undefined
    this.throwImg.visible = record.type === THROWN_AWAY
    if (!this.card) return
    setRes(this.bg, cardUtils.bottomSkin(this.card))
    setRes(this.icon, `fight_equip/${this.card.cardRes}.png`)
    setRes(this.user, this.#mark)
    this.test()
    if (this.#isHeldBack(id)) this.eveInit()
    else this.eveOver()
  }

  /** Whether cards that the player lacks are grey. */
  set testHave(value: boolean) {
    this.#showsOwned = value
    this.test()
  }

  test() {
    if (this.#showsOwned && this.card) viewGray(this.c, !CompareUtils.card([this.card.id]), true)
  }

  /** Turns the card face down. */
  eveInit() {
    this.#turn(false)
  }

  /** Turns the card face up, unless the opponent keeps the deck private. */
  eveOver() {
    this.#turn(!this.isPrivate)
  }

  /** Plays the animation of a card that has just been added. */
  play() {
    this.ani.play()
  }

  lookCard() {
    if (!this.card || this.isClosed()) return
    umaSendEvent('battle1')
    if (Data.temporary.scene === 'fight') Data.temporary.fightScene?.showLookRecordCardPanel(this.card, this.#uid)
    else this.showInfo()
  }

  protected showInfo() {
    Control.hideCommonGuidePanel()
    Control.showTalentInfoPanel(this.card)
  }

  /** Whether the card is face down and cannot be looked at. If it stays so, the player is told why. */
  protected isClosed(): boolean {
    if (this.islock && this.isPrivate) Control.sTips(Words.TIPUTILS_ENEMYCLOSEGROUP)
    return this.islock
  }

  /** Whether the card belongs to an opponent with a private deck. Only decks of other players can be private. */
  protected get isPrivate() {
    const { enemy, room } = Data
    return this.#isEnemy && !enemy.openGroup && room.model !== ADVENTURE_MODEL && room.model !== BOUNTY_MODEL
  }

  get #isEnemy() {
    return this.#uid !== undefined && isEnemy(this.#uid)
  }

  get #mark() {
    if (this.#isEnemy) return 'fight_card/img_scbg2.png'
    return this.#uid !== undefined && isPlayer(this.#uid) ? 'fight_card/img_scbg1.png' : ''
  }

  /** What the opponent has played in this round is seen when the player's own turn is over. */
  #isHeldBack(id: Id) {
    const { fdUtils, room, temporary } = Data
    if (temporary.scene !== 'fight' || room.model === ADVENTURE_MODEL || !this.#isEnemy || fdUtils.isComplete)
      return false
    return fdUtils.enemyTempOutCardMemeryArr.some(card => sameId(card, id))
  }

  #reveal() {
    if (!this.islock || this.isPrivate) return
    this.#turn(true)
    const burst = this.icon.component(CustomUnlock) ?? this.icon.attach(CustomUnlock)
    burst.unlock()
  }

  #turn(isUp: boolean) {
    this.islock = !isUp
    this.mystical.visible = !isUp
    this.c.visible = isUp
  }
}

declare module '../../../framework/EventArgs' {
  interface EventArgs {
    [EventName.RECORD_OUT_CARD]: [play?: PlayRecord]
    OUT_CARD_ADD_HANDLER: [plays: PlayRecord[]]
  }
}
