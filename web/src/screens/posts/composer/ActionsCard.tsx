/*
 * Shows when the post goes out and the buttons that save it as a draft, schedule it or publish it
 * now. The card keeps no state of its own: the time goes up through `onWhen`, and the buttons call
 * the functions in `saving`, whose `action` comes back to show which one is running. Saving a
 * draft needs much less than scheduling or publishing, so each button has its own condition for
 * being disabled. Without `editable`, only the time remains, and it can't be changed.
 */
import { CalendarCheck, Send } from 'lucide-react'
import type { SaveState } from '../../../components/editing/EditedRecord.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { useT } from '../../../i18n/useT.ts'
import type { usePostActions } from './usePostActions.ts'

interface ActionsCardProps {
  zone: string
  /**
   * The value of a `datetime-local` input, such as `2031-05-04T09:30`. It has no offset, so it
   * means nothing without `zone`, which the label shows. Empty when no time is chosen, which
   * disables scheduling but not publishing.
   */
  when: string
  onWhen: (when: string) => void
  editable: boolean
  /** False while media are being looked up, the AI is writing, or an auto-reply is being created. */
  isReady: boolean
  /** True while a picture or video is still being uploaded or processed. */
  isPreparing: boolean
  hasTargets: boolean
  /**
   * An empty string means that nothing is wrong. Any other text blocks scheduling and publishing,
   * and is the tooltip of both buttons, but a draft can still be saved.
   */
  tiktokProblem: string
  saving: ReturnType<typeof usePostActions>
  /** "unsaved": the post has changes and is no draft. Only drafts are saved automatically. */
  saveState: SaveState | 'unsaved'
}

/**
 * The translation key for each save state. An empty `saveState` has no entry, so it must be ruled
 * out before the lookup.
 */
const SAVE_TEXTS = {
  saving: 'composer.autosaving',
  saved: 'composer.autosaved',
  failed: 'editing.unsaved',
  unsaved: 'composer.notSaved',
} as const

export function ActionsCard(props: ActionsCardProps) {
  const { zone, when, onWhen, editable, isReady, isPreparing, hasTargets } = props
  const { tiktokProblem, saving, saveState } = props
  const { t } = useT()
  const { action } = saving
  // One running action disables all three buttons and the time, so that a second can't start from
  // here.
  const isBusy = action !== null
  // `isPreparing` is not part of this: it makes the publish button look busy and shows a hint, but
  // scheduling stays possible while a video is processed.
  const isPublishingDisabled = isBusy || !isReady || tiktokProblem !== ''
  return (
    <section className="bm-card bm-step">
      <Field label={`${t('composer.when')} (${zone})`}>
        <input
          type="datetime-local"
          max="9999-12-31T23:59"
          className="bm-when"
          disabled={!editable || isBusy}
          value={when}
          onChange={({ target }) => onWhen(target.value)}
        />
      </Field>
      {editable && (
        <div className="bm-row">
          <BusyButton busy={action === 'save'} disabled={isBusy} onClick={saving.save}>
            {t('composer.saveDraft')}
          </BusyButton>
          <BusyButton
            className="bm-btn bm-btn-primary"
            busy={action === 'schedule'}
            disabled={isPublishingDisabled || !when}
            title={tiktokProblem || undefined}
            icon={<CalendarCheck size={18} aria-hidden />}
            onClick={saving.schedule}
          >
            {t('composer.schedule')}
          </BusyButton>
          <BusyButton
            busy={action === 'publish' || isPreparing}
            disabled={isPublishingDisabled || !hasTargets}
            title={tiktokProblem || t('composer.publishNow')}
            icon={<Send size={18} aria-hidden />}
            onClick={saving.publish}
          >
            {t('composer.publishNow')}
          </BusyButton>
          <span className={saveState === 'failed' ? 'bm-hint bm-hint-error' : 'bm-hint'} role="status">
            {saveState && t(SAVE_TEXTS[saveState])}
          </span>
        </div>
      )}
      {editable && isPreparing && <p className="bm-hint">{t('composer.mediaNotReady')}</p>}
    </section>
  )
}
