/*
 * Edits a list of tag ids through a `TagPicker`: a press on a tag toggles its id, and a tag
 * created here is stored first and then added by the id that `createTag` returns. The parent owns
 * the list, so each change is reported as a new array.
 */
import { useLayoutEffect, useRef } from 'react'
import type { Tag } from '../../../../../shared/inbox/tag.ts'
import { TagPicker } from '../../../components/inbox/TagPicker.tsx'
import { createTag } from '../../../data/inbox/tags.ts'
import { runUninterrupted } from '../../../services/runningWork.ts'

export interface TagSource {
  wsId: string
  uid: string
  tags: Tag[]
  onError: (error: unknown) => void
}

interface TagListPickerProps extends TagSource {
  value: string[]
  onChange: (tagIds: string[]) => void
}

const MAX_TAGS = 10

export function TagListPicker({ wsId, uid, tags, onError, value, onChange }: TagListPickerProps) {
  // With 10 ids nothing is reported and the list stays as it is. Removing has no such limit.
  const add = (id: string) => value.length < MAX_TAGS && onChange([...value, id])
  const remove = (id: string) => onChange(value.filter((other) => other !== id))
  const toggle = (id: string) => (value.includes(id) ? remove(id) : add(id))

  /** Adds a tag to the newest `value`, which may have changed by the time the new tag is stored. */
  const latestAdd = useRef(add)
  useLayoutEffect(() => {
    latestAdd.current = add
  })

  // If storing fails, the promise rejects before an id is added.
  const create = async (name: string) =>
    latestAdd.current(await runUninterrupted(() => createTag(wsId, { name }, uid)))

  const props = { wsId, tags, onError, chosen: value }
  return <TagPicker {...props} onToggle={toggle} onCreate={create} />
}
