import { registerViews } from '../framework/views'
import type { ReaderGroup } from '../net'
import { EquipExplainPanel } from './explain/EquipExplainPanel'
import { explained } from './explain/explained'
import { ModelExplainPanel } from './explain/ModelExplainPanel'

/** What the tutorial and the explanations understand of the server. */
export const readers: ReaderGroup[] = [explained]

registerViews({ ModelExplainPanel, EquipExplainPanel })
