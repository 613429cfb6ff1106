import type { Channel } from '../../../../../../shared/channels/channelHealth.ts'
import { FLOW_PLATFORMS } from '../../../../../../shared/flows/flow.ts'
import type { PostAutomation, PostTargets } from '../../../../../../shared/posts/post.ts'
import { PostAutomationCard } from './PostAutomationCard.tsx'

interface PostAutomationSlotProps {
  wsId: string
  channels: Record<string, Channel | undefined>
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

/** Only posts whose comments can be answered have a place for an automation. */
export function PostAutomationSlot({ channels, targets, automation, ...card }: PostAutomationSlotProps) {
  const hasChannel = Object.keys(targets).some((id) => FLOW_PLATFORMS.includes(channels[id]?.platform ?? ''))
  if (!automation && !(card.editable && hasChannel)) return null
  return <PostAutomationCard {...card} automation={automation ?? null} hasChannel={hasChannel} />
}
