import { useT } from '../../../../i18n/useT.ts'
import { Question } from '../consent/Question.tsx'

interface OwnExportQuestionProps {
  isAnswered: boolean
  onAnswer: (wantAll: boolean) => void
}

/**
 * For an imported file that was exported from Brindlemark. Such a file doesn't say who wants e-mails, so this asks
 * whether everybody in it does.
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
