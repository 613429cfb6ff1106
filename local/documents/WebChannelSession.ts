import { randomUUID } from 'node:crypto'
import type { ServerResponse } from 'node:http'
import { HTTP_CODES, StatusError } from '../status.ts'

/** If `receive` throws, the client gets an error, and the stream ends. */
export interface Stream {
  receive(message: unknown): void
  close(): void
}

export type Send = (message: unknown) => void

/** After this long without a message, a "noop" tells the client that the connection still works. */
const NOOP_AFTER_MS = 20_000
/** A session ends if its client has no open GET for this long. */
const ABANDONED_AFTER_MS = 90_000

/** Formats data for the WebChannel protocol: the length of the JSON text in UTF-16 units, a newline, and the text. */
export function formatChunk(data: unknown): string {
  const text = JSON.stringify(data)
  return `${text.length}\n${text}`
}

/**
 * One session of the WebChannel protocol. The client's messages arrive by POST. Ours are sent on a GET, and again on
 * the next GET until the client acknowledges them.
 */
export class WebChannelSession {
  readonly id = randomUUID()
  readonly #onEnd: () => void
  #stream: Stream | undefined
  #nextNumber = 0
  /** The first of these messages has the id `#acknowledgedId + 1`. */
  #unacknowledged: unknown[][] = []
  #acknowledgedId = 0
  #sentId = 0
  #response: ServerResponse | undefined
  #endsAfterBatch = false
  #isFlushScheduled = false
  #hasEnded = false
  #noopTimer: NodeJS.Timeout | undefined
  #abandonedTimer: NodeJS.Timeout | undefined

  constructor(open: (send: Send) => Stream, onEnd: () => void) {
    this.#onEnd = onEnd
    this.#stream = open((message) => this.#send([message]))
    this.#waitForClient()
  }

  get #lastId(): number {
    return this.#acknowledgedId + this.#unacknowledged.length
  }

  /**
   * `first` is the number of the first message. Skips messages that have come before: a client that missed our response
   * sends them again under the same numbers.
   */
  receive(messages: unknown[], first = this.#nextNumber): void {
    const newMessages = messages.slice(Math.max(0, this.#nextNumber - first))
    this.#nextNumber = Math.max(this.#nextNumber, first + messages.length)
    try {
      for (const message of newMessages) this.#stream?.receive(message)
    } catch (error) {
      if (!(error instanceof StatusError)) console.error('[local]', error)
      this.fail(error instanceof StatusError ? error : new StatusError('INTERNAL', 'Something went wrong.'))
    }
  }

  /**
   * Drops all messages up to `lastId`, which the client has received. An id that was not sent yet counts as the last
   * one sent.
   */
  acknowledge(lastId: number): void {
    const count = Math.min(Math.trunc(lastId), this.#sentId) - this.#acknowledgedId
    if (!(count > 0)) return
    this.#unacknowledged.splice(0, count)
    this.#acknowledgedId += count
  }

  /**
   * The response to a POST: 1 if a GET is open, the id of our last message, and the number of our unsent bytes. We
   * don't count these, so the number is always 0.
   */
  state(): [number, number, number] {
    return [this.#response ? 1 : 0, this.#lastId, 0]
  }

  /** `endsAfterBatch` is for clients that can read a response only when it has ended. */
  attach(response: ServerResponse, acknowledgedId: number, endsAfterBatch: boolean): void {
    this.#response?.end()
    // After `fail`, there is no stream, and the client only has to fetch the error. The session then ends when the
    // timer runs out, even if a GET is open.
    if (this.#stream) clearTimeout(this.#abandonedTimer)
    this.#response = response
    this.#endsAfterBatch = endsAfterBatch
    this.acknowledge(acknowledgedId)
    // Messages that the client has not acknowledged are sent again.
    this.#sentId = this.#acknowledgedId
    response.on('close', () => {
      if (this.#response === response) this.#detach()
    })
    response.writeHead(200, {
      'Content-Type': 'text/plain; charset=utf-8',
      'Cache-Control': 'no-cache, no-store',
    })
    response.flushHeaders()
    this.#flush()
  }

  fail({ status, message }: StatusError): void {
    if (!this.#stream) return
    this.#closeStream()
    this.#waitForClient()
    this.#send([{ error: { code: HTTP_CODES[status], status, message } }])
  }

  end(): void {
    if (this.#hasEnded) return
    this.#hasEnded = true
    clearTimeout(this.#abandonedTimer)
    clearTimeout(this.#noopTimer)
    this.#closeStream()
    this.#response?.end()
    this.#response = undefined
    this.#onEnd()
  }

  #closeStream(): void {
    this.#stream?.close()
    this.#stream = undefined
  }

  /** Messages that are sent in one turn of the event loop share a batch. */
  #send(message: unknown[]): void {
    if (this.#hasEnded) return
    this.#unacknowledged.push(message)
    if (this.#isFlushScheduled) return
    this.#isFlushScheduled = true
    setImmediate(() => {
      this.#isFlushScheduled = false
      this.#flush()
    })
  }

  #flush(): void {
    clearTimeout(this.#noopTimer)
    if (!this.#response) return
    if (this.#sentId < this.#lastId) {
      const unsent = this.#unacknowledged.slice(this.#sentId - this.#acknowledgedId)
      this.#response.write(formatChunk(unsent.map((message) => [++this.#sentId, message])))
      if (this.#endsAfterBatch) {
        this.#response.end()
        this.#detach()
        return
      }
    }
    this.#noopTimer = setTimeout(() => this.#send(['noop']), NOOP_AFTER_MS)
  }

  #detach(): void {
    this.#response = undefined
    clearTimeout(this.#noopTimer)
    this.#waitForClient()
  }

  #waitForClient(): void {
    clearTimeout(this.#abandonedTimer)
    this.#abandonedTimer = setTimeout(() => this.end(), ABANDONED_AFTER_MS)
  }
}
