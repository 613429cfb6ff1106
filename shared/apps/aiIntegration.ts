import { monthKeyOf } from '../monthKey.ts'
import { mapOf, normalizer, numberOf, oneOf, recordOf, textOf } from '../stored.ts'
import { AI_PROVIDERS, type AiProvider } from './aiProviders.ts'

/** The chosen model for each role of `AI_MODEL_ROLES`. */
export interface AiModels {
  compose?: string
  light?: string
}

/**
 * The AI providers that a workspace has connected. Only the backend writes this record. The keys are stored elsewhere.
 */
export interface AiIntegration {
  /** Undefined for the built-in AI. */
  provider?: AiProvider
  /** By provider. `hint` is the end of the API key. */
  connected: Record<string, { hint?: string }>
  models: Record<string, AiModels>
  lastError?: string
}

export const normalizeAiModels = normalizer<AiModels>({ compose: textOf, light: textOf })

export const normalizeAiIntegration = normalizer<AiIntegration>({
  provider: (value) => oneOf(value, AI_PROVIDERS),
  connected: (value) => mapOf(value, (entry) => (entry ? { hint: textOf(recordOf(entry).hint) } : undefined)),
  models: (value) => mapOf(value, normalizeAiModels),
  lastError: textOf,
})

export interface AiUsageMonth {
  costUsd: number
  calls: number
}

export const normalizeAiUsage = normalizer<AiUsageMonth>({
  costUsd: (value) => numberOf(value) ?? 0,
  calls: (value) => numberOf(value) ?? 0,
})

export const aiUsageDocId = (date: Date | number): string => `_monthly_${monthKeyOf(date)}`
