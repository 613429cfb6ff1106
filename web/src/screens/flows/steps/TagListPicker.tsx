import { useLayoutEffect, useRef } from 'react'
import type { Tag } from '../../../../../shared/inbox/tag.ts'
import { useIsShown } from '../../../components/hooks/useIsShown.ts'
import { TagPicker } from '../../../components/inbox/TagPicker.tsx'
import { createTag } from '../../../data/inbox/tags.ts'
import { undisturbed } from '../../../services/pageWork.ts'

/** Where tags come from, and who hears when a new one could not be made. */
export interface TagSource {
  wsId: string
  /** The signed-in member. */
  uid: string
  /** The workspace's. */
  tags: Tag[]
  onError: (error: unknown) => void
}

interface TagListPickerProps extends TagSource {
  value: string[]
  onChange: (tagIds: string[]) => void
}

const MAX_TAGS = 10

/** Tags to put on people or to take off. */
export function TagListPicker({ wsId, uid, tags, onError, value, onChange }: TagListPickerProps) {
  const add = (id: string) => value.length < MAX_TAGS && onChange([...value, id])
  const remove = (id: string) => onChange(value.filter((other) => other !== id))
  const toggle = (id: string) => (value.includes(id) ? remove(id) : add(id))

  const isShown = useIsShown()
  /** Of the list as it is by the time that the server answers. */
  const removeThen = useRef(remove)
  useLayoutEffect(() => {
    removeThen.current = remove
  })

  /** It is picked at once. One that the server does not take would be a tag that nobody sees. */
  async function create(name: string, id: string) {
    if (!value.includes(id)) add(id)
    try {
      await undisturbed(() => createTag(wsId, id, { name }, uid))
    } catch (failure) {
      if (isShown()) removeThen.current(id)
      throw failure
    }
  }

  const props = { wsId, tags, onError, chosen: value }
  return <TagPicker {...props} onToggle={toggle} onCreate={create} />
}
