import {
  COLUMN_MEANINGS,
  type ColumnMeaning,
} from '../../../../../../shared/inbox/contactImport/askedColumns.ts'
import { answerOf } from '../../../../../../shared/inbox/contactImport/importStatus.ts'
import { isAboutMails, noInHeader } from '../../../../../../shared/inbox/contactImport/saysNo.ts'
import { Message } from '../../../../components/ui/Message.tsx'
import type { MessageKey } from '../../../../i18n/messages.ts'
import { useT } from '../../../../i18n/useT.ts'
import { Question } from '../consent/Question.tsx'

interface ColumnQuestionsProps {
  columns: readonly {
    column: number
    label: string
    /** An example from the column: "ja", "x", or a date. */
    cell: string
    /** What a yes in the column means. Undefined until the member has answered. */
    means?: ColumnMeaning
    warning?: MessageKey
  }[]
  onAnswer: (columns: number[], means: ColumnMeaning) => void
}

/** If the example cell is a no, the question is about the no, and a yes means the opposite of the answer. */
const TURNED = { wants: 'refuses', refuses: 'wants', other: 'other' } as const

/**
 * Asks what a yes in each column means. It can mean "wants e-mails", "wants none" or something else, such as "has
 * children".
 */
export function ColumnQuestions({ columns, onAnswer }: ColumnQuestionsProps) {
  const { t } = useT()
  const open = columns.filter(({ means }) => !means).map(({ column }) => column)
  // A header such as "Newsletter" hides the button that marks all columns as "something else", until one is answered.
  const mayBeAboutMails = columns.some(({ label }) => isAboutMails(label) || noInHeader(label))
  const isBegun = open.length < columns.length
  return (
    <>
      {columns.map(({ column, label: name, cell, means, warning }) => {
        const isNo = answerOf(cell) === 'no'
        return (
          <Question
            key={column}
            title={t('import.map.askCell', { cell, name })}
            choices={COLUMN_MEANINGS}
            value={(means && (isNo ? TURNED[means] : means)) ?? null}
            onChange={(answer) => onAnswer([column], isNo ? TURNED[answer] : answer)}
            text={(answer) => t(`import.map.ask.${answer}`)}
            detail={warning && <Message tone="warn">{t(warning)}</Message>}
          />
        )
      })}
      {open.length > 1 && (isBegun || !mayBeAboutMails) && (
        <button type="button" className="bm-btn bm-btn-secondary" onClick={() => onAnswer(open, 'other')}>
          {t(isBegun ? 'import.map.askRest' : 'import.map.askNone')}
        </button>
      )}
    </>
  )
}
