/*
 * Asks the operator to confirm, then suspends a workspace or lifts its suspension through the
 * caller's `run`. If the answer reports drafted posts, an alert gives their number.
 */
import { adminSetWorkspaceSuspended } from '../../data/admin/operations.ts'
import type { T } from '../../i18n/useT.ts'
import { askConfirm } from '../../services/confirm.ts'
import { formatNumber } from './format.ts'

interface Suspendable {
  id: string
  name: string
  suspended: boolean
}

/** `run` must handle the errors of the request. */
export async function toggleSuspension(
  t: T,
  { id, name: storedName, suspended }: Suspendable,
  run: (action: () => Promise<unknown>) => Promise<unknown>,
): Promise<void> {
  // `||` also replaces an empty name, which `??` would keep.
  const name = storedName || id
  const isSure = await askConfirm({
    message: t(suspended ? 'admin.unsuspendConfirm' : 'admin.suspendConfirm', { name }),
    confirmLabel: t(suspended ? 'admin.unsuspend' : 'admin.suspend'),
    danger: !suspended,
  })
  if (!isSure) return
  await run(async () => {
    // An empty answer or a missing `drafted` counts as 0, and then no alert appears.
    const { drafted: missedPosts = 0 } =
      (await adminSetWorkspaceSuspended({ wsId: id, suspended: !suspended })) ?? {}
    if (missedPosts > 0) window.alert(t('admin.unsuspendDrafted', { n: formatNumber(missedPosts) }))
  })
}
