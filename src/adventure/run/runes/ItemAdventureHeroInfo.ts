/*
 * Rows for a list of heroes that also serves as a filter. The base class draws the head and the
 * count and remembers the id; the subclasses decide what is counted and which event a tap sends,
 * with the hero's id as its argument. Id 0 stands for all heroes.
 */
import type { RunHero } from '../../../data/player'
import { setRes } from '../../../data/utils/pictures'
import { row } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { BtnScript } from '../../../script/buttons/BtnScript'

/** The head of a hero of the run, or a sign for all of them, with a count. A tap filters a list by it. */
abstract class ItemAdventureHeroInfo extends row('run/ItemAdventureHeroRuneInfo') {
  #id = 0

  override onAwake() {
    this.btn.attach(BtnScript).do(() => this.selectHandler(this.#id))
  }

  override set dataSource(hero: RunHero | undefined) {
    // An undefined hero leaves the row as it was, its id included.
    if (!hero) return
    this.#id = hero.id
    this.all.visible = !hero.id
    setRes(this.icon, hero.id ? `hero_head/img_${hero.id}.png` : '')
    this.txt_num.text = this.countOf(hero)
  }

  protected abstract countOf(hero: RunHero): number
  protected abstract selectHandler(heroId: number): void
}

export class ItemAdventureHeroRuneInfo extends ItemAdventureHeroInfo {
  /**
   * Being a field, this exists only once the constructor has run, so no dataSource may be set
   * before that.
   */
  protected countOf = ({ usedRuneArr }: RunHero) => usedRuneArr?.length ?? 0
  protected selectHandler(heroId: number) {
    eventUtils.event(EventName.ADVENTURE_LOOK_HERO_RUNE, [heroId])
  }
}

export class ItemAdventureHeroCardInfo extends ItemAdventureHeroInfo {
  protected countOf = ({ talentArr }: RunHero) => talentArr?.length ?? 0
  protected selectHandler(heroId: number) {
    eventUtils.event(EventName.ADVENTURE_LOOK_HERO_CARD, [heroId])
  }
}
