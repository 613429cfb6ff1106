/*
 * Shows the buttons for what can be done with a campaign in its present status, such as pausing or
 * cancelling it. `ACTIONS` holds the conditions and operations, and the component filters it anew
 * at each render, so the buttons follow the status. A click runs through `attempt`, which catches
 * a failure for the message above the buttons, and some actions ask the member first. A finished
 * campaign can be copied instead.
 */
import { Copy, Pencil } from 'lucide-react'
import { type ReactElement, useState } from 'react'
import { useNavigate } from 'react-router'
import type { Campaign } from '../../../../../../shared/mail/campaign.ts'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { useIsSamePath } from '../../../../components/hooks/useIsSamePath.ts'
import { campaignTitle } from '../../../../components/mail/campaign/campaignReport.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { duplicateCampaign } from '../../../../data/mail/campaigns.ts'
import {
  cancelCampaign,
  pauseCampaign,
  resumeCampaign,
  unscheduleCampaign,
} from '../../../../data/mail/sending.ts'
import { useT } from '../../../../i18n/useT.ts'
import { askConfirm } from '../../../../services/confirm.ts'

interface Action {
  name: 'edit' | 'pause' | 'resume' | 'cancel'
  variant: 'primary' | 'secondary' | 'ghost'
  icon?: ReactElement<{ size?: number }>
  /**
   * Several actions can be offered at once: a campaign that is 'sending' gets pause and cancel, a
   * 'scheduled' one gets edit and cancel.
   */
  isOffered: (campaign: Campaign) => boolean
  /**
   * All operations are called in the same way, with `wsId` and `campaignId`, so a new one must
   * accept these.
   */
  operation: typeof pauseCampaign
}

const ACTIONS: Action[] = [
  {
    name: 'edit',
    variant: 'secondary',
    icon: <Pencil size={18} aria-hidden />,
    isOffered: ({ status, pausedFrom, reservation }) =>
      status === 'scheduled' ||
      status === 'review' ||
      // With a `reservation`, an operator has to check the paused e-mail first.
      (status === 'paused' && pausedFrom === 'preparing' && reservation === undefined),
    operation: unscheduleCampaign,
  },
  {
    name: 'pause',
    variant: 'secondary',
    isOffered: ({ status }) => status === 'preparing' || status === 'sending',
    operation: pauseCampaign,
  },
  {
    name: 'resume',
    variant: 'primary',
    // A campaign paused for another reason can't be resumed here, but it can still be cancelled.
    isOffered: ({ status, pauseReason }) => status === 'paused' && pauseReason === 'user',
    operation: resumeCampaign,
  },
  {
    name: 'cancel',
    variant: 'ghost',
    isOffered: ({ status }) =>
      ['scheduled', 'review', 'preparing', 'sending', 'paused'].includes(status ?? ''),
    operation: cancelCampaign,
  },
]

/**
 * No action above is offered in these statuses, so copying is then the only button.
 */
const isFinished = ({ status }: Campaign) =>
  status === 'sent' || status === 'cancelled' || status === 'failed'

interface CampaignActionsProps {
  wsId: string
  campaign: Campaign
}

export function CampaignActions({ wsId, campaign }: CampaignActionsProps) {
  const { t } = useT()
  const navigate = useNavigate()
  const isStillHere = useIsSamePath()
  const { id: campaignId, status } = campaign
  const { error, attempt } = useAttempt(undefined, {
    path: `/w/${wsId}/mail/${campaignId}`,
    name: campaignTitle(campaign),
  })

  // Remembers the status at the time of an error: once the status changes, the error is outdated.
  const [errorContext, setErrorContext] = useState({ error, status })
  // Setting state while rendering makes React render again at once, before the page is updated.
  // The condition ends this after one round, as both errors are then the same. For example, an
  // error that came up while 'sending' is hidden as soon as the status is 'paused', because the
  // remembered status no longer matches.
  if (errorContext.error !== error) setErrorContext({ error, status })

  // Gives true at once for actions without a question, or else a promise of the answer. `run`
  // awaits either.
  const askFirst = (name: Action['name']) => {
    if (name === 'cancel') {
      return askConfirm({
        message: t('mail.confirm.cancel'),
        confirmLabel: t('mail.action.yes'),
        cancelLabel: t('mail.send.keepSending'),
        danger: true,
      })
    }
    // A paused e-mail isn't on its way, so editing stops nothing.
    if (name === 'edit' && status !== 'paused') {
      // Editing a scheduled campaign or one in review takes it off its way to the recipients, so
      // the member has to agree.
      return askConfirm({ message: t('mail.confirm.edit'), confirmLabel: t('mail.action.edit') })
    }
    return true
  }

  async function run({ name, operation }: Action) {
    // Declining isn't an error: `run` just ends, and no message appears.
    if (await askFirst(name)) await operation({ wsId, campaignId })
  }

  async function copy() {
    const id = await duplicateCampaign(wsId, campaignId)
    // The copy exists even if the member has gone to another page meanwhile. They are then left
    // where they are instead of being pulled to the copy.
    if (isStillHere()) navigate(`/w/${wsId}/mail/${id}`)
  }

  return (
    <>
      {error && errorContext.status === status && <Message tone="danger">{error}</Message>}
      <section className="bm-row" aria-label={campaignTitle(campaign)}>
        {ACTIONS.filter(({ isOffered }) => isOffered(campaign)).map((action) => (
          <BusyButton
            key={action.name}
            className={`bm-btn bm-btn-${action.variant}`}
            icon={action.icon}
            onClick={() => attempt(() => run(action))}
          >
            {t(`mail.action.${action.name}`)}
          </BusyButton>
        ))}
        {isFinished(campaign) && (
          <BusyButton icon={<Copy size={18} aria-hidden />} onClick={() => attempt(copy)}>
            {t('mail.action.copy')}
          </BusyButton>
        )}
      </section>
    </>
  )
}
