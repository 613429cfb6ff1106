import {
  findSizeProblem,
  type ImportFileProblem,
} from '../../../../../shared/inbox/contactImport/findFileProblem.ts'
import { i18nError } from '../../../i18n/errorText.ts'
import { coalesceCalls } from '../../../utils/coalesceCalls.ts'
import type { RowsOverview, WorkerCalls } from './rows.worker.ts'

type Asked<Name extends keyof WorkerCalls> = Parameters<WorkerCalls[Name]>[0]
type Answered<Name extends keyof WorkerCalls> = Awaited<ReturnType<WorkerCalls[Name]>>

export type Judgement = Answered<'judge'>

/** An opened contact file or fetched list. Its rows, up to 50,000, are kept in a web worker. */
export interface ImportRows extends RowsOverview {
  /** Previews the import. Calls made during a preview are coalesced: all get the result of the newest. */
  judge(question: Asked<'judge'>): Promise<Judgement>
  skippedCsv(wanted: Asked<'skippedCsv'>): Promise<string>
  /** Terminates the worker. */
  close(): void
}

/** The last part of the error text's i18n key, such as `tooBig` in `import.file.tooBig`. */
type LocalFileProblem = ImportFileProblem | 'unreadable'

interface ReadFile {
  rows: ImportRows
  /** A copy of the file, because the original may be changed or removed before the upload. */
  content: Blob
}

export async function readImportFile(file: File): Promise<{ problem: LocalFileProblem } | ReadFile> {
  const problem = findSizeProblem(file.size)
  if (problem) return { problem }
  const worker = startWorker()
  const answer = await worker.call('readFile', file)
  if (!answer.problem) return { rows: rowsOf(worker, answer.overview), content: answer.content }
  worker.close()
  return answer
}

/** Rows are sent in batches, because copying all at once would block the page. */
const ROWS_AT_ONCE = 2000

/** Like `readImportFile`, for rows fetched from another service. */
export async function keepImportRows({
  rows,
  ...fetched
}: Asked<'keep'> & { rows: string[][] }): Promise<ImportRows> {
  const worker = startWorker()
  for (let from = 0; from < rows.length; from += ROWS_AT_ONCE) {
    await worker.call('add', rows.slice(from, from + ROWS_AT_ONCE))
  }
  return rowsOf(worker, await worker.call('keep', fetched))
}

const rowsOf = ({ call, close }: RowsWorker, overview: RowsOverview): ImportRows => ({
  ...overview,
  judge: coalesceCalls((question) => call('judge', question)),
  skippedCsv: (wanted) => call('skippedCsv', wanted),
  close,
})

type RowsWorker = ReturnType<typeof startWorker>

interface WaitingCall {
  resolve: (answer: unknown) => void
  reject: (error: Error) => void
}

function startWorker() {
  const worker = new Worker(new URL('./rows.worker.ts', import.meta.url), { type: 'module' })
  const waiting = new Map<number, WaitingCall>()
  let calls = 0
  let end: Error | undefined

  function stop(why: Error) {
    end ??= why
    worker.terminate()
    for (const { reject } of waiting.values()) reject(end)
    waiting.clear()
  }
  const rowsGone = () => i18nError('import.rowsGone', 'The rows are no longer in memory.')

  worker.onmessage = ({ data: { id, answer } }) => {
    waiting.get(id)?.resolve(answer)
    waiting.delete(id)
  }
  // If the script fails to load, the event is a plain `Event`, not an `ErrorEvent`.
  worker.onerror = (event) =>
    stop(
      event instanceof ErrorEvent
        ? rowsGone()
        : i18nError('error.screenMissingText', 'The worker did not load.'),
    )
  return {
    call<Name extends keyof WorkerCalls>(name: Name, argument: Asked<Name>) {
      const id = ++calls
      const answer = new Promise<unknown>((resolve, reject) => {
        if (end) throw end
        worker.postMessage({ id, name, argument })
        waiting.set(id, { resolve, reject })
      })
      return answer as Promise<Answered<Name>>
    },
    close: () => stop(rowsGone()),
  }
}
