/*
 * Shows the flow that answers as default reply on this channel, or a button that creates one.
 * Creating goes to the server first and then opens the new flow in the editor, unless the user has
 * moved to another page meanwhile. People without edit rights see an existing reply but get no
 * button.
 */
import { useNavigate } from 'react-router'
import { listFlowsOnChannel } from '../../../../shared/flows/listFlowsOnChannel.ts'
import { createDefaultReplyFlow } from '../../data/channels/messengerProfile.ts'
import { useT } from '../../i18n/useT.ts'
import { useAttempt } from '../hooks/useAttempt.ts'
import { useIsSamePath } from '../hooks/useIsSamePath.ts'
import { BusyButton } from '../ui/BusyButton.tsx'
import { Message } from '../ui/Message.tsx'
import type { ChannelPanelProps } from './channelPanelProps.ts'
import { FlowState } from './FlowState.tsx'
import { SectionTitle } from './SectionTitle.tsx'

export function DefaultReply({ wsId, channel, flows, canEdit }: ChannelPanelProps) {
  const { t } = useT()
  const { error, attempt } = useAttempt()
  const navigate = useNavigate()
  const isStillHere = useIsSamePath()
  // Only the first match is used. With no match, reply is undefined, which brings up the create
  // button.
  const [reply] = listFlowsOnChannel(flows, 'default_reply', channel.id)
  // A reply without hours is described as running at all times.
  const hours = reply?.trigger.hours

  // Runs through attempt, so a failed request skips the navigation and its error shows below the
  // button.
  async function createReply() {
    const { flowId } = await createDefaultReplyFlow({ wsId, channelId: channel.id })
    // Checked after the request, not before it: the answer can arrive when the user is elsewhere,
    // and navigating then would pull them away.
    if (isStillHere()) navigate(`/w/${wsId}/flows/${flowId}`)
  }

  return (
    <div className="bm-stack bm-chat-part">
      <SectionTitle hint={t('channels.profile.defaultReplyHint')}>
        {t('channels.profile.defaultReply')}
      </SectionTitle>
      {reply && (
        <FlowState wsId={wsId} flow={reply} canEdit={canEdit}>
          {hours ? t('flows.list.hours', { ...hours }) : t('flows.hours.always')}
        </FlowState>
      )}
      {!reply && canEdit && (
        <BusyButton className="bm-btn bm-btn-secondary bm-btn-small" onClick={() => attempt(createReply)}>
          {t('channels.profile.createDefault')}
        </BusyButton>
      )}
      {error && <Message tone="danger">{error}</Message>}
    </div>
  )
}
