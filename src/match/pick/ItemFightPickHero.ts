import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { sound } from '../../framework/sound'
import { viewGray } from '../../framework/utils/nodes'
import { BtnCrossScript } from '../../script/buttons/BtnScript'
import { BanPickData } from './BanPickData'
import { isTurnOf, self } from './sides'

/** Gap between the names of race and profession, which are centred together. */
const GAP = 10
/** Colours of race and profession, for a chosen hero and for the others. */
const [ON_GOLD, ON_NIGHT] = ['#FFFFFF', '#B4C0F0']

/** A hero that can be picked, in the pool and in suggested lineups. */
export class ItemFightPickHero extends row('pick/ItemFightPickHero') {
  #id = 0

  override onAwake() {
    this.c.attach(BtnCrossScript).do(() => this.#toggle())
    this.btn_info.attach(BtnCrossScript).do(() => {
      if (this.#hero) Control.showHeroInfoPanel(this.#hero)
    })
  }

  override set dataSource(id: number | undefined) {
    if (!id) return
    this.#id = id
    this.#draw()
  }

  /** Points a beginner to this hero, if it has the given id. */
  showSgh(id?: number) {
    this.hand.visible = id === this.#id
  }

  get #hero() {
    return Data.heroUtils.heroAll[this.#id]
  }

  #draw() {
    const id = this.#id
    const hero = this.#hero
    if (!hero) return
    const { heroUtils } = Data
    this.txt_name.text = hero.name
    this.txt_race.text = heroUtils.valueToName(hero.kind)
    this.txt_duty.text = heroUtils.valueToName(hero.profession)
    this.txt_race.x = (this.width - this.txt_race.width - GAP - this.txt_duty.width) / 2
    this.txt_duty.x = this.txt_race.x + this.txt_race.width + GAP
    setRes(this.race_img, `race_class_icon/img_race_icon_${hero.kind}.png`)
    setRes(this.duty_img, `race_class_icon/img_class_icon_${hero.profession}.png`)
    setRes(this.head, `hero_head/img_${id}.png`)

    const isPicked = BanPickData.selfLineup.includes(id)
    const isChosen = !isPicked && BanPickData.choiceList.includes(id)
    const isLocked = !isPicked && !isChosen && !hero.have
    this.picked.visible = isPicked
    this.chosen.visible = isChosen
    this.lock.visible = isLocked
    setRes(this.bottom, `banpick/img_hbox${isChosen ? 2 : 1}.png`)
    this.txt_race.color = this.txt_duty.color = isChosen ? ON_GOLD : ON_NIGHT
    viewGray(this.c, isPicked || isLocked, true)
  }

  /** Chooses the hero or gives it up again. The server tells both players of every change. */
  #toggle() {
    sound.button()
    if (!isTurnOf(self)) return
    const id = this.#id
    const { choiceList, choiceNumber, selfLineup } = BanPickData
    if (choiceList.includes(id)) choiceList.splice(choiceList.indexOf(id), 1)
    else if (selfLineup.includes(id) || !this.#hero?.have) return
    else if (choiceList.length >= choiceNumber) Control.sTips(Words.TIPUTILS_HERO_PICK_FULL_TIPS)
    else {
      Control.removeFingerPanel()
      choiceList.push(id)
    }
    this.#draw()
    eventUtils.event(EventName.UPDATE_BP_SELECT_STATUS)
    game.server.send(3172, Data.room.model, choiceList)
  }
}
