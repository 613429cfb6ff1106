import { AdminInboxCard } from './AdminInboxCard.tsx'
import { BacklogCard } from './BacklogCard.tsx'
import './RoadmapTab.css'

/** What is noted for whoever builds Brindlemark, and what they know of already. */
export function RoadmapTab() {
  return (
    <>
      <AdminInboxCard />
      <BacklogCard />
    </>
  )
}
