/*
 * Links to a post by its shortened text, followed by the platform's name if it is known, or by its
 * address if there is no text to show.
 */
import { platformNameOf, shortText } from '../../../../shared/channels/platform.ts'
import type { PostSummary } from '../../../../shared/flows/flow.ts'
import { AddressLink } from '../../components/ui/AddressLink.tsx'
import { OutboundLink } from '../../components/ui/OutboundLink.tsx'

interface PostLinkProps {
  post: PostSummary
  href: string
}

export function PostLink({ post: { text, platform }, href }: PostLinkProps) {
  // A post without text gives an empty label, which would leave a link with nothing to click.
  const label = shortText(text, 60)
  if (!label) return <AddressLink href={href} />
  return (
    <OutboundLink href={href}>{platform ? `${label} · ${platformNameOf(platform)}` : label}</OutboundLink>
  )
}
