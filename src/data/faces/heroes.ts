import type { DisplayNode, Label, List } from '../../engine'
import { autoFontSize } from '../../framework/utils/shapes'
import { Data } from '../Data'
import { type Id, int } from '../ids'
import { getHeroCardSkin, getHeroSkin, getHeroSkinIndex } from '../proxy/skins'
import type { HeroData, RuneRow } from '../rows'
import { setRes } from '../utils/pictures'
import { nameOf, part } from './face'

type Face = DisplayNode | null | undefined

const ROLE = 'role/'

/** Fills a hero face with the hero as the player has dressed it. */
export function setHeroRes(face: Face, hero?: HeroData | null) {
  if (!face || !hero) return
  const icon = (id: number) => `race_class_icon/${Data.heroUtils.valueToIcon(id)}.png`
  setRes(part(face, 'race_img'), icon(hero.kind))
  setRes(part(face, 'duty_img'), icon(hero.profession))
  setRes(part(face, 'resImg'), getHeroCardSkin(ROLE, hero.id))
  part<Label>(face, 'txt_name').text = nameOf(hero.name, hero.id)
}

/** Shows the hero in a skin: the given one, or the one worn. */
export function setHeroSkin(face: Face, hero?: Pick<HeroData, 'id'> | null, skinIndex: Id = -1) {
  if (!face || !hero) return
  const skin = int(skinIndex) >= 0 ? skinIndex : getHeroSkinIndex(hero.id)
  setRes(part(face, 'resImg'), getHeroSkin(hero.id, skin, ROLE))
}

/** A cell of the rune list; not all of them show a level. */
interface RuneCell extends DisplayNode {
  showLevel?(): void
  hideLevel?(): void
}

/** Lines the hero's runes up at the right edge of the face. */
export function setHeroRune(face: DisplayNode, runes: readonly unknown[] = [], showLevels = false) {
  const list = part<List>(face, 'list_rune')
  list.visible = true
  list.repeatX = runes.length
  list.array = runes
  list.x = face.width - list.width - 5
  for (const cell of list.cells as RuneCell[]) {
    if (showLevels && cell.showLevel) cell.showLevel()
    else cell.hideLevel?.()
  }
}

/** Greatest size of a rune's effect on its face. */
const EXPLAIN_SIZE = 30

/** Fills a rune face. */
export function setRune(face: DisplayNode, rune: RuneRow) {
  setRes(part(face, 'head'), `hero_head/img_${rune.runeBelong}.png`)
  setRes(part(face, 'rune'), `runeIcon/${rune.runeIcon}.png`)
  part<Label>(face, 'txt_name').text = rune.runeName
  const explanation = part<Label>(face, 'txt_explain')
  // one that is laid out larger and scaled down looks the same
  autoFontSize(explanation, rune.runeIntroduction, EXPLAIN_SIZE / explanation.scaleX)
  part<List>(face, 'list').array = Data.runeData.getRuneLevelStar(rune.id)
}

interface StarCell extends DisplayNode {
  twinkle(): void
  stop(): void
}

/** Lets one star of a list twinkle. */
export function setRuneStarTwinkle(face: DisplayNode, index: number) {
  const list = part<List>(face, 'list')
  for (const cell of list.cells as StarCell[]) {
    if (cell === list.cellAt(index)) cell.twinkle()
    else cell.stop()
  }
}
