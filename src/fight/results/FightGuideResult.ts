import { Control } from '../../control/Control'
import { CurrencyTypes } from '../../data/CurrencyTypes'
import { Data } from '../../data/Data'
import { setHeroRes } from '../../data/faces/heroes'
import type { Id } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { amountsOf } from '../../data/prices'
import { row, scene } from '../../framework/BaseScene'
import { deployment } from '../../framework/deployment'
import { AppInterface } from '../../platform/AppInterface'
import { HeroUtils } from '../../rules/HeroUtils'
import { BtnScript } from '../../script/buttons/BtnScript'
import { announce, isWon } from './Outcome'

const GAP = 10

/** The end of the first match. It shows the heroes with which every player begins. */
export class FightGuideResult extends scene('fight/result/FightGuideResult', {
  layer: 'panel_dark',
  ani: 2,
  readAgain: 'stays',
}) {
  override onAwake() {
    this.btn_back.attach(BtnScript).do(() => {
      // a second tap must do nothing while the next screen is being loaded
      this.btn_back.mouseEnabled = false
      AppInterface.adjustEvent(deployment.tutorialEndEvent)
      Control.showMain()
    })
  }

  override onEnable() {
    this.btn_back.label = Words.TIPUTILS_BTN_JX
    this.btn_back.mouseEnabled = true
    Control.hideGuidePanel()
    const { guide, heroUtils, room } = Data
    // a player who has given up the match has lost it
    const isVictory = !room.fightResultData || isWon(room.fightResultData)
    announce(this, isVictory)
    if (guide.step <= guide.endStep) {
      guide.step = guide.endStep
      guide.save(guide.endStep)
    }
    const given = heroUtils.heroActual.filter(({ heroAccess }) => heroAccess === HeroUtils.ACCESSTYPE_DEFAULT)
    this.list.array = given.map(({ id }) => id)
  }
}

/** A new hero. One that the player had already is turned into dust. */
export class ItemGuideResultHero extends row('fight/item/ItemGuideResultHero') {
  readonly #scale = { scaleX: this.c.scaleX, scaleY: this.c.scaleY }

  constructor() {
    super()
    this.hideRes()
  }

  override set dataSource(id: Id | undefined) {
    if (!id) return
    Object.assign(this.c, this.#scale)
    setHeroRes(this.c, Data.heroUtils.heroAll[id])
    this.#showDust(dustPrice(id))
  }

  change() {
    this.res_c.visible = true
  }

  hideRes() {
    this.res_c.visible = false
  }

  #showDust(amount: Id) {
    const { res, res_c, txt_des } = this
    txt_des.text = `×${amount}`
    res.x = Math.floor((res_c.width - (txt_des.width + res.width + GAP)) / 2)
    txt_des.x = res.x + res.width + GAP
  }
}

const dustPrice = (id: Id) =>
  amountsOf(Data.heroUtils.heroByID[id]?.heroPrice).find(price => price.id === CurrencyTypes.DUST)?.number ?? 0
