import { randomUUID } from 'node:crypto'
import type { ServerResponse } from 'node:http'

/** What a stream does with the client's messages. */
export interface Stream {
  receive(message: unknown): void
  close(): void
}

/** Messages in one answer. A client looks through all of an answer again whenever more of it arrives. */
const BATCH = 500
const NOOP_AFTER_MS = 20_000
const ABANDONED_AFTER_MS = 90_000

/** A chunk says its length in UTF-16 units, then holds the JSON text. */
export function chunk(data: unknown): string {
  const text = JSON.stringify(data)
  return `${text.length}\n${text}`
}

/**
 * One session of the WebChannel protocol: the client's messages come in by POST, ours go out on a GET that
 * stays open, and what the client has not acknowledged is sent again on the next one.
 */
export class ChannelSession {
  readonly id = randomUUID()
  readonly #onEnd: (session: ChannelSession) => void
  #stream: Stream | undefined
  #unacknowledged: [number, unknown[]][] = []
  #nextReceived = 0
  #lastId = 0
  #sentId = 0
  #response: ServerResponse | undefined
  #endsAfterBatch = false
  #flushing = false
  #noopTimer: NodeJS.Timeout | undefined
  #abandonedTimer: NodeJS.Timeout | undefined

  constructor(open: (send: (message: unknown) => void) => Stream, onEnd: (session: ChannelSession) => void) {
    this.#onEnd = onEnd
    this.#stream = open((message) => this.#send([message]))
    this.#waitForClient()
  }

  /** A client that missed our answer sends its messages again, under the same numbers. */
  receive(messages: unknown[], first = this.#nextReceived): void {
    const fresh = messages.slice(Math.max(0, this.#nextReceived - first))
    this.#nextReceived = Math.max(this.#nextReceived, first + messages.length)
    for (const message of fresh) this.#stream?.receive(message)
  }

  /** The client has everything up to this message. */
  acknowledge(lastId: number): void {
    this.#unacknowledged = this.#unacknowledged.filter(([id]) => id > lastId)
  }

  /** The answer to a POST: whether a GET is open, and how far the client has been sent. */
  state(): [number, number, number] {
    return [this.#response ? 1 : 0, this.#lastId, 0]
  }

  attach(response: ServerResponse, acknowledged: number, endsAfterBatch: boolean): void {
    this.#response?.end()
    clearTimeout(this.#abandonedTimer)
    this.#response = response
    this.#endsAfterBatch = endsAfterBatch
    this.acknowledge(acknowledged)
    this.#sentId = acknowledged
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

  end(): void {
    if (!this.#stream) return
    clearTimeout(this.#abandonedTimer)
    clearTimeout(this.#noopTimer)
    this.#stream.close()
    this.#stream = undefined
    this.#response?.end()
    this.#response = undefined
    this.#onEnd(this)
  }

  #send(message: unknown[]): void {
    this.#unacknowledged.push([++this.#lastId, message])
    if (this.#flushing) return
    this.#flushing = true
    setImmediate(() => {
      this.#flushing = false
      this.#flush()
    })
  }

  #flush(): void {
    if (!this.#response) return
    clearTimeout(this.#noopTimer)
    while (this.#sentId < this.#lastId) {
      const batch = this.#unacknowledged.slice(this.#sentId - this.#lastId).slice(0, BATCH)
      this.#sentId += batch.length
      this.#response.write(chunk(batch))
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
