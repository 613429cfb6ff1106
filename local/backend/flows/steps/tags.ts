import type { StepOf } from '../../../../shared/flows/flow.ts'
import type { StepKind } from './stepKind.ts'

export const tags: StepKind<StepOf<'addTag' | 'removeTag'>> = {
  begin({ services, conversationPath, conversation }, { type, tagIds }) {
    const others = conversation.tags.filter((id) => !tagIds.includes(id))
    services.records.merge(conversationPath, { tags: type === 'addTag' ? [...others, ...tagIds] : others })
    return {}
  },
}
