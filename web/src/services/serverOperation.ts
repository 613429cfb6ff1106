import { httpsCallable } from 'firebase/functions'
import { functions } from './firebase.ts'

interface OperationOptions {
  /** How long the client waits, in milliseconds. The server may go on after that. */
  timeout?: number
}

/** The client's side of one named operation of the backend. Its errors come as the service gives them. */
export function serverOperation<Argument = void, Answer = unknown>(name: string, options?: OperationOptions) {
  const call = httpsCallable<unknown, Answer>(functions, name, options)
  return async (argument: Argument): Promise<Answer> => (await call(argument || {})).data
}
