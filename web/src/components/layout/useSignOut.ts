import { useAuth } from '../../context/AuthContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { askConfirm } from '../../services/confirm.ts'
import { isDelivered } from '../../services/database.ts'
import { workEnds } from '../../services/pageWork.ts'
import { hasUnsaved } from '../../services/unsaved.ts'

const PATIENCE_MS = 5000

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))

/**
 * Signing out wipes the device. What was typed or confirmed a moment ago reaches the server first; where it can't,
 * the person is asked.
 */
export function useSignOut(): () => Promise<void> {
  const { t } = useT()
  const { user, signOut } = useAuth()

  async function mayGo() {
    // A screen saves right after it was left.
    await wait(0)
    await Promise.race([workEnds(), wait(PATIENCE_MS)])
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
