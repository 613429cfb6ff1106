import { parseOption, parseShortTexts, type Stored, toList, toRecord, trimTo } from '../../stored.ts'
import { TAG_LENGTH } from '../tag.ts'
import type { ImportPreviewCounts, SpotRow } from './contactImport.ts'

export const SIGNUP_HOW_ANSWERS = [
  'website_form',
  'shop_checkbox',
  'previous_tool',
  'in_person',
  'other',
] as const

export type SignupHow = (typeof SIGNUP_HOW_ANSWERS)[number]

/** More answers to the question how people signed up. They stop the import. */
export const STOP_ANSWERS = ['bought', 'customers', 'collected', 'not_sure'] as const

export const LAST_EMAILED_ANSWERS = ['under_3m', '3_to_12m', 'over_12m', 'never'] as const

export type LastEmailed = (typeof LAST_EMAILED_ANSWERS)[number]

export const HOW_TEXT_LENGTH = 300
export const RECORD_TEXT_LENGTH = 500
const MIN_EXPLANATION_LENGTH = 10
const MAX_IMPORT_TAGS = 3

export interface ImportBasis {
  /** How the people in the list signed up, and when they last got an e-mail. */
  basis: {
    how: SignupHow
    /** Empty unless `how` is `other`. */
    howText: string
    lastEmailed: LastEmailed
  }
  /** The owner has confirmed that these people agreed to get e-mails. */
  attested: boolean
  /** The owner has chosen to leave people without a sign-up date out of e-mails. */
  leaveOut: boolean
  /**
   * The answers to the spot check: how a few people without a sign-up date signed up. `row` is the index of the
   * person's data row.
   */
  records: { row: number; text: string }[]
  tags: string[]
}

/**
 * The answer that is missing or invalid. `spot`: what to do about people without a sign-up date. `records`: how some of
 * them signed up. `tags` means too many tags, and `tagLength` a tag that is too long.
 */
export type AnswerProblem =
  'how' | 'howText' | 'lastEmailed' | 'spot' | 'records' | 'tags' | 'tagLength' | 'attested'

/** The people whom the spot check asks the owner about. None if all subscribed people have a sign-up date. */
export const listSpotRowsToAsk = (
  { noTime }: Pick<ImportPreviewCounts, 'noTime'>,
  spotRows: readonly SpotRow[],
): readonly SpotRow[] => (noTime > 0 ? spotRows : [])

export function readImportBasis(answers: unknown, spotRows: readonly SpotRow[]): ImportBasis | AnswerProblem {
  const input = toRecord(answers)
  const tags = parseShortTexts(input.tags, Number.POSITIVE_INFINITY)
  const basis = toRecord(input.basis)

  const how = parseOption(basis.how, SIGNUP_HOW_ANSWERS)
  if (!how) return 'how'
  const howText = how === 'other' ? readExplanation(basis.howText, HOW_TEXT_LENGTH) : ''
  if (how === 'other' && !howText) return 'howText'

  const lastEmailed = parseOption(basis.lastEmailed, LAST_EMAILED_ANSWERS)
  if (!lastEmailed) return 'lastEmailed'

  const spotCheck = readSpotCheck(input, spotRows)
  if (typeof spotCheck === 'string') return spotCheck

  const tagProblem = findTagProblem(tags)
  if (tagProblem) return tagProblem
  if (input.attested !== true) return 'attested'
  return { basis: { how, howText, lastEmailed }, attested: true, ...spotCheck, tags }
}

function findTagProblem(tags: readonly string[]): 'tags' | 'tagLength' | undefined {
  if (tags.length > MAX_IMPORT_TAGS) return 'tags'
  return tags.some(({ length }) => length > TAG_LENGTH) ? 'tagLength' : undefined
}

function readSpotCheck(
  input: Stored,
  spotRows: readonly SpotRow[],
): Pick<ImportBasis, 'leaveOut' | 'records'> | AnswerProblem {
  if (!spotRows.length) return { leaveOut: false, records: [] }
  if (input.leaveOut === true) return { leaveOut: true, records: [] }
  const texts = new Map(
    toList(input.records)
      .map(toRecord)
      .map(({ row, text }) => [row, text]),
  )
  if (!texts.size) return 'spot'
  const records = spotRows.map(({ row }) => ({
    row,
    text: readExplanation(texts.get(row), RECORD_TEXT_LENGTH),
  }))
  return records.every(({ text }) => text) ? { leaveOut: false, records } : 'records'
}

function readExplanation(value: unknown, max: number): string {
  const text = trimTo(value, max)
  return text.length < MIN_EXPLANATION_LENGTH ? '' : text
}
