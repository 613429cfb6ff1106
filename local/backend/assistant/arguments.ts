/*
 * Turns what a client sends to `assistantChat` into well-formed arguments, whatever it sent.
 * Malformed messages aren't refused here but become harmless entries.
 */
import type { AssistantContext, AssistantOperations } from '../../../shared/assistant/operations.ts'
import {
  createNormalizer,
  parseNumber,
  parseOption,
  parseTextOrEmpty,
  toList,
  toRecord,
  trimTo,
} from '../../../shared/stored.ts'
import { WORKSPACE_ROLES } from '../../../shared/workspaces/roles.ts'
import { type ArgumentReaders, readId } from '../argumentReaders.ts'

const MAX_MESSAGES = 20
const MAX_MESSAGE_LENGTH = 1500

export const assistantArguments: ArgumentReaders<AssistantOperations> = {
  assistantChat: {
    wsId: readId,
    // Slicing comes first, so only the newest 20 entries are converted. An entry such as null gets
    // the role "assistant" and so can't pass for a question.
    messages: (value) =>
      toList(value)
        .slice(-MAX_MESSAGES)
        .map(toRecord)
        .map(({ role, content }) => ({
          role: role === 'user' ? role : 'assistant',
          content: trimTo(content, MAX_MESSAGE_LENGTH),
        })),
    context: createNormalizer<AssistantContext>({
      screen: parseTextOrEmpty,
      locale: parseTextOrEmpty,
      workspaceName: parseTextOrEmpty,
      channels: parseNumber,
      failedPosts: parseNumber,
      flows: parseNumber,
      // An unknown role falls back to "viewer", which sees no owner's or editor's links.
      role: (value) => parseOption(value, WORKSPACE_ROLES) ?? 'viewer',
    }),
  },
}
