import { Fragment } from 'react'
import { Link } from 'react-router'
import type { MailForm } from '../../../../../../shared/mail/mailForm.ts'
import { AUTO_PAUSE_REASONS, type MailSequence } from '../../../../../../shared/mail/mailSequences.ts'
import { parseOption } from '../../../../../../shared/stored.ts'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { setMailSequenceStatus } from '../../../../data/mail/automations.ts'
import { type T, useT } from '../../../../i18n/useT.ts'
import type { LiveList } from '../../../../services/useLiveList.ts'
import { confirmResume } from '../../automations/confirmResume.ts'
import { formatDelay } from '../../automations/sequenceTexts.ts'

interface FormWelcomeRowProps {
  wsId: string
  form: MailForm
  sequences: LiveList<MailSequence>
  canEdit: boolean
}

const BADGES = {
  active: { text: 'email.forms.welcome.on', badge: 'bm-badge bm-badge-ok' },
  paused: { text: 'email.forms.welcome.paused', badge: 'bm-badge bm-badge-warn' },
  draft: { text: 'email.forms.welcome.off', badge: 'bm-badge' },
} as const

const ACTIONS = { active: 'pause', paused: 'resume', draft: 'start' } as const

function formatSendingTime(t: T, sequence?: MailSequence): string {
  const delay = sequence?.steps[0]?.delay
  const hasHours = Boolean(sequence?.window)
  if (!delay?.n) return t(hasHours ? 'email.forms.welcome.textWithin' : 'email.forms.welcome.text')
  const wait = formatDelay(t, delay)
  return t(hasHours ? 'email.forms.welcome.textWaitWithin' : 'email.forms.welcome.textWait', { wait })
}

export function FormWelcomeRow({ wsId, form, sequences, canEdit }: FormWelcomeRowProps) {
  const { t } = useT()
  const { error, attempt } = useAttempt()
  const { sequenceId, mailId } = form.welcome ?? {}
  const sequence = sequences.items.find(({ id }) => id === sequenceId)
  const status = sequence && sequence.status !== 'archived' ? sequence.status : undefined
  // Without this check, a form whose welcome automation is still loading would seem to have none.
  const isKnown = Boolean(status) || !sequenceId || sequences.isCurrent
  const mayWrite = canEdit && isKnown
  const mailPath = `/w/${wsId}/mail`
  const otherAutomations = sequences.items.filter(
    ({ kind, status, trigger: { formId } }) =>
      kind !== 'welcome' && status === 'active' && (formId === 'any' || formId === form.id),
  )
  return (
    <div className="bm-stack bm-card-part">
      <header className="bm-row">
        <h4>{t('email.forms.welcome.title')}</h4>
        {status && <span className={BADGES[status].badge}>{t(BADGES[status].text)}</span>}
      </header>
      <p className="bm-secondary">{formatSendingTime(t, status && sequence)}</p>
      {mayWrite && sequence && status && (
        <div className="bm-row">
          <Link
            className="bm-btn bm-btn-secondary"
            to={`${mailPath}/${sequence.steps[0]?.mailId ?? mailId ?? `automations/${sequence.id}`}`}
          >
            {t('email.forms.welcome.edit')}
          </Link>
          {!(status === 'paused' && parseOption(sequence.pauseReason, AUTO_PAUSE_REASONS)) && (
            <BusyButton
              onClick={() =>
                attempt(async () => {
                  if (status === 'paused' && !(await confirmResume(t, wsId, sequence.id))) return
                  await setMailSequenceStatus({ wsId, sequenceId: sequence.id, action: ACTIONS[status] })
                })
              }
            >
              {t(status === 'active' ? 'email.forms.welcome.switchOff' : 'email.forms.welcome.switchOn')}
            </BusyButton>
          )}
          <Link to={`${mailPath}/automations/${sequence.id}`}>{t('email.forms.welcome.open')}</Link>
        </div>
      )}
      {otherAutomations.length > 0 && (
        <p>
          {t('email.forms.welcome.also')}{' '}
          {otherAutomations.map(({ id, name }, index) => (
            <Fragment key={id}>
              {index > 0 && ', '}
              <Link to={`${mailPath}/automations/${id}`}>{name || t('seq.list.untitled')}</Link>
            </Fragment>
          ))}
        </p>
      )}
      {mayWrite && !status && (
        <div>
          <Link className="bm-btn bm-btn-secondary" to={`${mailPath}/automations/welcome/${form.id}`}>
            {t('email.forms.welcome.write')}
          </Link>
        </div>
      )}
      {error && <Message tone="danger">{error}</Message>}
    </div>
  )
}
