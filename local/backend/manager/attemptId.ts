import { newId } from '../../documents/records.ts'
import { StatusError } from '../../status.ts'
import { type Call, idOf } from '../call.ts'

/** What the ids of the backend's own runs begin with. */
const OWN = 'run.'

/** The id of a routine's run at its time. No client can use it before. */
export const runIdOf = (routineId: string, at: Date): string => `${OWN}${routineId}.${at.getTime()}`

export const isRunId = (id: string): boolean => id.startsWith(OWN)

/** The client's id for what it asks for: a second try after a lost answer comes with the same one. */
export function attemptIdOf(call: Call): string {
  const id = call.argument.attemptId ? idOf(call, 'attemptId') : newId()
  if (isRunId(id)) throw new StatusError('INVALID_ARGUMENT', '"attemptId" is not free.')
  return id
}
