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

/** What the screen knows of a contact file or a fetched list. All its rows, up to 50,000, are with a worker. */
export interface ImportRows extends RowsOverview {
  /** What would become of the rows. Whoever asks again before the answer gets the newest answer to both questions. */
  judge(question: Asked<'judge'>): Promise<Judgement>
  skippedCsv(wanted: Asked<'skippedCsv'>): Promise<string>
  /** Lets the rows go. */
  close(): void
}

/** Why a file can't be imported, as the key of its text ends: `import.file.tooBig`. */
type LocalFileProblem = ImportFileProblem | 'unreadable'

interface ReadFile {
  rows: ImportRows
  /** The bytes that the rows were read from: the file itself may change, or go with its memory stick. */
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

/** Copying all rows to the worker at once would hold up the page. */
const ROWS_AT_ONCE = 2000

/** The same for rows that were fetched. */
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
  // A worker whose script could not be fetched says nothing more.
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
