import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { PlanEdit, PlanEdits } from '../../../../../shared/manager/weekPlan.ts'
import { useKeptFields } from '../../../components/forms/useKeptFields.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useIsShown } from '../../../components/hooks/useIsShown.ts'
import { savePlanEdits } from '../../../data/manager/plans.ts'
import { isQueued } from '../../../services/delivered.ts'

const SAVE_AFTER_MS = 800

const NO_EDITS: PlanEdits = {}

/** What of the edits has not been sent in the same words. */
const without = (edits: PlanEdits, sent: PlanEdits): PlanEdits =>
  Object.fromEntries(
    Object.entries(sent).map(([id, before = {}]) => {
      const left = Object.entries(edits[id] ?? {}).filter(
        ([name, value]) => value !== before[name as keyof PlanEdit],
      )
      return [id, left.length > 0 ? Object.fromEntries(left) : undefined]
    }),
  )

/**
 * What is changed of a plan here and does not stand in it yet. It goes there by itself, a moment after the last change
 * and when its person leaves.
 */
export function usePlanEdits(wsId: string, planId: string, canEdit: boolean) {
  const { fields: edits, change, reset, handOver } = useKeptFields(`plan.${wsId}.${planId}`, NO_EDITS)
  const { error, attempt } = useAttempt()
  const isShown = useIsShown()
  const text = JSON.stringify(edits)
  /** What was sent, perhaps in vain, until the next change. */
  const [tried, setTried] = useState('')
  const unsaved = canEdit && text !== '{}' && text !== tried ? text : ''

  const latest = useRef(edits)
  useEffect(() => {
    latest.current = edits
  }, [edits])

  const save = () => {
    if (!unsaved) return
    setTried(text)
    const { written, shown } = savePlanEdits(wsId, planId, edits)
    // Not a moment before the plan shows them: somebody may be about to apply it.
    void shown.then(() => {
      setTried((latestTried) => (latestTried === text ? '' : latestTried))
      if (!reset(edits)) change(without(latest.current, edits))
    })
    const giveUp = () => setTried(text)
    written.catch((failure) => (isQueued(failure) ? failure.landed?.catch(giveUp) : giveUp()))
    void attempt(() => handOver(written, () => {}, shown))
  }
  const saveNow = useEffectEvent(save)

  useEffect(() => {
    if (!unsaved) return
    const timer = setTimeout(() => saveNow(), SAVE_AFTER_MS)
    return () => clearTimeout(timer)
  }, [unsaved])

  useEffect(() => {
    const handleHide = () => document.visibilityState === 'hidden' && saveNow()
    document.addEventListener('visibilitychange', handleHide)
    return () => {
      document.removeEventListener('visibilitychange', handleHide)
      // In development every screen is taken away once and put back at once.
      queueMicrotask(() => isShown() || saveNow())
    }
  }, [isShown])

  const changeItem = (id: string, news: PlanEdit) => change({ [id]: { ...latest.current[id], ...news } })

  return { edits, changeItem, save, error }
}
