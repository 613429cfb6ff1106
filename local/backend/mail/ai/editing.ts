import type { MainLanguage } from '../../../../shared/locales.ts'
import { patchMailBlock } from '../../../../shared/mail/document/blockChanges.ts'
import { runListsOf, walkMailBlocks } from '../../../../shared/mail/document/mailBlocks.ts'
import {
  isTagRun,
  type MailBlock,
  type MailDocument,
  type TextBlock,
} from '../../../../shared/mail/document/mailDocument.ts'
import type { Services } from '../../../services.ts'
import type { HouseStyle } from '../../brand/houseStyle.ts'
import type { AddedWords } from './foreignWords.ts'

/** What the rules know beside the e-mail. */
export interface Around {
  services: Pick<Services, 'records' | 'clock'>
  /** The path of its record. */
  workspace: string
  /** What the answer is in. */
  lang: MainLanguage
  /** What the e-mail is in. */
  mailLang: MainLanguage
  /** What is added to it where that is none of these. */
  added?: AddedWords
  /** The block that "this" means. */
  selected?: MailBlock
  style: HouseStyle
}

/** An e-mail on its way through a request, and what has changed, in a sentence for each change. */
export interface MailWork {
  mail: MailDocument
  told: string[]
  /** What was wanted and is there already. */
  there?: string
  /** Why something can't be done. Then nothing is. */
  problem?: string
}

/** Undefined where a rule can do nothing with it. */
export type MailWish = (work: MailWork, around: Around) => MailWork | undefined

export const mailLanguage = ({ lang }: Pick<MailDocument, 'lang'>): MainLanguage =>
  lang === 'sv' ? 'sv' : 'en'

/** With every block, wherever it stands, as `change` makes it. The same e-mail where none differs. */
export function mapBlocks(mail: MailDocument, change: (block: MailBlock) => MailBlock): MailDocument {
  const inList = <Block extends MailBlock>(blocks: Block[]): Block[] => {
    const next = blocks.map((block) => {
      if (block.type !== 'columns') return change(block) as Block
      const cols = block.cols.map((column) => {
        const inner = inList(column.blocks)
        return inner === column.blocks ? column : { ...column, blocks: inner }
      })
      return cols.some((column, index) => column !== block.cols[index]) ? { ...block, cols } : block
    })
    return next.some((block, index) => block !== blocks[index]) ? next : blocks
  }
  const blocks = inList(mail.blocks)
  return blocks === mail.blocks ? mail : { ...mail, blocks }
}

export const withBlock = (mail: MailDocument, block: MailBlock): MailDocument => ({
  ...mail,
  blocks: patchMailBlock(mail.blocks, block.id, () => block),
})

export const wordsOfBlock = (block: MailBlock): string =>
  runListsOf(block)
    .map((runs) => runs.map((run) => (isTagRun(run) ? run.fb : run.t)).join(''))
    .join('\n')

/** Whether it is a text that people read on for, not a label or small print. */
export const isBodyText = (block: MailBlock): block is TextBlock =>
  block.type === 'text' && (!block.style || block.style === 'lead') && wordsOfBlock(block).trim() !== ''

/** In reading order; those in columns only if asked for. */
export const bodyTexts = (mail: MailDocument, { inColumns = false } = {}): TextBlock[] =>
  walkMailBlocks(mail).flatMap(([block, parent]) =>
    isBodyText(block) && (inColumns || parent === null) ? block : [],
  )

/** The selected text, or those in the selected columns. */
export const selectedTexts = (mail: MailDocument, { selected }: Around): TextBlock[] => {
  const current = walkMailBlocks(mail).find(([{ id }]) => id === selected?.id)?.[0]
  return current
    ? walkMailBlocks({ blocks: [current] }).flatMap(([block]) => (block.type === 'text' ? block : []))
    : []
}
