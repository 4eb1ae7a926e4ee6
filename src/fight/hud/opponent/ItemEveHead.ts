/*
 * Fills one list cell from a LineupHero. A positive id shows head and level, id 0 shows the empty
 * sign, and the stored id decides whether a tap opens the hero's info.
 */
import { Data } from '../../../data/Data'
import type { LineupHero } from '../../../data/player'
import { setRes } from '../../../data/utils/pictures'
import { row } from '../../../framework/BaseScene'
import { BtnScript } from '../../../script/buttons/BtnScript'

/** A hero of the opponent, or an empty place. */
export class ItemEveHead extends row('fight/item/ItemEveHead') {
  #id = 0

  override onAwake() {
    this.icon.attach(BtnScript).do(() => {
      if (this.#id) Data.temporary.fightScene?.getMapLayer().showEnemyHeroInfo(this.#id)
    })
  }

  override set dataSource(hero: LineupHero | undefined) {
    if (!hero) return
    const { id } = hero
    this.#id = id
    this.nothing.visible = !id
    this.frame.visible = this.icon.visible = this.txt_lv.visible = id > 0
    if (!id) return
    setRes(this.icon, `hero_head/img_${id}.png`)
    // A hero without an entry in enemyHeroLevel reads lv.1.
    this.txt_lv.text = `lv.${Data.room.enemyHeroLevel[id] ?? 1}`
  }
}
