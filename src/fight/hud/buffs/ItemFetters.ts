import { Data } from '../../../data/Data'
import { isPlayer } from '../../../data/proxy/decks'
import { setRes } from '../../../data/utils/pictures'
import { RichText } from '../../../engine'
import { row } from '../../../framework/BaseScene'
import { clearScript, viewGray } from '../../../framework/utils/nodes'
import { htmlCustomTxt } from '../../../framework/utils/richText'
import type { BondRow } from '../../../rules/FettersUtils'
import { BtnCrossScript } from '../../../script/buttons/BtnScript'
import { FettersUnlock } from '../../../script/locks/CustomUnlock'

const OUTLINE = { stroke: 4, strokeColor: '#1A1440' }
const REACHED = { color: '#2deaf1', bold: true, ...OUTLINE }
const OPEN = { color: '#ffffff', bold: true, ...OUTLINE }

/** A bond of one side: how many heroes count towards it, and how many it takes. */
export class ItemFetters extends row('fight/item/ItemFetters') {
  /** Three thresholds around the one reached. */
  readonly #tiers = new RichText()
  #bond?: BondRow
  #greysOut = false

  override onAwake() {
    this.mouseThrough = true
    this.#tiers.leading = 3
    this.#tiers.x = this.txt_info.x
    this.info.add(this.#tiers)
    this.c.attach(BtnCrossScript).do(() => Data.temporary.fightScene?.showFettersExplainPanel(this.#bond))
  }

  override set dataSource(bond: BondRow | undefined) {
    if (!bond) return
    this.#bond = bond
    const { data, trigger_data } = bond
    this.txt_name.text = Data.heroUtils.valueToName(data.raceDute)
    this.txt_num.text = trigger_data.number
    setRes(this.icon, `race_class_icon/${data.icon}.png`)
    this.#showTiers(bond)
    this.#activation()
  }

  /** Whether the hexagon of a bond that is not in force is grey, and not only its picture. The texts stay light. */
  set levelActivation(value: boolean) {
    this.#greysOut = value
    this.#activation()
  }

  hideLevel() {
    this.info.visible = false
  }

  /** Bursts if the bond has changed. A bond of the opponent does so only when its change may be seen. */
  bombAnimation() {
    const { fetters, fdUtils } = Data
    if (!this.#bond) return
    const { uid, data } = this.#bond
    if (!fetters.getChange(uid, data.raceDute) || !(isPlayer(uid) || fdUtils.isComplete)) return
    fetters.clearChange(uid, data.raceDute)
    clearScript(this.icon, FettersUnlock)
    this.icon.attach(FettersUnlock).scaleSize(0.3).unlock()
  }

  #showTiers({ trigger_data }: BondRow) {
    const { fontSize, width } = this.txt_info
    const segments = trigger_data.list.flatMap((tier, i) => [
      ...(i ? ['/', OPEN] : []),
      tier,
      i === trigger_data.listIndex ? REACHED : OPEN,
    ])
    htmlCustomTxt(this.#tiers, { align: 'center', valign: 'middle', fontSize, width, height: 'auto' }, ...segments)
  }

  /** Greys out a bond that is not in force. It is drawn as one picture, so that the grey is worked out only once. */
  #activation() {
    const isIdle = (this.#bond?.trigger_data.listIndex ?? -1) < 0
    viewGray(this.hex, isIdle && this.#greysOut, true)
    viewGray(this.icon, isIdle, true)
    this.cached = isIdle
  }
}
