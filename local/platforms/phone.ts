import type { Channel } from '../../shared/channels/channelHealth.ts'
import { pathIn } from '../../shared/recordPath.ts'
import { conversationIdOf, type Writer } from '../backend/inbox/inbound.ts'
import type { Services } from '../services.ts'
import type { Person } from './person.ts'

/** One account of a business, as a customer sees it on their phone. */
export interface Phone {
  services: Services
  workspace: string
  channel: Channel
  writer: Writer
  /** The customer's conversation with the business. Its record exists once they have written. */
  conversationPath: string
}

export function phoneOf(services: Services, wsId: string, channel: Channel, person: Person): Phone {
  const workspace = `workspaces/${wsId}`
  const writer = { wsId, channelId: channel.id, platform: channel.platform, ...person }
  const conversationPath = pathIn(workspace, 'conversations', conversationIdOf(writer))
  return { services, workspace, channel, writer, conversationPath }
}
