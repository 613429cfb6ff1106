import {
  COLUMN_MEANINGS,
  type ColumnMeaning,
} from '../../../../../../shared/inbox/contactImport/findConsentColumns.ts'
import {
  findOptOutInHeader,
  mayBeAboutEmailConsent,
} from '../../../../../../shared/inbox/contactImport/hasOptOut.ts'
import { parseConsentAnswer } from '../../../../../../shared/inbox/contactImport/importStatus.ts'
import { Message } from '../../../../components/ui/Message.tsx'
import type { MessageKey } from '../../../../i18n/messages.ts'
import { useT } from '../../../../i18n/useT.ts'
import { Question } from '../consent/Question.tsx'

interface ColumnQuestionsProps {
  columns: readonly {
    column: number
    label: string
    /** A cell of the column as an example, such as "ja" or "x". */
    cell: string
    /** The meaning of a "yes" in the column. Undefined until the member has answered. */
    means?: ColumnMeaning
    warning?: MessageKey
  }[]
  onAnswer: (columns: number[], means: ColumnMeaning) => void
}

/** If the example cell is a "no", the member says what the "no" means. A "yes" then means the opposite. */
const OPPOSITE_MEANING = { wants: 'refuses', refuses: 'wants', other: 'other' } as const

/** Asks what each column says: that the person wants e-mails, refuses them, or something else. */
export function ColumnQuestions({ columns, onAnswer }: ColumnQuestionsProps) {
  const { t } = useT()
  const unanswered = columns.filter(({ means }) => !means).map(({ column }) => column)
  // With a header such as "Newsletter", the answer "None of these is about emails" is not offered.
  const mayBeAboutMails = columns.some(
    ({ label }) => mayBeAboutEmailConsent(label) || findOptOutInHeader(label),
  )
  const hasAnswers = unanswered.length < columns.length
  return (
    <>
      {columns.map(({ column, label: name, cell, means, warning }) => {
        const isNo = parseConsentAnswer(cell) === 'no'
        return (
          <Question
            key={column}
            title={t('import.map.askCell', { cell, name })}
            choices={COLUMN_MEANINGS}
            value={(means && (isNo ? OPPOSITE_MEANING[means] : means)) ?? null}
            onChange={(answer) => onAnswer([column], isNo ? OPPOSITE_MEANING[answer] : answer)}
            text={(answer) => t(`import.map.ask.${answer}`)}
            detail={warning && <Message tone="warn">{t(warning)}</Message>}
          />
        )
      })}
      {unanswered.length > 1 && (hasAnswers || !mayBeAboutMails) && (
        <button
          type="button"
          className="bm-btn bm-btn-secondary"
          onClick={() => onAnswer(unanswered, 'other')}
        >
          {t(hasAnswers ? 'import.map.askRest' : 'import.map.askNone')}
        </button>
      )}
    </>
  )
}
