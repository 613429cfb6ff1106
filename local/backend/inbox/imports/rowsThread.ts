import { createHash } from 'node:crypto'
import { parentPort } from 'node:worker_threads'
import {
  buildImport,
  type ImportRow,
  type ImportSource,
} from '../../../../shared/inbox/contactImport/buildImport.ts'
import { detectSource } from '../../../../shared/inbox/contactImport/columnMapping.ts'
import { fileProblemOf } from '../../../../shared/inbox/contactImport/fileProblem.ts'
import { decodeText, type ParsedCsv, parseCsv } from '../../../../shared/inbox/contactImport/parseCsv.ts'
import { onePerMailbox } from './onePerMailbox.ts'

/** Keeps the rows of one import, since reading 50,000 of them would hold up everybody else's requests. */

let parsed: Pick<ParsedCsv, 'headers' | 'rows'> = { headers: [], rows: [] }
let built: ImportRow[] = []

const CALLS = {
  read(bytes: Uint8Array) {
    const file = parseCsv(decodeText(bytes))
    parsed = file
    const { headers, total } = file
    const sha256 = createHash('sha256').update(bytes).digest('hex')
    return { headers, total, platform: detectSource(headers), problem: fileProblemOf(bytes, file), sha256 }
  },

  /** The check tells of every row what the client tells too; as contacts, spellings of one mailbox are one. */
  judge({ asContacts, ...question }: Omit<ImportSource, 'rows' | 'headers'> & { asContacts?: boolean }) {
    const { rows } = buildImport({ ...question, ...parsed })
    built = asContacts ? onePerMailbox(rows) : rows
  },

  rows: ({ from, to }: { from: number; to: number }) => built.slice(from, to),
}

export type ThreadCalls = typeof CALLS

parentPort?.on('message', ({ name, argument }) => {
  parentPort?.postMessage((CALLS[name as keyof ThreadCalls] as (argument: unknown) => unknown)(argument))
})
