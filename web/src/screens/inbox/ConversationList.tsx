/*
 * Renders conversations in the order given, 60 rows at first and 60 more whenever the end of the
 * list comes into view. An empty item after the last row notices this, and is left out once all
 * rows are rendered.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import type { Tag } from '../../../../shared/inbox/tag.ts'
import { waitsForAnswer } from '../../../../shared/inbox/waiting.ts'
import type { WorkspaceMember } from '../../data/workspaces/members.ts'
import { ConversationRow } from './ConversationRow.tsx'
import { useScrollAnchoring } from './useScrollAnchoring.ts'

const ROWS_STEP = 60

interface ConversationListProps {
  conversations: Conversation[]
  shownId: string | undefined
  tz: string
  uid: string
  members: Record<string, WorkspaceMember>
  tags: Record<string, Tag>
  isLoadingTags: boolean
  /** Must be a stable function, or all memoised rows render again. */
  onOpen: (id: string) => void
}

export function ConversationList({ conversations, shownId, members, ...row }: ConversationListProps) {
  const [renderedCount, setRenderedCount] = useState(ROWS_STEP)
  // With 130 conversations, this gives 60, then 120, then 130 rows.
  const renderedRows = conversations.slice(0, renderedCount)
  const list = useRef<HTMLUListElement>(null)
  // The joined ids change when rows are added, removed or reordered, but not when only the content
  // of a row changes.
  useScrollAnchoring(list, renderedRows.map(({ id }) => id).join())

  return (
    <ul ref={list}>
      {renderedRows.map((conversation) => (
        <ConversationRow
          key={conversation.id}
          conversation={conversation}
          isShown={conversation.id === shownId}
          isWaiting={waitsForAnswer(conversation)}
          assignee={members[conversation.assignedTo ?? '']}
          {...row}
        />
      ))}
      {renderedCount < conversations.length && (
        <EndOfRows key={renderedCount} onReach={() => setRenderedCount((current) => current + ROWS_STEP)} />
      )}
    </ul>
  )
}

interface EndOfRowsProps {
  onReach: () => void
}

/**
 * Its key is the rendered count, so each batch mounts a new one with a new observer. An observer
 * reports once when it starts, so if the new end is already in view, the next batch follows
 * without scrolling.
 */
function EndOfRows({ onReach }: EndOfRowsProps) {
  const ref = useRef<HTMLLIElement>(null)
  // Lets the effect run once per mount and still call the newest `onReach`.
  const reach = useEffectEvent(onReach)

  useEffect(() => {
    const observer = new IntersectionObserver(([entry]) => entry?.isIntersecting && reach())
    if (ref.current) observer.observe(ref.current)
    return () => observer.disconnect()
  }, [])

  return <li ref={ref} aria-hidden />
}
