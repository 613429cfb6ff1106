import type { AssistantContext, AssistantMessage } from '../../../shared/assistant/operations.ts'
import { serverOperation } from '../services/serverOperation.ts'

const assistantChat = serverOperation('assistantChat')

/** The answer to the last of the messages. */
export async function askAssistant(
  wsId: string,
  messages: AssistantMessage[],
  context: AssistantContext,
): Promise<AssistantMessage> {
  const said = messages.map(({ role, content }) => ({ role, content }))
  const { answer, links } = await assistantChat({ wsId, messages: said, context })
  return { role: 'assistant', content: answer, links }
}
