/*
 * Gives each flow its edit link, its pause or activate button and its delete button. Both writes
 * run through the same attempt, so they share one error message below the buttons. Nothing is
 * updated locally after a write: the label of the switch follows the enabled field of the flow
 * passed in.
 */
import { Trash2 } from 'lucide-react'
import { Link } from 'react-router'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { IconAction } from '../../../components/ui/IconAction.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { deleteFlow, type StoredFlow, updateFlow } from '../../../data/flows/flows.ts'
import { i18nError } from '../../../i18n/errorText.ts'
import type { MessageKey } from '../../../i18n/messages.ts'
import { useT } from '../../../i18n/useT.ts'
import { confirmDelete } from '../../../services/confirm.ts'

interface FlowActionsProps {
  wsId: string
  flow: StoredFlow
  isSuspended: boolean
}

export function FlowActions({ wsId, flow, isSuspended }: FlowActionsProps) {
  const { t } = useT()
  const { error, attempt } = useAttempt()
  const { id, name = '', enabled } = flow
  const switchText = enabled ? 'flows.pause' : 'flows.activate'
  /** Adds the auto-reply's name for screen readers, because each row has the same buttons. */
  const labelOf = (action: MessageKey) => `${t(action)}: ${name}`

  const handleSwitch = () =>
    attempt(() => {
      // Only switching on is blocked in a suspended workspace, so a running flow can still be
      // paused. Throwing inside attempt shows the text in the same place as a failed write.
      if (isSuspended && !enabled) throw i18nError('suspended.blocked', 'The workspace is suspended.')
      // The promise is returned so that attempt can wait for the write and catch its failure.
      return updateFlow(wsId, id, { enabled: !enabled })
    })

  const handleDelete = () =>
    attempt(async () => {
      // Deletion starts only after the confirmation resolves to a truthy value. Declining simply
      // ends the attempt without an error.
      if (await confirmDelete(t, t('flows.list.deleteConfirm', { name }))) await deleteFlow(wsId, id)
    })

  return (
    <>
      <div className="bm-flow-actions">
        <Link
          className="bm-btn bm-btn-secondary bm-btn-small"
          aria-label={labelOf('common.edit')}
          to={`/w/${wsId}/flows/${id}`}
        >
          {t('common.edit')}
        </Link>
        <BusyButton
          className="bm-btn bm-btn-ghost bm-btn-small"
          aria-label={labelOf(switchText)}
          onClick={handleSwitch}
        >
          {t(switchText)}
        </BusyButton>
        <IconAction
          icon={<Trash2 size={18} />}
          label={t('flows.delete')}
          itemName={name}
          onClick={handleDelete}
        />
      </div>
      {error && <Message tone="danger">{error}</Message>}
    </>
  )
}
