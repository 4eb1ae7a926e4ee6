import { ChatBubble } from './ChatBubble'

/** Above the own big tower. */
export class BuildChat extends ChatBubble {
  constructor() {
    super('fight/BuildChat')
  }
}
