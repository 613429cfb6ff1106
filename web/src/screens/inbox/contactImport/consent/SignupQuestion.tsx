/*
 * Asks how the people signed up, offering both the accepted ways and those that stop the import.
 * What appears under the choices depends on the answer: a text field for `other`, a notice with a
 * link to the e-mail settings for a stop answer, and nothing otherwise.
 */
import { Link } from 'react-router'
import {
  HOW_TEXT_LENGTH,
  SIGNUP_HOW_ANSWERS,
  STOP_ANSWERS,
} from '../../../../../../shared/inbox/contactImport/importBasis.ts'
import { parseOption } from '../../../../../../shared/stored.ts'
import type { ImportTranslator } from '../sourceT.ts'
import type { ImportAnswers } from './importAnswers.ts'
import { Question } from './Question.tsx'

interface SignupQuestionProps {
  wsId: string
  answers: ImportAnswers
  onChange: (changes: Partial<ImportAnswers>) => void
  text: ImportTranslator
}

export function SignupQuestion({ wsId, answers, onChange, text }: SignupQuestionProps) {
  const { how, howText } = answers
  // Set only if the chosen way is one of the stop answers; it then picks the text of the notice.
  const stopAnswer = parseOption(how, STOP_ANSWERS)
  // Picking another way changes only `how`, so a text written here is back when `other` is chosen
  // again.
  const otherInput = (
    <input
      className="bm-input"
      aria-label={text('import.how.otherText')}
      placeholder={text('import.how.otherText')}
      maxLength={HOW_TEXT_LENGTH}
      value={howText}
      onChange={({ target }) => onChange({ howText: target.value })}
    />
  )
  const stopNotice = stopAnswer && (
    <div className="bm-import-box" role="status">
      <p>{text(`import.stop.${stopAnswer}`)}</p>
      <Link className="bm-btn bm-btn-primary" to={`/w/${wsId}/email/settings`}>
        {text('import.stop.forms')}
      </Link>
    </div>
  )
  return (
    <Question
      title={text('import.how.title')}
      choices={[...SIGNUP_HOW_ANSWERS, ...STOP_ANSWERS]}
      value={how}
      onChange={(answer) => onChange({ how: answer })}
      text={(answer) => text(`import.how.${answer}`)}
      detail={how === 'other' ? otherInput : stopNotice}
    />
  )
}
