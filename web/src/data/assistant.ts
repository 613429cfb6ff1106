/*
 * Sends a conversation to the assistant operation and turns its unchecked answer into a message
 * that can be appended to the same conversation.
 */
import type {
  AssistantContext,
  AssistantLink,
  AssistantMessage,
} from '../../../shared/assistant/operations.ts'
import { parseList, parseNonEmptyText, parseTextOrEmpty, toRecord } from '../../../shared/stored.ts'
import { serverOperation } from '../services/serverOperation.ts'

const assistantChat = serverOperation('assistantChat')

export async function askAssistant(
  wsId: string,
  messages: AssistantMessage[],
  context: AssistantContext,
): Promise<AssistantMessage> {
  // Links that earlier answers carry are left out; only `role` and `content` go back to the
  // server.
  const sentMessages = messages.map(({ role, content }) => ({ role, content }))
  const { answer, links } = toRecord(await assistantChat({ wsId, messages: sentMessages, context }))
  return { role: 'assistant', content: parseTextOrEmpty(answer), links: parseList(links, parseLink) }
}

function parseLink(value: unknown): AssistantLink | undefined {
  const [screen, label] = [
    parseNonEmptyText(toRecord(value).screen),
    parseNonEmptyText(toRecord(value).label),
  ]
  // A link needs both parts: `{ screen: 'home' }` without a label gives undefined.
  return screen && label ? { screen, label } : undefined
}
