/*
 * Connects the AI settings to the backend. The stored settings are read through a live listener,
 * while connecting, saving and disconnecting go through server operations.
 */
import { normalizeAiIntegration } from '../../../../shared/apps/aiIntegration.ts'
import type { Answer } from '../../../../shared/operations.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useIntegrationDoc } from './useIntegrationDoc.ts'

export const useAiIntegration = (wsId: string) =>
  useIntegrationDoc(wsId, 'ai', '[ai settings] listener', normalizeAiIntegration)

/** Also fits the answer of `listAiModels`, which has only the `models`. */
export type AiModelOptions = Partial<Answer<'connectAiProvider'>>

/**
 * Its answer fits `AiModelOptions`, so the choice of models can be shown without a call of
 * `listAiModels`.
 */
export const connectAiProvider = serverOperation('connectAiProvider')
export const listAiModels = serverOperation('listAiModels')
export const saveAiSettings = serverOperation('saveAiSettings')
export const disconnectAiProvider = serverOperation('disconnectAiProvider')
