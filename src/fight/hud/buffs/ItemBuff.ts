import { Data } from '../../../data/Data'
import type { Id } from '../../../data/ids'
import { isEnemy, isPlayer } from '../../../data/proxy/decks'
import { setRes } from '../../../data/utils/pictures'
import { row } from '../../../framework/BaseScene'
import type { ShownBuff } from '../../../rules/cardRoom/shownBuffs'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { CustomUnlock } from '../../../script/locks/CustomUnlock'
import { IconTip } from './IconTip'

/** Icon of a lasting effect that a card has left on one of the sides. */
export class ItemBuff extends row('fight/item/ItemBuff') {
  /** The player whose effect it is. */
  belong: Id = 0
  #buff?: ShownBuff
  #text = ''
  /** The tips of both sides open towards the middle of the screen. */
  readonly #ownTip = new IconTip(this, this.self_bg, this.self_txt, this.self_h)
  readonly #enemyTip = new IconTip(this, this.enemy_bg, this.enemy_txt, this.enemy_h)

  override onAwake() {
    this.attach(BtnScript).do(() => this.lookCard())
  }

  override onDisable() {
    this.overlying = 0
    this.#ownTip.close()
    this.#enemyTip.close()
  }

  /** The effect of a card that the table lacks has a blank icon. */
  override set dataSource(buff: ShownBuff | undefined) {
    if (!buff) return
    const { cardUtils } = Data
    const card = Data.cardDataArr[buff.cardID]
    this.#buff = buff
    this.bg.visible = this.icon.visible = card !== undefined
    if (!card) return
    const { icon, des } = cardUtils.getBuffDes(buff)
    this.#text = cardUtils.deleteChar(des)
    setRes(this.bg, cardUtils.bottomSkin(card))
    setRes(this.icon, icon && `fight_equip/${icon}.png`)
  }

  get value() {
    return this.#buff
  }

  /** Number of equal effects that the icon stands for; 0 shows none. */
  set overlying(count: number) {
    this.txt_overlying.text = count ? `×${count}` : ''
  }

  /** Whether its text is open. */
  get looking() {
    return this.#ownTip.isOpen || this.#enemyTip.isOpen
  }

  lookCard() {
    if (isPlayer(this.belong)) this.#ownTip.open(this.#text)
    else if (isEnemy(this.belong)) this.#enemyTip.open(this.#text)
  }

  /** Lets the icon burst when its effect is new, or may be seen from now on. */
  effectHandler() {
    const burst = this.icon.component(CustomUnlock) ?? this.icon.attach(CustomUnlock)
    burst.unlock()
  }
}
