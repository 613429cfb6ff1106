/*
 * Puts the notes above the backlog; each card loads its own data.
 */
import { AdminInboxCard } from './AdminInboxCard.tsx'
import { BacklogCard } from './BacklogCard.tsx'
import './RoadmapTab.css'

export function RoadmapTab() {
  return (
    <>
      <AdminInboxCard />
      <BacklogCard />
    </>
  )
}
