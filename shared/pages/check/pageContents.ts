/*
 * Lists what a page contains for the checks: its link targets and its texts. Both functions switch
 * on the type of a block and have no default, so under strict null checks a new block type fails
 * to compile until it is handled in both. They leave out content that isn't shown, so that nobody
 * is asked to correct something invisible.
 */
import { normalizePage } from '../document/normalizePage.ts'
import type { PageBlock, SocialNetwork } from '../document/pageDocument.ts'

/** Taps on a link are counted by its `blockId` and `itemId`. */
export interface PageLinkTarget {
  /** Not sanitised. */
  href: string
  blockId: string
  /** The id of a list item, or "b" for a button, "i" for an image and "v" for a video. */
  itemId: string
  label: string
  network?: SocialNetwork
}

/**
 * Normalises the page itself, so callers may pass a stored value as it is.
 */
export const collectLinkTargets = (value: unknown): PageLinkTarget[] =>
  normalizePage(value).blocks.flatMap(listBlockLinks)

function listBlockLinks(block: PageBlock): PageLinkTarget[] {
  const { id: blockId } = block
  switch (block.type) {
    case 'hero': {
      // A hero's button without a label isn't shown.
      const { label, href } = block.button
      return label ? [{ href, blockId, itemId: 'b', label }] : []
    }
    case 'button':
      // Listed even when `href` is empty, so that `checkLink` can report "link_missing". For an
      // image a link is optional, so an empty one is left out below.
      return [{ href: block.href, blockId, itemId: 'b', label: block.label }]
    case 'image':
      return block.href ? [{ href: block.href, blockId, itemId: 'i', label: '' }] : []
    case 'video':
      return [{ href: block.href, blockId, itemId: 'v', label: block.title }]
    case 'links':
      return block.items.map(({ id, href, label }) => ({ href, blockId, itemId: id, label }))
    case 'social':
      // The icons have no text of their own, so the network serves as the label. `network` is
      // passed on because e-mail icons have their own rule for a missing link.
      return block.items.map(({ id, href, network }) => ({
        href,
        blockId,
        itemId: id,
        label: network,
        network,
      }))
    case 'heading':
    case 'text':
    case 'form':
    case 'posts':
    case 'list':
    case 'quote':
    case 'faq':
    case 'spacer':
      return []
  }
}

export function blockTexts(block: PageBlock): string[] {
  switch (block.type) {
    case 'hero': {
      const { eyebrow, heading, text, mediaId, alt, button } = block
      // The alternative text counts only with an image. An empty text stands in for it, which no
      // pattern matches.
      return [eyebrow, heading, text, mediaId ? alt : '', button.label]
    }
    case 'heading':
      return [block.eyebrow, block.text]
    case 'text':
      return [block.text]
    case 'image':
      return [block.alt, block.caption]
    case 'links':
      return block.items.flatMap(({ label, sub }) => [label, sub])
    case 'button':
      return [block.label]
    case 'form':
      return [block.heading, block.text, block.button]
    case 'posts':
      return [block.heading]
    case 'video':
      return [block.title]
    case 'list': {
      // Lists with checks or steps ignore `meta`, so a leftover "[1]" there isn't reported as a
      // placeholder.
      const hasMeta = block.layout !== 'checks' && block.layout !== 'steps'
      return [
        block.heading,
        ...block.items.flatMap(({ title, text, meta }) => [title, text, hasMeta ? meta : '']),
      ]
    }
    case 'quote':
      return [block.text, block.name, block.detail]
    case 'faq':
      return [block.heading, ...block.items.flatMap(({ q, a }) => [q, a])]
    case 'social':
    case 'spacer':
      return []
  }
}
