/*
 * Keeps a draft layout for each workspace in a map outside React, and mirrors it in state for
 * display.
 */
import { useState } from 'react'
import type { DashboardLayout } from '../../../../../shared/account/dashboard.ts'

type Draft = DashboardLayout | null

const drafts = new Map<string, DashboardLayout>()

export function useDashboardDraft(wsId: string) {
  const latest = () => drafts.get(wsId) ?? null
  const [draft, setShownDraft] = useState<Draft>(latest)

  /** Also works after the component has unmounted, because `drafts` is outside of it. */
  function setDraft(next: Draft | ((draft: Draft) => Draft)): void {
    // An updater gets the draft in the map, not the rendered one, so two calls in a row build on
    // each other.
    const changed = typeof next === 'function' ? next(latest()) : next
    if (changed) drafts.set(wsId, changed)
    else drafts.delete(wsId)
    setShownDraft(changed)
  }

  return [draft, setDraft] as const
}
