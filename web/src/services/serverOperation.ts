import { httpsCallable } from 'firebase/functions'
import { functions } from './firebase.ts'

interface OperationOptions {
  /** How long the client waits, in milliseconds. The server may go on after that. */
  timeout?: number
}

export type Operation<Argument, Answer> = (argument: Argument) => Promise<Answer>

/** The client's side of one named operation of the backend. Its errors come as the service gives them. */
export function serverOperation<Argument = void, Answer = unknown>(
  name: string,
  options?: OperationOptions,
): Operation<Argument, Answer> {
  const call = httpsCallable(functions, name, options)
  return async (argument) => withoutNulls((await call(argument || {})).data) as Answer
}

/** The service writes null for whatever is missing in an answer. Nothing in one means null. */
function withoutNulls(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutNulls)
  if (typeof value !== 'object' || value === null) return value ?? undefined
  const entries = Object.entries(value).filter(([, entry]) => entry !== null)
  return Object.fromEntries(entries.map(([name, entry]) => [name, withoutNulls(entry)]))
}
