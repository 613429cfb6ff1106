/*
 * Starts a local server for tests and gives it `call`, which posts JSON to an operation over HTTP,
 * as a person or as nobody. `startServices` binds `call` to the server that it has just started,
 * so a test needs no origin or token.
 */
import { type LocalOptions, type LocalServer, startLocal } from './server.ts'
import type { Person } from './testPeople.ts'

type Caller = Pick<Person, 'uid'>

export interface TestServer extends LocalServer {
  call(name: string, data?: object, caller?: Caller): Promise<Record<string, unknown>>
}

/** Returns an error as `{ error }`, and doesn't throw it. */
export async function callOperation(
  { accounts, origin }: LocalServer,
  name: string,
  data: object = {},
  caller?: Caller,
): Promise<Record<string, unknown>> {
  // Each call with a caller opens a session of its own. Without a caller, no `Authorization`
  // header is sent.
  const idToken = caller && accounts.openSession(caller.uid).idToken
  const response = await fetch(`${origin}/p/europe-west1/${name}`, {
    method: 'POST',
    headers: idToken ? { Authorization: `Bearer ${idToken}` } : {},
    body: JSON.stringify({ data }),
  })
  return (await response.json()) as Record<string, unknown>
}

/**
 * The given options are spread last, so they win over the defaults.
 */
export async function startServices(options: LocalOptions = {}): Promise<TestServer> {
  // Any `builtClient` will do. Without one, the server would start Vite.
  const server = await startLocal({ builtClient: import.meta.dirname, publishStepMs: 5, ...options })
  return { ...server, call: (name, data, caller) => callOperation(server, name, data, caller) }
}
