/*
 * Answers a client that sends its writes over a lasting stream. A message that names the database
 * opens the exchange and gets a stream ID. Any other message is decoded, committed with the
 * caller's rights and answered with the commit time and results. Answers other than errors take
 * the next token from one counter, and the first error ends the exchange.
 */
import type { Caller } from '../caller.ts'
import { HTTP_CODES, StatusError } from '../status.ts'
import type { Stream } from './channel.ts'
import { commitAs } from './rules.ts'
import type { DocumentStore } from './store.ts'
import { writesFromWire } from './wire.ts'

interface WriteRequest {
  database?: string
  writes?: unknown
}

/** The stream of the client's own writes, answered in order. */
export class WriteStream implements Stream {
  readonly #store: DocumentStore
  readonly #caller: Caller | undefined
  readonly #send: (message: unknown) => void
  #token = 0
  #hasFailed = false

  constructor(store: DocumentStore, caller: Caller | undefined, send: (message: unknown) => void) {
    this.#store = store
    this.#caller = caller
    this.#send = send
  }

  /** After a failure the client opens another stream, and sends there whatever came behind the failed write. */
  receive(message: unknown): void {
    if (this.#hasFailed) return
    const { database, writes } = message as WriteRequest
    if (database) {
      this.#send({ streamId: 'writes', streamToken: this.#nextToken() })
      return
    }
    try {
      const { time, results } = commitAs(this.#caller, this.#store, writesFromWire(writes))
      this.#send({ streamToken: this.#nextToken(), commitTime: time, writeResults: results })
    } catch (error) {
      this.#hasFailed = true
      const known =
        error instanceof StatusError ? error : new StatusError('INTERNAL', 'Something went wrong.')
      const { status, message } = known
      // Only server errors are logged. An unexpected one is logged whole, while the client just
      // gets the general message.
      if (HTTP_CODES[status] >= 500) console.error('[local]', known === error ? message : error)
      this.#send({ error: { code: HTTP_CODES[status], status, message } })
    }
  }

  close(): void {}

  /**
   * Counts up before encoding, so the first token is "1" in base64, `MQ==`.
   */
  #nextToken(): string {
    return Buffer.from(String(++this.#token)).toString('base64')
  }
}
