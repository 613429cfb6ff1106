/*
 * Turns block types into the labelled choices that the rail and the block menus show. A choice
 * carries its own `pick`, so that an entry can stand for a type with options and the menus treat
 * all entries alike.
 */
import type { LucideIcon } from 'lucide-react'
import type { NewBlockOptions } from '../../../../../../shared/mail/document/blockChanges.ts'
import {
  COLUMN_BLOCK_TYPES,
  MAIL_BLOCK_TYPES,
  type MailBlockType,
} from '../../../../../../shared/mail/document/mailDocument.ts'
import type { T } from '../../../../i18n/useT.ts'
import { BLOCK_ICONS, blockLabel, THREE_COLUMNS_ICON } from '../blockTypes.ts'

export type PickBlock = (type: MailBlockType, options?: NewBlockOptions) => void

export interface BlockChoice {
  /**
   * Also the React key of the entry in the menus, so it has to be unique within a list. The '(3)'
   * keeps the two entries for columns apart.
   */
  label: string
  Icon: LucideIcon
  pick: (onPick: PickBlock) => void
}

const choiceOf = (t: T, type: MailBlockType): BlockChoice => ({
  label: blockLabel(t, type),
  Icon: BLOCK_ICONS[type],
  pick: (onPick) => onPick(type),
})

export const blockChoices = (t: T): BlockChoice[] => MAIL_BLOCK_TYPES.map((type) => choiceOf(t, type))

/** `leafOnly` is for positions inside a column, where fewer types of blocks fit. */
export const choicesAt = (t: T, leafOnly: boolean): BlockChoice[] =>
  leafOnly
    ? COLUMN_BLOCK_TYPES.map((type) => choiceOf(t, type))
    : [
        ...blockChoices(t),
        {
          label: `${blockLabel(t, 'columns')} (3)`,
          Icon: THREE_COLUMNS_ICON,
          // The same block type as the plain columns entry, but with a ratio for three equal
          // columns.
          pick: (onPick) => onPick('columns', { ratio: '1:1:1' }),
        },
      ]
