import { monthKeyOf } from '../monthKey.ts'
import { mapOf, normalizer, numberOf, oneOf, recordOf, textOf } from '../stored.ts'
import { AI_PROVIDERS, type AiProvider } from './aiProviders.ts'

/** The model for each kind of work. */
export interface AiModels {
  compose?: string
  light?: string
}

/** What a workspace has of its own AI. The backend writes it, and keeps the keys elsewhere. */
export interface AiIntegration {
  /** Missing: the built-in AI. */
  provider?: AiProvider
  /** By provider; `hint` is the end of the key. */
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

/** What the AI has cost a workspace in a month, in US dollars. */
export interface AiUsageMonth {
  costUsd: number
  calls: number
}

export const normalizeAiUsage = normalizer<AiUsageMonth>({
  costUsd: (value) => numberOf(value) ?? 0,
  calls: (value) => numberOf(value) ?? 0,
})

export const aiUsageDocId = (date: Date | number): string => `_monthly_${monthKeyOf(date)}`
