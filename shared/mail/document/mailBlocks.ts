import { isRecord } from '../../stored.ts'
import {
  isPictureBlock,
  type MailBlock,
  type MailDocument,
  type MailParagraph,
  type MailRun,
} from './mailDocument.ts'
import { normalizeMail } from './normalizeMail.ts'

/** A block, and the id of the columns that it stands in. */
export type PlacedBlock = [block: MailBlock, parent: string | null]

/** Every block in reading order, those in columns right after theirs. Missing lists count as empty. */
export const walkMailBlocks = ({ blocks = [] }: Partial<Pick<MailDocument, 'blocks'>>): PlacedBlock[] =>
  blocks.flatMap((block) => {
    const columns = (block.type === 'columns' && block.cols) || []
    const inner = columns.flatMap((column) => column.blocks ?? [])
    return [[block, null], ...inner.map((one): PlacedBlock => [one, block.id])]
  })

/** The paragraphs of a text. A heading is one. */
export const parasOf = (block: MailBlock): MailParagraph[] =>
  'runs' in block ? [block.runs] : 'paras' in block ? block.paras : []

/** The pieces of text of a heading, a paragraph or a list's items: each is a line of its own. */
export const runListsOf = (block: MailBlock): MailRun[][] =>
  parasOf(block).flatMap((paragraph) => (Array.isArray(paragraph) ? [paragraph] : paragraph.items))

/** The words of a block that are no running text, such as a button's label. */
export function labelOf(block: MailBlock): string {
  switch (block.type) {
    case 'button':
      return block.label
    case 'post':
      return block.caption
    case 'logo':
    case 'heading':
    case 'text':
    case 'image':
    case 'divider':
    case 'spacer':
    case 'columns':
    case 'social':
      return ''
  }
}

/** Pictures of the library whose address in e-mails is not known yet, each once. */
export const mediaIdsWithoutSrc = (mail: Partial<Pick<MailDocument, 'blocks'>>): string[] => [
  ...new Set(
    walkMailBlocks(mail).flatMap(([block]) =>
      isPictureBlock(block) && block.mediaId && !block.src ? [block.mediaId] : [],
    ),
  ),
]

/** Gives those pictures their addresses, by media id. */
export function fillMediaSrc(value: unknown, addresses: unknown): MailDocument {
  const mail = normalizeMail(value)
  if (!isRecord(addresses)) return mail
  for (const [block] of walkMailBlocks(mail)) {
    if (!isPictureBlock(block) || !block.mediaId || block.src) continue
    const src = Object.hasOwn(addresses, block.mediaId) && addresses[block.mediaId]
    if (typeof src === 'string') block.src = src
  }
  return normalizeMail(mail)
}

/** The database keeps no list directly inside a list. */
const storedParagraph = (paragraph: MailParagraph) =>
  Array.isArray(paragraph)
    ? { runs: paragraph }
    : { ...paragraph, items: paragraph.items.map((runs) => ({ runs })) }

const storedBlock = (block: MailBlock): object => {
  if ('paras' in block) return { ...block, paras: block.paras.map(storedParagraph) }
  if (block.type !== 'columns') return block
  return { ...block, cols: block.cols.map(({ blocks }) => ({ blocks: blocks.map(storedBlock) })) }
}

/** An e-mail as the database keeps it. `normalizeMail` reads it back. */
export type StoredMailDocument = Omit<MailDocument, 'blocks'> & { blocks: object[] }

export function toStoredMail(value: unknown): StoredMailDocument {
  const mail = normalizeMail(value)
  return { ...mail, blocks: mail.blocks.map(storedBlock) }
}
