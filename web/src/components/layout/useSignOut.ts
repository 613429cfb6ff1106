import { useAuth } from '../../context/AuthContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { askConfirm } from '../../services/confirm.ts'
import { waitForRunningWork, wouldAnyTabLoseWork } from '../../services/runningWork.ts'
import { hasUnsaved } from '../../services/unsaved.ts'
import { wait } from '../../utils/wait.ts'
import { listUnsavedTexts } from '../editing/typedText.ts'

const SAVE_LIMIT_MS = 4000

/**
 * The returned function tries to save unsaved changes first, because signing out deletes them. It resolves to whether
 * the person is signed out.
 */
export function useSignOut(): () => Promise<boolean> {
  const { t } = useT()
  const { user, signOut } = useAuth()
  const uid = user?.uid ?? ''

  async function confirmSignOut() {
    await waitForRunningWork()
    if (hasUnsaved(uid)) await Promise.race([saveUnsaved(uid), wait(SAVE_LIMIT_MS)])
    const isSaved = (await isAllDelivered()) && !hasUnsaved(uid)
    if (isSaved && !(await wouldAnyTabLoseWork())) return true
    return askConfirm({
      message: t(isSaved ? 'nav.signOutBusy' : 'nav.signOutWaiting'),
      items: listUnsavedTexts(uid),
      confirmLabel: t('nav.signOutAnyway'),
      danger: true,
    })
  }

  return () => signOut(confirmSignOut)
}

/** Imported on demand, because the first load must not contain the database library. */
const isAllDelivered = () =>
  import('../../services/database.ts').then(
    ({ waitForWritesBriefly }) => waitForWritesBriefly(),
    () => false,
  )

const saveUnsaved = (uid: string) =>
  import('./unsavedChanges/saveUnsavedChanges.ts')
    .then(({ saveAllUnsavedChanges }) => saveAllUnsavedChanges(uid))
    .catch(() => {})
