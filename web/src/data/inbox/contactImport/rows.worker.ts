import { buildImport, type ImportSource } from '../../../../../shared/inbox/contactImport/buildImport.ts'
import { detectSource } from '../../../../../shared/inbox/contactImport/columnMapping.ts'
import { findFileProblem } from '../../../../../shared/inbox/contactImport/findFileProblem.ts'
import { decodeText, type ParsedCsv, parseCsv } from '../../../../../shared/inbox/contactImport/parseCsv.ts'
import { buildSkippedRowsCsv, type SkippedRowsCsv } from './skippedRows.ts'

/** This web worker holds the rows of one file or list, so that processing them doesn't block the page. */

type Rows = Pick<ParsedCsv, 'headers' | 'rows' | 'rowNumbers' | 'total'>

const SAMPLE_ROWS = 50
const PREVIEW_ROW_COUNT = 5

let loaded: Rows = { headers: [], rows: [], rowNumbers: [], total: 0 }

const buildOverview = () => {
  const { headers, rows, total } = loaded
  return { headers, total, samples: rows.slice(0, SAMPLE_ROWS), platform: detectSource(headers) }
}

export type RowsOverview = ReturnType<typeof buildOverview>

const CALLS = {
  async readFile(file: File) {
    // Reading fails if the file was moved after the member chose it.
    const content = await file.arrayBuffer().catch(() => undefined)
    if (!content) return { problem: 'unreadable' as const }
    const bytes = new Uint8Array(content)
    const parsed = parseCsv(decodeText(bytes))
    const problem = findFileProblem(bytes, parsed)
    if (problem) return { problem }
    loaded = parsed
    return { overview: buildOverview(), content: new Blob([content]) }
  },

  addRows(rows: string[][]) {
    for (const row of rows) loaded.rows.push(row)
  },

  /** Call this after the last `addRows`. */
  finishRows({ headers, total }: Pick<Rows, 'headers' | 'total'>) {
    loaded = { ...loaded, headers, total }
    return buildOverview()
  },

  preview(question: Omit<ImportSource, 'rows' | 'headers'>) {
    const { rows, counts } = buildImport({ ...question, ...loaded })
    return { first: rows.slice(0, PREVIEW_ROW_COUNT), counts }
  },

  skippedCsv: (options: Omit<SkippedRowsCsv, 'parsed'>) =>
    buildSkippedRowsCsv({ ...options, parsed: loaded }),
}

export type WorkerCalls = typeof CALLS

interface WorkerCall {
  id: number
  name: keyof WorkerCalls
  argument: unknown
}

self.onmessage = async ({ data: { id, name, argument } }: MessageEvent<WorkerCall>) => {
  try {
    const answer = await (CALLS[name] as (argument: unknown) => unknown)(argument)
    self.postMessage({ id, answer })
  } catch (error) {
    // `reportError` triggers the worker's `onerror` event in the page, which then terminates the worker.
    reportError(error)
  }
}
