import { LanguageUtils } from '../../data/LanguageUtils'
import { setRes } from '../../data/utils/pictures'
import { Label, Picture } from '../../engine'
import { sound } from '../../framework/sound'
import { viewGray } from '../../framework/utils/nodes'
import { BtnScript } from '../buttons/BtnScript'

/** An option of a drop-down list. Further fields are passed on to the screen. */
export interface ComboxOption {
  id?: number | string
  /** Caption, alone or with other properties of its label. */
  text?: string | (Partial<Label> & { text: string })
  /** Background, which sets the size of the option. */
  skin: string
  /** Picture before the caption. */
  icon?: string | { skin: string; x?: number; width?: number; height?: number }
  /** Whether the option is grey; it can still be picked. */
  gray?: boolean
}

const GAP = 5
/** Margins of a background that is stretched. */
const GRID = '26,26,26,26'
const CAPTION = {
  ...{ fontSize: 24, color: '#ffffff', align: 'center', valign: 'middle', padding: '2,0,0,2' },
} as const

/** One option of a drop-down list. */
export class CustomComboxItem<Option extends ComboxOption = ComboxOption> extends Picture {
  readonly #caption = this.add(Object.assign(new Label(), CAPTION))
  #icon?: Picture

  constructor(
    readonly value: Option,
    picked?: (value: Option) => void,
  ) {
    super()
    setRes(this, value.skin)
    // the option keeps its size when the background is taken away
    this.width = this.width
    this.height = this.height
    this.#write(value.text)
    this.#showIcon(value.icon)
    this.#arrange()
    viewGray(this, Boolean(value.gray), true)
    this.attach(BtnScript).do(() => {
      sound.button()
      picked?.(value)
    })
  }

  /** The x of a caption behind an icon with a fixed place, else 0. */
  get indent() {
    return this.#isPlaced ? this.#caption.x : 0
  }

  /** Fits the option into a list: makes it wider by `spare`, and aligns its caption with those of the others. */
  fitList(spare: number, indent: number) {
    if (spare > 0) {
      this.grid = GRID
      this.width += spare
    }
    this.#arrange()
    if (indent && !this.#icon) this.#caption.x = indent
  }

  /** Makes the view a mere picture of the choice, without background and presses. */
  notActive() {
    this.mouseEnabled = false
    this.skin = ''
  }

  #write(text: ComboxOption['text'] = '') {
    const look = typeof text === 'string' ? { text } : text
    Object.assign(this.#caption, look, { text: LanguageUtils.fylabels(look.text), height: this.height })
  }

  #showIcon(icon: ComboxOption['icon']) {
    if (!icon) return
    const { skin, ...look } = typeof icon === 'string' ? { skin: icon } : icon
    this.#icon = this.add(Object.assign(new Picture(), look))
    setRes(this.#icon, skin)
    this.#icon.y = Math.floor((this.height - this.#icon.height) / 2)
  }

  get #isPlaced() {
    const { icon } = this.value
    return typeof icon === 'object' && icon.x !== undefined
  }

  /** Centres icon and caption together, unless the icon has a fixed place. */
  #arrange() {
    const icon = this.#icon
    const iconWidth = icon?.width ?? 0
    const gap = icon && this.#caption.width ? GAP : 0
    const start = Math.floor((this.width - iconWidth - gap - this.#caption.width) / 2)
    if (icon && !this.#isPlaced) icon.x = start
    this.#caption.x = icon ? icon.x + iconWidth + GAP : start
  }
}
