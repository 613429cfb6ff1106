import {
  findSizeProblem,
  type ImportFileProblem,
} from '../../../../../shared/inbox/contactImport/findFileProblem.ts'
import { i18nError } from '../../../i18n/errorText.ts'
import { coalesceCalls } from '../../../utils/coalesceCalls.ts'
import type { RowsOverview, WorkerCalls } from './rows.worker.ts'

type ArgumentOf<Name extends keyof WorkerCalls> = Parameters<WorkerCalls[Name]>[0]
type ResultOf<Name extends keyof WorkerCalls> = Awaited<ReturnType<WorkerCalls[Name]>>

export type ContactImportPreview = ResultOf<'preview'>

/** The rows are in a web worker. Call `close` to end it. */
export interface ImportRows extends RowsOverview {
  /** Calls made during a preview are coalesced: all get the result of the newest. */
  preview(question: ArgumentOf<'preview'>): Promise<ContactImportPreview>
  skippedCsv(options: ArgumentOf<'skippedCsv'>): Promise<string>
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
  if (!answer.problem) return { rows: createImportRows(worker, answer.overview), content: answer.content }
  worker.close()
  return answer
}

/** Rows are sent in batches, because copying all at once would block the page. */
const BATCH_SIZE = 2000

export async function openFetchedRows({
  rows,
  ...fetched
}: ArgumentOf<'finishRows'> & { rows: string[][] }): Promise<ImportRows> {
  const worker = startWorker()
  for (let from = 0; from < rows.length; from += BATCH_SIZE) {
    await worker.call('addRows', rows.slice(from, from + BATCH_SIZE))
  }
  return createImportRows(worker, await worker.call('finishRows', fetched))
}

const createImportRows = ({ call, close }: RowsWorker, overview: RowsOverview): ImportRows => ({
  ...overview,
  preview: coalesceCalls((question) => call('preview', question)),
  skippedCsv: (options) => call('skippedCsv', options),
  close,
})

type RowsWorker = ReturnType<typeof startWorker>

interface PendingCall {
  resolve: (answer: unknown) => void
  reject: (error: Error) => void
}

function startWorker() {
  const worker = new Worker(new URL('./rows.worker.ts', import.meta.url), { type: 'module' })
  const pendingCalls = new Map<number, PendingCall>()
  let callCount = 0
  let endReason: Error | undefined

  function stop(reason: Error) {
    endReason ??= reason
    worker.terminate()
    for (const { reject } of pendingCalls.values()) reject(endReason)
    pendingCalls.clear()
  }
  const createRowsGoneError = () => i18nError('import.rowsGone', 'The rows are no longer in memory.')

  worker.onmessage = ({ data: { id, answer } }) => {
    pendingCalls.get(id)?.resolve(answer)
    pendingCalls.delete(id)
  }
  // An error in the running script is an `ErrorEvent`. If the script fails to load, the event is a plain `Event`.
  worker.onerror = (event) =>
    stop(
      event instanceof ErrorEvent
        ? createRowsGoneError()
        : i18nError('error.screenMissingText', 'The worker did not load.'),
    )
  return {
    call<Name extends keyof WorkerCalls>(name: Name, argument: ArgumentOf<Name>) {
      const id = ++callCount
      const answer = new Promise<unknown>((resolve, reject) => {
        if (endReason) throw endReason
        worker.postMessage({ id, name, argument })
        pendingCalls.set(id, { resolve, reject })
      })
      return answer as Promise<ResultOf<Name>>
    },
    close: () => stop(createRowsGoneError()),
  }
}
