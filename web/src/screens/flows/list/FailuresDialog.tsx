/*
 * Shows the failed comment replies of one flow in a dialog, as a live list of FailureRow items.
 * The hook supplies the items, and the dialog pairs each with its channel so that the row can work
 * out whether a resend is possible. An error message replaces the loading and empty states, but
 * items that are already there stay listed below it.
 */
import { Dialog } from '../../../components/dialogs/Dialog.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import type { Channel } from '../../../data/channels/channels.ts'
import { useCommentFailures } from '../../../data/flows/commentFailures.ts'
import type { StoredFlow } from '../../../data/flows/flows.ts'
import { useT } from '../../../i18n/useT.ts'
import { FailureRow } from './FailureRow.tsx'
import './FailuresDialog.css'

interface FailuresDialogProps {
  wsId: string
  flow: StoredFlow
  channels?: Channel[]
  canEdit?: boolean
  tz?: string
  onClose: () => void
}

export function FailuresDialog({
  wsId,
  flow,
  channels = [],
  canEdit = false,
  tz = 'UTC',
  onClose,
}: FailuresDialogProps) {
  const { t } = useT()
  const { items, loading, error } = useCommentFailures(wsId, flow.id)
  // The counter in the statistics can be above zero while the list is empty. The empty text then
  // mentions older failures instead of saying that there were none.
  const hasOlder = (flow.stats.failedSends ?? 0) > 0
  return (
    <Dialog title={t('flows.failures.title')} onClose={onClose}>
      <div className="bm-stack">
        <p className="bm-secondary">{t('flows.failures.intro', { name: flow.name ?? '' })}</p>
        {error ? (
          <Message tone="danger">{t('flows.failures.loadError')}</Message>
        ) : (
          items.length === 0 && (
            <LoadingOrError list={{ loading, error }}>
              <p className="bm-muted">{t(hasOlder ? 'flows.failures.emptyOld' : 'flows.failures.empty')}</p>
            </LoadingOrError>
          )
        )}
        <ul>
          {items.map((item) => (
            <FailureRow
              key={item.id}
              item={item}
              wsId={wsId}
              flow={flow}
              channel={channels.find(({ id }) => id === item.channelId)}
              canEdit={canEdit}
              tz={tz}
            />
          ))}
        </ul>
      </div>
    </Dialog>
  )
}
