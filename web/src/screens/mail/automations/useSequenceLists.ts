/*
 * Collects a workspace's forms, tags and segments for the automation screens.
 */
import { useSegments } from '../../../data/inbox/segments.ts'
import { useTags } from '../../../data/inbox/tags.ts'
import { useMailForms } from '../../../data/mail/forms.ts'
import { isWaiting } from '../../../services/listState.ts'
import type { LiveList } from '../../../services/useLiveList.ts'
import type { Named, SequenceLists } from './sequenceTexts.ts'

/**
 * A list that failed to load also becomes undefined. Passing on its items could make an existing
 * form look deleted.
 */
const itemsIfKnown = <Item extends Named>(list: LiveList<Item>) =>
  isWaiting(list) || list.error ? undefined : list.items

export const useSequenceLists = (wsId: string): SequenceLists => ({
  forms: itemsIfKnown(useMailForms(wsId)),
  tags: itemsIfKnown(useTags(wsId)),
  segments: itemsIfKnown(useSegments(wsId)),
})
