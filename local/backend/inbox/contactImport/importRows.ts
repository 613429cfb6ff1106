import type { ImportRow } from '../../../../shared/inbox/contactImport/buildImport.ts'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { ownTurn } from '../../../pauses.ts'
import type { RowCalls } from '../../../workshop/contactRows.ts'
import { TaskProcess } from '../../../workshop/taskProcess.ts'
import { refuse } from '../../call.ts'
import { REFUSALS } from './refusals.ts'

type Asked<Name extends keyof RowCalls> = Parameters<RowCalls[Name]>[0]
type Answered<Name extends keyof RowCalls> = ReturnType<RowCalls[Name]>

/** A commit, or a breath, for so many rows: others are answered in between. */
const PORTION = 40

/** The longest honest file takes a few seconds. */
const MOST_MS = 60_000

/** The rows of an import, which a process of their own reads and judges. It is ended where a file asks for too much. */
export class ImportRows {
  readonly #process = new TaskProcess()
  readonly #mostMs: number
  readonly #language: MainLanguage

  /** `language` is that of whoever waits for the rows. */
  constructor(mostMs = MOST_MS, language: MainLanguage = 'en') {
    this.#mostMs = mostMs
    this.#language = language
  }

  read(bytes: Uint8Array) {
    return this.#call('read', bytes)
  }

  /** What the rows say of their people, from one row on, a portion at a time. */
  async *judged(question: Asked<'judge'>, from = 0): AsyncGenerator<ImportRow[]> {
    await this.#call('judge', question)
    for (let at = from; ; at += PORTION) {
      const rows = await this.#call('rows', { from: at, to: at + PORTION })
      if (rows.length === 0) return
      // Others import too.
      await ownTurn()
      yield rows
    }
  }

  close(): void {
    this.#process.end()
  }

  /** One question at a time. */
  async #call<Name extends keyof RowCalls>(call: Name, argument: Asked<Name>): Promise<Answered<Name>> {
    const task = { name: 'contactRows', argument: { call, argument } }
    const answer = await this.#process.ask(task, this.#mostMs)
    if ('result' in answer) return answer.result as Answered<Name>
    if (!this.#process.hasEnded) throw new Error(answer.error)
    refuse(REFUSALS[this.#language].tooSlow)
  }
}
