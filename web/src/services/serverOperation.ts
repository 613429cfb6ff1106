import { httpsCallable } from 'firebase/functions'
import { mayBeDone } from '../i18n/errorText.ts'
import { functions } from './firebase.ts'

interface OperationOptions {
  /** How long the client waits, in milliseconds. The server may go on after that. */
  timeout?: number
  /** Asks once more where the answer was lost. Only for what has the same effect however often it is asked for. */
  repeats?: boolean
}

/** The client's side of one named operation of the backend. Its errors come as the service gives them. */
export function serverOperation<Argument = void, Answer = unknown>(
  name: string,
  { repeats = false, ...options }: OperationOptions = {},
) {
  const call = httpsCallable(functions, name, options)
  return async (argument: Argument): Promise<Answer> => {
    const ask = () => call(argument || {})
    const answer = await ask().catch((failure) => {
      if (repeats && mayBeDone(failure)) return ask()
      throw failure
    })
    return withoutNulls(answer.data) as Answer
  }
}

/** The service writes null for whatever is missing in an answer. Nothing in one means null. */
function withoutNulls(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutNulls)
  if (typeof value !== 'object' || value === null) return value ?? undefined
  const entries = Object.entries(value).filter(([, entry]) => entry !== null)
  return Object.fromEntries(entries.map(([name, entry]) => [name, withoutNulls(entry)]))
}
