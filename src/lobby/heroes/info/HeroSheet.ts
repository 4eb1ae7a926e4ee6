import { Data } from '../../../data/Data'
import type { Id } from '../../../data/ids'
import { getHeroSkin, getHeroSkinIndex } from '../../../data/proxy/skins'
import type { HeroData } from '../../../data/rows'
import { setRes } from '../../../data/utils/pictures'
import { type DisplayNode, type Label, type Picture, tweens } from '../../../engine'
import { autoFontSize } from '../../../framework/utils/shapes'
import type { AttributeView } from '../../../rules/attributes/heroSheet'
import { setHeroAttr } from '../../../rules/attributes/heroSheet'

interface SheetNodes extends AttributeView {
  roleImg: Picture
  txt_name: Label
  raceImg: Picture
  txt_race: Label
  dutyImg: Picture
  txt_duty: Label
  /** All attributes. */
  attrPanel: DisplayNode & AttributeView
  add(child: DisplayNode): unknown
}

const SLIDE = 80
const SLIDE_MS = 200

/** Name, portrait and attributes of a hero at a level, in the adventure with everything that the run gives. */
export class HeroSheet {
  /** The skin that the portrait shows. */
  skin?: Id
  isAdventure = false
  readonly #nodes: SheetNodes
  readonly #place: number
  readonly #nameSize: number

  constructor(nodes: SheetNodes) {
    this.#nodes = nodes
    this.#place = nodes.roleImg.x
    this.#nameSize = nodes.txt_name.fontSize
  }

  draw(hero: HeroData, skin: Id = this.skin ?? getHeroSkinIndex(lineOf(hero))) {
    const { heroUtils, user } = Data
    const { dutyImg, raceImg, roleImg, txt_duty, txt_name, txt_race } = this.#nodes
    this.skin = skin
    setRes(roleImg, getHeroSkin(lineOf(hero), skin))
    autoFontSize(txt_name, hero.name, this.#nameSize)
    setRes(raceImg, `race_class_icon/${heroUtils.valueToIcon(hero.kind)}.png`)
    txt_race.text = heroUtils.valueToName(hero.kind)
    setRes(dutyImg, `race_class_icon/${heroUtils.valueToIcon(hero.profession)}.png`)
    txt_duty.text = heroUtils.valueToName(hero.profession)
    if (this.isAdventure) previewRun()
    setHeroAttr(this.#nodes, lineOf(hero), hero.id, user.uid, this.isAdventure)
  }

  /** Lets the hero slide in from the side to which the page was turned. */
  enter(side: number) {
    const { roleImg } = this.#nodes
    roleImg.x = this.#place + side * SLIDE
    tweens.to(roleImg, { x: this.#place }, SLIDE_MS, { ease: 'cubicOut' })
  }

  openAll(hero: HeroData) {
    const { attrPanel } = this.#nodes
    this.#nodes.add(attrPanel)
    setHeroAttr(attrPanel, lineOf(hero), hero.id, Data.user.uid, this.isAdventure)
  }

  close() {
    this.#nodes.attrPanel.detach()
  }
}

/** Id of the hero's level 1. */
export const lineOf = ({ levelPrefix }: HeroData) => `${levelPrefix}1`

/** Works out the bonds and levels that the lineup of the adventure would have in a fight. */
function previewRun() {
  const { adventureUtils, fetters } = Data
  const { adventureFightHero, blessArr, demonArr } = adventureUtils
  fetters.setTempExtraRaceOrDuty(adventureFightHero)
  fetters.setTempActiveFetters(adventureFightHero, blessArr, demonArr)
  fetters.setTempHeroLevelup(adventureFightHero)
}
