/*
 * Warns above the editor when messages of this auto-reply have failed or are being retried, and
 * opens the dialog with the details. Failed sends are counted in the flow's own statistics, while
 * the retries are counted from the workspace's comment failures.
 */
import { TriangleAlert } from 'lucide-react'
import { useState } from 'react'
import type { Channel } from '../../../../../shared/channels/channelHealth.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useCommentFailures } from '../../../data/flows/commentFailures.ts'
import type { StoredFlow } from '../../../data/flows/flows.ts'
import { useT } from '../../../i18n/useT.ts'
import { FailuresDialog } from '../list/FailuresDialog.tsx'

interface FailuresBannerProps {
  wsId: string
  flow: StoredFlow
  channels: Channel[]
}

export function FailuresBanner({ wsId, flow, channels }: FailuresBannerProps) {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  const [isOpen, setIsOpen] = useState(false)
  // The failures are loaded for the whole workspace, so those of other flows are left out before
  // counting.
  const retrying = useCommentFailures(wsId).items.filter(({ flowId }) => flowId === flow.id).length
  const failed = flow.stats.failedSends ?? 0
  // One of the two is enough: 0 failed and 2 retrying still shows the banner. When both are 0, an
  // open dialog goes away with the banner.
  if (failed === 0 && retrying === 0) return null
  return (
    <div className="bm-banner bm-banner-warn">
      <TriangleAlert size={18} aria-hidden />
      <span>{t('flows.failures.banner', { failed, retrying })}</span>
      <button type="button" className="bm-btn bm-btn-secondary bm-btn-small" onClick={() => setIsOpen(true)}>
        {t('flows.failures.show')}
      </button>
      {isOpen && (
        <FailuresDialog
          wsId={wsId}
          flow={flow}
          channels={channels}
          canEdit={canEdit}
          tz={zoneOf(current)}
          onClose={() => setIsOpen(false)}
        />
      )}
    </div>
  )
}
