import { useId, useState } from 'react'
import { HOUR_MS } from '../../../../../../shared/durations.ts'
import type { Campaign } from '../../../../../../shared/mail/campaign.ts'
import { isSenderComplete } from '../../../../../../shared/mail/mailSender.ts'
import { zoneOf } from '../../../../../../shared/workspaces/workspaces.ts'
import { Dialog } from '../../../../components/dialogs/Dialog.tsx'
import { Field } from '../../../../components/forms/Field.tsx'
import { RadioList } from '../../../../components/forms/RadioList.tsx'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import { useSegments } from '../../../../data/inbox/segments.ts'
import { useMailSender } from '../../../../data/mail/mailFooter.ts'
import {
  type CampaignSendInfo,
  campaignSendInfo,
  scheduleCampaign,
  sendTestMail,
} from '../../../../data/mail/sending.ts'
import { countText, formatNumbers } from '../../../../i18n/countText.ts'
import { i18nError } from '../../../../i18n/errorText.ts'
import { useT } from '../../../../i18n/useT.ts'
import { useRequest } from '../../../../services/useRequest.ts'
import { formatDateTime, formatLocalInput, parseLocalInput } from '../../../../utils/time.ts'
import { SendInfo } from './SendInfo.tsx'
import './SendDialog.css'

interface SendDialogProps {
  wsId: string
  campaignId: string
  /** The e-mail's name or subject, for notifications. */
  name: string
  /** The group and the time that were last chosen, if the e-mail was scheduled before and is a draft again. */
  plan?: Campaign['plan']
  /** How many problems must be fixed before sending. */
  errors: number
  /** Resolves once the server has all changes. */
  beforeSend: () => Promise<unknown>
  onClose: () => void
  /** Called when the member leaves for the sender settings. The dialog opens again when they come back. */
  onLeave: () => void
}

