import { type AiModels, normalizeAiIntegration } from '../../../../shared/apps/aiIntegration.ts'
import type { AiProvider } from '../../../../shared/apps/aiProviders.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useIntegration } from './integration.ts'

/** The workspace's own AI; undefined until something has answered. */
export const useAiIntegration = (wsId: string) =>
  useIntegration(wsId, 'ai', '[ai settings] listener', normalizeAiIntegration)

interface ProviderRef {
  wsId: string
  provider: AiProvider
}

/** `picked` are the models that the backend proposes. */
export interface ModelsAnswer {
  models?: string[]
  picked?: AiModels
}

export const connectAiProvider = serverOperation<ProviderRef & { apiKey: string }, ModelsAnswer>(
  'connectAiProvider',
)

export const listAiModels = serverOperation<ProviderRef, ModelsAnswer>('listAiModels')

/** Either which provider is active (null: the built-in AI), or the models of one. */
export const saveAiSettings = serverOperation<
  { wsId: string } & ({ active: AiProvider | null } | { modelsFor: AiProvider; models: Required<AiModels> })
>('saveAiSettings')

export const disconnectAiProvider = serverOperation<ProviderRef>('disconnectAiProvider')
