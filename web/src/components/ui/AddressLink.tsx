import { OutboundLink } from './OutboundLink.tsx'

export function AddressLink({ href }: { href: string }) {
  return <OutboundLink href={href}>{href.replace(/^https?:\/\/(?:www\.)?/i, '')}</OutboundLink>
}
