/*
 * Leads through an import in three steps: choose a list, check it, confirm. The second step
 * appears once useListCheck has a preview, the third only if that preview has contacts. Two errors
 * can show: the one in `attempts`, which the parent shares with this component, and the one of the
 * check itself.
 */
import { useState } from 'react'
import type { MailchimpAudience } from '../../../../../shared/apps/mailchimp.ts'
import type { Attempts } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { countText } from '../../../i18n/countText.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { StepRow } from '../StepRow.tsx'
import { ConfirmImport } from './ConfirmImport.tsx'
import { ImportPreview } from './ImportPreview.tsx'
import { useListCheck } from './useListCheck.ts'

interface ImportStepsProps {
  wsId: string
  /**
   * Null while loading, which gives the empty option its loading text. The select is disabled both
   * for null and for an empty array.
   */
  audiences: MailchimpAudience[] | null
  defaultAudienceId?: string
  attempts: Attempts
  onImport: (list: MailchimpAudience) => unknown
}

export function ImportSteps({ wsId, audiences, defaultAudienceId, attempts, onImport }: ImportStepsProps) {
  const { t } = useT()
  const { preview, isRunning, error, start, reset } = useListCheck(wsId)
  const [choice, setChoice] = useState<string>()
  // The user's own choice goes first, then the default, then the only audience if there is just
  // one. Picking the empty option stores '', which `??` keeps, so the default doesn't come back.
  const listId = choice ?? defaultAudienceId ?? (audiences?.length === 1 ? audiences[0]?.id : undefined)
  // Undefined if the id isn't among the loaded audiences. The check button is then disabled and
  // the third step hidden.
  const list = audiences?.find(({ id }) => id === listId)

  // The check is reset together with the choice because the third step imports the current `list`.
  // A preview left from the former list would ask to confirm the numbers of another one.
  function pick(id: string) {
    attempts.fail('')
    reset()
    setChoice(id)
  }

  function check() {
    // Removes the error of an earlier import before the new check starts.
    attempts.fail('')
    return list && start(list.id)
  }

  return (
    <div className="bm-stack bm-mailchimp-steps">
      {attempts.error && <Message tone="danger">{attempts.error}</Message>}
      <StepRow n={1} title={t('integrations.mcImport.step1')}>
        <div className="bm-field-row">
          <select
            className="bm-input"
            aria-label={t('integrations.mcImport.step1')}
            disabled={!audiences?.length}
            value={list?.id ?? ''}
            onChange={({ target }) => pick(target.value)}
          >
            <option value="">{t(audiences ? 'integrations.mcImport.pickList' : 'app.loading')}</option>
            {audiences?.map(({ id, name, members }) => (
              <option key={id} value={id}>
                {members === undefined
                  ? name
                  : countText(t, 'integrations.mcImport.listOption', members, { name })}
              </option>
            ))}
          </select>
          <BusyButton
            className={`bm-btn ${preview ? 'bm-btn-secondary' : 'bm-btn-primary'}`}
            disabled={!list}
            busy={Boolean(isRunning)}
            onClick={check}
          >
            {t('integrations.mcImport.check')}
          </BusyButton>
        </div>
        <p className="bm-hint">{t('integrations.mcImport.checkHint')}</p>
      </StepRow>
      <div role="status" className="bm-mailchimp-news">
        {preview && (
          <StepRow n={2} title={countText(t, 'integrations.mcImport.step2', preview.counts.contacts)}>
            <ImportPreview preview={preview} />
          </StepRow>
        )}
      </div>
      {list && preview && preview.counts.contacts > 0 && (
        <StepRow n={3} title={t('integrations.mcImport.step3')}>
          <ConfirmImport contactCount={preview.counts.contacts} onImport={() => onImport(list)} />
        </StepRow>
      )}
      {error !== undefined && <Message tone="danger">{errorText(t, error)}</Message>}
    </div>
  )
}
