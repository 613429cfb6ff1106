import { type LocalOptions, type LocalServer, startLocal } from './server.ts'

export interface TestServer extends LocalServer {
  /** Calls an operation over the wire; a refusal comes back as `{ error }`. */
  call(name: string, data?: object, idToken?: string): Promise<Record<string, unknown>>
}

/** The local services without a client in front, for tests that speak to them directly. */
export async function startServices(options: LocalOptions = {}): Promise<TestServer> {
  const server = await startLocal({ builtClient: import.meta.dirname, stepMs: 5, ...options })

  async function call(name: string, data: object = {}, idToken?: string): Promise<Record<string, unknown>> {
    const response = await fetch(`${server.origin}/p/europe-west1/${name}`, {
      method: 'POST',
      headers: idToken ? { Authorization: `Bearer ${idToken}` } : {},
      body: JSON.stringify({ data }),
    })
    return (await response.json()) as Record<string, unknown>
  }

  return { ...server, call }
}
