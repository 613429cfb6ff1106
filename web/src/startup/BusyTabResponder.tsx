import { useEffect } from 'react'
import { answerOtherTabs } from '../services/runningWork.ts'

/**
 * Before another tab signs out, it asks this tab whether unsaved changes or running work would be lost here. This
 * component answers.
 */
export function BusyTabResponder() {
  useEffect(answerOtherTabs, [])
  return null
}
