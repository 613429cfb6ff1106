import { useState } from 'react'
import type { AiModels } from '../../../../../shared/apps/aiIntegration.ts'
import { AI_PROVIDER_NAMES, type AiProvider } from '../../../../../shared/apps/aiProviders.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAttempt } from '../../../components/ui/useAttempt.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { disconnectAiProvider, listAiModels, saveAiSettings } from '../../../data/apps/aiSettings.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { ModelSelects } from './ModelSelects.tsx'
import { type ModelChoice, modelChoiceOf } from './modelChoice.ts'

interface ConnectedAiProps {
  wsId: string
  provider: AiProvider
  /** The end of the key. */
  hint?: string
  /** As they are stored. */
  models: AiModels
  /** Missing while nobody chooses. */
  choice: ModelChoice | null
  onChoice: (choice: ModelChoice | null) => void
}

/** A provider that is connected: its key, and its models. */
export function ConnectedAi({ wsId, provider, hint, models, choice, onChoice }: ConnectedAiProps) {
  const { t } = useT()
  const { isOwner } = useWorkspace()
  const { error, attempt } = useAttempt()
  const [isSaved, setIsSaved] = useState(false)
  const { compose, light } = models

  const act = (action: () => Promise<void>) => {
    setIsSaved(false)
    return attempt(action)
  }

  const chooseModels = () =>
    act(async () => {
      const answer = await listAiModels({ wsId, provider })
      onChoice(modelChoiceOf({ models: answer.models, picked: models }))
    })

  const saveModels = (chosen: ModelChoice) =>
    act(async () => {
      const { compose, light } = chosen
      await saveAiSettings({ wsId, modelsFor: provider, models: { compose, light } })
      onChoice(null)
      setIsSaved(true)
    })

  async function disconnect() {
    const message = t('integrations.ai.disconnectConfirm', { name: AI_PROVIDER_NAMES[provider] })
    if (!(await askConfirm({ message, confirmLabel: t('integrations.disconnect'), danger: true }))) return
    await act(async () => {
      await disconnectAiProvider({ wsId, provider })
      onChoice(null)
    })
  }

  return (
    <>
      <div>
        {hint && <p>{t('integrations.ai.keyEnding', { hint })}</p>}
        {compose && light && (
          <p className="bm-secondary">{t('integrations.ai.models', { compose, light })}</p>
        )}
      </div>
      {isOwner && choice && <ModelSelects choice={choice} onChange={onChoice} />}
      {isOwner && (
        <div className="bm-row">
          {choice ? (
            <BusyButton
              key="save"
              disabled={!(choice.compose && choice.light)}
              onClick={() => saveModels(choice)}
            >
              {t('integrations.ai.saveModels')}
            </BusyButton>
          ) : (
            <BusyButton key="choose" onClick={chooseModels}>
              {t('integrations.ai.chooseModels')}
            </BusyButton>
          )}
          <BusyButton className="bm-btn bm-btn-ghost" onClick={disconnect}>
            {t('integrations.disconnect')}
          </BusyButton>
        </div>
      )}
      {isSaved && <Message tone="ok">{t('integrations.ai.modelsSaved')}</Message>}
      {error && <Message tone="danger">{error}</Message>}
    </>
  )
}
