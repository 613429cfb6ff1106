/*
 * Defines how the raw arguments of the flow operations are read, one reader per argument.
 */
import type { FlowOperations } from '../../../shared/flows/operations.ts'
import { parseNumber } from '../../../shared/stored.ts'
import { type ArgumentReaders, readId, readText } from '../argumentReaders.ts'

export const flowArguments: ArgumentReaders<FlowOperations> = {
  createLink: {
    wsId: readId,
    flowId: readId,
    // If `parseNumber` finds no number, the index falls back to 0.
    stepIndex: (value) => parseNumber(value) ?? 0,
    url: readText({ required: true }),
  },
  listRecentPosts: { wsId: readId },
  resendCommentReply: { wsId: readId, failureId: readId },
}
