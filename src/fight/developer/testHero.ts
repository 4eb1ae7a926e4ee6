import { Data } from '../../data/Data'
import { int } from '../../data/ids'
import { Component, stage } from '../../engine'
import { log } from '../../framework/config'
import { getWebParams } from '../../framework/utils/page'
import type { DragonHero } from '../units/DragonHero'
import { HeroFactory } from '../units/HeroFactory'
import { parseHero } from './testFight'

const SIZE = 0.65
const MOST_HEALING = 10000

/** Heals its hero by a random amount at a right click, to show what the numbers look like. */
class HurtTestScript extends Component {
  declare owner: DragonHero

  override onRightClick() {
    const truthBlood = -Math.ceil(Math.random() * MOST_HEALING)
    const chance = () => Math.random() < 0.5
    this.owner.life.cutBloodVolume({
      ...{ target: 0, origin: '', origin_oid: 0, startFrame: 0, common: false },
      ...{ hurt: truthBlood, truthBlood, shieldBlood: 0, isMiss: chance(), isCrit: chance() },
    })
  }
}

let shown: DragonHero | undefined

/** Puts a single hero on the board, at the level and in the skin that its text names: "110104_1". */
export function placeTestHero(text: string) {
  const { id, skinIndex } = parseHero(text)
  log('调试英雄', id)
  shown?.destroy()
  shown = undefined
  const hero = HeroFactory.getHeroByID(id, int(skinIndex), SIZE)
  if (!hero) return
  hero.x = Math.floor(stage.width / 2)
  hero.y = Math.floor(stage.height / 2)
  hero.taps.clickEvent(!!getWebParams('heroTest'))
  hero.growth.level(int(text.split('_')[0].slice(-1)))
  hero.bindID(Data.user.uid, id)
  hero.showBlood()
  Data.temporary.fightScene?.getMapLayer().add(hero)
  hero.attach(HurtTestScript)
  shown = hero
}
