import { httpsCallable } from 'firebase/functions'
import type { Answer, OperationName, ServerOperations } from '../../../shared/operations.ts'
import { functions } from './firebase.ts'

interface Options {
  /** Milliseconds that the client waits. The server may continue after that. */
  timeout?: number
}

export function serverOperation<Name extends OperationName>(name: Name, options?: Options) {
  const call = httpsCallable(functions, name, options)
  return async (...[argument]: Parameters<ServerOperations[Name]>) =>
    withoutNulls((await call(argument || {})).data) as Answer<Name>
}

/** The hosted service writes null for missing fields. */
function withoutNulls(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutNulls)
  if (typeof value !== 'object' || value === null) return value ?? undefined
  const entries = Object.entries(value).filter(([, entry]) => entry !== null)
  return Object.fromEntries(entries.map(([name, entry]) => [name, withoutNulls(entry)]))
}
