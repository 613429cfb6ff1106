/*
 * Joins the assistant's operations with the readers of their arguments, and has both checked
 * against the shared contract.
 */
import type { AssistantOperations } from '../../../shared/assistant/operations.ts'
import type { Area } from '../area.ts'
import { assistantArguments } from './arguments.ts'
import { assistant as operations } from './assistant.ts'

export const assistant = { operations, arguments: assistantArguments } satisfies Area<AssistantOperations>
