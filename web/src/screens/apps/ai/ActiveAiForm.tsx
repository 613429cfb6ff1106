/*
 * Lets the owner choose which AI the workspace uses: the built-in one or a provider connected with
 * an own key. The select only changes local state, and submitting the form saves it. The stored
 * record then comes back through `integration`, which ends the pending choice and lets the success
 * message appear. Other members see the same form, but disabled and without its button.
 */
import { useState } from 'react'
import type { AiIntegration } from '../../../../../shared/apps/aiIntegration.ts'
import { AI_PROVIDER_NAMES, AI_PROVIDERS, type AiProvider } from '../../../../../shared/apps/aiProviders.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { useSubmit } from '../../../components/forms/useSubmit.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { saveAiSettings } from '../../../data/apps/aiSettings.ts'
import { useT } from '../../../i18n/useT.ts'

/** An empty text stands for the built-in AI. */
type Choice = AiProvider | ''

interface ActiveAiFormProps {
  integration: AiIntegration
}

export function ActiveAiForm({ integration }: ActiveAiFormProps) {
  const { t } = useT()
  const { current, isOwner } = useWorkspace()
  const { connected, lastError, provider: stored = '' } = integration
  // Null means that the user has chosen nothing, while an empty text is a real choice. With
  // 'openai' stored, picking the built-in AI makes this '' and `chosen` ''. So compare with null
  // and don't test for truthiness.
  const [pending, setPending] = useState<Choice | null>(null)
  // The message of success also needs this to equal the stored provider, so it waits until the
  // record has caught up, and goes away when the record changes to another provider.
  const [saved, setSaved] = useState<Choice | null>(null)
  // Drop the choice once it has been saved, or if its provider has been disconnected.
  if (pending !== null && (pending === stored || (pending && !connected[pending]))) setPending(null)
  const chosen = pending ?? stored

  const { busy, error, handleSubmit } = useSubmit(async () => {
    setSaved(null)
    // The built-in AI is sent as null, not as an empty text.
    await saveAiSettings({ wsId: current?.id ?? '', active: chosen || null })
    // Not reached if saving fails, so no success is shown then.
    setSaved(chosen)
  })

  return (
    <form className="bm-card bm-stack bm-active-ai" onSubmit={handleSubmit}>
      <div className="bm-field-row">
        <Field label={t('integrations.ai.active')}>
          <select
            value={chosen}
            disabled={!isOwner}
            onChange={({ target }) => setPending(target.value as Choice)}
          >
            <option value="">{t('integrations.ai.brindlemark')}</option>
            {AI_PROVIDERS.filter((id) => connected[id] || id === stored).map((id) => (
              <option key={id} value={id}>
                {t('integrations.ai.ownKey', { name: AI_PROVIDER_NAMES[id] })}
              </option>
            ))}
          </select>
        </Field>
        {isOwner && (
          <BusyButton
            type="submit"
            className="bm-btn bm-btn-primary"
            busy={busy}
            disabled={chosen === stored}
          >
            {t('integrations.ai.saveActive')}
          </BusyButton>
        )}
      </div>
      <p className="bm-hint">{t('integrations.ai.activeHint')}</p>
      {!isOwner && <p className="bm-secondary">{t('integrations.ownerOnly')}</p>}
      {stored && lastError && (
        <Message tone="danger" urgent={false}>
          {t('integrations.ai.lastError', { error: lastError })}
        </Message>
      )}
      {saved === stored && pending === null && !lastError && (
        <Message tone="ok">
          {saved
            ? t('integrations.ai.savedActive', { name: AI_PROVIDER_NAMES[saved] })
            : t('integrations.ai.savedBrindlemark')}
        </Message>
      )}
      {error && <Message tone="danger">{error}</Message>}
    </form>
  )
}
