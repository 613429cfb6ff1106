import type { ExportingTool } from '../../../../../shared/inbox/contactImport/columnMapping.ts'
import type { ApiSource } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import {
  type ImportFileProblem,
  sizeProblemOf,
} from '../../../../../shared/inbox/contactImport/fileProblem.ts'
import type { RowsOverview, WorkerCalls } from './rows.worker.ts'

type Asked<Name extends keyof WorkerCalls> = Parameters<WorkerCalls[Name]>[0]
type Answered<Name extends keyof WorkerCalls> = Awaited<ReturnType<WorkerCalls[Name]>>

export type Judgement = Answered<'judge'>

/** What the screen knows of a contact file or a fetched list. All its rows, up to 50,000, are with a worker. */
export interface ImportRows extends RowsOverview {
  /** What would become of the rows. */
  judge(question: Asked<'judge'>): Promise<Judgement>
  skippedCsv(wanted: Asked<'skippedCsv'>): Promise<string>
  /** Lets the rows go. */
  close(): void
}

/** The screen's copy of what is being imported. */
export interface LocalImportCopy {
  importId: string
  /** The file's name, or the list's. */
  name: string
  rows: ImportRows
  platform: ExportingTool | ApiSource | null
  /** Missing for a file. */
  source?: ApiSource
  /** The columns whose target the other tool fixes. */
  locked: readonly number[]
}

export async function readImportFile(
  file: File,
): Promise<{ problem: ImportFileProblem } | { rows: ImportRows }> {
  const problem = sizeProblemOf(file.size)
  if (problem) return { problem }
  const worker = startWorker()
  const answer = await worker.call('readFile', file)
  if (!('problem' in answer)) return { rows: rowsOf(worker, answer) }
  worker.close()
  return answer
}

/** The same for rows that were fetched. */
export async function keepImportRows(fetched: Asked<'keep'>): Promise<ImportRows> {
  const worker = startWorker()
  return rowsOf(worker, await worker.call('keep', fetched))
}

const rowsOf = ({ call, close }: RowsWorker, overview: RowsOverview): ImportRows => ({
  ...overview,
  judge: (question) => call('judge', question),
  skippedCsv: (wanted) => call('skippedCsv', wanted),
  close,
})

type RowsWorker = ReturnType<typeof startWorker>

function startWorker() {
  const worker = new Worker(new URL('./rows.worker.ts', import.meta.url), { type: 'module' })
  const waiting = new Map<number, { resolve: (answer: unknown) => void; reject: (error: Error) => void }>()
  let calls = 0
  worker.onmessage = ({ data: { id, answer, error } }) => {
    const call = waiting.get(id)
    waiting.delete(id)
    if (error) call?.reject(new Error(error))
    else call?.resolve(answer)
  }
  return {
    call<Name extends keyof WorkerCalls>(name: Name, argument: Asked<Name>) {
      const id = ++calls
      const answer = new Promise<unknown>((resolve, reject) => waiting.set(id, { resolve, reject }))
      worker.postMessage({ id, name, argument })
      return answer as Promise<Answered<Name>>
    },
    close: () => worker.terminate(),
  }
}
