import { useAuth } from '../../context/AuthContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { askConfirm } from '../../services/confirm.ts'
import { isAnyPageAtWork, workEnds } from '../../services/pageWork.ts'
import { hasUnsaved } from '../../services/unsaved.ts'
import { wait } from '../../utils/wait.ts'
import { unsavedWords } from '../editing/ownWords.ts'

/** Nobody waits longer for what a silent server may still take. */
const SAVE_LIMIT_MS = 4000

/**
 * Signing out wipes the device. What was typed or confirmed a moment ago reaches the server first; where it can't,
 * the person is asked, and so they are before something is cut off half-way. Says whether they are signed out.
 */
export function useSignOut(): () => Promise<boolean> {
  const { t } = useT()
  const { user, signOut } = useAuth()
  const uid = user?.uid ?? ''

  async function mayGo() {
    await workEnds()
    if (hasUnsaved(uid)) await Promise.race([saveRest(uid), wait(SAVE_LIMIT_MS)])
    const isSaved = (await isAllDelivered()) && !hasUnsaved(uid)
    if (isSaved && !(await isAnyPageAtWork())) return true
    return askConfirm({
      message: t(isSaved ? 'nav.signOutBusy' : 'nav.signOutWaiting'),
      items: unsavedWords(uid),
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

const saveRest = (uid: string) =>
  import('./leftWords/saveLeftWords.ts').then(({ saveAllLeft }) => saveAllLeft(uid)).catch(() => {})
