/*
 * Computes a row's style from the block, the theme and its place. A block's own `pad` and `bg` win
 * over the defaults, and only the first row gets rounded top corners.
 */
import type { CSSProperties } from 'react'
import { MAIL_PADDINGS, type MailBlock } from '../../../../../../shared/mail/document/mailDocument.ts'
import type { ResolvedMailTheme } from '../../../../../../shared/mail/document/mailTheme.ts'

interface RowContext {
  isFirst: boolean
  isInColumn: boolean
  isPhone: boolean
}

const isWholeWidth = (block: MailBlock) => block.type === 'image' && block.width === 'full'

/** Imitates how the block looks in the sent e-mail. */
export function canvasRowStyle(
  block: MailBlock,
  { band, card, radius }: ResolvedMailTheme,
  { isFirst, isInColumn, isPhone }: RowContext,
): CSSProperties {
  const isOnBand = block.type === 'logo' && block.band
  const defaultPadding = isOnBand ? 'l' : isWholeWidth(block) && !isInColumn ? 'none' : isInColumn ? 's' : 'm'
  // An image of full width outside a column gets 0, other blocks there get 16 on a phone and 32
  // elsewhere. In a column, a block is inset by 16 only if it has a background.
  const sidePadding = isInColumn ? (block.bg ? 16 : 0) : isWholeWidth(block) ? 0 : isPhone ? 16 : 32
  const corner = isFirst ? radius : 0
  return {
    padding: `${MAIL_PADDINGS[block.pad ?? defaultPadding]}px ${sidePadding}px`,
    background: block.bg ?? (isOnBand ? band : isInColumn ? undefined : card),
    borderRadius: `${corner}px ${corner}px 0 0`,
    width: '100%',
    maxWidth: 600,
  }
}
