/*
 * Small constructors for the blocks that make up starter e-mails. Texts and headings parse their
 * copy as mail markup here, before any business name is inserted. The blocks carry no ids and may
 * lack fields, since `buildStarter` numbers them and `normalizeMail` completes them.
 */
import type {
  ButtonBlock,
  ColumnRatio,
  ColumnsBlock,
  HeadingBlock,
  LogoBlock,
  MailBlock,
  MailBlockType,
  SpacerSize,
  TextBlock,
} from '../document/mailDocument.ts'
import { parseMailText } from '../document/mailMarkup.ts'

/** A block of a starter, which is a ready-made e-mail such as "newsletter". `normalizeMail` adds missing fields. */
export interface StarterBlock {
  type: MailBlockType
  cols?: { blocks: StarterBlock[] }[]
  [field: string]: unknown
}

/**
 * Lets a layout set the padding, the background and the fields named for that block type. Any
 * other field is a type error, although `StarterBlock` itself accepts any field.
 */
type Options<Block extends MailBlock, Field extends keyof Block = never> = Partial<
  Pick<Block, Field | 'pad' | 'bg'>
>

export type TextOptions = Options<TextBlock, 'align' | 'style' | 'font'>
export type ButtonOptions = Options<ButtonBlock, 'align' | 'variant' | 'full'>
export type LogoOptions = Options<LogoBlock, 'align' | 'band' | 'w'>

const block = (type: MailBlockType, fields: object): StarterBlock => ({ type, ...fields })

export const text = (copy: string, options: TextOptions = {}) =>
  block('text', { paras: parseMailText(copy), ...options })

export function heading(
  copy: string,
  options: Options<HeadingBlock, 'align' | 'level' | 'size' | 'font'> = {},
) {
  // A heading holds a single line of runs, so only the first parsed paragraph is used. Heading
  // copy has to fit into one paragraph.
  const [first] = parseMailText(copy)
  return block('heading', { runs: first, ...options })
}

/** A placeholder for a photo that the author has to choose. */
export const photo = (alt: string) => block('image', { alt })

export const spacer = (size: SpacerSize, options: Options<MailBlock> = {}) =>
  block('spacer', { size, ...options })

export const divider = () => block('divider', {})

/**
 * Wraps each inner list as one column. The lists can't contain null, because `numberBlocks`
 * removes null blocks only at the top level of the e-mail.
 */
export const columns = (
  ratio: ColumnRatio,
  cols: StarterBlock[][],
  options: Options<ColumnsBlock, 'stack'> = {},
) => block('columns', { ratio, cols: cols.map((blocks) => ({ blocks })), ...options })
