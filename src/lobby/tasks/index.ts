/*
 * Gathers the parts of the challenges: importing it registers both panels and the row, and
 * `readers` passes on their message readers.
 */
import { registerRows, registerViews } from '../../framework/views'
import type { ReaderGroup } from '../../net'
import { ItemTask } from './ItemTask'
import { tasks } from './messages'
import { TaskInfoPanel } from './TaskInfoPanel'
import { TaskPanel } from './TaskPanel'

export const readers: ReaderGroup[] = [tasks]

registerViews({ TaskInfoPanel, TaskPanel })
registerRows(ItemTask)
