import { httpsCallable } from 'firebase/functions'
import {
  type Answer,
  type OperationName,
  RETRIED_BY,
  type ServerOperations,
} from '../../../shared/operations.ts'
import { functions } from './firebase.ts'
import { withRetry } from './withRetry.ts'

interface OperationOptions {
  /** How long the client waits, in milliseconds. The server may go on after that. */
  timeout?: number
}

/** The client's side of one operation of the backend. Its errors come as the service gives them. */
export function serverOperation<Name extends OperationName>(name: Name, options?: OperationOptions) {
  const call = httpsCallable(functions, name, options)
  const operation = async (...[argument]: Parameters<ServerOperations[Name]>) =>
    withoutNulls((await call(argument || {})).data) as Answer<Name>
  return name in RETRIED_BY ? withRetry(operation) : operation
}

/** The service writes null for whatever is missing in an answer. Nothing in one means null. */
function withoutNulls(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutNulls)
  if (typeof value !== 'object' || value === null) return value ?? undefined
  const entries = Object.entries(value).filter(([, entry]) => entry !== null)
  return Object.fromEntries(entries.map(([name, entry]) => [name, withoutNulls(entry)]))
}
