import { platformNameOf, shortText } from '../../../../shared/channels/platform.ts'
import type { NamedPost } from '../../../../shared/flows/flow.ts'
import { AddressLink } from '../../components/ui/AddressLink.tsx'
import { OutboundLink } from '../../components/ui/OutboundLink.tsx'

interface PostLinkProps {
  post: NamedPost
  href: string
}

/** Links to a post. The label is the start of the post's text, or the URL if the text is unknown. */
export function PostLink({ post: { text, platform }, href }: PostLinkProps) {
  const words = shortText(text, 60)
  if (!words) return <AddressLink href={href} />
  return (
    <OutboundLink href={href}>{platform ? `${words} · ${platformNameOf(platform)}` : words}</OutboundLink>
  )
}
