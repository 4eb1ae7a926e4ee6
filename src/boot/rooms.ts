import { addReaders } from '../net'
// what the player sees until the lobby opens is part of the first script
import '../script'
import { readers as accountReaders } from '../account'

let opened: Promise<void> | undefined

async function open() {
  addReaders(...accountReaders)
  addReaders(...(await import('./laterRooms')).readers)
}

/** Opens all rooms, once: their screens, rows and behaviours become known by name, and their readers are joined. */
export function openRooms(): Promise<void> {
  opened ??= open()
  return opened
}
