import { ChatBubble } from './ChatBubble'

/** Beside the opponent's head. */
export class HeadChat extends ChatBubble {
  constructor() {
    super('fight/HeadChat')
  }
}
