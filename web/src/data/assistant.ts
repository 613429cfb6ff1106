import type {
  AssistantContext,
  AssistantLink,
  AssistantMessage,
} from '../../../shared/assistant/operations.ts'
import { filledTextOf, itemsOf, plainTextOf, recordOf } from '../../../shared/stored.ts'
import { serverOperation } from '../services/serverOperation.ts'

const assistantChat = serverOperation('assistantChat')

export async function askAssistant(
  wsId: string,
  messages: AssistantMessage[],
  context: AssistantContext,
): Promise<AssistantMessage> {
  const said = messages.map(({ role, content }) => ({ role, content }))
  const { answer, links } = recordOf(await assistantChat({ wsId, messages: said, context }))
  return { role: 'assistant', content: plainTextOf(answer), links: itemsOf(links, linkOf) }
}

function linkOf(value: unknown): AssistantLink | undefined {
  const [screen, label] = [filledTextOf(recordOf(value).screen), filledTextOf(recordOf(value).label)]
  return screen && label ? { screen, label } : undefined
}
