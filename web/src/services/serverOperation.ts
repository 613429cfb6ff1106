import { httpsCallable } from 'firebase/functions'
import type {
  Answer,
  OperationName,
  RetriedOperations,
  ServerOperations,
} from '../../../shared/operations.ts'
import { functions } from './firebase.ts'
import type { withRetry } from './withRetry.ts'

interface Options {
  /** Milliseconds that the client waits. The server may continue after that. */
  timeout?: number
}

/**
 * An operation in `RetriedOperations` is retried after a lost answer. Its caller has to pass `withRetry`, because an
 * import here would add that code to the first load.
 */
type OptionsOf<Name> = Name extends keyof RetriedOperations
  ? [Options & { withRetry: typeof withRetry }]
  : [Options?]

export function serverOperation<Name extends OperationName>(name: Name, ...[options]: OptionsOf<Name>) {
  const call = httpsCallable(functions, name, options)
  const operation = async (...[argument]: Parameters<ServerOperations[Name]>) =>
    withoutNulls((await call(argument || {})).data) as Answer<Name>
  return options && 'withRetry' in options ? options.withRetry(operation) : operation
}

/** The hosted service writes null for missing fields. */
function withoutNulls(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutNulls)
  if (typeof value !== 'object' || value === null) return value ?? undefined
  const entries = Object.entries(value).filter(([, entry]) => entry !== null)
  return Object.fromEntries(entries.map(([name, entry]) => [name, withoutNulls(entry)]))
}
