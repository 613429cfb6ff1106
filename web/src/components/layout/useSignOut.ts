import { useAuth } from '../../context/AuthContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { askConfirm } from '../../services/confirm.ts'
import { isAnyPageHeld, workEnds } from '../../services/pageWork.ts'
import { hasUnsaved } from '../../services/unsaved.ts'

/**
 * Signing out wipes the device. What was typed or confirmed a moment ago reaches the server first; where it can't,
 * the person is asked, and so they are before something is cut off half-way. Says whether they are signed out.
 */
export function useSignOut(): () => Promise<boolean> {
  const { t } = useT()
  const { user, signOut } = useAuth()

  async function mayGo() {
    await workEnds()
    const isSaved = (await isAllDelivered()) && !hasUnsaved(user?.uid ?? '')
    if (isSaved && !(await isAnyPageHeld())) return true
    return askConfirm({
      message: t(isSaved ? 'nav.signOutBusy' : 'nav.signOutWaiting'),
      confirmLabel: t('nav.signOutAnyway'),
      danger: true,
    })
  }

  return () => signOut(mayGo)
}

/** The library of the database is no part of the first load, which has buttons that sign out. */
const isAllDelivered = () =>
  import('../../services/database.ts').then(
    ({ isDelivered }) => isDelivered(),
    () => false,
  )
