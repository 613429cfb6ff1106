import { useState } from 'react'
import type { MailchimpImportPreview } from '../../../../../shared/apps/mailchimp.ts'
import { previewMailchimpImport } from '../../../data/apps/mailchimp.ts'
import { runUninterrupted } from '../../../services/runningWork.ts'

interface ListCheck {
  isRunning?: boolean
  preview?: MailchimpImportPreview
  error?: unknown
}

const NONE: ListCheck = {}

/** Checks a list before its import. The result of a check that was dropped or replaced meanwhile is ignored. */
export function useListCheck(wsId: string) {
  const [check, setCheck] = useState(NONE)

  async function start(listId: string) {
    const asked: ListCheck = { isRunning: true }
    const settle = (outcome: ListCheck) => setCheck((now) => (now === asked ? outcome : now))
    setCheck(asked)
    try {
      settle({ preview: await runUninterrupted(() => previewMailchimpImport({ wsId, listId })) })
    } catch (error) {
      settle({ error })
    }
  }

  return { ...check, start, reset: () => setCheck(NONE) }
}
