import { Data } from '../Data'
import { Words } from '../LanguageUtils'
import type { CollectItem } from '../rows'

const DEFAULT_ID = 106000

/** The towers 1 to 4: own big and small one, the enemy's big and small one. */
const FILES = ['jfdtdh', 'jfxtdh', 'dfdtdh', 'dfxtdh']

const LAST_SKIN = 999

/**
 * Skin number of an item id. An opponent may wear one that came with a later release; it is shown as the default skin.
 */
const skinOf = (towerId?: number) => (Data.tower.find(({ id }) => id === towerId)?.id ?? DEFAULT_ID) - DEFAULT_ID

const entriesOf = (skin: number) => FILES.map((file, i) => ({ url: `tower/${file}_skin${skin}`, number: i + 1 }))

/** Tower skins and their skeletons. */
export class TowerUtils {
  readonly defaultId = DEFAULT_ID

  /** Every skin that can be asked for, by its number. */
  get list() {
    return Array.from({ length: LAST_SKIN + 1 }, (_, skin) => entriesOf(skin))
  }

  /** The skeletons of both sides without their file endings; once only when both wear the same. */
  getList(own?: number, enemy?: number) {
    return [...new Set([skinOf(own), skinOf(enemy)])].flatMap(entriesOf)
  }

  /** Skeleton file of one tower. */
  getUrlByNumber(towerId: number | undefined, number: number): string {
    const entry = entriesOf(skinOf(towerId))[number - 1]
    return entry ? `${entry.url}.sk` : ''
  }

  /** The tower skins that every player owns. */
  getTower(): CollectItem[] {
    return [{ id: DEFAULT_ID, icon: 'tower0', name: Words.TIPUTILS_TEXT_JDZT, des: '', quality: 1, price: '' }]
  }

  /** The server's id of a tower skin: 0 for the default one. */
  towerId(id: number): number {
    return id === DEFAULT_ID ? 0 : id
  }
}
