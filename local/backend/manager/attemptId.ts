import { StatusError } from '../../status.ts'
import { readAttemptId } from '../argumentReaders.ts'

/** What the ids of the backend's own runs begin with. */
const OWN = 'run.'

/** The id of a routine's run at its time. No client can use it before. */
export const runIdOf = (routineId: string, at: Date): string => `${OWN}${routineId}.${at.getTime()}`

export const isRunId = (id: string): boolean => id.startsWith(OWN)

/** Throws also if the id is one of the backend's own runs. */
export function readClientAttemptId(value: unknown, name: string): string {
  const id = readAttemptId(value, name)
  if (isRunId(id)) throw new StatusError('INVALID_ARGUMENT', `"${name}" is not free.`)
  return id
}
