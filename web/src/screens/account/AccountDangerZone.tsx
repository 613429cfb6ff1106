/*
 * Lets users delete their own account after an explicit confirmation. Control runs from the button
 * through the dialog to the deletion, then to the sign-out and the login page. A failure in one of
 * these later steps ends the sequence and is shown as a message inside the card.
 */
import { Trash2 } from 'lucide-react'
import { useNavigate } from 'react-router'
import { useAttempt } from '../../components/hooks/useAttempt.ts'
import { AccountCard } from '../../components/ui/AccountCard.tsx'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { useAuth } from '../../context/AuthContext.tsx'
import { deleteMyAccount } from '../../context/accountOperations.ts'
import { useT } from '../../i18n/useT.ts'
import { askConfirm } from '../../services/confirm.ts'
import { runUninterrupted } from '../../services/runningWork.ts'

export function AccountDangerZone() {
  const { t } = useT()
  const { signOut } = useAuth()
  const navigate = useNavigate()
  const { error, fail } = useAttempt()

  async function handleDelete() {
    const isSure = await askConfirm({
      message: t('danger.accountConfirm'),
      confirmLabel: t('danger.accountButton'),
      danger: true,
    })
    if (!isSure) return
    // Resets the error of an earlier try before the new one starts.
    fail('')
    try {
      // If this rejects, the sign-out and the redirect are skipped, and the user stays on this
      // page.
      await runUninterrupted(deleteMyAccount)
      // `signOut` waits for running work, so it must not be part of it.
      await signOut()
      // Replaces the history entry, so that the Back button doesn't lead to the page of a deleted
      // account.
      navigate('/login', { replace: true })
    } catch (failure) {
      fail(failure)
    }
  }

  return (
    <AccountCard title={t('danger.title')} danger>
      <p className="bm-secondary">{t('danger.accountText')}</p>
      {error && <Message tone="danger">{error}</Message>}
      <BusyButton
        className="bm-btn bm-btn-danger"
        icon={<Trash2 size={18} aria-hidden />}
        onClick={handleDelete}
      >
        {t('danger.accountButton')}
      </BusyButton>
    </AccountCard>
  )
}
