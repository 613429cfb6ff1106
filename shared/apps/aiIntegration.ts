import { formatMonthKey } from '../monthKey.ts'
import { createNormalizer, parseMap, parseNumber, parseOption, parseText, toRecord } from '../stored.ts'
import { AI_PROVIDERS, type AiProvider } from './aiProviders.ts'

export interface AiModels {
  compose?: string
  light?: string
}

/** Only the backend writes this record. The API keys are stored elsewhere. */
export interface AiIntegration {
  /** Undefined for the built-in AI. */
  provider?: AiProvider
  /** By provider. `hint` is the end of the API key. */
  connected: Record<string, { hint?: string }>
  models: Record<string, AiModels>
  lastError?: string
}

export const normalizeAiModels = createNormalizer<AiModels>({ compose: parseText, light: parseText })

export const normalizeAiIntegration = createNormalizer<AiIntegration>({
  provider: (value) => parseOption(value, AI_PROVIDERS),
  connected: (value) =>
    parseMap(value, (entry) => (entry ? { hint: parseText(toRecord(entry).hint) } : undefined)),
  models: (value) => parseMap(value, normalizeAiModels),
  lastError: parseText,
})

export interface AiUsageMonth {
  costUsd: number
  calls: number
}

export const normalizeAiUsage = createNormalizer<AiUsageMonth>({
  costUsd: (value) => parseNumber(value) ?? 0,
  calls: (value) => parseNumber(value) ?? 0,
})

export const aiUsageDocId = (date: Date | number): string => `_monthly_${formatMonthKey(date)}`
