import { useSegments } from '../../../data/inbox/segments.ts'
import { useTags } from '../../../data/inbox/tags.ts'
import { useMailForms } from '../../../data/mail/forms.ts'
import type { LiveQuery } from '../../../services/useLiveQuery.ts'
import type { Named, SequenceLists } from './sequenceTexts.ts'

const knownOf = <Item extends Named>({ items, isKnown }: LiveQuery<Item>) => (isKnown ? items : undefined)

export const useSequenceLists = (wsId: string): SequenceLists => ({
  forms: knownOf(useMailForms(wsId)),
  tags: knownOf(useTags(wsId)),
  segments: knownOf(useSegments(wsId)),
})
