/*
 * Asks how the people signed up, when they were last emailed, what to do about missing sign-up
 * dates and which tags to add, before the import can finish. The answers belong to the parent;
 * each child reports a partial change, which is merged here and passed to `setAnswers`. On every
 * render the answers go through `readImportBasis`, which gives either the finished basis or the
 * name of the first problem. That one value decides whether the later questions show, what the
 * hint says and whether the button works.
 */
import { useState } from 'react'
import type {
  ImportPreviewCounts,
  ImportSourceName,
  SpotRow,
} from '../../../../../../shared/inbox/contactImport/contactImport.ts'
import {
  type ImportBasis,
  LAST_EMAILED_ANSWERS,
  listSpotRowsToAsk,
  readImportBasis,
} from '../../../../../../shared/inbox/contactImport/importBasis.ts'
import { Field } from '../../../../components/forms/Field.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { sourceT } from '../sourceT.ts'
import { FinishImport } from './FinishImport.tsx'
import { ImportFindings } from './ImportFindings.tsx'
import { buildBasisInput, buildInitialAnswers, type ImportAnswers } from './importAnswers.ts'
import { Question } from './Question.tsx'
import { SignupQuestion } from './SignupQuestion.tsx'
import { SpotCheck } from './SpotCheck.tsx'
import './ConsentStep.css'

const TAGS_LENGTH = 130

interface ConsentStepProps {
  wsId: string
  source: ImportSourceName
  counts: ImportPreviewCounts
  spotRows: readonly SpotRow[]
  isOwner: boolean
  /** Undefined until the member has answered something. */
  answers: ImportAnswers | undefined
  setAnswers: (answers: ImportAnswers) => void
  onSubmit: (basis: ImportBasis) => Promise<void>
  onError: (error: unknown) => void
}

export function ConsentStep(props: ConsentStepProps) {
  const { wsId, source, counts, spotRows, isOwner, setAnswers, onSubmit, onError } = props
  const { t } = useT()
  const text = sourceT(t, source)
  // Built once, so the default tag, which has today's date in it, stays the same while this step
  // is mounted. The parent gets these answers together with the first change.
  const [initialAnswers] = useState(() => buildInitialAnswers(t))
  const { answers = initialAnswers } = props
  // Merges into the answers of this render, so a handler must put all its changes in one call: a
  // second call would overwrite the first.
  const change = (changes: Partial<ImportAnswers>) => setAnswers({ ...answers, ...changes })

  const { lastEmailed, tags, attested } = answers
  const isOldList = lastEmailed === 'over_12m' || lastEmailed === 'never'
  const rowsToExplain = listSpotRowsToAsk(counts, spotRows)
  // The same `rowsToExplain` goes into the input and the reading, so the records that are built
  // match the rows that are required.
  const basis = readImportBasis(buildBasisInput(answers, rowsToExplain), rowsToExplain)
  const missingAnswer = typeof basis === 'string' ? basis : null

  // The check narrows the type and also keeps an incomplete basis from being submitted.
  async function finish() {
    if (typeof basis !== 'string') await onSubmit(basis)
  }

  return (
    <div className="bm-stack bm-import-consent">
      <ImportFindings counts={counts} source={source} />
      {!isOwner && (
        <Message tone="accent">
          {text('import.ownerOnly')} {text('import.ownerAnswers')}
        </Message>
      )}
      <SignupQuestion wsId={wsId} answers={answers} onChange={change} text={text} />
      {missingAnswer !== 'how' && (
        <>
          <Question
            title={text('import.last.title')}
            choices={LAST_EMAILED_ANSWERS}
            value={lastEmailed}
            onChange={(answer) => change({ lastEmailed: answer })}
            text={(answer) => text(`import.last.${answer}`)}
            detail={
              isOldList &&
              counts.old > 0 && (
                <Message tone="warn">{text('import.last.old', { n: counts.old }, counts.old)}</Message>
              )
            }
          />
          {rowsToExplain.length > 0 && (
            <SpotCheck
              noTime={counts.noTime}
              rowsToExplain={rowsToExplain}
              answers={answers}
              onChange={change}
              text={text}
            />
          )}
          <Field label={text('import.tags.title')} hint={text('import.tags.hint')}>
            <input
              maxLength={TAGS_LENGTH}
              value={tags}
              onChange={({ target }) => change({ tags: target.value })}
            />
          </Field>
          {isOwner && (
            <FinishImport
              people={counts.valid}
              attested={attested}
              onAttested={(attested) => change({ attested })}
              missingAnswer={missingAnswer}
              onFinish={finish}
              onError={onError}
              text={text}
            />
          )}
        </>
      )}
    </div>
  )
}
