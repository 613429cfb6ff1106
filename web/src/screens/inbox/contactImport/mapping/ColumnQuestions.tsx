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
    /** Something that stands there: "ja", "x", or a day. */
    cell: string
    /** What a yes there means. */
    means?: ColumnMeaning
    warning?: MessageKey
  }[]
  onAnswer: (columns: number[], means: ColumnMeaning) => void
}

/** Where all say no, who is asked about a no answers for a yes the other way round. */
const TURNED = { wants: 'refuses', refuses: 'wants', other: 'other' } as const

/** A yes may say who wants e-mails, who wants none, or as well who has children. Two columns can say opposite things. */
export function ColumnQuestions({ columns, onAnswer }: ColumnQuestionsProps) {
  const { t } = useT()
  const open = columns.filter(({ means }) => !means).map(({ column }) => column)
  // Nobody should say of "Newsletter" in passing that it is about something else.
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
