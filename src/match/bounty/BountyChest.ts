import { CurrencyTypes } from '../../data/CurrencyTypes'
import { Data } from '../../data/Data'
import { setRes } from '../../data/utils/pictures'
import { type DisplayNode, type Label, type List, type Picture, type Timeline, timers } from '../../engine'
import { sound } from '../../framework/sound'
import { BtnScript } from '../../script/buttons/BtnScript'
import { centre } from '../../script/buttons/ButtonUtils'
import { claimReward } from './claimReward'

const TIPS_MS = 2000
const MARGIN = 28

interface ChestNodes {
  reward: Picture
  /** The ribbon that says how many victories there are. */
  wins: DisplayNode
  txt_lv: Label
  txt_wins: DisplayNode
  light_1: DisplayNode
  light_2: DisplayNode
  hopAni: Timeline
  changeAni: Timeline
  /** Holds the bubble with the rewards while it is shown. */
  r_c: DisplayNode
  tips: DisplayNode
  tips_list: List
}

/** The prize of the run. It grows with every victory; a tap tells what is in it. */
export class BountyChest {
  readonly #nodes: ChestNodes

  constructor(nodes: ChestNodes) {
    this.#nodes = nodes
    nodes.reward.attach(BtnScript).do(() => this.#showTips())
    nodes.changeAni.on('mark', () => this.draw())
    nodes.changeAni.on('complete', () => {
      if (Data.bountyRoom.isAtTop) claimReward()
    })
  }

  draw() {
    const { winNumber } = Data.bountyRoom
    const { reward, txt_lv, txt_wins, wins } = this.#nodes
    txt_lv.text = winNumber
    centre(wins, txt_lv, txt_wins)
    setRes(reward, `bounty_scene/ic_bx${winNumber}.png`)
  }

  /** Shows the chest without light around it. */
  rest() {
    this.#light(false)
    this.draw()
    this.#nodes.hopAni.play(0, true)
  }

  /** Replaces the chest of the last victory with the next one. */
  change() {
    sound.playSound('opencardbag')
    this.#light(true)
    this.#nodes.changeAni.play()
  }

  clear() {
    const { changeAni, hopAni, tips } = this.#nodes
    changeAni.stop()
    hopAni.stop()
    timers.clearAll(this)
    tips.detach()
  }

  #light(isLit: boolean) {
    this.#nodes.light_1.visible = this.#nodes.light_2.visible = isLit
  }

  /** Lists the rewards, except medals. */
  #showTips() {
    const { r_c, reward, tips, tips_list } = this.#nodes
    const { bountyRoom } = Data
    if (!bountyRoom.getRewardByWinNumber(bountyRoom.winNumber)) return
    const rewards = bountyRoom.getRewardList(bountyRoom.winNumber).filter(({ id }) => id !== CurrencyTypes.MEDAL)
    tips_list.repeatX = rewards.length
    tips_list.array = rewards
    tips.width = tips_list.width + 2 * MARGIN
    tips.x = reward.x
    tips.y = reward.y + reward.height * (1 / 2 - 1 / 10)
    r_c.add(tips)
    timers.once(TIPS_MS, this, this.#hideTips)
  }

  #hideTips() {
    this.#nodes.tips.detach()
  }
}
