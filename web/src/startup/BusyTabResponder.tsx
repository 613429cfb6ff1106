import { useEffect } from 'react'
import { answerOtherTabs } from '../services/runningWork.ts'

/** Warns another tab that is about to sign out, if this one would lose something. */
export function BusyTabResponder() {
  useEffect(answerOtherTabs, [])
  return null
}
