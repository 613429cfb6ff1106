import type { AiModels } from '../../../../../shared/apps/aiIntegration.ts'
import type { ModelsAnswer } from '../../../data/apps/aiSettings.ts'

export interface ModelChoice extends Required<AiModels> {
  options: string[]
}

/** What can be chosen, and what is at first. A chosen model stays on offer when its provider lists it no more. */
export function modelChoiceOf({ models = [], picked = {} }: ModelsAnswer): ModelChoice {
  const { compose, light } = picked
  const [first = ''] = models
  return {
    options: [...new Set([compose, light, ...models].flatMap((model) => model || []))],
    compose: compose || first,
    light: light || first,
  }
}
