/*
 * Shows a connected AI provider: the end of its key, the models in use and, for owners, the
 * buttons to change models or disconnect. The parent owns `modelOptions`, and their presence
 * decides whether the selects are open. Choosing models loads the list into the parent, and saving
 * writes the choice and closes the selects again. Requests go through `act`, which gives them a
 * shared error message.
 */
import { useState } from 'react'
import type { AiModels } from '../../../../../shared/apps/aiIntegration.ts'
import { AI_PROVIDER_NAMES, type AiProvider } from '../../../../../shared/apps/aiProviders.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import {
  type AiModelOptions,
  disconnectAiProvider,
  listAiModels,
  saveAiSettings,
} from '../../../data/apps/aiSettings.ts'
import { useT } from '../../../i18n/useT.ts'
import { DisconnectButton } from '../DisconnectButton.tsx'
import { ModelSelects } from './ModelSelects.tsx'
import { buildModelChoice, type ModelChoice } from './modelChoice.ts'

interface ConnectedAiProps {
  wsId: string
  provider: AiProvider
  /** The last characters of the API key. */
  hint?: string
  models: AiModels
  /** The models to choose from. Undefined while the selects are closed. */
  modelOptions?: AiModelOptions
  /**
   * Called without an argument to close the selects.
   */
  onModelOptions: (modelOptions?: AiModelOptions) => void
}

export function ConnectedAi({
  wsId,
  provider,
  hint,
  models,
  modelOptions,
  onModelOptions,
}: ConnectedAiProps) {
  const { t } = useT()
  const { isOwner } = useWorkspace()
  const { error, attempt } = useAttempt()
  const [isSaved, setIsSaved] = useState(false)
  // Holds just the roles that the user has changed. If the record goes from 'a' for both roles to
  // 'c' for both while this is `{ compose: 'b' }`, the selects show 'b' for compose and 'c' for
  // light.
  const [changed, setChanged] = useState<AiModels>({})
  const { compose, light } = models
  // Models that the user hasn't changed follow the stored record.
  const choice = modelOptions && {
    ...buildModelChoice({ models: modelOptions.models, picked: { ...modelOptions.picked, ...models } }),
    ...changed,
  }

  // The message about an earlier save goes away as soon as another action starts.
  const act = (action: () => unknown) => {
    setIsSaved(false)
    return attempt(action)
  }

  const chooseModels = () => act(async () => onModelOptions(await listAiModels({ wsId, provider })))

  const saveModels = (chosen: ModelChoice) =>
    act(async () => {
      // Leaves out `options`, which is part of the choice but not of the settings.
      const { compose, light } = chosen
      await saveAiSettings({ wsId, modelsFor: provider, models: { compose, light } })
      // A failed save doesn't get this far, so the selects stay open with the user's changes.
      onModelOptions()
      // Otherwise these changes would cover the stored models the next time the selects are
      // opened.
      setChanged({})
      setIsSaved(true)
    })

  return (
    <>
      <div>
        {hint && <p>{t('integrations.ai.keyEnding', { hint })}</p>}
        {compose && light && (
          <p className="bm-secondary">{t('integrations.ai.models', { compose, light })}</p>
        )}
      </div>
      {isOwner && choice && (
        <ModelSelects choice={choice} onChange={(model) => setChanged({ ...changed, ...model })} />
      )}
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
          <DisconnectButton
            className="bm-btn bm-btn-ghost"
            question={t('integrations.ai.disconnectConfirm', { name: AI_PROVIDER_NAMES[provider] })}
            disconnect={() => act(() => disconnectAiProvider({ wsId, provider }))}
          >
            {t('integrations.disconnect')}
          </DisconnectButton>
        </div>
      )}
      {isSaved && <Message tone="ok">{t('integrations.ai.modelsSaved')}</Message>}
      {error && <Message tone="danger">{error}</Message>}
    </>
  )
}
