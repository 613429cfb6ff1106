import { once } from 'node:events'
import { Worker } from 'node:worker_threads'
import type { ImportRow } from '../../../../shared/inbox/contactImport/buildImport.ts'
import type { ThreadCalls } from './rowsThread.ts'

type Asked<Name extends keyof ThreadCalls> = Parameters<ThreadCalls[Name]>[0]
type Answered<Name extends keyof ThreadCalls> = ReturnType<ThreadCalls[Name]>

/** A commit, or a breath, for so many rows: others are answered in between. */
const PORTION = 100

/** The rows of an import, which a thread of their own reads and judges. */
export class ImportRows {
  readonly #thread = new Worker(new URL('./rowsThread.mjs', import.meta.url))

  read(bytes: Uint8Array) {
    return this.#call('read', bytes)
  }

  /** What the rows say of their people, from one row on, a portion at a time. */
  async *judged(question: Asked<'judge'>, from = 0): AsyncGenerator<ImportRow[]> {
    await this.#call('judge', question)
    for (let at = from; ; at += PORTION) {
      const rows = await this.#call('rows', { from: at, to: at + PORTION })
      if (rows.length === 0) return
      yield rows
    }
  }

  async close(): Promise<void> {
    await this.#thread.terminate()
  }

  /** One question at a time. */
  async #call<Name extends keyof ThreadCalls>(name: Name, argument: Asked<Name>) {
    this.#thread.postMessage({ name, argument })
    const [answer] = await once(this.#thread, 'message')
    return answer as Answered<Name>
  }
}
