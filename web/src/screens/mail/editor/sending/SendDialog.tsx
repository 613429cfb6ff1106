/*
 * Lets the user choose who gets an e-mail and when, and sends, schedules or tests it. The chosen
 * group keys a request for the estimate, which `SendInfo` shows and without which the main button
 * stays off. The first values come from an earlier plan and are read once, on opening. Closing the
 * dialog after a choice stores that choice as the plan, while a successful send drops it. Both
 * sending and testing first wait for `beforeSend`, so that the server works with the latest
 * changes.
 */
import { useId, useState } from 'react'
import { HOUR_MS } from '../../../../../../shared/durations.ts'
import type { Campaign } from '../../../../../../shared/mail/campaign.ts'
import { zoneOf } from '../../../../../../shared/workspaces/workspaces.ts'
import { Dialog } from '../../../../components/dialogs/Dialog.tsx'
import { Field } from '../../../../components/forms/Field.tsx'
import { RadioList } from '../../../../components/forms/RadioList.tsx'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import { useSegments } from '../../../../data/inbox/segments.ts'
import { campaignSendInfo, scheduleCampaign, sendTestMail } from '../../../../data/mail/sending.ts'
import { dropSendPlan, readSendPlan, storeSendPlan } from '../../../../data/mail/sendPlan.ts'
import { countText } from '../../../../i18n/countText.ts'
import { i18nError } from '../../../../i18n/errorText.ts'
import { useT } from '../../../../i18n/useT.ts'
import { useRequest } from '../../../../services/useRequest.ts'
import { formatLocalInput, parseLocalInput } from '../../../../utils/time.ts'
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
}

export function SendDialog(props: SendDialogProps) {
  const { wsId, campaignId, name, errors, beforeSend, onClose } = props
  const { t } = useT()
  const zone = zoneOf(useWorkspace().current)
  const { items: segments } = useSegments(wsId)
  /** As it was when the dialog opened, because scheduling changes the plan. */
  const [draft] = useState({ id: campaignId, plan: props.plan })
  const [plan] = useState(() => readSendPlan(draft))
  // An empty string means everyone, because a select needs a string. It becomes null on its way to
  // the backend.
  const [segmentId, setSegmentId] = useState(plan?.segmentId ?? '')
  // Fixed for as long as the dialog is open, so that the proposed time and the delay don't shift
  // with each render.
  const [openedAt] = useState(Date.now)
  // A planned time that has passed is dropped. The dialog then starts with "now", and the field
  // for "later" proposes an hour after opening.
  const [plannedAt] = useState(plan?.at && plan.at.getTime() > openedAt ? plan.at : undefined)
  const [timing, setTiming] = useState<'now' | 'later'>(plannedAt ? 'later' : 'now')
  const [time, setTime] = useState(() => formatLocalInput(plannedAt ?? new Date(openedAt + HOUR_MS), zone))
  // Closing without having chosen anything must leave the stored plan as it is.
  const [hasChosen, setHasChosen] = useState(false)
  const [testSentTo, setTestSentTo] = useState('')
  const { error, fail, attempt } = useAttempt(undefined, { path: `/w/${wsId}/mail/${campaignId}`, name })
  const whenId = useId()

  // The group is part of the key, so choosing another one asks for its own estimate.
  const infoRequest = useRequest(`${wsId} ${segmentId}`, () =>
    campaignSendInfo({ wsId, segmentId: segmentId || null }),
  )
  const at = timing === 'later' ? parseLocalInput(time, zone) : null

  // With "now", `at` is null and the plan is stored without a time, so the dialog starts with
  // "now" when that plan is read again.
  function close() {
    if (hasChosen) storeSendPlan(draft, { segmentId, at: at ?? undefined })
    onClose()
  }

  const test = () =>
    attempt(async () => {
      // An earlier success message must not stay on screen while a new test is under way or after
      // it fails.
      setTestSentTo('')
      await beforeSend()
      setTestSentTo(await sendTestMail({ wsId, campaignId }))
    })

  // The order matters. The time is checked before anything is saved, and the plan is dropped only
  // once scheduling has worked, so a failure at any step leaves the dialog open with its choices.
  // It ends with `onClose` instead of `close`, which would store the plan again.
  const send = () =>
    attempt(async () => {
      // Compares with the present and not with `openedAt`, because the dialog may have been open
      // for a while. The negated form also refuses a missing time, and an invalid date, whose NaN
      // fails the comparison.
      if (timing === 'later' && !(at && at.getTime() >= Date.now()))
        throw i18nError('mail.send.pickFuture', 'The time has passed.')
      await beforeSend()
      await scheduleCampaign({
        wsId,
        campaignId,
        when: at?.getTime() ?? 'now',
        segmentId: segmentId || null,
      })
      dropSendPlan(draft)
      onClose()
    })

  // Wraps a setter for the user's own choices, so that each of them also hides the last error and
  // marks the plan as worth storing. The comma after `Choice` keeps the parser from reading the
  // type parameter as a JSX tag.
  const choose =
    <Choice,>(set: (choice: Choice) => void) =>
    (choice: Choice) => {
      fail(null)
      setHasChosen(true)
      set(choice)
    }

  return (
    <Dialog
      title={t('mail.send.title')}
      closeLabel={t('mail.send.close')}
      onClose={close}
      footer={
        <>
          <BusyButton onClick={test}>{t('mail.send.test')}</BusyButton>
          <BusyButton
            className="bm-btn bm-btn-primary"
            disabled={errors > 0 || !infoRequest.answer?.estimate}
            onClick={send}
          >
            {t(timing === 'now' ? 'mail.send.sendNow' : 'mail.send.schedule')}
          </BusyButton>
        </>
      }
    >
      <div className="bm-stack">
        <Field label={t('mail.send.who')}>
          <select value={segmentId} onChange={({ target }) => choose(setSegmentId)(target.value)}>
            <option value="">{t('mail.send.everyone')}</option>
            {/* The group may have been deleted. Without this option, the list would seem to say "Everyone". */}
            {segmentId && !segments.some(({ id }) => id === segmentId) && (
              <option value={segmentId}>–</option>
            )}
            {segments.map(({ id, name }) => (
              <option key={id} value={id}>
                {name}
              </option>
            ))}
          </select>
        </Field>
        <SendInfo
          infoRequest={infoRequest}
          isGroup={segmentId !== ''}
          delay={at ? Math.max(0, at.getTime() - openedAt) : 0}
          zone={zone}
        />
        <div className="bm-field">
          <span id={whenId} className="bm-label">
            {t('mail.send.when')}
          </span>
          <RadioList
            aria-labelledby={whenId}
            choices={['now', 'later']}
            value={timing}
            onChange={choose(setTiming)}
            text={(choice) => t(`mail.send.${choice}`)}
            detail={
              timing === 'later' && (
                <Field label={t('mail.send.timezone', { tz: zone })}>
                  <input
                    type="datetime-local"
                    max="9999-12-31T23:59"
                    value={time}
                    onChange={({ target }) => choose(setTime)(target.value)}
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
