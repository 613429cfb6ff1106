import { useAuth } from '../../context/AuthContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { askConfirm } from '../../services/confirm.ts'
import { isDelivered } from '../../services/database.ts'
import { workEnds } from '../../services/pageWork.ts'
import { hasUnsaved } from '../../services/unsaved.ts'

/**
 * Signing out wipes the device. What was typed or confirmed a moment ago reaches the server first; where it can't,
 * the person is asked.
 */
export function useSignOut(): () => Promise<void> {
  const { t } = useT()
  const { user, signOut } = useAuth()

  async function mayGo() {
    await workEnds()
    return (
      ((await isDelivered()) && !hasUnsaved(user?.uid ?? '')) ||
      askConfirm({
        message: t('nav.signOutWaiting'),
        confirmLabel: t('nav.signOutAnyway'),
        danger: true,
      })
    )
  }

  return () => signOut(mayGo)
}
