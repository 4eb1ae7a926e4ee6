import { getHeroTalent } from '../../data/proxy/cards'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { Hearing } from '../../script/Hearing'
import { BountyFace } from './BountyFace'
import type { BountyHero } from './BountyRoom'

/** A hero of the lineup with the cards that it has got in this run. */
export class ItemBountyHero extends row('bounty/ItemBountyHero') {
  readonly #face = this.c.attach(BountyFace)
  #id = 0

  override onAwake() {
    this.attach(Hearing).to({
      [EventName.UPDATE_BATTLE_HERO_TALENT_LIST]: () => this.#drawCards(),
      [EventName.USE_HERO_SKIN_SUCCESS]: () => this.#drawCards(),
    })
  }

  override set dataSource(hero: BountyHero | undefined) {
    if (!hero) return
    this.#id = hero.id
    this.#face.show(hero)
    this.#drawCards()
  }

  /** A tap tells all about the hero. */
  doClick() {
    this.#face.lookAt()
  }

  #drawCards() {
    this.list.array = getHeroTalent(this.#id, 'bounty') ?? []
  }
}
