import { FLOW_PLATFORMS } from '../../../../../../shared/flows/flow.ts'
import type { PostAutomation, PostTargets } from '../../../../../../shared/posts/post.ts'
import { PostAutomationCard } from './PostAutomationCard.tsx'

interface PostAutomationSlotProps {
  wsId: string
  /** Channels that the post still has and the workspace has no longer. */
  gone: readonly { id: string }[]
  targets: PostTargets
  automation: PostAutomation | null | undefined
  editable: boolean
  /** While the post is on its way out. */
  disabled: boolean
  onChange: (automation: PostAutomation | null) => void
  onCreated: (automation: PostAutomation) => void
  /** While one is being made, the post must not leave without it. */
  onBusy: (isBusy: boolean) => void
}

/** Only posts whose comments can be answered have a place for an auto-reply. */
export function PostAutomationSlot({ gone, targets, automation, ...card }: PostAutomationSlotProps) {
  const hasChannel = Object.entries(targets).some(
    ([id, { platform }]) => FLOW_PLATFORMS.includes(platform) && !gone.some((one) => one.id === id),
  )
  if (!automation && !(card.editable && hasChannel)) return null
  return <PostAutomationCard {...card} automation={automation ?? null} hasChannel={hasChannel} />
}
