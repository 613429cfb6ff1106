import { OutboundLink } from './OutboundLink.tsx'

/** A link that shows its own URL, without `https://www.`. */
export function AddressLink({ href }: { href: string }) {
  return <OutboundLink href={href}>{href.replace(/^https?:\/\/(?:www\.)?/i, '')}</OutboundLink>
}
