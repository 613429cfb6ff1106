import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Handler } from './http.ts'
import { type Status, StatusError } from './status.ts'

/** A delay or an error that a test causes in the next requests. */
export interface Fault {
  /** A part of the URL's path, such as "Listen" or "accounts:signUp". */
  name: string
  /** How many requests it affects. Defaults to 1. */
  times?: number
  delayMs?: number
  refuse?: { status: Status; message: string }
  /**
   * Simulates that the hosting platform aborts the operation, before or after its work is done. The answer then lacks
   * its CORS header, so the page can't read it.
   */
  abort?: 'before' | 'after'
  drop?: boolean
}

export class Faults {
  #faults: Fault[] = []
  #isOffline = false

  add(fault: Fault): void {
    this.#faults.push({ times: 1, ...fault })
  }

  clear(): void {
    this.#faults = []
    this.#isOffline = false
  }

  /** Drops the client's requests to its services, but still serves the page itself. */
  setOffline(isOffline: boolean): void {
    this.#isOffline = isOffline
  }

  wrap(handler: Handler): Handler {
    return async (request, response, url) => {
      const fault = this.#findFault(url.pathname)
      if (fault?.delayMs) await new Promise((resolve) => setTimeout(resolve, fault.delayMs))
      if (this.#isOffline || fault?.drop) {
        dropConnection(request, response)
        return
      }
      if (fault?.abort) response.removeHeader('Access-Control-Allow-Origin')
      if (fault?.abort === 'before') throw new StatusError('UNAVAILABLE', 'The service has no instance.')
      if (fault?.refuse) throw new StatusError(fault.refuse.status, fault.refuse.message)
      await handler(request, response, url)
    }
  }

  #findFault(pathname: string): Fault | undefined {
    const fault = this.#faults.find(({ name }) => pathname.includes(name))
    if (fault && --(fault.times as number) === 0)
      this.#faults = this.#faults.filter((other) => other !== fault)
    return fault
  }
}

function dropConnection(request: IncomingMessage, response: ServerResponse): void {
  response.destroy()
  request.destroy()
}
