import { traditional } from '../../tools/traditional'
import type { Account } from './account'

/** A text of ours in the characters that the player reads. */
export const say = (account: Account, text: string) => (account.traditional ? traditional(text) : text)
