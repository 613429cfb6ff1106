import { useEffect } from 'react'
import { answerOtherTabs } from '../services/runningWork.ts'

/** Answers another tab that is about to sign out, and asks whether something is running here. */
export function BusyTabResponder() {
  useEffect(answerOtherTabs, [])
  return null
}
