import type { Caller } from '../caller.ts'
import { HTTP_CODES, StatusError } from '../status.ts'
import type { Stream } from './channel.ts'
import { commitAs } from './rules.ts'
import type { DocumentStore } from './store.ts'
import { fromWire, type WireWrite } from './wire.ts'

interface WriteRequest {
  database?: string
  writes?: WireWrite[]
}

/** The stream of the client's own writes, answered in order. */
export class WriteStream implements Stream {
  readonly #store: DocumentStore
  readonly #caller: Caller | undefined
  readonly #send: (message: unknown) => void
  #token = 0

  constructor(store: DocumentStore, caller: Caller | undefined, send: (message: unknown) => void) {
    this.#store = store
    this.#caller = caller
    this.#send = send
  }

  receive(message: unknown): void {
    const { database, writes } = message as WriteRequest
    if (database) {
      this.#send({ streamId: 'writes', streamToken: this.#nextToken() })
      return
    }
    try {
      const { time, results } = commitAs(this.#caller, this.#store, (writes ?? []).map(fromWire))
      this.#send({ streamToken: this.#nextToken(), commitTime: time, writeResults: results })
    } catch (error) {
      if (!(error instanceof StatusError)) throw error
      const { status, message } = error
      this.#send({ error: { code: HTTP_CODES[status], status, message } })
    }
  }

  close(): void {}

  #nextToken(): string {
    return Buffer.from(String(++this.#token)).toString('base64')
  }
}
