import { ChatBubble } from './ChatBubble'

/** The bubble above the player's own big tower. */
export class BuildChat extends ChatBubble {
  constructor() {
    super('fight/BuildChat')
  }
}
