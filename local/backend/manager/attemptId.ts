import { StatusError } from '../../status.ts'
import { readAttemptId } from '../argumentReaders.ts'

const RUN_ID_PREFIX = 'run.'

/**
 * The id of a routine's scheduled run, and of the chat that the run creates. The attempt id of a client can become the
 * id of a new chat too, so `readClientAttemptId` refuses ids that look like this one.
 */
export const buildScheduledRunId = (routineId: string, at: Date): string =>
  `${RUN_ID_PREFIX}${routineId}.${at.getTime()}`

export const isRunId = (id: string): boolean => id.startsWith(RUN_ID_PREFIX)

export function readClientAttemptId(value: unknown, name: string): string {
  const id = readAttemptId(value, name)
  if (isRunId(id)) throw new StatusError('INVALID_ARGUMENT', `"${name}" is not free.`)
  return id
}
