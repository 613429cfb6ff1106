import { FLOW_PLATFORMS } from '../../../../../../shared/flows/flow.ts'
import type { PostAutomation, PostTargets } from '../../../../../../shared/posts/post.ts'
import { PostAutomationCard } from './PostAutomationCard.tsx'

/** Posts on these platforms can have an auto-reply to comments. */
const AUTOMATION_PLATFORMS = FLOW_PLATFORMS

interface PostAutomationSlotProps {
  wsId: string
  /** Channels that the post still uses although they were disconnected. */
  disconnected: readonly { id: string }[]
  targets: PostTargets
  automation: PostAutomation | null | undefined
  editable: boolean
  /** True while the post is being scheduled or published. */
  disabled: boolean
  onChange: (automation: PostAutomation | null) => void
  /** Called with true while an auto-reply is being created. The post must not be published without it. */
  onBusy: (isBusy: boolean) => void
}

export function PostAutomationSlot({ disconnected, targets, automation, ...card }: PostAutomationSlotProps) {
  const hasChannel = Object.entries(targets).some(
    ([id, { platform }]) =>
      AUTOMATION_PLATFORMS.includes(platform) && !disconnected.some((one) => one.id === id),
  )
  if (!automation && !(card.editable && hasChannel)) return null
  return <PostAutomationCard {...card} automation={automation ?? null} hasChannel={hasChannel} />
}
