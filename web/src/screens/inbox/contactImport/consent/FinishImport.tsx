/*
 * Shows the last part of the consent step: the owner's confirmation, what happens next, and the
 * button that starts the import. It keeps no state: the parent passes the first missing answer,
 * which both disables the button and picks the hint beside it.
 */
import { useId } from 'react'
import type { AnswerProblem } from '../../../../../../shared/inbox/contactImport/importBasis.ts'
import { Check } from '../../../../components/forms/Check.tsx'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import type { ImportTranslator } from '../sourceT.ts'

interface FinishImportProps {
  people: number
  attested: boolean
  onAttested: (attested: boolean) => void
  /** The first answer in this step that is missing or invalid, such as `lastEmailed`. */
  missingAnswer: Exclude<AnswerProblem, 'how'> | null
  onFinish: () => Promise<void>
  onError: (error: unknown) => void
  text: ImportTranslator
}

export function FinishImport(props: FinishImportProps) {
  const { people, attested, onAttested, missingAnswer, onFinish, onError, text } = props
  // Ties the hint to the button, so that a screen reader can tell why it is disabled. The
  // paragraph stays mounted when empty, because a `status` region is announced when its content
  // changes.
  const id = useId()
  return (
    <>
      <Check checked={attested} onChange={onAttested}>
        {text('import.attest')}
      </Check>
      <div className="bm-import-box">
        <h3>{text('import.next.title')}</h3>
        <p>{text('import.next.text')}</p>
      </div>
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
