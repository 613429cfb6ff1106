import type { AssistantContext, AssistantOperations } from '../../../shared/assistant/operations.ts'
import {
  listOf,
  normalizer,
  numberOf,
  oneOf,
  plainTextOf,
  recordOf,
  shortTextOf,
} from '../../../shared/stored.ts'
import { WORKSPACE_ROLES } from '../../../shared/workspaces/roles.ts'
import { type ArgumentReaders, readId } from '../argumentReaders.ts'

/** Only the latest messages are used. */
const MESSAGES = 20
const MESSAGE_LENGTH = 1500

export const assistantArguments: ArgumentReaders<AssistantOperations> = {
  assistantChat: {
    wsId: readId,
    messages: (value) =>
      listOf(value)
        .slice(-MESSAGES)
        .map(recordOf)
        .map(({ role, content }) => ({
          role: role === 'user' ? role : 'assistant',
          content: shortTextOf(content, MESSAGE_LENGTH),
        })),
    context: normalizer<AssistantContext>({
      screen: plainTextOf,
      locale: plainTextOf,
      workspaceName: plainTextOf,
      channels: numberOf,
      failedPosts: numberOf,
      flows: numberOf,
      role: (value) => oneOf(value, WORKSPACE_ROLES) ?? 'viewer',
    }),
  },
}
