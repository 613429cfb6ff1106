import { buildImport, type ImportSource } from '../../../../../shared/inbox/contactImport/buildImport.ts'
import { detectSource } from '../../../../../shared/inbox/contactImport/columnMapping.ts'
import {
  chooseExampleCell,
  findConsentColumns,
} from '../../../../../shared/inbox/contactImport/findConsentColumns.ts'
import { findFileProblem } from '../../../../../shared/inbox/contactImport/findFileProblem.ts'
import { decodeText, type ParsedCsv, parseCsv } from '../../../../../shared/inbox/contactImport/parseCsv.ts'
import { buildSkippedRowsCsv, type SkippedRowsCsv } from './skippedRows.ts'

/** Keeps the rows of one file or list, and works on all of them where nobody has to wait for it. */

type Rows = Pick<ParsedCsv, 'headers' | 'rows' | 'total'>

/** For guessing what the columns hold, and to show an example of each. */
const SAMPLE_ROWS = 50
/** Of what becomes of the rows, the first are shown. */
const PREVIEW_ROW_COUNT = 5

/** What another tool gave says itself who gets e-mails, so no column of it is asked about. */
let kept: Rows & { consentColumns: number[] } = { headers: [], rows: [], total: 0, consentColumns: [] }

const overview = () => {
  const { headers, rows, total, consentColumns } = kept
  return {
    headers,
    total,
    samples: rows.slice(0, SAMPLE_ROWS),
    consentColumns,
    /** What stands in each of those columns, to ask about it. */
    exampleCells: consentColumns.map((column) => chooseExampleCell(rows.map((cells) => cells[column])) ?? ''),
    platform: detectSource(headers),
  }
}

export type RowsOverview = ReturnType<typeof overview>

const CALLS = {
  async readFile(file: File) {
    // A file that was moved meanwhile, or that lies in a cloud, is refused.
    const content = await file.arrayBuffer().catch(() => undefined)
    if (!content) return { problem: 'unreadable' as const }
    const bytes = new Uint8Array(content)
    const parsed = parseCsv(decodeText(bytes))
    const problem = findFileProblem(bytes, parsed)
    if (problem) return { problem }
    kept = { ...parsed, consentColumns: findConsentColumns(parsed) }
    return { overview: overview(), content: new Blob([content]) }
  },

  add(rows: string[][]) {
    for (const row of rows) kept.rows.push(row)
  },

  /** What belongs to the rows that were added. */
  keep({ headers, total }: Omit<Rows, 'rows'>) {
    kept = { ...kept, headers, total }
    return overview()
  },

  judge(question: Omit<ImportSource, 'rows' | 'headers'>) {
    const { rows, counts } = buildImport({ ...question, ...kept })
    return { first: rows.slice(0, PREVIEW_ROW_COUNT), counts }
  },

  skippedCsv: (wanted: Omit<SkippedRowsCsv, 'parsed'>) => buildSkippedRowsCsv({ ...wanted, parsed: kept }),
}

export type WorkerCalls = typeof CALLS

interface AskedCall {
  id: number
  name: keyof WorkerCalls
  argument: unknown
}

self.onmessage = async ({ data: { id, name, argument } }: MessageEvent<AskedCall>) => {
  try {
    const answer = await (CALLS[name] as (argument: unknown) => unknown)(argument)
    self.postMessage({ id, answer })
  } catch (error) {
    // Only memory can run out here. The page hears of it, and lets the worker go.
    reportError(error)
  }
}
