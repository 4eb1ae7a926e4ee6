import { Data } from '../../data/Data'
import { isConverted, worthOf } from '../../data/gains'
import type { DrawnThing } from '../../data/player'
import { receive } from '../../data/proxy/bag'
import { saveTalentCard } from '../../data/proxy/cards'
import { isGameRes } from '../../data/proxy/currencyFaces'
import { setNewHero, setNewTalent } from '../../data/proxy/marks'
import type { DisplayNode } from '../../engine'

/**
 * Something out of a pack or a box that the server has given to the player. The client credits it exactly once: when
 * the player takes it, or at the latest when the opening ends, for whatever reason.
 */
export class Loot {
  readonly isConverted: boolean
  #isOwned = false

  constructor(readonly content: DrawnThing) {
    this.isConverted = isConverted(content)
  }

  /** Adds a new hero, rune or card to the collection. Blessings were stored with the server's answer. */
  own() {
    const { id } = this.content
    if (this.#isOwned || this.isConverted || isGameRes(id)) return
    this.#isOwned = true
    const { adventureUtils, heroUtils, runeData } = Data
    if (heroUtils.heroAll[id]) setNewHero(id)
    else if (runeData.excal_data[id]) {
      runeData.newSign(id)
      runeData.save(id)
    } else if (!adventureUtils.excal_bless[id] && !adventureUtils.excal_demon[id]) {
      saveTalentCard(id)
      setNewTalent(id)
    }
  }

  /** Credits all of it. If a node is given, currency flies from there to its counter. */
  take(from?: DisplayNode) {
    const { content } = this
    this.own()
    if (content.isTaken) return
    content.isTaken = true
    const { id, num } = worthOf(content)
    if (isGameRes(id)) receive(id, num, from)
  }
}
