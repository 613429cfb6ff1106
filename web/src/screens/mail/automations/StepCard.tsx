/*
 * Renders one e-mail of an automation as a list item: the wait before it, a thumbnail with the
 * subject, its figures, and the actions to edit, test or remove it. Changes aren't kept here but
 * go up through `onDelayChange`, `onOpen` and `onRemove`. While a save runs, opening and removing
 * are disabled, but the wait fields and the test button stay usable. The only state is the address
 * that the last test e-mail went to.
 */
import { Pencil, Trash2 } from 'lucide-react'
import { useMemo, useState } from 'react'
import type { Campaign } from '../../../../../shared/mail/campaign.ts'
import { normalizeMail } from '../../../../../shared/mail/document/normalizeMail.ts'
import {
  type SequenceDelay,
  type SequenceStep,
  type StepCounts,
  sequenceLimits,
} from '../../../../../shared/mail/mailSequences.ts'
import { NumberInput } from '../../../components/forms/NumberInput.tsx'
import type { Attempts } from '../../../components/hooks/useAttempt.ts'
import { useStableContent } from '../../../components/mail/campaign/useStableContent.ts'
import { MailThumbnail } from '../../../components/mail/MailThumbnail.tsx'
import { useMailChecks } from '../../../components/mail/useMailChecks.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { sendTestMail } from '../../../data/mail/sending.ts'
import { countText } from '../../../i18n/countText.ts'
import { useT } from '../../../i18n/useT.ts'
import { StepStats } from './StepStats.tsx'
import { formatWait } from './sequenceTexts.ts'

interface StepCardProps {
  wsId: string
  step: SequenceStep
  /**
   * Counts from 0, so index 1 is shown as e-mail 2.
   */
  index: number
  /**
   * Can be undefined for two reasons, which `isMailKnown` tells apart: a dash while loading, the
   * "no subject" text afterwards.
   */
  mail?: Campaign
  /** False until `mail` has loaded. */
  isMailKnown: boolean
  counts?: StepCounts
  isEditable: boolean
  isSaving: boolean
  maySend: boolean
  /** Whether the automation sends only at certain times. */
  hasHours: boolean
  onDelayChange: (delay: SequenceDelay) => void
  /**
   * The thumbnail passes the id of the loaded `mail`, and the edit button passes the step's
   * `mailId`, so the button also works before the e-mail has loaded.
   */
  onOpen: (mailId: string) => Promise<void>
  /**
   * Runs the test e-mail, so that its failure is reported wherever the owner of `attempt` shows
   * errors.
   */
  attempt: Attempts['attempt']
  /** Undefined for the only step, which can't be removed. */
  onRemove?: () => Promise<void>
}

export function StepCard(props: StepCardProps) {
  const {
    wsId,
    step,
    index,
    mail,
    isMailKnown,
    counts,
    isEditable,
    isSaving,
    maySend,
    hasHours,
    onDelayChange,
    onOpen,
    onRemove,
    attempt,
  } = props
  const { t } = useT()
  // `mailId` can be null. The step then has no actions, because each of them is rendered only for
  // a step with an e-mail.
  const { mailId, delay } = step
  const name = t('seq.steps.email', { n: index + 1 })
  // The first step's wait is worded differently, since no e-mail comes before it. Only this step
  // can show the "right away" hint, and only with a wait of 0.
  const isFirst = index === 0
  return (
    <li>
      <fieldset className="bm-group" aria-label={name}>
        <div className="bm-seq-wait">
          <strong>{name}</strong>
          <span aria-hidden>·</span>
          {isEditable ? (
            <WaitFields delay={delay} isFirst={isFirst} onChange={onDelayChange} />
          ) : (
            <span>{formatWait(t, delay, isFirst)}</span>
          )}
        </div>
        {isFirst && delay.n === 0 && (
          <p className="bm-hint">{t(hasHours ? 'seq.steps.rightAwayWithin' : 'seq.steps.rightAway')}</p>
        )}
        <div className="bm-seq-mail">
          {mail ? (
            <StepMail
              wsId={wsId}
              mail={mail}
              isEditable={isEditable}
              isSaving={isSaving}
              onOpen={() => onOpen(mail.id)}
            />
          ) : (
            <p className="bm-seq-subject">{isMailKnown ? t('seq.steps.noSubject') : '–'}</p>
          )}
          <StepStats wsId={wsId} mailId={mailId} counts={counts} />
          {isEditable && mailId && (
            <StepActions
              wsId={wsId}
              mailId={mailId}
              isSaving={isSaving}
              maySend={maySend}
              onOpen={() => onOpen(mailId)}
              onRemove={onRemove}
              attempt={attempt}
            />
          )}
        </div>
      </fieldset>
    </li>
  )
}

interface WaitFieldsProps {
  delay: SequenceDelay
  isFirst: boolean
  onChange: (delay: SequenceDelay) => void
}

