import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { eventUtils } from '../../framework/events'
import { BtnScript } from '../../script/buttons/BtnScript'
import { sendToBar } from '../../script/gains/flight'
import { Hearing } from '../../script/Hearing'
import type { BlessOffer } from '../events/EventInfo'
import { AdventureSuggest } from '../run/AdventureSuggest'
import { type Blessing, blessingOf } from '../run/blessingOf'

/** Event: another offer is about to be marked. */
const RESET = 'reset_choice_bless_btn'

/** Positions and sizes in a plain offer, and in the marked one, which stands out. */
const LYING = { y: 70, height: 420, icon: 196, middle: 164, name: 292, color: '#F7F5FF' }
const RISEN = { y: 0, height: 470, icon: 232, middle: 172, name: 342, color: '#FFE28A' }

/** A blessing or pact on offer. */
export class ItemAdventureChoiceBless extends row('blessings/ItemAdventureChoiceBless') {
  value!: BlessOffer
  blessing!: Blessing
  isChoice = false
  /** Runs when a tap has marked the offer, or removed its mark. */
  clickHandler?: (cell: ItemAdventureChoiceBless) => void
  #mood = 'bless'

  override onAwake() {
    this.box.attach(BtnScript).do(() => this.choiceHandler())
    this.attach(Hearing).to({ [RESET]: () => this.resetChoice() })
  }

  override set dataSource(offer: BlessOffer | undefined) {
    if (!offer) return
    this.value = offer
    this.blessing = blessingOf(offer.blessOrDemonID)
    setRes(this.icon, this.blessing.icon)
    this.txt_name.text = this.blessing.name
    this.resetChoice()
    AdventureSuggest.mark(this.box, offer.blessOrDemonID)
  }

  /** Whether the statue or the demon makes the offer. */
  set mood(value: 'bless' | 'demon') {
    this.#mood = value
    this.#draw()
  }

  /** Marks the offer; a second tap removes the mark. */
  choiceHandler() {
    const isChoice = !this.isChoice
    if (isChoice) eventUtils.event(RESET)
    this.isChoice = isChoice
    this.#draw()
    this.clickHandler?.(this)
  }

  resetChoice() {
    this.isChoice = false
    this.#draw()
  }

  toBottomBless() {
    sendToBar(this.icon, 'bless')
  }

  #draw() {
    const { box, frame, icon, isChoice, light, txt_name } = this
    const place = isChoice ? RISEN : LYING
    setRes(frame, `adventure_choice/${isChoice ? 'on' : 'box'}_${this.#mood}.png`)
    light.visible = isChoice
    box.y = place.y
    box.height = frame.height = place.height
    icon.y = place.middle
    icon.width = icon.height = place.icon
    txt_name.y = place.name
    txt_name.color = place.color
  }
}
