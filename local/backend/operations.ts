import { pipeline } from 'node:stream/promises'
import { type Stored, toRecord } from '../../shared/stored.ts'
import { asSingleStep, FairQueue } from '../documents/FairQueue.ts'
import { type Handler, networkOf, readJson } from '../http.ts'
import type { Services } from '../services.ts'
import { StatusError } from '../status.ts'
import { AREAS } from './areas.ts'
import { type ArgumentReaders, readArgument } from './argumentReaders.ts'
import type { Call } from './call.ts'
import { serializeAnswer } from './serializeAnswer.ts'

const OPERATIONS: Record<string, (call: Call) => unknown> = Object.assign(
  {},
  ...AREAS.map(({ operations }) => operations),
)
const ARGUMENTS: ArgumentReaders<Record<string, (argument: Stored) => unknown>> = Object.assign(
  {},
  ...AREAS.map((area) => area.arguments),
)

export const OPERATION_PATH = /^\/[^/]+\/europe-west1\/(\w+)$/

/** Callers who are not signed in get the lower default of `readJson`. */
const MAX_BODY_BYTES = 10 * 1024 * 1024

/** How many calls of one person may wait. */
const MAX_WAITING = 500

/** Serves the operations with the protocol of Firebase's callable functions. */
export function operationsHandler(services: Services): Handler {
  const queue = new FairQueue(undefined, Number.POSITIVE_INFINITY, MAX_WAITING)
  return async (request, response, url) => {
    const name = OPERATION_PATH.exec(url.pathname)?.[1] ?? ''
    const readCaller = () => services.accounts.callerOf(request.headers.authorization)
    const { data } = await readJson(request, readCaller() && MAX_BODY_BYTES)
    const operation = Object.hasOwn(OPERATIONS, name) ? OPERATIONS[name] : undefined
    if (!operation) throw new StatusError('UNIMPLEMENTED', `The local backend has no "${name}" yet.`)
    const network = networkOf(request)
    const argument = readArgument(ARGUMENTS[name] ?? {}, toRecord(data))
    // Reads the caller again, because the account may have been deleted while the call waited.
    const runOperation = () => operation({ ...services, argument, caller: readCaller() })
    const person = readCaller()?.uid ?? network
    const answer = await serializeAnswer(await queue.run(person, asSingleStep(runOperation)))
    response.writeHead(200, { 'Content-Type': 'application/json; charset=utf-8' })
    await pipeline(answer, response)
  }
}
