import { useEffect } from 'react'
import { answerOtherTabs } from '../services/pageWork.ts'

/** Answers another tab that is about to sign out, and asks whether something is running here. */
export function OtherTabs() {
  useEffect(answerOtherTabs, [])
  return null
}
