/*
 * Shows whether a form's welcome automation runs, and lets an editor switch it, edit its first
 * e-mail, open it or start writing one. The form holds just the sequence's id; the sequence itself
 * comes from the live list passed in. Its status then picks the badge, the button's text and the
 * action sent to the server. The row sets no status of its own after a press, so the badge changes
 * when the list does.
 */
import { Link } from 'react-router'
import type { MailForm } from '../../../../../../shared/mail/mailForm.ts'
import type { MailSequence } from '../../../../../../shared/mail/mailSequences.ts'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { setMailSequenceStatus } from '../../../../data/mail/automations.ts'
import { useT } from '../../../../i18n/useT.ts'
import type { LiveList } from '../../../../services/useLiveList.ts'
import { findOperatorPauseReason } from '../../automations/findOperatorPauseReason.ts'

interface FormWelcomeRowProps {
  wsId: string
  form: MailForm
  sequences: LiveList<MailSequence>
  canEdit: boolean
}

/**
 * Has no entry for `archived`: the component turns that status into undefined before it looks
 * anything up here.
 */
const BADGES = {
  active: { text: 'email.forms.welcome.on', badge: 'bm-badge bm-badge-ok' },
  paused: { text: 'email.forms.welcome.paused', badge: 'bm-badge bm-badge-warn' },
  draft: { text: 'email.forms.welcome.off', badge: 'bm-badge' },
} as const

/**
 * What a press does in each status: a draft is started, but a paused sequence is resumed.
 */
const ACTIONS = { active: 'pause', paused: 'resume', draft: 'start' } as const

export function FormWelcomeRow({ wsId, form, sequences, canEdit }: FormWelcomeRowProps) {
  const { t } = useT()
  const { error, attempt } = useAttempt()
  // The form's own `mailId` is a fallback, used when the sequence's first step names no e-mail.
  const { sequenceId, mailId } = form.welcome ?? {}
  const sequence = sequences.items.find(({ id }) => id === sequenceId)
  // An archived sequence counts as none, so the form offers to write a new welcome e-mail.
  const status = sequence && sequence.status !== 'archived' ? sequence.status : undefined
  // Without this check, a form whose welcome automation is still loading would seem to have none.
  const isKnown = !sequenceId || (!sequences.loading && !sequences.error)
  // Missing while the automation has no e-mail.
  const firstMailId = sequence?.steps[0]?.mailId ?? mailId
  const mailPath = `/w/${wsId}/mail`
  // With a linked id and a list that is still loading without that sequence, `status` is undefined
  // and `isKnown` is false, so neither the controls nor the "write" link appears. The switch is
  // also left out if an operator's pause reason is found, as the test's `bounces` case shows; the
  // links stay.
  return (
    <div className="bm-stack bm-card-part">
      <header className="bm-row">
        <h4>{t('email.forms.welcome.title')}</h4>
        {status && <span className={BADGES[status].badge}>{t(BADGES[status].text)}</span>}
      </header>
      <p className="bm-secondary">{t('email.forms.welcome.text')}</p>
      {canEdit && sequence && status && (
        <div className="bm-row">
          {firstMailId && (
            <Link className="bm-btn bm-btn-secondary" to={`${mailPath}/${firstMailId}`}>
              {t('email.forms.welcome.edit')}
            </Link>
          )}
          {!findOperatorPauseReason(sequence) && (
            <BusyButton
              onClick={() =>
                attempt(() =>
                  setMailSequenceStatus({ wsId, sequenceId: sequence.id, action: ACTIONS[status] }),
                )
              }
            >
              {t(status === 'active' ? 'email.forms.welcome.switchOff' : 'email.forms.welcome.switchOn')}
            </BusyButton>
          )}
          <Link to={`${mailPath}/automations/${sequence.id}`}>{t('email.forms.welcome.open')}</Link>
        </div>
      )}
      {canEdit && isKnown && !status && (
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
