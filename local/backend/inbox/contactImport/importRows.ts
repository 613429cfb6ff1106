import type { ImportRow } from '../../../../shared/inbox/contactImport/buildImport.ts'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { waitForTurn } from '../../../createPause.ts'
import type { RowCalls } from '../../../workers/contactRows.ts'
import { TaskProcess } from '../../../workers/taskProcess.ts'
import { refuse } from '../../call.ts'
import { REFUSALS } from './refusals.ts'

type ArgumentOf<Name extends keyof RowCalls> = Parameters<RowCalls[Name]>[0]
type ResultOf<Name extends keyof RowCalls> = ReturnType<RowCalls[Name]>

/** Rows per batch. Few, so that the server answers other requests in between. */
const BATCH_SIZE = 40

const TIMEOUT_MS = 60_000

/** The rows are read in a child process, which is killed if a file takes too long. */
export class ImportRows {
  readonly #process = new TaskProcess()
  readonly #timeoutMs: number
  readonly #language: MainLanguage

  /** `language` is that of the error message for a file that takes too long. */
  constructor(timeoutMs = TIMEOUT_MS, language: MainLanguage = 'en') {
    this.#timeoutMs = timeoutMs
    this.#language = language
  }

  read(bytes: Uint8Array) {
    return this.#call('read', bytes)
  }

  async *evaluateInBatches(options: ArgumentOf<'preview'>, from = 0): AsyncGenerator<ImportRow[]> {
    await this.#call('preview', options)
    for (let start = from; ; start += BATCH_SIZE) {
      const rows = await this.#call('rows', { from: start, to: start + BATCH_SIZE })
      if (rows.length === 0) return
      await waitForTurn()
      yield rows
    }
  }

  close(): void {
    this.#process.end()
  }

  /** The child process handles one call at a time: await each before the next. */
  async #call<Name extends keyof RowCalls>(call: Name, argument: ArgumentOf<Name>): Promise<ResultOf<Name>> {
    const task = { name: 'contactRows', argument: { call, argument } }
    const answer = await this.#process.run(task, this.#timeoutMs)
    if ('result' in answer) return answer.result as ResultOf<Name>
    if (!this.#process.hasEnded) throw new Error(answer.error)
    refuse(REFUSALS[this.#language].tooSlow)
  }
}
