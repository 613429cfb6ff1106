import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Handler } from './http.ts'
import { type Status, StatusError } from './status.ts'

/** What a test makes go wrong next. */
export interface Fault {
  /** An operation's name, or a word of the path, such as "Listen", "Write", "accounts:signUp". */
  name: string
  /** How many requests it hits; 1 when not given. */
  times?: number
  delayMs?: number
  refuse?: { status: Status; message: string }
  /** The platform ends the operation, before or after its work is done. The browser keeps such an answer from the page. */
  end?: 'before' | 'after'
  /** Cut the connection without an answer. */
  drop?: boolean
}

/** Faults that a test has asked for, and the switch for the whole connection. */
export class Faults {
  #faults: Fault[] = []
  #isCut = false

  add(fault: Fault): void {
    this.#faults.push({ times: 1, ...fault })
  }

  clear(): void {
    this.#faults = []
    this.#isCut = false
  }

  /** While cut, every service drops its requests; the page itself is still served. */
  cut(isCut: boolean): void {
    this.#isCut = isCut
  }

  /** The handler, with what goes wrong put in front of it. */
  around(handler: Handler): Handler {
    return async (request, response, url) => {
      const fault = this.#take(url.pathname)
      if (fault?.delayMs) await new Promise((resolve) => setTimeout(resolve, fault.delayMs))
      if (this.#isCut || fault?.drop) {
        dropConnection(request, response)
        return
      }
      if (fault?.end) response.removeHeader('Access-Control-Allow-Origin')
      if (fault?.end === 'before') throw new StatusError('UNAVAILABLE', 'The service has no instance.')
      if (fault?.refuse) throw new StatusError(fault.refuse.status, fault.refuse.message)
      await handler(request, response, url)
    }
  }

  #take(pathname: string): Fault | undefined {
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
