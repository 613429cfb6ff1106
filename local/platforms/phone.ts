import type { Channel } from '../../shared/channels/channelHealth.ts'
import type { Writer } from '../backend/inbox/inbound.ts'
import type { Services } from '../services.ts'

/** What somebody sees on their phone of one account of a business. */
export interface Phone {
  services: Services
  workspace: string
  channel: Channel
  writer: Writer
  /** Their conversation with the business, which begins with their first word. */
  conversationPath: string
}
