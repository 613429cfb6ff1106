import { listOf, oneOf, recordOf, type Stored, shortTextOf, shortTextsOf } from '../../stored.ts'
import { TAG_LENGTH } from '../tag.ts'
import type { ImportPreviewCounts, SpotRow } from './contactImport.ts'

/** What the owner answers before an import may be written. */

export const SIGNUP_HOW_ANSWERS = [
  'website_form',
  'shop_checkbox',
  'previous_tool',
  'in_person',
  'other',
] as const

export type SignupHow = (typeof SIGNUP_HOW_ANSWERS)[number]

/** With these the import can't go on. */
export const STOP_ANSWERS = ['bought', 'customers', 'collected', 'not_sure'] as const

export const LAST_EMAILED_ANSWERS = ['under_3m', '3_to_12m', 'over_12m', 'never'] as const

export type LastEmailed = (typeof LAST_EMAILED_ANSWERS)[number]

export const HOW_TEXT_LENGTH = 300
export const RECORD_TEXT_LENGTH = 500
const LEAST_LENGTH = 10
const MAX_IMPORT_TAGS = 3

export interface ImportBasis {
  /** Null where nobody in the list can get e-mails. Then nobody does. */
  basis: {
    how: SignupHow
    /** For `other` alone. */
    howText: string
    lastEmailed: LastEmailed
  } | null
  attested: boolean
  /** People without a sign-up date come in as contacts only. */
  leaveOut: boolean
  /** What shows that the people of the spot check signed up. */
  records: { row: number; text: string }[]
  tags: string[]
}

/** In the order in which people are asked. */
export type MissingAnswer =
  'how' | 'howText' | 'lastEmailed' | 'spot' | 'records' | 'tags' | 'tagLength' | 'attested'

/** The rows of the spot check that the owner has to say something about. */
export const askedSpotRows = (
  { noTime }: Pick<ImportPreviewCounts, 'noTime'>,
  spotRows: readonly SpotRow[],
): readonly SpotRow[] => (noTime > 0 ? spotRows : [])

/** Where the list lets nobody get e-mails, nobody is asked how they agreed to any. */
export const isForMails = ({ valid, contactsOnly }: ListedPeople): boolean => contactsOnly < valid

type ListedPeople = Pick<ImportPreviewCounts, 'valid' | 'contactsOnly'>

/** What somebody has answered, ready to be written down, or else the first answer that is still missing. */
export function readImportBasis(
  answers: unknown,
  asked: readonly SpotRow[],
  counts: ListedPeople,
): ImportBasis | MissingAnswer {
  const given = recordOf(answers)
  const tags = shortTextsOf(given.tags, Number.POSITIVE_INFINITY)
  const wrongTags = tagProblem(tags)
  if (!isForMails(counts)) {
    return wrongTags ?? { basis: null, attested: false, leaveOut: false, records: [], tags }
  }
  const basis = recordOf(given.basis)

  const how = oneOf(basis.how, SIGNUP_HOW_ANSWERS)
  if (!how) return 'how'
  const howText = how === 'other' ? explanationOf(basis.howText, HOW_TEXT_LENGTH) : ''
  if (how === 'other' && !howText) return 'howText'

  const lastEmailed = oneOf(basis.lastEmailed, LAST_EMAILED_ANSWERS)
  if (!lastEmailed) return 'lastEmailed'

  const spotCheck = readSpotCheck(given, asked)
  if (typeof spotCheck === 'string') return spotCheck

  if (wrongTags) return wrongTags
  if (given.attested !== true) return 'attested'
  return { basis: { how, howText, lastEmailed }, attested: true, ...spotCheck, tags }
}

function tagProblem(tags: readonly string[]): 'tags' | 'tagLength' | undefined {
  if (tags.length > MAX_IMPORT_TAGS) return 'tags'
  return tags.some(({ length }) => length > TAG_LENGTH) ? 'tagLength' : undefined
}

function readSpotCheck(
  given: Stored,
  asked: readonly SpotRow[],
): Pick<ImportBasis, 'leaveOut' | 'records'> | MissingAnswer {
  if (!asked.length) return { leaveOut: false, records: [] }
  if (given.leaveOut === true) return { leaveOut: true, records: [] }
  const texts = new Map(
    listOf(given.records)
      .map(recordOf)
      .map(({ row, text }) => [row, text]),
  )
  if (!texts.size) return 'spot'
  const records = asked.map(({ row }) => ({ row, text: explanationOf(texts.get(row), RECORD_TEXT_LENGTH) }))
  return records.every(({ text }) => text) ? { leaveOut: false, records } : 'records'
}

/** Empty when it is too short to explain anything. */
function explanationOf(value: unknown, max: number): string {
  const text = shortTextOf(value, max)
  return text.length < LEAST_LENGTH ? '' : text
}
