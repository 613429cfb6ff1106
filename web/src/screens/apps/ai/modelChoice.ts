import type { AiModels } from '../../../../../shared/apps/aiIntegration.ts'
import type { AiModelOptions } from '../../../data/apps/aiSettings.ts'

export interface ModelChoice extends Required<AiModels> {
  options: string[]
}

/** A stored model stays an option even if the provider no longer lists it. */
export function buildModelChoice({ models = [], picked = {} }: AiModelOptions): ModelChoice {
  const { compose, light } = picked
  const [first = ''] = models
  return {
    options: [...new Set([compose, light, ...models].flatMap((model) => model || []))],
    compose: compose || first,
    light: light || first,
  }
}
