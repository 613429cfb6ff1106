import type { Channel } from '../../shared/channels/channelHealth.ts'
import { recordPath } from '../../shared/recordPath.ts'
import { conversationIdOf, type MessageSender } from '../backend/inbox/receiveMessage.ts'
import type { Services } from '../services.ts'
import type { Person } from './person.ts'

/** The simulated phone of a business's customer, who chats with one of its accounts on social platforms. */
export interface Phone {
  services: Services
  workspace: string
  channel: Channel
  customer: MessageSender
  /** The customer's conversation with the business. Its record may not exist yet. */
  conversationPath: string
}

export function createPhone(services: Services, wsId: string, channel: Channel, person: Person): Phone {
  const workspace = `workspaces/${wsId}`
  const customer = { wsId, channelId: channel.id, platform: channel.platform, ...person }
  const conversationPath = recordPath(workspace, 'conversations', conversationIdOf(customer))
  return { services, workspace, channel, customer, conversationPath }
}
