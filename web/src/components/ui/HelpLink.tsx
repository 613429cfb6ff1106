/*
 * Links to a help topic on the product's site, or to one section of it through the hash if
 * `section` is given.
 */
import type { ComponentProps } from 'react'
import { PRODUCT_SITE } from '../../config.ts'
import { helpPath } from './helpPath.ts'
import { OutboundLink } from './OutboundLink.tsx'

interface HelpLinkProps extends Omit<ComponentProps<'a'>, 'href'> {
  topic: string
  section?: string
}

export function HelpLink({ topic, section, ...others }: HelpLinkProps) {
  const hash = section ? `#${section}` : ''
  return <OutboundLink href={PRODUCT_SITE + helpPath(topic) + hash} {...others} />
}
