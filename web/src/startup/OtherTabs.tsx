import { useEffect } from 'react'
import { answerOtherTabs } from '../services/pageWork.ts'

/** Tells a tab that is about to sign out whether this one is in the middle of something. */
export function OtherTabs() {
  useEffect(answerOtherTabs, [])
  return null
}
