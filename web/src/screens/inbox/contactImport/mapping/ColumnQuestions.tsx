import {
  COLUMN_MEANINGS,
  type ColumnMeaning,
} from '../../../../../../shared/inbox/contactImport/askedColumns.ts'
import { Message } from '../../../../components/ui/Message.tsx'
import type { MessageKey } from '../../../../i18n/messages.ts'
import { useT } from '../../../../i18n/useT.ts'
import { Question } from '../consent/Question.tsx'

interface ColumnQuestionsProps {
  columns: readonly {
    column: number
    label: string
    /** Whether it answers with yes and no, and not with days or reasons. */
    isYesNo: boolean
    /** How it says yes without a word: "x", or "green". */
    mark?: string
    means?: ColumnMeaning
    warning?: MessageKey
  }[]
  onAnswer: (columns: number[], means: ColumnMeaning) => void
}

/** A yes may say who wants e-mails, who wants none, or as well who has children. Two columns can say opposite things. */
export function ColumnQuestions({ columns, onAnswer }: ColumnQuestionsProps) {
  const { t } = useT()
  const open = columns.filter(({ means }) => !means).map(({ column }) => column)
  return (
    <>
      {columns.map(({ column, label: name, isYesNo, mark: cell, means, warning }) => (
        <Question
          key={column}
          title={cell ? t('import.map.askCell', { cell, name }) : t(wordingOf(isYesNo), { name })}
          choices={COLUMN_MEANINGS}
          value={means ?? null}
          onChange={(answer) => onAnswer([column], answer)}
          text={(answer) => t(`import.map.ask.${answer}`)}
          detail={warning && <Message tone="warn">{t(warning)}</Message>}
        />
      ))}
      {open.length > 1 && (
        <button type="button" className="bm-btn bm-btn-secondary" onClick={() => onAnswer(open, 'other')}>
          {t('import.map.askRest')}
        </button>
      )}
    </>
  )
}

const wordingOf = (isYesNo: boolean) => (isYesNo ? 'import.map.ask' : 'import.map.askEntry')
