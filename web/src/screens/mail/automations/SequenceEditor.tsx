/*
 * Lets a member edit an automation: its name, trigger, steps and sending rules. `useSequenceEdit`
 * holds the edited plan, which the sections read and change, while the stored `sequence` supplies
 * status, kind and statistics. Adding or removing an e-mail saves at once, whereas changes to the
 * other fields wait in the plan for the save bar or for an action that saves pending changes
 * first. Actions run through one of two attempts, so that an error appears near the control that
 * caused it. Archived automations and members without edit rights get a read-only view.
 */
import { Plus } from 'lucide-react'
import type { ReactNode } from 'react'
import { useNavigate } from 'react-router'
import { type MailSequence, newStepId, sequenceLimits } from '../../../../../shared/mail/mailSequences.ts'
import { isSendingOpen } from '../../../../../shared/workspaces/workspaces.ts'
import { type Attempts, useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useIsSamePath } from '../../../components/hooks/useIsSamePath.ts'
import { useStarterContent } from '../../../components/mail/starterPicker/useStarters.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Fold } from '../../../components/ui/Fold.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useSequenceMails } from '../../../data/mail/automations.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { SaveBar } from './SaveBar.tsx'
import { SendingRules } from './SendingRules.tsx'
import { SequenceHead } from './SequenceHead.tsx'
import { SequenceNotices } from './SequenceNotices.tsx'
import { SequenceNumbers } from './SequenceNumbers.tsx'
import { StepCard } from './StepCard.tsx'
import { TriggerFields } from './TriggerFields.tsx'
import { useSequenceEdit } from './useSequenceEdit.ts'
import { useSequenceLists } from './useSequenceLists.ts'
import './SequenceEditor.css'

interface SequenceEditorProps {
  wsId: string
  sequence: MailSequence
  backLink: ReactNode
  /**
   * Should reject on failure, so that the attempt it runs in can show the error.
   */
  onDelete: () => Promise<void>
}

