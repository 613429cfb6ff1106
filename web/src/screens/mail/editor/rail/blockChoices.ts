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
  label: string
  Icon: LucideIcon
  /** Calls `onPick` with the type of the block and its options. */
  pick: (onPick: PickBlock) => void
}

const choiceOf = (t: T, type: MailBlockType): BlockChoice => ({
  label: blockLabel(t, type),
  Icon: BLOCK_ICONS[type],
  pick: (onPick) => onPick(type),
})

/** All types of blocks, in the order of the menus. */
export const blockChoices = (t: T): BlockChoice[] => MAIL_BLOCK_TYPES.map((type) => choiceOf(t, type))

/** The types of blocks that can be inserted at a position. Inside a column (`leafOnly`), these are fewer. */
export const choicesAt = (t: T, leafOnly: boolean): BlockChoice[] =>
  leafOnly
    ? COLUMN_BLOCK_TYPES.map((type) => choiceOf(t, type))
    : [
        ...blockChoices(t),
        {
          label: `${blockLabel(t, 'columns')} (3)`,
          Icon: THREE_COLUMNS_ICON,
          pick: (onPick) => onPick('columns', { ratio: '1:1:1' }),
        },
      ]