export function SendDialog(props: SendDialogProps) {
  const { wsId, campaignId, name, plan, errors, beforeSend, onClose, onLeave } = props
  const { t } = useT()
  const zone = zoneOf(useWorkspace().current)
  const { items: segments, isCurrent } = useSegments(wsId)
  const [segmentId, setSegmentId] = useState(plan?.segmentId ?? '')
  const [openedAt] = useState(Date.now)
  const [plannedAt] = useState(plan?.at && plan.at.getTime() > openedAt ? plan.at : undefined)
  const [timing, setTiming] = useState<'now' | 'later'>(plannedAt ? 'later' : 'now')
  const [time, setTime] = useState(() => formatLocalInput(plannedAt ?? new Date(openedAt + HOUR_MS), zone))
  const [testSentTo, setTestSentTo] = useState('')
  const { error, fail, attempt } = useAttempt(undefined, { path: `/w/${wsId}/mail/${campaignId}`, name })
  const summaryId = useId()

  const { item: sender, error: senderError } = useMailSender(wsId)
  const hasSender = sender ? isSenderComplete(sender) : senderError !== undefined
  const segment = segments.find(({ id }) => id === segmentId)
  const isGroupMissing = segmentId !== '' && !segment
  const isGroupGone = isGroupMissing && isCurrent
  // An empty key sends no request.
  const infoRequest = useRequest(hasSender && !isGroupMissing ? `${wsId} ${segmentId}` : '', () =>
    campaignSendInfo({ wsId, segmentId: segmentId || null }),
  )
  const info = infoRequest.answer

  const at = timing === 'later' ? parseLocalInput(time, zone) : null
  const isReady = errors === 0 && !isGroupMissing && info !== undefined && info.estimate > 0

  const test = () =>
    attempt(async () => {
      setTestSentTo('')
      await beforeSend()
      setTestSentTo(await sendTestMail({ wsId, campaignId }))
    })

  const send = () =>
    attempt(async () => {
      if (timing === 'later' && !(at && at.getTime() >= Date.now()))
        throw i18nError('mail.send.pickFuture', 'The time has passed.')
      await Promise.all([beforeSend(), info && checkReach(info.estimate)])
      await scheduleCampaign({
        wsId,
        campaignId,
        when: at?.getTime() ?? 'now',
        segmentId: segmentId || null,
      })
      onClose()
    })

  /** Throws if the e-mail could reach far more people than the dialog has said. */
  async function checkReach(before: number) {
    const { estimate } = await campaignSendInfo({ wsId, segmentId: segmentId || null })
    if (estimate <= 1.1 * before + 10) return
    infoRequest.tryAgain()
    const numbers = formatNumbers({ people: estimate, before })
    throw i18nError('mail.send.farMore', 'This now reaches far more people.', numbers)
  }

  const clearErrorAnd =
    <Choice,>(set: (choice: Choice) => void) =>
    (choice: Choice) => {
      fail(null)
      set(choice)
    }

  function buildSummary(info: CampaignSendInfo): string {
    const { estimate, firstCampaign, days, beginsAt } = info
    const start = at && beginsAt && at < beginsAt ? beginsAt : (at ?? beginsAt)
    const date = formatDateTime(start, zone)
    const when =
      info.review || info.isSenderHeld
        ? t(start ? 'mail.send.afterReviewAt' : 'mail.send.afterReview', { date })
        : t(start ? 'mail.send.at' : 'mail.send.rightAway', { date })
    const who = segment
      ? t('mail.send.group', { name: segment.name })
      : countText(t, 'mail.send.upTo', estimate)
    return t(firstCampaign || days > 1 ? 'mail.send.begins' : 'mail.send.summary', { when, who })
  }

  return (
    <Dialog
      title={t('mail.send.title')}
      closeLabel={t('mail.send.close')}
      onClose={onClose}
      footer={
        <>
          {isReady && (timing === 'now' || (at && at.getTime() > openedAt)) && (
            <p id={summaryId} className="bm-send-summary">
              {buildSummary(info)}
            </p>
          )}
          <BusyButton onClick={test}>{t('mail.send.test')}</BusyButton>
          <BusyButton
            className="bm-btn bm-btn-primary"
            disabled={!isReady}
            aria-describedby={summaryId}
            onClick={send}
          >
            {t(timing === 'now' ? 'mail.send.sendNow' : 'mail.send.schedule')}
          </BusyButton>
        </>
      }
    >
      <div className="bm-stack">
        <Field label={t('mail.send.who')} error={isGroupGone && t('mail.send.groupGone')}>
          <select value={segmentId} onChange={({ target }) => clearErrorAnd(setSegmentId)(target.value)}>
            <option value="">{t('mail.send.everyone')}</option>
            {isGroupMissing && <option value={segmentId}>–</option>}
            {segments.map(({ id, name }) => (
              <option key={id} value={id}>
                {name}
              </option>
            ))}
          </select>
        </Field>
        <SendInfo
          wsId={wsId}
          needsSender={sender !== undefined && !hasSender}
          onLeave={onLeave}
          infoRequest={infoRequest}
          isGroup={segmentId !== ''}
          delay={at ? Math.max(0, at.getTime() - openedAt) : 0}
          zone={zone}
        />
        <div className="bm-field">
          <span id={`${summaryId}-when`} className="bm-label">
            {t('mail.send.when')}
          </span>
          <RadioList
            aria-labelledby={`${summaryId}-when`}
            choices={['now', 'later']}
            value={timing}
            onChange={clearErrorAnd(setTiming)}
            text={(choice) => t(`mail.send.${choice}`)}
            detail={
              timing === 'later' && (
                <Field label={t('mail.send.timezone', { tz: zone })}>
                  <input
                    type="datetime-local"
                    value={time}
                    onChange={({ target }) => clearErrorAnd(setTime)(target.value)}
                  />
                </Field>
              )
            }
          />
        </div>
        {errors > 0 && <Message tone="danger">{countText(t, 'mail.send.fixFirst', errors)}</Message>}
        {error && (
          <Message tone="danger" reveal>
            {error}
          </Message>
        )}
        {testSentTo && (
          <Message tone="ok" reveal>
            {t('mail.send.testSent', { email: testSentTo })}
          </Message>
        )}
      </div>
    </Dialog>
  )
}