export function SequenceEditor({ wsId, sequence, backLink, onDelete }: SequenceEditorProps) {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  const navigate = useNavigate()
  const isStillHere = useIsSamePath()
  const lists = useSequenceLists(wsId)
  const buildContent = useStarterContent(wsId)
  const mails = useSequenceMails(wsId, sequence.id)
  const edit = useSequenceEdit(wsId, sequence)
  const { change, isSaving, save, savePending } = edit
  // `SequenceHead` shows the errors of the first, and the save bar at the bottom those of the
  // second.
  const headAttempts = useAttempt()
  const bodyAttempts = useAttempt()
  /** Clears both error messages before an action. `attempts` shows the error if the action fails. */
  const attemptWith = (attempts: Attempts) => (action: () => unknown) => {
    headAttempts.fail(null)
    bodyAttempts.fail(null)
    return attempts.attempt(action)
  }
  // Shared by the step cards, the button for a new e-mail and the save bar.
  const attempt = attemptWith(bodyAttempts)

  // An archived automation stays read-only even for members with edit rights.
  const isEditable = canEdit && sequence.status !== 'archived'
  const maySend = isSendingOpen(current)
  const isWelcome = sequence.kind === 'welcome'
  // If the automation is archived while someone has unsaved changes, the sections switch to the
  // stored version and no longer show the edited plan.
  const plan = isEditable ? edit.plan : sequence

  // Opening an e-mail leaves the editor, so pending changes are saved first. If that fails, the
  // error surfaces and the member stays here with the changes. The path check covers members who
  // went elsewhere during the save.
  async function openMail(mailId: string) {
    await savePending()
    if (isStillHere()) navigate(`/w/${wsId}/mail/${mailId}`)
  }

  // The new step and its e-mail are saved together. The step starts with `mailId: null`, and its
  // id is the key under which the second argument returns the content, which links the two. With
  // two steps in the plan, the name gets the number 3. The content is passed as a function, so
  // building it is left to `save`.
  function addEmail() {
    const id = newStepId()
    const name = t('seq.steps.email', { n: plan.steps.length + 1 })
    return save([...plan.steps, { id, mailId: null, delay: { n: 2, unit: 'days' } }], async () => ({
      [id]: { content: await buildContent('letter'), name },
    }))
  }

  // Saves straight after the confirmation. Declining leaves the plan as it was.
  async function removeStep(id: string) {
    const question = {
      message: t('seq.steps.removeConfirm'),
      confirmLabel: t('seq.steps.remove'),
      danger: true,
    }
    if (await askConfirm(question)) await save(plan.steps.filter((step) => step.id !== id))
  }

  // `isMailKnown` tells a `StepCard` whether a missing `mail` is final: it is true once the
  // e-mails have loaded without an error, and also for a step without a `mailId`, which has
  // nothing to load. `onRemove` is undefined for a single step, so an automation keeps at least
  // one e-mail. At `sequenceLimits.steps`, a hint replaces the button for adding. Both that button
  // and the step cards get `isSaving`, because structural changes save immediately and should not
  // overlap with a save in progress.
  return (
    <>
      <div>{backLink}</div>
      <SequenceHead
        wsId={wsId}
        sequence={sequence}
        plan={plan}
        forms={lists.forms}
        isEditable={isEditable}
        maySend={maySend}
        onRename={(name) => change({ name })}
        isSaving={isSaving}
        savePending={savePending}
        error={headAttempts.error}
        attempt={attemptWith(headAttempts)}
        onDelete={onDelete}
      />
      <SequenceNotices wsId={wsId} sequence={sequence} canEdit={canEdit} maySend={maySend} />
      <SequenceNumbers wsId={wsId} sequence={sequence} />

      <section className="bm-card bm-stack">
        <h2>{t('seq.trigger.title')}</h2>
        <TriggerFields
          sequence={sequence}
          trigger={plan.trigger}
          lists={lists}
          isEditable={isEditable}
          onChange={(trigger) => change({ trigger })}
        />
      </section>

      <section className="bm-card bm-stack">
        <h2>{t('seq.steps.title')}</h2>
        {mails.error && <Message tone="danger">{errorText(t, mails.error)}</Message>}
        <ol className="bm-seq-steps" aria-label={t('seq.steps.title')}>
          {plan.steps.map((step, index) => (
            <StepCard
              key={step.id}
              wsId={wsId}
              step={step}
              index={index}
              mail={mails.items.find(({ id }) => id === step.mailId)}
              isMailKnown={(!mails.loading && !mails.error) || !step.mailId}
              counts={sequence.stats.steps[step.id]}
              isEditable={isEditable}
              isSaving={isSaving}
              maySend={maySend}
              hasHours={plan.window !== null}
              onDelayChange={(delay) => edit.changeWait(step.id, delay)}
              onOpen={(mailId) => attempt(() => openMail(mailId))}
              attempt={attempt}
              onRemove={plan.steps.length > 1 ? () => attempt(() => removeStep(step.id)) : undefined}
            />
          ))}
        </ol>
        {isEditable &&
          (plan.steps.length < sequenceLimits.steps ? (
            <BusyButton
              icon={<Plus size={18} aria-hidden />}
              disabled={isSaving}
              onClick={() => attempt(addEmail)}
            >
              {t('seq.steps.add')}
            </BusyButton>
          ) : (
            <p className="bm-hint">{t('seq.steps.max')}</p>
          ))}
      </section>

      <section className="bm-card bm-stack">
        <h2>{t('seq.window.title')}</h2>
        <SendingRules
          plan={plan}
          tags={lists.tags}
          isWelcome={isWelcome}
          isEditable={isEditable}
          onChange={change}
        />
      </section>

      <Fold title={t('seq.rules.title')}>
        <ul className="bm-seq-rules">
          {([1, 2, 3, 4] as const).map((rule) => (
            <li key={rule}>{t(`seq.rules.${rule}`)}</li>
          ))}
        </ul>
      </Fold>

      {isEditable && <SaveBar edit={edit} error={bodyAttempts.error} attempt={attempt} />}
    </>
  )
}
