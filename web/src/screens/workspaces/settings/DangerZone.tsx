/*
 * Lets an owner delete the current workspace. The button stays disabled until the workspace name
 * has been typed, and a confirmation follows before the server is called with the typed text.
 * Afterwards the home page gets the deleted id in its navigation state, while a failure is shown
 * in the card.
 */
import { Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { deleteWorkspace } from '../../../data/workspaces/workspaces.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'

export function DangerZone() {
  const { t } = useT()
  const { current, isOwner } = useWorkspace()
  const navigate = useNavigate()
  const [typed, setTyped] = useState('')
  const { error, attempt } = useAttempt()
  // Trimmed like the typed text, so outer spaces never block a match. It is empty without a
  // workspace or a name, which keeps the button disabled.
  const name = current?.name?.trim() ?? ''

  async function handleDelete() {
    const isSure = await askConfirm({
      message: t('danger.wsConfirm', { name }),
      confirmLabel: t('danger.wsButton'),
      danger: true,
    })
    if (!isSure) return
    await attempt(async () => {
      // Remembered before the call, so that somebody who has moved to another page during the
      // deletion is not pulled away from it.
      const { pathname } = window.location
      const deletedId = current?.id ?? ''
      await deleteWorkspace({ wsId: deletedId, confirmName: typed })
      // `useIsSamePath` would answer no if the workspace, and with it this screen, has disappeared already.
      if (window.location.pathname === pathname) navigate('/', { replace: true, state: { deletedId } })
    })
  }

  // This has to come after the hooks, because React needs the same hooks in the same order at
  // every render.
  if (!isOwner) return null
  return (
    <AccountCard title={t('danger.title')} danger>
      <p className="bm-secondary">{t('danger.wsText')}</p>
      <input
        className="bm-input"
        autoComplete="off"
        aria-label={t('danger.wsPlaceholder', { name })}
        placeholder={t('danger.wsPlaceholder', { name })}
        value={typed}
        onChange={(event) => setTyped(event.target.value)}
      />
      <BusyButton
        className="bm-btn bm-btn-danger"
        icon={<Trash2 size={18} aria-hidden />}
        disabled={!typed.trim() || typed.trim() !== name}
        onClick={handleDelete}
      >
        {t('danger.wsButton')}
      </BusyButton>
      {error && <Message tone="danger">{error}</Message>}
    </AccountCard>
  )
}
