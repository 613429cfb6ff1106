/*
 * Holds the state of one list check for a component: nothing, running, a preview or an error.
 * `start` moves it from running to an outcome, `reset` back to nothing.
 */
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

/** Previews the import of a Mailchimp list. A result that arrives after `reset` or another `start` is ignored. */
export function useListCheck(wsId: string) {
  const [check, setCheck] = useState(NONE)

  async function start(listId: string) {
    const running: ListCheck = { isRunning: true }
    // Compares by identity: each `start` makes its own `running` object, so an outcome is stored
    // just while that very object is still the state.
    const finish = (outcome: ListCheck) => setCheck((latest) => (latest === running ? outcome : latest))
    setCheck(running)
    try {
      finish({ preview: await runUninterrupted(() => previewMailchimpImport({ wsId, listId })) })
    } catch (error) {
      finish({ error })
    }
  }

  return { ...check, start, reset: () => setCheck(NONE) }
}
