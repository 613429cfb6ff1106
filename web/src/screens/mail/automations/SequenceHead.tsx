/*
 * Renders the top of an automation's page: its name as an input or plain text, a status badge, and
 * the buttons that the current status and the viewer's rights allow. Every button runs its action
 * through `attempt`, and `error` appears below the header. Starting and resuming save the pending
 * edits first, while pausing and archiving change the status alone. Archiving and deleting ask for
 * confirmation before they act.
 */
import {
  type MailSequence,
  type SequenceAction,
  type SequencePlan,
  sequenceLimits,
} from '../../../../../shared/mail/mailSequences.ts'
import type { Attempts } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { MainHeading } from '../../../components/ui/MainHeading.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useIsAdmin } from '../../../data/admin/platformAdmins.ts'
import { setMailSequenceStatus } from '../../../data/mail/automations.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { findOperatorPauseReason } from './findOperatorPauseReason.ts'
import { SequenceStatusBadge } from './SequenceStatusBadge.tsx'
import { type Named, sequenceName } from './sequenceTexts.ts'

/**
 * `error` and `attempt` should come from the same `useAttempt` call, because a failed button click
 * is only reported here through `error`.
 */
interface SequenceHeadProps extends Pick<Attempts, 'error' | 'attempt'> {
  wsId: string
  sequence: MailSequence
  plan: SequencePlan
  /**
   * Undefined while the forms load. The title of a welcome automation without a name shows "…" in
   * place of the form's name until then.
   */
  forms?: Named[]
  isEditable: boolean
  maySend: boolean
  isSaving: boolean
  onRename: (name: string) => void
  savePending: () => Promise<void>
  onDelete: () => Promise<void>
}

export function SequenceHead(props: SequenceHeadProps) {
  const {
    wsId,
    sequence,
    plan,
    forms,
    isEditable,
    maySend,
    isSaving,
    onRename,
    savePending,
    onDelete,
    error,
    attempt,
  } = props
  const { t } = useT()
  const isAdmin = useIsAdmin()
  const { id: sequenceId, status, kind, stats } = sequence
  // Takes the name from the plan, not the stored record, so the title follows what is being typed.
  // If the name is emptied, `sequenceName` falls back to the welcome text or the untitled text.
  const title = sequenceName(t, { ...sequence, name: plan.name }, forms)
  // An admin may resume whatever the reason for the pause, even without `isEditable`. Others need
  // `isEditable` and a pause whose reason isn't in AUTO_PAUSE_REASONS. This is also true for
  // automations that aren't paused, so the button has to check the status as well.
  const mayResume = isAdmin || (isEditable && !findOperatorPauseReason(sequence))

  // Returns a click handler. The action starts on the click, not during rendering.
  const run = (action: () => Promise<unknown>) => () => attempt(action)
  const setStatus = (action: SequenceAction) => setMailSequenceStatus({ wsId, sequenceId, action })

  // The save has to finish first. If `savePending` rejects, the status stays as it is, so an
  // automation doesn't start or resume without the edits that the member sees on the screen.
  const saveAndSetStatus = async (action: SequenceAction) => {
    await savePending()
    await setStatus(action)
  }

  // `name` selects both texts: 'archive' gives `seq.editor.archiveConfirm` as the question and
  // `seq.editor.archive` as the button.
  async function confirmThen(name: 'archive' | 'delete', action: () => Promise<unknown>) {
    const question = {
      message: t(`seq.editor.${name}Confirm`),
      confirmLabel: t(`seq.editor.${name}`),
      danger: true,
    }
    // If the member declines, this resolves without doing anything, so `attempt` doesn't see a
    // failure.
    if (await askConfirm(question)) await action()
  }

  return (
    <>
      <header className="bm-seq-head">
        <MainHeading aria-label={title} tabTitle={title}>
          {isEditable ? (
            <input
              className="bm-seq-name"
              aria-label={t('seq.editor.namePlaceholder')}
              placeholder={
                kind === 'welcome'
                  ? sequenceName(t, { ...sequence, name: '' }, forms)
                  : t('seq.editor.namePlaceholder')
              }
              maxLength={sequenceLimits.name}
              autoComplete="off"
              value={plan.name}
              onChange={({ target }) => onRename(target.value)}
            />
          ) : (
            title
          )}
        </MainHeading>
        <section className="bm-row" aria-label={title}>
          <SequenceStatusBadge status={status} />
          {isEditable && status === 'draft' && (
            <BusyButton
              key="start"
              className="bm-btn bm-btn-primary"
              disabled={!maySend || isSaving}
              onClick={run(() => saveAndSetStatus('start'))}
            >
              {t('seq.editor.start')}
            </BusyButton>
          )}
          {isEditable && status === 'active' && (
            <BusyButton key="pause" onClick={run(() => setStatus('pause'))}>
              {t('seq.editor.pause')}
            </BusyButton>
          )}
          {status === 'paused' && mayResume && (
            <BusyButton
              key="resume"
              className="bm-btn bm-btn-primary"
              disabled={isSaving}
              onClick={run(() => saveAndSetStatus('resume'))}
            >
              {t('seq.editor.resume')}
            </BusyButton>
          )}
          {isEditable && status !== 'draft' && (
            <BusyButton
              key="archive"
              className="bm-btn bm-btn-ghost"
              onClick={run(() => confirmThen('archive', () => setStatus('archive')))}
            >
              {t('seq.editor.archive')}
            </BusyButton>
          )}
          {isEditable && status === 'draft' && stats.enrolled === 0 && (
            <BusyButton
              key="delete"
              className="bm-btn bm-btn-ghost"
              onClick={run(() => confirmThen('delete', onDelete))}
            >
              {t('seq.editor.delete')}
            </BusyButton>
          )}
        </section>
      </header>
      {error && (
        <Message tone="danger" reveal>
          {error}
        </Message>
      )}
    </>
  )
}
