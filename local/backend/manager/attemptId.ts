import { StatusError } from '../../status.ts'
import { type Call, attemptIdOf as clientIdOf } from '../call.ts'

/** What the ids of the backend's own runs begin with. */
const OWN = 'run.'

/** The id of a routine's run at its time. No client can use it before. */
export const runIdOf = (routineId: string, at: Date): string => `${OWN}${routineId}.${at.getTime()}`

export const isRunId = (id: string): boolean => id.startsWith(OWN)

/** The client's id for what it asks for, if it is none of a run's. */
export function attemptIdOf(call: Call): string {
  const id = clientIdOf(call)
  if (isRunId(id)) throw new StatusError('INVALID_ARGUMENT', '"attemptId" is not free.')
  return id
}
