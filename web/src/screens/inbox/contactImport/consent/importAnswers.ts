import type { SpotRow } from '../../../../../../shared/inbox/contactImport/contactImport.ts'
import type {
  LastEmailed,
  SignupHow,
  STOP_ANSWERS,
} from '../../../../../../shared/inbox/contactImport/importBasis.ts'
import type { T } from '../../../../i18n/useT.ts'
import { formatDayKey } from '../../../../utils/time.ts'

export interface ImportAnswers {
  how: SignupHow | (typeof STOP_ANSWERS)[number] | null
  howText: string
  lastEmailed: LastEmailed | null
  /**
   * What the owner does about people without a sign-up date: `show` how a few of them signed up, or `leave` all of them
   * out of e-mails.
   */
  spot: 'show' | 'leave' | null
  /** For `show`: how each person signed up, by the index of their row. */
  records: Record<number, string>
  tags: string
  /** The owner has confirmed that these people agreed to get e-mails. */
  attested: boolean
}

export const buildInitialAnswers = (t: T): ImportAnswers => ({
  how: null,
  howText: '',
  lastEmailed: null,
  spot: null,
  records: {},
  tags: t('import.tags.default', { date: formatDayKey(new Date(), 'UTC') }),
  attested: false,
})

export const buildBasisInput = (answers: ImportAnswers, rowsToExplain: readonly SpotRow[]) => ({
  basis: answers,
  attested: answers.attested,
  leaveOut: answers.spot === 'leave',
  records:
    answers.spot === 'show' ? rowsToExplain.map(({ row }) => ({ row, text: answers.records[row] })) : [],
  tags: answers.tags.split(','),
})
