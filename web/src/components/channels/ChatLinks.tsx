/*
 * Lists the links that open a chat with this account: first the plain link, then one card for each
 * flow that a ref link starts on this channel. The flows come from the parent as props, while the
 * loading and error state comes from the flows hook and only decides whether the empty note may
 * show. Without a base link, the flows keep their name and state but get no link card.
 */
import { Link } from 'react-router'
import { listFlowsOnChannel } from '../../../../shared/flows/listFlowsOnChannel.ts'
import { useFlows } from '../../data/flows/flows.ts'
import { useT } from '../../i18n/useT.ts'
import type { ChannelPanelProps } from './channelPanelProps.ts'
import { dmBaseLink } from './chatLinks.ts'
import { FlowState } from './FlowState.tsx'
import { LinkField } from './LinkField.tsx'
import { RefLinkCard } from './RefLinkCard.tsx'
import { SectionTitle } from './SectionTitle.tsx'

export function ChatLinks({ wsId, channel, flows, canEdit }: ChannelPanelProps) {
  const { t } = useT()
  // An empty list means "no flows" only after loading has ended without an error, so the note
  // about missing flows waits for both.
  const { loading, error } = useFlows(wsId)
  const baseLink = dmBaseLink(channel)
  // The channel id limits the list to this account, as other channels of the workspace can have
  // ref links too.
  const flowsWithLink = listFlowsOnChannel(flows, 'ref_link', channel.id)
  return (
    <div className="bm-stack bm-chat-part">
      <SectionTitle hint={t('channels.profile.growthHint')}>{t('channels.profile.growth')}</SectionTitle>
      {baseLink ? (
        <LinkField label={t('channels.profile.baseLink')} link={baseLink} />
      ) : (
        <p className="bm-muted">{t('flows.code.noHandle')}</p>
      )}
      {flowsWithLink.length === 0 && !loading && !error && (
        <p className="bm-muted">{t('channels.profile.noRefFlows')}</p>
      )}
      {flowsWithLink.map((flow) => (
        <div key={flow.id} className="bm-stack">
          <FlowState wsId={wsId} flow={flow} canEdit={canEdit} />
          {baseLink && <RefLinkCard flow={flow} channel={channel} />}
        </div>
      ))}
      {canEdit && (
        <Link className="bm-btn bm-btn-secondary bm-btn-small" to={`/w/${wsId}/flows/new`}>
          {t('channels.profile.newRefFlow')}
        </Link>
      )}
    </div>
  )
}
