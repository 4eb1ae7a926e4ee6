/*
 * Registers the views, rows and button script of the boxes and hands on their message readers. The
 * calls run when the module is loaded, so importing it for `readers` alone registers everything
 * too.
 */
import { register } from '../../engine'
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { BlessFace } from './BlessFace'
import { Conversion } from './Conversion'
import { winBoxes } from './messages'
import { NewBlessOrCardPanel } from './NewBlessOrCardPanel'
import { Night } from './Night'
import { OpenBoxScript } from './OpenBoxScript'
import { OpenBlessAniPanel } from './packs/OpenBlessAniPanel'
import { OpenBoxAniPanel } from './packs/OpenBoxAniPanel'
import { OpenRuneAniPanel } from './packs/OpenRuneAniPanel'
import { ItemOpenWinBox, WinBoxOpenAni } from './winBoxes/WinBoxOpenAni'
import { ItemWinBoxReward, WinBoxPanel } from './winBoxes/WinBoxPanel'

// The shorthand keys turn class names into view names, so renaming a class also changes the name
// by which it is shown.
registerViews({ OpenBoxAniPanel, OpenBlessAniPanel, OpenRuneAniPanel, NewBlessOrCardPanel, WinBoxPanel, WinBoxOpenAni })
registerRows(BlessFace, Conversion, ItemOpenWinBox, ItemWinBoxReward, Night)
register('script/OpenBoxScript', OpenBoxScript)

export const readers: ReaderGroup[] = [winBoxes]
