import { useState } from 'react'
import type { DashboardLayout } from '../../../../../shared/account/dashboard.ts'

type Draft = DashboardLayout | null

/** By workspace, for as long as the page lives. */
const drafts = new Map<string, DashboardLayout>()

/** What somebody is arranging, which is there again when they come back from another screen. */
export function useDashboardDraft(wsId: string) {
  const latest = () => drafts.get(wsId) ?? null
  const [draft, show] = useState<Draft>(latest)

  /** Holds also when they have left by then. */
  function setDraft(next: Draft | ((draft: Draft) => Draft)): void {
    const changed = typeof next === 'function' ? next(latest()) : next
    if (changed) drafts.set(wsId, changed)
    else drafts.delete(wsId)
    show(changed)
  }

  return [draft, setDraft] as const
}
