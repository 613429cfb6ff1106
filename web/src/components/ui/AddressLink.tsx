import { OutboundLink } from './OutboundLink.tsx'

/** A link that reads as its own address, without what every address begins with. */
export function AddressLink({ href }: { href: string }) {
  return <OutboundLink href={href}>{href.replace(/^https?:\/\/(?:www\.)?/i, '')}</OutboundLink>
}
