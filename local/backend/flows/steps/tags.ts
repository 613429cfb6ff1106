/*
 * Adds or removes tags. Both start from the list without the step's tags, so adding a tag twice
 * leaves no duplicate.
 */
import type { StepOf } from '../../../../shared/flows/flow.ts'
import type { StepHandler } from './StepHandler.ts'

export const tags: StepHandler<StepOf<'addTag' | 'removeTag'>> = {
  execute({ services, conversationPath, conversation }, { type, tagIds }) {
    const otherTags = conversation.tags.filter((id) => !tagIds.includes(id))
    services.records.merge(conversationPath, {
      tags: type === 'addTag' ? [...otherTags, ...tagIds] : otherTags,
    })
    return {}
  },
}
