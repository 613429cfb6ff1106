import { useState } from 'react'
import type { DashboardLayout } from '../../../../../shared/account/dashboard.ts'

type Draft = DashboardLayout | null

/** Unsaved arrangements by workspace id, kept until the page is reloaded. */
const drafts = new Map<string, DashboardLayout>()

export function useDashboardDraft(wsId: string) {
  const latest = () => drafts.get(wsId) ?? null
  const [draft, setShownDraft] = useState<Draft>(latest)

  /** Stores the draft even if the screen has been left meanwhile. */
  function setDraft(next: Draft | ((draft: Draft) => Draft)): void {
    const changed = typeof next === 'function' ? next(latest()) : next
    if (changed) drafts.set(wsId, changed)
    else drafts.delete(wsId)
    setShownDraft(changed)
  }

  return [draft, setDraft] as const
}
