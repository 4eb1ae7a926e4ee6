import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'

/** The number of a deck; a tap puts the deck to use. */
export class ItemHeroGroupTab extends row('heroes/ItemHeroGroupTab') {
  #index = 0

  override onAwake() {
    this.icon.attach(BtnScript).do(() => {
      if (this.#isUsed) return
      // a lineup that is pasted, or a new name, would still reach the former deck
      Control.wait()
      game.server.send(2067, this.#index)
    })
  }

  override set dataSource(deck: { index: number } | undefined) {
    if (!deck) return
    this.#index = deck.index
    const { icon, txt_index } = this
    setRes(icon, `hero_scene/bt_page${this.#isUsed ? 2 : 1}.png`)
    txt_index.text = deck.index
    txt_index.color = this.#isUsed ? '#4A2406' : '#95addf'
  }

  get #isUsed() {
    return this.#index === Data.user.battleIndex
  }
}
