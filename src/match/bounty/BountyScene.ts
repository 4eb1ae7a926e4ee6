import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { BOUNTY_MODEL } from '../../data/roomModes'
import { setRes } from '../../data/utils/pictures'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { isUnanswered } from '../../net'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { BtnScript } from '../../script/buttons/BtnScript'
import { stretchOverStage } from '../../script/coverStage'
import { Hearing } from '../../script/Hearing'
import { Confirm } from '../../script/popups/Confirm'
import { showBondsOnPostcard } from '../bonds'
import { MatchScript } from '../queue/MatchScript'
import { BountyChest } from './BountyChest'
import { BountyLineup } from './BountyLineup'
import { claimReward, isClaiming } from './claimReward'
import { REVIVE } from './earned'

const HEROES = 5

/** Space below the scrolling part. */
const MARGIN = 10

/** The home of a bounty run: heroes and cards are chosen here, then its matches begin and end here. */
export class BountyScene extends scene('bounty/BountyScene', { top: true, safeArea: true }) {
  readonly #chest = new BountyChest(this)
  readonly #lineup = new BountyLineup(this, this.lineup_c)
  readonly #losses = [this.lose_1, this.lose_2, this.lose_3]
  readonly #lossAnis = [this.lose1Ani, this.lose2Ani, this.lose3Ani]

  override onAwake() {
    this.btn_fight.attach(MatchScript).model(BOUNTY_MODEL)
    this.btn_giveUp.attach(BtnScript).do(() => Confirm.warn(Words.TIPUTILS_BOUNTY_GIVEUP, claimReward))
    this.btn_com.attach(BtnScript).do(() => Confirm.warn(Words.TIPUTILS_BOUNTY_ONKEY_CHOOSE_CARD, chooseAll))
    this.attach(Hearing).to({
      [EventName.UPDATE_BOUNTY_BATTLE]: () => this.#draw(),
      [EventName.UPDATE_BOUNTY_CHOICE]: () => this.#drawChoice(),
      [EventName.UPDATE_BOUNTY_LOSE]: () => this.#drawLosses(),
      [EventName.START_BOUNTY_FIGHT]: () => this.#chest.change(),
    })
    this.#stretch()
  }

  override onEnable() {
    this.fetter_name.text = Words.TIPUTILS_TEXT_YXJB
    this.cardgroup_name.text = Words.TIPUTILS_TEXT_KPGC
    this.txt_btn.text = Words.TIPUTILS_BTN_KSTZ
    this.btn_giveUp.label = Words.TIPUTILS_BTN_FQ
    this.btn_com.label = Words.TIPUTILS_BTN_YJWC
    Data.delayUtils.pick()
    this.tips.detach()
    this.#draw()
    // the match of a run may have come to nothing right after a new start of the client
    if (!Data.bountyRoom.isRead) {
      Control.wait()
      game.server.send(3500)
    }
  }

  /** `won` is the result of the match from which the player comes back, if there was one. */
  override addParam(won?: boolean) {
    if (won === true) this.#win()
    else if (won === false) this.#lose()
  }

  override onDisable() {
    Control.hideCommonGuidePanel()
    this.#chest.clear()
    this.#lineup.clear()
  }

  override adapterUI() {
    stretchOverStage(this.bg)
  }

  /** On a tall screen the lineup moves down to the player's thumb. Buttons and offers stand above it. */
  #stretch() {
    const { btn_fight, btn_giveUp, choice_list, choice_talent_list, lineup_c, panel } = this
    panel.height = UIAdapter.freeh() - MARGIN
    const spare = Math.max(0, UIAdapter.freeh() - this.height)
    lineup_c.y += spare * (3 / 4)
    for (const node of [btn_fight, btn_giveUp, choice_list, choice_talent_list]) node.y += spare / 3
  }

  #draw() {
    const { bountyRoom } = Data
    if (bountyRoom.isChoosing) this.#drawChoice()
    else {
      this.#showFights(true)
      this.#drawLosses()
      this.#chest.rest()
      this.#countCards()
    }
    this.#lineup.draw()
    showBondsOnPostcard(this.bonds, bountyRoom.bountyHero)
    this.#testEnd()
  }

  #showFights(areOn: boolean) {
    this.fight_c.visible = areOn
    this.choice_c.visible = !areOn
  }

  /** Five heroes first, then the cards for them. */
  #drawChoice() {
    const { allRound, bountyHero, choiceHero, choiceTalent, round } = Data.bountyRoom
    const areCards = bountyHero.length >= HEROES
    this.#showFights(false)
    this.#countCards()
    this.btn_com.visible = this.choice_talent_list.visible = areCards
    this.choice_list.visible = !areCards
    if (areCards) this.choice_talent_list.array = choiceTalent
    else this.choice_list.array = choiceHero
    setRes(this.title, `bounty_scene/img_${areCards ? 'xzcz' : 'xznc'}.png`)
    this.txt_choice.text = areCards ? `(${round - HEROES}/${allRound - HEROES})` : `(${round}/${HEROES})`
  }

  #countCards() {
    this.tg_list.array = Data.bountyRoom.getTalentGroup()
  }

  #drawLosses() {
    const { loseNumber } = Data.bountyRoom
    for (const [i, mark] of this.#losses.entries()) mark.visible = i < loseNumber
    this.#allowFight()
  }

  #allowFight() {
    this.btn_fight.mouseEnabled = !Data.bountyRoom.isOver
  }

  #win() {
    Data.bountyRoom.winNumber++
    this.#allowFight()
    this.#chest.draw()
    this.#chest.change()
  }

  #lose() {
    const place = Data.bountyRoom.loseNumber++
    this.#allowFight()
    this.#testEnd()
    const mark = this.#losses[place]
    if (mark) mark.visible = true
    this.#lossAnis[place]?.play()
  }

  /** The third defeat ends the run, unless it can be taken back; and so does the last reward. */
  #testEnd() {
    const { bountyRoom } = Data
    if (isClaiming() || !bountyRoom.isOver || isUnanswered(REVIVE)) return
    if (!bountyRoom.isAtTop && bountyRoom.videoTime > 0) Control.showBountyAlivePanel()
    else claimReward()
  }
}

/** The server chooses the cards that are missing. */
function chooseAll() {
  Control.wait()
  game.server.send(3587)
}
