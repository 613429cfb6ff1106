import { normalizeAiIntegration } from '../../../../shared/apps/aiIntegration.ts'
import type { Answer } from '../../../../shared/operations.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useIntegration } from './integration.ts'

/** The workspace's own AI; undefined until something has answered. */
export const useAiIntegration = (wsId: string) =>
  useIntegration(wsId, 'ai', '[ai settings] listener', normalizeAiIntegration)

/** What can be chosen. A list that is asked for later has no `picked`. */
export type ModelsAnswer = Partial<Answer<'connectAiProvider'>>

export const connectAiProvider = serverOperation('connectAiProvider')
export const listAiModels = serverOperation('listAiModels')
export const saveAiSettings = serverOperation('saveAiSettings')
export const disconnectAiProvider = serverOperation('disconnectAiProvider')