/**
 * Both controls send a complete delay with one part replaced. Changing the unit keeps the number,
 * so 3 days becomes 3 hours. Typed numbers are rounded down and never go below 0: 2.7 becomes 2,
 * and -0.5 becomes 0. The cast of the unit holds because the options are just 'hours' and 'days'.
 */
function WaitFields({ delay, isFirst, onChange }: WaitFieldsProps) {
  const { t } = useT()
  return (
    <>
      <span>{t('seq.steps.wait')}</span>
      <NumberInput
        className="bm-input"
        inputMode="numeric"
        aria-label={t('seq.steps.wait')}
        min={0}
        max={delay.unit === 'hours' ? sequenceLimits.maxHours : sequenceLimits.maxDays}
        empty={0}
        value={delay.n}
        onChange={(n) => onChange({ ...delay, n: Math.max(0, Math.floor(n)) })}
      />
      <select
        className="bm-input"
        aria-label={t('seq.steps.wait')}
        value={delay.unit}
        onChange={({ target }) => onChange({ ...delay, unit: target.value as SequenceDelay['unit'] })}
      >
        {(['hours', 'days'] as const).map((unit) => (
          <option key={unit} value={unit}>
            {countText(t, `seq.steps.${unit}`, delay.n)}
          </option>
        ))}
      </select>
      <span>{t(isFirst ? 'seq.steps.waitFirst' : 'seq.steps.waitNext')}</span>
    </>
  )
}

interface StepMailProps {
  wsId: string
  mail: Campaign
  isEditable: boolean
  isSaving: boolean
  onOpen: () => Promise<void>
}

/**
 * A component of its own because its hooks need a loaded e-mail, and hooks can't be called
 * conditionally inside `StepCard`.
 */
function StepMail({ wsId, mail, isEditable, isSaving, onOpen }: StepMailProps) {
  const { t } = useT()
  const content = useStableContent(mail)
  // Normalizing is repeated only when `content` is a new object, so a render caused by something
  // else, such as `isSaving`, reuses the subject.
  const subject = useMemo(() => normalizeMail(content).subject, [content])
  // Counts errors only, not warnings. The number is shown to editors as a hint and doesn't block
  // opening the e-mail, which is where the errors get fixed.
  const problems = useMailChecks(wsId, content).checks.errors.length
  return (
    <>
      <BusyButton
        className="bm-seq-thumb"
        aria-label={t('seq.steps.edit')}
        disabled={!isEditable || isSaving}
        onClick={onOpen}
      >
        <MailThumbnail content={content} width={160} height={110} />
      </BusyButton>
      <p className="bm-seq-subject" title={subject}>
        {subject || t('seq.steps.noSubject')}
      </p>
      {isEditable && problems > 0 && (
        <p className="bm-hint bm-hint-error">{countText(t, 'mail.send.fixFirst', problems)}</p>
      )}
    </>
  )
}

interface StepActionsProps
  extends Pick<StepCardProps, 'wsId' | 'isSaving' | 'maySend' | 'onRemove' | 'attempt'> {
  mailId: string
  /**
   * Takes no id, unlike the `onOpen` of `StepCard`, which has already bound it.
   */
  onOpen: () => Promise<void>
}

/**
 * The test button is left out without `maySend`, and the remove button without `onRemove`. During
 * a save, the edit and remove buttons stay visible but disabled.
 */
function StepActions({ wsId, mailId, isSaving, maySend, onOpen, onRemove, attempt }: StepActionsProps) {
  const { t } = useT()
  // Empty as long as there is no successful test to report.
  const [testSentTo, setTestSentTo] = useState('')

  const test = () =>
    attempt(async () => {
      // Clears the earlier address first. Otherwise a second test that fails would leave the
      // success message of the first one on the screen.
      setTestSentTo('')
      // Reached only if sending succeeds. The message names the address that the call returns.
      setTestSentTo(await sendTestMail({ wsId, campaignId: mailId }))
    })

  return (
    <>
      <div className="bm-seq-actions">
        <BusyButton
          className="bm-btn bm-btn-secondary bm-btn-small"
          icon={<Pencil size={16} aria-hidden />}
          disabled={isSaving}
          onClick={onOpen}
        >
          {t('seq.steps.edit')}
        </BusyButton>
        {maySend && (
          <BusyButton className="bm-btn bm-btn-ghost bm-btn-small" onClick={test}>
            {t('seq.steps.test')}
          </BusyButton>
        )}
        {onRemove && (
          <BusyButton
            className="bm-btn bm-btn-ghost bm-btn-small"
            icon={<Trash2 size={16} aria-hidden />}
            disabled={isSaving}
            onClick={onRemove}
          >
            {t('seq.steps.remove')}
          </BusyButton>
        )}
      </div>
      {testSentTo && <Message tone="ok">{t('seq.steps.testSent', { email: testSentTo })}</Message>}
    </>
  )
}
