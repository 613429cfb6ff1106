import { useEffect } from 'react'
import { answerOtherTabs } from '../services/runningWork.ts'

/** Before another tab signs out, it asks whether something is still running in this one. This component answers. */
export function BusyTabResponder() {
  useEffect(answerOtherTabs, [])
  return null
}
