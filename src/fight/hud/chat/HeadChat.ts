import { ChatBubble } from './ChatBubble'

/** The bubble beside the opponent's head. */
export class HeadChat extends ChatBubble {
  constructor() {
    super('fight/HeadChat')
  }
}
