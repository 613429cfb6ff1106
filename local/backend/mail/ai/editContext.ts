import type { MainLanguage } from '../../../../shared/locales.ts'
import { patchMailBlock } from '../../../../shared/mail/document/blockChanges.ts'
import { listLines, walkMailBlocks } from '../../../../shared/mail/document/mailBlocks.ts'
import {
  isTagRun,
  type MailBlock,
  type MailDocument,
  type TextBlock,
} from '../../../../shared/mail/document/mailDocument.ts'
import type { Services } from '../../../services.ts'
import type { HouseStyle } from '../../brand/loadHouseStyle.ts'
import type { ForeignTexts } from './foreignTexts.ts'

export interface EditContext {
  services: Pick<Services, 'records' | 'clock'>
  /** The path of the workspace's record. */
  workspace: string
  /** The language of the answer to the member. */
  lang: MainLanguage
  mailLang: MainLanguage
  /**
   * The greeting, closing and button label that an edit may add to an e-mail in German, for example. `mailLang` can only
   * be English or Swedish.
   */
  foreignTexts?: ForeignTexts
  selected?: MailBlock
  style: HouseStyle
}

export interface EditProgress {
  mail: MailDocument
  summaries: string[]
  /** A text for the member: the e-mail already has the button that they asked for. */
  alreadyDone?: string
  /** A text for the member: why an edit is impossible. The whole request then changes nothing. */
  problem?: string
}

/**
 * Makes one of the changes that the member's request asks for. Returns undefined if that part of the request counts as
 * not understood. The whole request then changes nothing.
 */
export type MailEdit = (progress: EditProgress, context: EditContext) => EditProgress | undefined

export const mainLanguageOfMail = ({ lang }: Pick<MailDocument, 'lang'>): MainLanguage =>
  lang === 'sv' ? 'sv' : 'en'

/**
 * Applies `change` to every block, including those in columns, but not to the `columns` blocks themselves. Returns the
 * same `mail` object if nothing has changed.
 */
export function mapBlocks(mail: MailDocument, change: (block: MailBlock) => MailBlock): MailDocument {
  const mapList = <Block extends MailBlock>(blocks: Block[]): Block[] => {
    const next = blocks.map((block) => {
      if (block.type !== 'columns') return change(block) as Block
      const cols = block.cols.map((column) => {
        const inner = mapList(column.blocks)
        return inner === column.blocks ? column : { ...column, blocks: inner }
      })
      return cols.some((column, index) => column !== block.cols[index]) ? { ...block, cols } : block
    })
    return next.some((block, index) => block !== blocks[index]) ? next : blocks
  }
  const blocks = mapList(mail.blocks)
  return blocks === mail.blocks ? mail : { ...mail, blocks }
}

export const replaceBlock = (mail: MailDocument, block: MailBlock): MailDocument => ({
  ...mail,
  blocks: patchMailBlock(mail.blocks, block.id, () => block),
})

export const getBlockText = (block: MailBlock): string =>
  listLines(block)
    .map((runs) => runs.map((run) => (isTagRun(run) ? run.fb : run.t)).join(''))
    .join('\n')

export const isBodyText = (block: MailBlock): block is TextBlock =>
  block.type === 'text' && (!block.style || block.style === 'lead') && getBlockText(block).trim() !== ''

export const listBodyTexts = (mail: MailDocument, { inColumns = false } = {}): TextBlock[] =>
  walkMailBlocks(mail).flatMap(([block, parent]) =>
    isBodyText(block) && (inColumns || parent === null) ? block : [],
  )

export const listSelectedTexts = (mail: MailDocument, { selected }: EditContext): TextBlock[] => {
  const selectedBlock = walkMailBlocks(mail).find(([{ id }]) => id === selected?.id)?.[0]
  return selectedBlock
    ? walkMailBlocks({ blocks: [selectedBlock] }).flatMap(([block]) => (block.type === 'text' ? block : []))
    : []
}
