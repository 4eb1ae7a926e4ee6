import { getCnReg } from '../../framework/utils/texts'
import { starLevelId } from '../proxy/ranks'
import type { RankLevel } from '../rows'

/** A named tier as the adventure map offers it in its drop-down list. */
export interface RankTier {
  /** The star count at which it starts. */
  id: number
  star: number
  name: string
  /** Its first level. */
  levelID: number
  text: { fontSize: number; color: string; text: string }
  skin: string
  icon: { x: number; width: number; height: number; skin: string }
}

const tierIcon = ({ url }: RankLevel) => `rank_icon/${url.split('_')[0]}.png`

/** The rank levels. */
export class RankStarData {
  /** By rising id. */
  star: RankLevel[] = []
  /** The tiers, once `adventureMapLevelList` was read. */
  #collection: RankTier[] = []

  get adventureMapLevelList(): RankTier[] {
    if (!this.#collection.length) this.#collection = this.#tiers()
    return this.#collection
  }

  getDataByLevelID(levelID: number): { name: string; icon: string } | null {
    const level = this.star.find(({ id }) => id === levelID)
    return level ? { name: getCnReg(level.rankName), icon: tierIcon(level) } : null
  }

  /** The level on which a star count falls. */
  getTruthLevelID(stars: number): number {
    return starLevelId(stars)
  }

  /** The tier on which a star count falls; before the list was first shown, a record with nothing but the id 0. */
  getLower(stars: number): Pick<RankTier, 'id'> & Partial<RankTier> {
    return this.#collection.findLast(tier => tier.star <= stars) ?? this.#collection[0] ?? { id: 0 }
  }

  #tiers(): RankTier[] {
    const tiers = new Map<string, RankTier>()
    let star = 0
    for (const level of this.star) {
      const name = getCnReg(level.rankName)
      if (!tiers.has(name)) {
        tiers.set(name, {
          id: star,
          star,
          name,
          levelID: level.id,
          text: { fontSize: 40, color: '#546583', text: name },
          skin: 'common/img_gk2.png',
          icon: { x: 10, width: 74.75, height: 68.75, skin: tierIcon(level) },
        })
      }
      star += level.nextNeedStar
    }
    return [...tiers.values()]
  }
}
