import { addReaders, type ReaderGroup } from '../net'
// what the player sees until the lobby opens is part of the first script
import '../script'
import { readers as accountReaders } from '../account'

/** Opening a room makes its screens, rows and behaviours known by name; its readers are joined here. */
interface Room {
  readers?: ReaderGroup[]
}

/** The rooms that arrive while the loading screen stands. */
const ROOMS: (() => Promise<Room>)[] = [
  () => import('../fight'),
  () => import('../match'),
  () => import('../lobby'),
  () => import('../adventure'),
  () => import('../guide'),
]

let opened: Promise<void> | undefined

async function open() {
  addReaders(...accountReaders)
  for (const { readers = [] } of await Promise.all(ROOMS.map(room => room()))) addReaders(...readers)
}

/** Opens all rooms, once. */
export function openRooms(): Promise<void> {
  opened ??= open()
  return opened
}
