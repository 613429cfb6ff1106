/*
 * Serves a client's write stream. The opening message gets the stream's id, and each later one is
 * committed for the caller and answered with its results. Each answer carries a new token.
 */
import type { Caller } from '../caller.ts'
import { commitAs } from './rules.ts'
import type { DocumentStore } from './store.ts'
import type { Send, Stream } from './WebChannelSession.ts'
import { parseWrites } from './wire.ts'

interface WriteRequest {
  database?: string
  writes?: unknown
}

export class WriteStream implements Stream {
  readonly #store: DocumentStore
  readonly #caller: Caller | undefined
  readonly #send: Send
  #token = 0

  constructor(store: DocumentStore, caller: Caller | undefined, send: Send) {
    this.#store = store
    this.#caller = caller
    this.#send = send
  }

  receive({ database, writes }: WriteRequest): void {
    // The first message only opens the stream.
    if (database) {
      this.#send({ streamId: 'writes', streamToken: this.#nextToken() })
      return
    }
    // If this throws, no token is used up and no answer goes out.
    const { time, results } = commitAs(this.#caller, this.#store, parseWrites(writes))
    this.#send({ streamToken: this.#nextToken(), commitTime: time, writeResults: results })
  }

  close(): void {}

  #nextToken(): string {
    // The first token is "1" in base64, which is `MQ==`.
    return Buffer.from(String(++this.#token)).toString('base64')
  }
}
