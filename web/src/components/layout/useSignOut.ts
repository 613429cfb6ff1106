import { useAuth } from '../../context/AuthContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { askConfirm } from '../../services/confirm.ts'
import { isDelivered } from '../../services/database.ts'

/** Signing out wipes the device. Whoever has saved something that the server does not have yet is asked first. */
export function useSignOut(): () => Promise<void> {
  const { t } = useT()
  const { signOut } = useAuth()
  return async () => {
    const isSure =
      (await isDelivered()) ||
      (await askConfirm({
        message: t('nav.signOutWaiting'),
        confirmLabel: t('nav.signOutAnyway'),
        danger: true,
      }))
    if (isSure) await signOut()
  }
}
