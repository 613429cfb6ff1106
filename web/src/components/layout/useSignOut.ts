import { useAuth } from '../../context/AuthContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { askConfirm } from '../../services/confirm.ts'
import { isAnyTabBusy, waitForRunningWork } from '../../services/runningWork.ts'
import { hasUnsaved } from '../../services/unsaved.ts'
import { wait } from '../../utils/wait.ts'
import { listUnsavedTexts } from '../editing/typedText.ts'

/** Unsaved changes get this long to reach the server before the person is asked. */
const SAVE_LIMIT_MS = 4000

/**
 * Signing out wipes the local data, so unsaved changes are saved first. If that fails, or if something is still
 * running, the person has to confirm. Resolves to whether the person is signed out.
 */
export function useSignOut(): () => Promise<boolean> {
  const { t } = useT()
  const { user, signOut } = useAuth()
  const uid = user?.uid ?? ''

  async function confirmSignOut() {
    await waitForRunningWork()
    if (hasUnsaved(uid)) await Promise.race([saveUnsaved(uid), wait(SAVE_LIMIT_MS)])
    const isSaved = (await isAllDelivered()) && !hasUnsaved(uid)
    if (isSaved && !(await isAnyTabBusy())) return true
    return askConfirm({
      message: t(isSaved ? 'nav.signOutBusy' : 'nav.signOutWaiting'),
      items: listUnsavedTexts(uid),
      confirmLabel: t('nav.signOutAnyway'),
      danger: true,
    })
  }

  return () => signOut(confirmSignOut)
}

/** Loaded on demand, because the first load has a sign-out button but not the database library. */
const isAllDelivered = () =>
  import('../../services/database.ts').then(
    ({ areWritesDelivered }) => areWritesDelivered(),
    () => false,
  )

const saveUnsaved = (uid: string) =>
  import('./unsavedChanges/saveUnsavedChanges.ts')
    .then(({ saveAllUnsavedChanges }) => saveAllUnsavedChanges(uid))
    .catch(() => {})
