import { useEffect, useState } from 'react'
import type { ImportRows, Judgement } from '../../../../data/inbox/contactImport/importRows.ts'

type Question = Parameters<ImportRows['judge']>[0]

export interface PreviewOutcome {
  question: Question
  /** Undefined if the rows could not be evaluated. */
  judgement?: Judgement
}

/** Evaluates the rows for the current mapping. Returns the previous outcome until the new one is ready. */
export function useImportPreview(rows: ImportRows, question: Question | null) {
  const [outcome, setOutcome] = useState<PreviewOutcome>()

  useEffect(() => {
    if (!question) return
    let isNewest = true
    rows.judge(question).then(
      (judgement) => isNewest && setOutcome({ question, judgement }),
      (error) => {
        if (!isNewest) return
        console.warn('[contactImport] could not judge the rows', error)
        setOutcome({ question })
      },
    )
    return () => {
      isNewest = false
    }
  }, [rows, question])

  return { outcome, isUpdating: outcome?.question !== question }
}
