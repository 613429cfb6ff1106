/*
 * Gives the block types of the mail editor their icons and translated names, and describes a
 * single block in words. `describeBlock` builds on `blockLabel` and adds some of the block's own
 * text, so that two blocks of the same type can be told apart.
 */
import {
  Columns2,
  Columns3,
  Heading,
  Image,
  type LucideIcon,
  Minus,
  MousePointerClick,
  MoveVertical,
  Newspaper,
  Share2,
  Stamp,
  Type,
} from 'lucide-react'
import { blockSnippet, SNIPPET_LENGTH } from '../../../../../shared/mail/document/blockMarkup.ts'
import { labelOf } from '../../../../../shared/mail/document/mailBlocks.ts'
import {
  isPictureBlock,
  type MailBlock,
  type MailBlockType,
} from '../../../../../shared/mail/document/mailDocument.ts'
import { formatNameAndValue } from '../../../i18n/formatNameAndValue.ts'
import type { MessageKey } from '../../../i18n/messages.ts'
import type { T } from '../../../i18n/useT.ts'

/**
 * The Record type makes a new block type fail to compile until it has an icon here.
 */
export const BLOCK_ICONS: Record<MailBlockType, LucideIcon> = {
  logo: Stamp,
  heading: Heading,
  text: Type,
  image: Image,
  button: MousePointerClick,
  post: Newspaper,
  divider: Minus,
  spacer: MoveVertical,
  columns: Columns2,
  social: Share2,
}

/**
 * Kept apart, because `BLOCK_ICONS` has room for one icon for columns.
 */
export const THREE_COLUMNS_ICON = Columns3

const BLOCK_LABEL_KEYS: Record<MailBlockType, MessageKey> = {
  logo: 'mail.block.logo',
  heading: 'mail.block.heading',
  text: 'mail.block.text',
  image: 'mail.block.image',
  button: 'mail.block.button',
  post: 'mail.block.post',
  divider: 'mail.block.divider',
  spacer: 'mail.block.spacer',
  columns: 'mail.block.columns',
  social: 'mail.block.social',
}

export const blockLabel = (t: T, type: MailBlockType): string => t(BLOCK_LABEL_KEYS[type])

export function describeBlock(t: T, block: MailBlock): string {
  // An empty string falls through to the next source. The alt text comes last, and only for
  // pictures.
  const text = blockSnippet(block) || labelOf(block) || (isPictureBlock(block) && block.alt)
  // The ellipsis also follows a text of exactly SNIPPET_LENGTH characters. Nothing is cut here.
  const shownText = text && text.length >= SNIPPET_LENGTH ? `${text}…` : text
  return shownText ? formatNameAndValue(blockLabel(t, block.type), shownText) : blockLabel(t, block.type)
}
