/*
 * Measures the text checks against sample texts: no honest one may be refused, and only a set
 * number of harmful ones may slip through. The samples lie in JSON files beside this one, named
 * like the keys of `CHECKS`. A second test takes honest contact lists through the import, from
 * parsing over column mapping to the built rows, and expects no objection on the way.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { buildImport } from '../../shared/inbox/contactImport/buildImport.ts'
import { autoMapColumns, checkMapping } from '../../shared/inbox/contactImport/columnMapping.ts'
import { findFileProblem } from '../../shared/inbox/contactImport/findFileProblem.ts'
import { parseCsv } from '../../shared/inbox/contactImport/parseCsv.ts'
import { normalizeEmail } from '../../shared/inbox/emailAddress.ts'
import { validateHandle } from '../../shared/pages/address/pageAddress.ts'
import { hasPhishingPhrase, hasSuspiciousMeta } from '../../shared/pages/check/phishing.ts'

interface TextCheck {
  refuses: (text: string) => unknown
  /**
   * A ceiling, not an exact count: a check that gets stricter still passes, and one that gets
   * laxer fails.
   */
  maxMissed: number
}

const CHECKS: Record<string, TextCheck> = {
  handles: { refuses: validateHandle, maxMissed: 13 },
  pageNames: { refuses: (text) => hasSuspiciousMeta({ name: text }), maxMissed: 15 },
  pageTexts: { refuses: hasPhishingPhrase, maxMissed: 18 },
  typedAddresses: { refuses: (text) => normalizeEmail(text) === null, maxMissed: 0 },
}

const readTexts = (name: string): { honest: string[]; harmful: string[] } =>
  JSON.parse(readFileSync(join(import.meta.dirname, `${name}.json`), 'utf8'))

test.each(Object.entries(CHECKS))(
  '%s: accepts all honest texts and detects most harmful ones',
  (name, { refuses, maxMissed }) => {
    const { honest, harmful } = readTexts(name)
    expect(honest.filter(refuses)).toEqual([])
    const missed = harmful.filter((text: string) => !refuses(text))
    // Compares the texts themselves, so that a failure lists them. For handles, 13 missed ones
    // become an empty list and pass, while 14 are all shown.
    expect(missed.length > maxMissed ? missed : []).toEqual([])
  },
)

/** The import asks people to delete a title above the headers, such as "Regular customers". */
const withoutTitle = (text: string) => text.replace(/^[^,;\n]+\n(?=.*[,;])/, '')

test.each(readTexts('contactFiles').honest.map(withoutTitle))(
  'everybody in the list %j can get e-mails',
  (text) => {
    const parsed = parseCsv(text)
    const { headers, rows } = parsed
    expect(findFileProblem(new TextEncoder().encode(text), parsed)).toBeUndefined()
    const mapping = autoMapColumns(headers, [], rows)
    expect(checkMapping(headers, mapping)).toBeNull()
    const people = buildImport({ headers, rows, mapping, spotChecked: true }).rows.filter(
      (row) => row.skip === null,
    )
    // Without this line, a list whose rows are all skipped would pass the next check, since nobody
    // would be left in it.
    expect(people.length).toBeGreaterThan(0)
    expect(people.filter(({ consent }) => consent !== 'confirmed')).toEqual([])
  },
)
