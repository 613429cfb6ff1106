import { randomUUID } from 'node:crypto'
import type { ServerResponse } from 'node:http'
import { HTTP_CODES, StatusError } from '../status.ts'

/** If `receive` throws, the client gets an error, and the stream ends. */
export interface Stream {
  receive(message: unknown): void | Promise<void>
  close(): void
}

/**
 * `heldBytes` is the memory that the message keeps in use until the client has acknowledged it, such as for a version
 * of a document.
 */
export type Send = (message: unknown, heldBytes?: number) => void

/** Ends the stream with an error that occurs outside `receive`, such as while changed documents are sent. */
export type Fail = (error: unknown) => void

interface UnacknowledgedMessage {
  message: unknown[]
  heldBytes: number
}

/** Messages are sent in batches of at most this many. */
const MAX_BATCH_MESSAGES = 500
/** A batch also ends when it has reached this many characters. */
const MAX_BATCH_LENGTH = 1_000_000
/** After this long without a message, a "noop" tells the client that the connection still works. */
const NOOP_AFTER_MS = 20_000
/** A session ends if its client has no open GET for this long. */
const ABANDONED_AFTER_MS = 90_000
/** The session ends if its unacknowledged messages take more bytes than this. */
const MAX_UNACKNOWLEDGED_BYTES = 64 * 1024 * 1024
const MESSAGE_OVERHEAD_BYTES = 300
/** While the client has yet to acknowledge this many of our messages, we don't process its own. */
const MAX_UNACKNOWLEDGED_MESSAGES = 50_000
/** The session ends if more than this many of the client's messages are waiting. */
const MAX_UNPROCESSED_MESSAGES = 2000
/** How long the client's messages may block the event loop at a time. */
const TURN_MS = 10

/** Formats data for the WebChannel protocol: the length of the JSON text in UTF-16 units, a newline, and the text. */
export const formatChunk = (data: unknown): string => prependLength(JSON.stringify(data))

const prependLength = (text: string) => `${text.length}\n${text}`

/**
 * One session of the WebChannel protocol. The client's messages arrive by POST. Ours are sent on a GET, and again on
 * the next GET until the client acknowledges them.
 */
export class WebChannelSession {
  readonly id = randomUUID()
  readonly #onEnd: () => void
  #stream: Stream | undefined
  #unprocessed: unknown[] = []
  #nextNumber = 0
  #isProcessing = false
  /** The first of these messages has the id `#acknowledgedId + 1`. */
  #unacknowledged: UnacknowledgedMessage[] = []
  #unacknowledgedBytes = 0
  #acknowledgedId = 0
  #sentId = 0
  #response: ServerResponse | undefined
  #endsAfterBatch = false
  #isFlushScheduled = false
  #hasEnded = false
  #noopTimer: NodeJS.Timeout | undefined
  #abandonedTimer: NodeJS.Timeout | undefined

  constructor(open: (send: Send, fail: Fail) => Stream, onEnd: () => void) {
    this.#onEnd = onEnd
    this.#stream = open(
      (message, heldBytes) => this.#send([message], heldBytes),
      (error) => this.#failWith(error),
    )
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
    if (this.#stream) this.#unprocessed = this.#unprocessed.concat(newMessages)
    this.#nextNumber = Math.max(this.#nextNumber, first + messages.length)
    if (this.#unprocessed.length > MAX_UNPROCESSED_MESSAGES) this.end()
    void this.#processMessages()
  }

  /**
   * Drops all messages up to `lastId`, which the client has received. An id that was not sent yet counts as the last
   * one sent.
   */
  acknowledge(lastId: number): void {
    const count = Math.min(Math.trunc(lastId), this.#sentId) - this.#acknowledgedId
    if (!(count > 0)) return
    for (const { heldBytes } of this.#unacknowledged.splice(0, count)) this.#unacknowledgedBytes -= heldBytes
    this.#acknowledgedId += count
    void this.#processMessages()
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
    response.on('drain', () => this.#flush())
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
    this.#unacknowledged = []
    this.#response?.end()
    this.#response = undefined
    this.#onEnd()
  }

  #closeStream(): void {
    this.#stream?.close()
    this.#stream = undefined
    this.#unprocessed = []
  }

  async #processMessages(): Promise<void> {
    if (this.#isProcessing) return
    this.#isProcessing = true
    let turnEndsAt = performance.now() + TURN_MS
    while (
      this.#stream &&
      this.#unprocessed.length > 0 &&
      this.#unacknowledged.length < MAX_UNACKNOWLEDGED_MESSAGES
    ) {
      try {
        const processing = this.#stream.receive(this.#unprocessed.shift())
        if (processing) await processing
      } catch (error) {
        this.#failWith(error)
      }
      if (performance.now() < turnEndsAt) continue
      await new Promise(setImmediate)
      turnEndsAt = performance.now() + TURN_MS
    }
    this.#isProcessing = false
  }

  #failWith(error: unknown): void {
    const statusError =
      error instanceof StatusError ? error : new StatusError('INTERNAL', 'Something went wrong.')
    if (HTTP_CODES[statusError.status] >= 500)
      console.error('[local]', statusError === error ? statusError.message : error)
    this.fail(statusError)
  }

  #send(message: unknown[], heldBytes = 0): void {
    if (this.#hasEnded) return
    this.#unacknowledged.push({ message, heldBytes: heldBytes + MESSAGE_OVERHEAD_BYTES })
    this.#unacknowledgedBytes += heldBytes + MESSAGE_OVERHEAD_BYTES
    if (this.#unacknowledgedBytes > MAX_UNACKNOWLEDGED_BYTES) this.end()
    if (this.#isFlushScheduled) return
    this.#isFlushScheduled = true
    setImmediate(() => {
      this.#isFlushScheduled = false
      this.#flush()
    })
  }

  /** An error ends only this session, not the server. */
  #flush(): void {
    try {
      while (this.#response && !this.#response.writableNeedDrain && this.#sentId < this.#lastId) {
        this.#response.write(prependLength(this.#nextBatch()))
        if (!this.#endsAfterBatch) continue
        this.#response.end()
        this.#detach()
      }
    } catch (error) {
      console.error('[local] A channel failed', error)
      this.end()
    }
    clearTimeout(this.#noopTimer)
    if (this.#response) this.#noopTimer = setTimeout(() => this.#send(['noop']), NOOP_AFTER_MS)
  }

  #nextBatch(): string {
    const texts: string[] = []
    for (
      let length = 0;
      this.#sentId < this.#lastId && texts.length < MAX_BATCH_MESSAGES && length < MAX_BATCH_LENGTH;
    ) {
      const next = this.#unacknowledged[this.#sentId - this.#acknowledgedId]
      const text = JSON.stringify([++this.#sentId, next?.message])
      texts.push(text)
      length += text.length
    }
    return `[${texts.join(',')}]`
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
