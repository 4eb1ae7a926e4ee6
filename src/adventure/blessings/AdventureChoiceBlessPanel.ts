import { Words } from '../../data/LanguageUtils'
import { EventName } from '../../framework/EventName'
import { viewGray } from '../../framework/utils/nodes'
import { Hearing } from '../../script/Hearing'
import { ChoicePanel } from './ChoicePanel'
import type { ItemAdventureChoiceBless } from './ItemAdventureChoiceBless'

/** The wishing statue grants one of a few blessings. */
export class AdventureChoiceBlessPanel extends ChoicePanel {
  protected readonly mood = {
    name: 'bless',
    title: 'TIPUTILS_TITLE_XYSX',
    ask: 'TIPUTILS_QXZYGZF',
    eyes: 302,
  } as const

  override onAwake() {
    super.onAwake()
    this.attach(Hearing).to({ [EventName.ADVENTURE_BLESS_OR_DEMON_SELECT]: () => this.fill() })
  }

  /** Once the player has chosen a blessing, he can only go on with that one. */
  protected override mark(cell: ItemAdventureChoiceBless) {
    super.mark(cell)
    const { youSelectID } = this.event.info
    const isChosen = youSelectID === cell.value.blessOrDemonID
    this.btn_choice.label = isChosen ? Words.TIPUTILS_BTN_DK : Words.TIPUTILS_BTN_QD
    viewGray(this.btn_choice, !!youSelectID && !isChosen)
  }
}
