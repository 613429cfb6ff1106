import { useT } from '../../../../i18n/useT.ts'
import { Question } from '../consent/Question.tsx'

interface OwnExportQuestionProps {
  isAnswered: boolean
  onAnswer: (wantAll: boolean) => void
}

/**
 * Asks whether everybody wants e-mails, because a contact export from Brindlemark does not contain the consent to
 * e-mails.
 */
export function OwnExportQuestion({ isAnswered, onAnswer }: OwnExportQuestionProps) {
  const { t } = useT()
  return (
    <Question
      title={t('import.map.own')}
      explanation={t('import.map.ownExport')}
      choices={['yes', 'no']}
      value={isAnswered ? 'yes' : null}
      onChange={(answer) => onAnswer(answer === 'yes')}
      text={(answer) => t(`import.map.own.${answer}`)}
    />
  )
}
