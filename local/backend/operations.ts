import { pipeline } from 'node:stream/promises'
import { recordOf, type Stored } from '../../shared/stored.ts'
import { inOneStep, Work } from '../documents/work.ts'
import { type Handler, networkOf, readJson } from '../http.ts'
import type { Services } from '../services.ts'
import { StatusError } from '../status.ts'
import { AREAS } from './areas.ts'
import { type ArgumentReaders, readArgument } from './argumentReaders.ts'
import type { Call } from './call.ts'
import { writeAnswer } from './writeAnswer.ts'

const OPERATIONS: Record<string, (call: Call) => unknown> = Object.assign(
  {},
  ...AREAS.map(({ operations }) => operations),
)
const ARGUMENTS: ArgumentReaders<Record<string, (argument: Stored) => unknown>> = Object.assign(
  {},
  ...AREAS.map((area) => area.arguments),
)

export const OPERATION_PATH = /^\/[^/]+\/europe-west1\/(\w+)$/

/** What the hosted backend takes. Whoever is not signed in has nothing long to say. */
const MAX_BYTES = 10 * 1024 * 1024

/** Of one person. Nobody has as many tabs. */
const MOST_WAITING = 500

/** The backend's operations as the official client library calls them. */
export function operationsHandler(services: Services): Handler {
  // Whoever asks for much waits for their own turn.
  const work = new Work(undefined, Number.POSITIVE_INFINITY, MOST_WAITING)
  return async (request, response, url) => {
    const name = OPERATION_PATH.exec(url.pathname)?.[1] ?? ''
    const callerNow = () => services.accounts.callerOf(request.headers.authorization)
    const { data } = await readJson(request, callerNow() && MAX_BYTES)
    const operation = Object.hasOwn(OPERATIONS, name) ? OPERATIONS[name] : undefined
    if (!operation) throw new StatusError('UNIMPLEMENTED', `The local backend has no "${name}" yet.`)
    // They may have lost their account while a long argument came in, or others had their turn.
    const network = networkOf(request)
    const argument = readArgument(ARGUMENTS[name] ?? {}, recordOf(data))
    const operate = () => operation({ ...services, argument, caller: callerNow(), network })
    const person = callerNow()?.uid ?? network
    const answer = await writeAnswer(await work.do(person, inOneStep(operate)))
    response.writeHead(200, { 'Content-Type': 'application/json; charset=utf-8' })
    await pipeline(answer, response)
  }
}
