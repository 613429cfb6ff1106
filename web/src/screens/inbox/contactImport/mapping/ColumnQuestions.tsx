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
    means?: ColumnMeaning
    warning?: MessageKey
  }[]
  onAnswer: (column: number, means: ColumnMeaning) => void
}

/** A yes may say who wants e-mails, who wants none, or as well who has children. Two columns can say opposite things. */
export function ColumnQuestions({ columns, onAnswer }: ColumnQuestionsProps) {
  const { t } = useT()
  return columns.map(({ column, label, isYesNo, means, warning }) => (
    <Question
      key={column}
      title={t(isYesNo ? 'import.map.ask' : 'import.map.askEntry', { name: label })}
      choices={COLUMN_MEANINGS}
      value={means ?? null}
      onChange={(answer) => onAnswer(column, answer)}
      text={(answer) => t(`import.map.ask.${answer}`)}
      detail={warning && <Message tone="warn">{t(warning)}</Message>}
    />
  ))
}
