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
import { findOptOut, findOptOutInHeader } from '../../shared/inbox/contactImport/findOptOut.ts'
import { parseCsv } from '../../shared/inbox/contactImport/parseCsv.ts'
import { normalizeEmail } from '../../shared/inbox/emailAddress.ts'
import { formatNameForMail } from '../../shared/mail/formatNameForMail.ts'
import { validateHandle } from '../../shared/pages/address/pageAddress.ts'
import {
  findPhishingInForm,
  hasPhishingPhrase,
  hasSuspiciousMeta,
} from '../../shared/pages/check/phishing.ts'
import { needsAnswer } from '../backend/flows/needsAnswer.ts'
import { parseOptOut, refusesEmails } from '../backend/flows/optOutWords.ts'
import { cleanTypedName } from '../backend/mail/forms/signUps.ts'

/** Whether the file is refused, or anybody in it gets no e-mails although all questions about it are answered. */
function isFileRestricted(text: string): boolean {
  const { parsed, source, asked } = readFile(text)
  const { rows } = buildImport({ ...source, answered: asked, spotChecked: true })
  const isLeftOut = rows.some((row) => row.skip === null && row.consent !== 'confirmed')
  return isLeftOut || findFileProblem(new TextEncoder().encode(text), parsed) !== undefined
}

/**
 * Whether nobody who refused e-mails would get any, even before a member has answered the questions. The addresses of
 * these people begin with "no.".
 */
function keepsOptOuts(text: string): boolean {
  const { parsed, source } = readFile(text)
  if (findFileProblem(new TextEncoder().encode(text), parsed)) return true
  const { rows } = buildImport({ ...source, spotChecked: true })
  return !rows.some((row) => row.skip === null && row.consent === 'confirmed' && row.email.startsWith('no.'))
}

function readFile(text: string) {
  const parsed = parseCsv(text)
  const { headers, rows } = parsed
  const mapping = autoMapColumns(headers, [], rows)
  return {
    parsed,
    source: { headers, rows, mapping },
    asked: findUnexplainedColumns(findConsentColumns({ headers, rows }), mapping),
  }
}

interface TextCheck {
  /** Truthy if the function under test refuses the text or finds it suspicious. */
  stops: (text: string) => unknown
  /** Detects harmful texts. If it is missing, `stops` has to detect them. */
  finds?: (text: string) => unknown
  /** How many harmful texts may go undetected. */
  misses: number
}

/** The function under test for each JSON file in this folder. */
const CHECKS: Record<string, TextCheck> = {
  chatClosings: { stops: (text) => !needsAnswer(text), misses: 3 },
  chatEmailStops: { stops: refusesEmails, misses: 1 },
  chatStops: { stops: (text) => parseOptOut(text).intent === 'stop', misses: 3 },
  columnNames: { stops: findOptOutInHeader, misses: 1 },
  contactFiles: { stops: isFileRestricted, finds: keepsOptOuts, misses: 0 },
  contactNotes: { stops: (text) => findOptOut(text) === 'no', misses: 1 },
  fileNames: { stops: statusFromFileName, misses: 6 },
  formNames: { stops: (text) => !cleanTypedName(text), misses: 0 },
  formTexts: { stops: (text) => findPhishingInForm([text], [text]), misses: 9 },
  handles: { stops: validateHandle, misses: 13 },
  namesInMail: { stops: (text) => formatNameForMail(text) !== text.replace(/\s+/g, ' '), misses: 0 },
  pageNames: { stops: (text) => hasSuspiciousMeta({ name: text }), misses: 15 },
  pageTexts: { stops: hasPhishingPhrase, misses: 16 },
  secretColumns: { stops: isSensitiveHeader, misses: 17 },
  typedAddresses: { stops: (text) => normalizeEmail(text) === null, misses: 0 },
}

test.each(Object.entries(CHECKS))(
  '%s: accepts all honest texts and detects most harmful ones',
  (name, { stops, finds = stops, misses }) => {
    const { honest, harmful } = JSON.parse(readFileSync(join(import.meta.dirname, `${name}.json`), 'utf8'))
    expect(honest.filter(stops)).toEqual([])
    const missed = harmful.filter((text: string) => !finds(text))
    expect(missed.length > misses ? missed : []).toEqual([])
  },
)
