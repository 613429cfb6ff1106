import { useId } from 'react'
import type { AnswerProblem } from '../../../../../../shared/inbox/contactImport/importBasis.ts'
import { Check } from '../../../../components/forms/Check.tsx'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import type { ImportTranslator } from '../createImportTranslator.ts'

interface FinishImportProps {
  people: number
  hasRecipients: boolean
  attested: boolean
  onAttested: (attested: boolean) => void
  /** The columns were checked again. The owner has to look at the new result, and then tick the box. */
  isCheckNew: boolean
  /** The first answer in this step that is missing or invalid, such as `lastEmailed`. */
  missingAnswer: Exclude<AnswerProblem, 'how'> | null
  onFinish: () => Promise<void>
  onError: (error: unknown) => void
  text: ImportTranslator
}

export function FinishImport(props: FinishImportProps) {
  const { people, hasRecipients, attested, onAttested, isCheckNew, missingAnswer, onFinish, onError, text } =
    props
  const id = useId()
  return (
    <>
      {isCheckNew && <Message tone="warn">{text('import.checkedAgain')}</Message>}
      {hasRecipients && (
        <>
          <Check checked={attested} onChange={onAttested}>
            {text('import.attest')}
          </Check>
          <div className="bm-import-box">
            <h3>{text('import.next.title')}</h3>
            <p>{text('import.next.text')}</p>
          </div>
        </>
      )}
      <div className="bm-row">
        <BusyButton
          className="bm-btn bm-btn-primary"
          disabled={missingAnswer !== null}
          aria-describedby={id}
          onClick={onFinish}
          onError={onError}
        >
          {text('import.run', { n: people }, people)}
        </BusyButton>
        <p id={id} className="bm-secondary" role="status">
          {missingAnswer && text(`import.missing.${missingAnswer}`)}
        </p>
      </div>
    </>
  )
}
