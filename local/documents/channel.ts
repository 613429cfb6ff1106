import { randomUUID } from 'node:crypto'
import type { ServerResponse } from 'node:http'
import { HTTP_CODES, StatusError } from '../status.ts'

/** What a stream does with the client's messages. What it throws ends it, and the client hears why. */
export interface Stream {
  receive(message: unknown): void | Promise<void>
  close(): void
}

/** `held` is what only this message keeps in memory until the client has it, in bytes. */
export type Send = (message: unknown, held?: number) => void

/** Ends the stream with an error that came beside the client's messages. */
export type Fail = (error: unknown) => void

interface Waiting {
  message: unknown[]
  held: number
}

/** Messages in one answer, and its length. A client looks through all of it again whenever more of it arrives. */
const BATCH = 500
const BATCH_LENGTH = 1_000_000
const NOOP_AFTER_MS = 20_000
const ABANDONED_AFTER_MS = 90_000
/** A client that is so far behind begins anew, where it was. */
const MOST_HELD = 64 * 1024 * 1024
const MESSAGE_BYTES = 300
/** With so much to read before, whatever else the client asks for waits. */
const MUCH_TO_READ = 50_000
const MOST_RECEIVED = 2000
/** How long the client's messages may keep the server from others at one go. */
const TURN_MS = 10

/** A chunk says its length in UTF-16 units, then holds the JSON text. */
export const chunk = (data: unknown): string => chunkOf(JSON.stringify(data))

const chunkOf = (text: string) => `${text.length}\n${text}`

/**
 * One session of the WebChannel protocol: the client's messages come in by POST, ours go out on a GET that
 * stays open, and what the client has not acknowledged is sent again on the next one.
 */
export class ChannelSession {
  readonly id = randomUUID()
  readonly #onEnd: () => void
  #stream: Stream | undefined
  #received: unknown[] = []
  #nextReceived = 0
  #isWorking = false
  /** What the client has not acknowledged, in order: the first is the one after `#acknowledged`. */
  #waiting: Waiting[] = []
  #held = 0
  #acknowledged = 0
  #sentId = 0
  #response: ServerResponse | undefined
  #endsAfterBatch = false
  #flushing = false
  #hasEnded = false
  #noopTimer: NodeJS.Timeout | undefined
  #abandonedTimer: NodeJS.Timeout | undefined

  constructor(open: (send: Send, fail: Fail) => Stream, onEnd: () => void) {
    this.#onEnd = onEnd
    this.#stream = open(
      (message, held) => this.#send([message], held),
      (error) => this.#failBy(error),
    )
    this.#waitForClient()
  }

  get #lastId(): number {
    return this.#acknowledged + this.#waiting.length
  }

  /** A client that missed our answer sends its messages again, under the same numbers. */
  receive(messages: unknown[], first = this.#nextReceived): void {
    const fresh = messages.slice(Math.max(0, this.#nextReceived - first))
    if (this.#stream) this.#received = this.#received.concat(fresh)
    this.#nextReceived = Math.max(this.#nextReceived, first + messages.length)
    if (this.#received.length > MOST_RECEIVED) this.end()
    void this.#work()
  }

  /** The client has everything up to this message. It can't have what it was never sent. */
  acknowledge(lastId: number): void {
    const count = Math.min(Math.trunc(lastId), this.#sentId) - this.#acknowledged
    if (!(count > 0)) return
    for (const { held } of this.#waiting.splice(0, count)) this.#held -= held
    this.#acknowledged += count
    void this.#work()
  }

  /** The answer to a POST: whether a GET is open, and how far the client has been sent. */
  state(): [number, number, number] {
    return [this.#response ? 1 : 0, this.#lastId, 0]
  }

  attach(response: ServerResponse, acknowledged: number, endsAfterBatch: boolean): void {
    this.#response?.end()
    // Nothing more comes after a failure: the client has its time to hear of it.
    if (this.#stream) clearTimeout(this.#abandonedTimer)
    this.#response = response
    this.#endsAfterBatch = endsAfterBatch
    this.acknowledge(acknowledged)
    this.#sentId = this.#acknowledged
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

  /** Ends the stream with an error that the client hears. */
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
    this.#waiting = []
    this.#response?.end()
    this.#response = undefined
    this.#onEnd()
  }

  #closeStream(): void {
    this.#stream?.close()
    this.#stream = undefined
    this.#received = []
  }

  /** Hands the client's messages on, one after the other, with a pause for others wherever that takes long. */
  async #work(): Promise<void> {
    if (this.#isWorking) return
    this.#isWorking = true
    let end = performance.now() + TURN_MS
    while (this.#stream && this.#received.length > 0 && this.#waiting.length < MUCH_TO_READ) {
      try {
        const answered = this.#stream.receive(this.#received.shift())
        if (answered) await answered
      } catch (error) {
        this.#failBy(error)
      }
      if (performance.now() < end) continue
      await new Promise(setImmediate)
      end = performance.now() + TURN_MS
    }
    this.#isWorking = false
  }

  #failBy(error: unknown): void {
    const known = error instanceof StatusError ? error : new StatusError('INTERNAL', 'Something went wrong.')
    if (HTTP_CODES[known.status] >= 500) console.error('[local]', known === error ? known.message : error)
    this.fail(known)
  }

  #send(message: unknown[], held = 0): void {
    if (this.#hasEnded) return
    this.#waiting.push({ message, held: held + MESSAGE_BYTES })
    this.#held += held + MESSAGE_BYTES
    if (this.#held > MOST_HELD) this.end()
    if (this.#flushing) return
    this.#flushing = true
    setImmediate(() => {
      this.#flushing = false
      this.#flush()
    })
  }

  /** Sends as much as the client takes. Whatever goes wrong ends this session alone. */
  #flush(): void {
    try {
      while (this.#response && !this.#response.writableNeedDrain && this.#sentId < this.#lastId) {
        this.#response.write(chunkOf(this.#nextBatch()))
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
    for (let length = 0; this.#sentId < this.#lastId && texts.length < BATCH && length < BATCH_LENGTH; ) {
      const next = this.#waiting[this.#sentId - this.#acknowledged]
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
