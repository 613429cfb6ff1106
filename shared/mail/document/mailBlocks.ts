import { isRecord } from '../../stored.ts'
import {
  isPictureBlock,
  type MailBlock,
  type MailDocument,
  type MailParagraph,
  type MailRun,
} from './mailDocument.ts'
import { normalizeMail } from './normalizeMail.ts'

/** `parent` is the id of the columns block that contains the block, or null at the top level. */
export type PlacedBlock = [block: MailBlock, parent: string | null]

/** In reading order: the blocks inside columns follow their columns block. */
export const walkMailBlocks = ({ blocks = [] }: Partial<Pick<MailDocument, 'blocks'>>): PlacedBlock[] =>
  blocks.flatMap((block) => {
    const columns = (block.type === 'columns' && block.cols) || []
    const inner = columns.flatMap((column) => column.blocks ?? [])
    return [[block, null], ...inner.map((one): PlacedBlock => [one, block.id])]
  })

/** A heading counts as one paragraph. */
export const listParagraphs = (block: MailBlock): MailParagraph[] =>
  'runs' in block ? [block.runs] : 'paras' in block ? block.paras : []

/** Each paragraph and each list item is a line. */
export const listLines = (block: MailBlock): MailRun[][] =>
  listParagraphs(block).flatMap((paragraph) => (Array.isArray(paragraph) ? [paragraph] : paragraph.items))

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

export const mediaIdsWithoutSrc = (mail: Partial<Pick<MailDocument, 'blocks'>>): string[] => [
  ...new Set(
    walkMailBlocks(mail).flatMap(([block]) =>
      isPictureBlock(block) && block.mediaId && !block.src ? [block.mediaId] : [],
    ),
  ),
]

/** `urls` maps media ids to URLs. */
export function fillMediaSrc(value: unknown, urls: unknown): MailDocument {
  const mail = normalizeMail(value)
  if (!isRecord(urls)) return mail
  for (const [block] of walkMailBlocks(mail)) {
    if (!isPictureBlock(block) || !block.mediaId || block.src) continue
    const src = Object.hasOwn(urls, block.mediaId) && urls[block.mediaId]
    if (typeof src === 'string') block.src = src
  }
  // Removes URLs that are not secure.
  return normalizeMail(mail)
}

/** Firestore can't store a list directly inside a list. */
const toStoredParagraph = (paragraph: MailParagraph) =>
  Array.isArray(paragraph)
    ? { runs: paragraph }
    : { ...paragraph, items: paragraph.items.map((runs) => ({ runs })) }

const toStoredBlock = (block: MailBlock): object => {
  if ('paras' in block) return { ...block, paras: block.paras.map(toStoredParagraph) }
  if (block.type !== 'columns') return block
  return { ...block, cols: block.cols.map(({ blocks }) => ({ blocks: blocks.map(toStoredBlock) })) }
}

/** An e-mail as Firestore stores it. `normalizeMail` converts it back. */
export type StoredMailDocument = Omit<MailDocument, 'blocks'> & { blocks: object[] }

export function toStoredMail(value: unknown): StoredMailDocument {
  const mail = normalizeMail(value)
  return { ...mail, blocks: mail.blocks.map(toStoredBlock) }
}
