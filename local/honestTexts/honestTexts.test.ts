import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { buildImport } from '../../shared/inbox/contactImport/buildImport.ts'
import {
  autoMapColumns,
  isSensitiveHeader,
  statusFromFileName,
} from '../../shared/inbox/contactImport/columnMapping.ts'
import {
  findConsentColumns,
  findUnexplainedColumns,
} from '../../shared/inbox/contactImport/findConsentColumns.ts'
import { findFileProblem } from '../../shared/inbox/contactImport/findFileProblem.ts'
import { findOptOutInHeader, hasOptOut } from '../../shared/inbox/contactImport/hasOptOut.ts'
import { parseCsv } from '../../shared/inbox/contactImport/parseCsv.ts'
import { normalizeEmail } from '../../shared/inbox/emailAddress.ts'
import { formatNameForMail } from '../../shared/mail/formatNameForMail.ts'
import { validateHandle } from '../../shared/pages/address/pageAddress.ts'
import {
  findPhishingInForm,
  hasPhishingPhrase,
  hasSuspiciousMeta,
} from '../../shared/pages/check/phishing.ts'
import { cleanTypedName } from '../backend/mail/forms/signUps.ts'

/**
 * Whether a contact file can't be imported, or somebody in it would get no e-mails even if a member answers all
 * questions of the import.
 */
function isFileRestricted(text: string): boolean {
  const { parsed, source, unexplained } = parseContactFile(text)
  const { rows } = buildImport({ ...source, answered: unexplained, spotChecked: true })
  const isLeftOut = rows.some((row) => row.skip === null && row.consent !== 'confirmed')
  return isLeftOut || findFileProblem(new TextEncoder().encode(text), parsed) !== undefined
}

/**
 * Whether all who have refused e-mails get none after the import. In `contactFiles.json`, their addresses begin with
 * "no.".
 */
function keepsOptOuts(text: string): boolean {
  const { parsed, source } = parseContactFile(text)
  if (findFileProblem(new TextEncoder().encode(text), parsed)) return true
  const { rows } = buildImport({ ...source, spotChecked: true })
  return !rows.some((row) => row.skip === null && row.consent === 'confirmed' && row.email.startsWith('no.'))
}

function parseContactFile(text: string) {
  const parsed = parseCsv(text)
  const { headers, rows } = parsed
  const mapping = autoMapColumns(headers, [], rows)
  return {
    parsed,
    source: { headers, rows, mapping },
    unexplained: findUnexplainedColumns(findConsentColumns({ headers, rows }), mapping),
  }
}

interface TextCheck {
  refuses: (text: string) => unknown
  /** Detects harmful texts. If it is missing, `refuses` has to detect them. */
  detects?: (text: string) => unknown
  maxMissed: number
}

const CHECKS: Record<string, TextCheck> = {
  columnNames: { refuses: findOptOutInHeader, maxMissed: 1 },
  contactFiles: { refuses: isFileRestricted, detects: keepsOptOuts, maxMissed: 0 },
  contactNotes: { refuses: (text) => hasOptOut(text), maxMissed: 1 },
  fileNames: { refuses: statusFromFileName, maxMissed: 6 },
  formNames: { refuses: (text) => !cleanTypedName(text), maxMissed: 0 },
  formTexts: { refuses: (text) => findPhishingInForm([text], [text]), maxMissed: 9 },
  handles: { refuses: validateHandle, maxMissed: 13 },
  namesInMail: { refuses: (text) => formatNameForMail(text) !== text.replace(/\s+/g, ' '), maxMissed: 0 },
  pageNames: { refuses: (text) => hasSuspiciousMeta({ name: text }), maxMissed: 15 },
  pageTexts: { refuses: hasPhishingPhrase, maxMissed: 16 },
  secretColumns: { refuses: isSensitiveHeader, maxMissed: 17 },
  typedAddresses: { refuses: (text) => normalizeEmail(text) === null, maxMissed: 0 },
}

test.each(Object.entries(CHECKS))(
  '%s: accepts all honest texts and detects most harmful ones',
  (name, { refuses, detects = refuses, maxMissed }) => {
    const { honest, harmful } = JSON.parse(readFileSync(join(import.meta.dirname, `${name}.json`), 'utf8'))
    expect(honest.filter(refuses)).toEqual([])
    const missed = harmful.filter((text: string) => !detects(text))
    expect(missed.length > maxMissed ? missed : []).toEqual([])
  },
)
