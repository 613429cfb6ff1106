import { httpsCallable } from 'firebase/functions'
import type { Answer, OperationName, RetriedBy, ServerOperations } from '../../../shared/operations.ts'
import { functions } from './firebase.ts'
import type { withRetry } from './withRetry.ts'

interface Options {
  /** How long the client waits, in milliseconds. The server may go on after that. */
  timeout?: number
}

/** `withRetry` comes from the caller, so that the first load has nothing of it. */
type OptionsOf<Name> = Name extends keyof RetriedBy ? [Options & { withRetry: typeof withRetry }] : [Options?]

/** The client's side of one operation of the backend. Its errors come as the service gives them. */
export function serverOperation<Name extends OperationName>(name: Name, ...[options]: OptionsOf<Name>) {
  const call = httpsCallable(functions, name, options)
  const operation = async (...[argument]: Parameters<ServerOperations[Name]>) =>
    withoutNulls((await call(argument || {})).data) as Answer<Name>
  return options && 'withRetry' in options ? options.withRetry(operation) : operation
}

/** The service writes null for whatever is missing in an answer. Nothing in one means null. */
function withoutNulls(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutNulls)
  if (typeof value !== 'object' || value === null) return value ?? undefined
  const entries = Object.entries(value).filter(([, entry]) => entry !== null)
  return Object.fromEntries(entries.map(([name, entry]) => [name, withoutNulls(entry)]))
}
