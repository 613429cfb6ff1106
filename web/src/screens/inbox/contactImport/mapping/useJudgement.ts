import { useEffect, useState } from 'react'
import type { ImportRows, Judgement } from '../../../../data/inbox/contactImport/importRows.ts'

type Question = Parameters<ImportRows['judge']>[0]

export interface Outcome {
  question: Question
  /** Missing when it could not be worked out. */
  judgement?: Judgement
}

/** What would become of the rows. The last outcome stays, with its question, until there is a newer one. */
export function useJudgement(rows: ImportRows, question: Question | null) {
  const [outcome, setOutcome] = useState<Outcome>()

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

  return { outcome, isCounting: outcome?.question !== question }
}
