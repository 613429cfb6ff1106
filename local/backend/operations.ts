/*
 * Receives calls over HTTP and passes each to the operation named in its path. The operations and
 * argument readers of all areas are merged into two tables when the module loads. A request then
 * goes through body, lookup, argument, caller, operation and encoding, in that order, and an error
 * at any step ends it.
 */
import { type Stored, toRecord } from '../../shared/stored.ts'
import { type Handler, readJson, sendJson } from '../http.ts'
import type { Services } from '../services.ts'
import { StatusError } from '../status.ts'
import { AREAS } from './areas.ts'
import { type ArgumentReaders, readArgument } from './argumentReaders.ts'
import type { Call } from './call.ts'
import { encodeAnswer } from './encodeAnswer.ts'

/**
 * The areas share one set of names: with a duplicate, the later area would silently win.
 */
const OPERATIONS: Record<string, (call: Call) => unknown> = Object.assign(
  {},
  ...AREAS.map(({ operations }) => operations),
)
const ARGUMENTS: ArgumentReaders<Record<string, (argument: Stored) => unknown>> = Object.assign(
  {},
  ...AREAS.map((area) => area.arguments),
)

/**
 * The first segment can be anything, as in "/p/europe-west1/requestPasswordReset".
 */
export const OPERATION_PATH = /^\/[^/]+\/europe-west1\/(\w+)$/

const MAX_BODY_BYTES = 10 * 1024 * 1024

/** Serves the operations with the protocol of Firebase's callable functions. */
export function operationsHandler(services: Services): Handler {
  return async (request, response, url) => {
    const name = OPERATION_PATH.exec(url.pathname)?.[1] ?? ''
    const { data } = await readJson(request, MAX_BODY_BYTES)
    // Looks at own properties only, or a name like "toString" would find an inherited function.
    const operation = Object.hasOwn(OPERATIONS, name) ? OPERATIONS[name] : undefined
    if (!operation) throw new StatusError('UNIMPLEMENTED', `The local backend has no "${name}" yet.`)
    const argument = readArgument(ARGUMENTS[name] ?? {}, toRecord(data))
    const caller = services.accounts.callerOf(request.headers.authorization)
    const answer = await operation({ ...services, argument, caller })
    // The encoding comes first, so an answer it refuses, such as NaN, is never partly sent.
    sendJson(response, { result: encodeAnswer(answer) })
  }
}
