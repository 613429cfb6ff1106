/** `normalizeMail` makes a valid document of any stored or received value. */
export interface MailDocument {
  v: 1
  subject: string
  preheader: string
  /** A two-letter code. */
  lang: string
  theme: MailTheme
  blocks: MailBlock[]
}

export const MAIL_FONTS = ['sans', 'serif'] as const

export type MailFont = (typeof MAIL_FONTS)[number]

/** Every colour is "#" and six hexadecimal digits. `onAccent` and `link` may also be `AUTO_COLOR`. */
export interface MailTheme {
  /** The background around the card, which contains the blocks. */
  page: string
  card: string
  text: string
  muted: string
  /** The background of the footer. A logo can have it, too. */
  band: string
  accent: string
  onAccent: string
  link: string
  font: MailFont
  radius: number
}

/** Lets `resolveMailTheme` choose the colour of `onAccent` or `link`. */
export const AUTO_COLOR = 'auto'

export const DEFAULT_MAIL_THEME: Readonly<MailTheme> = {
  page: '#f4f6f8',
  card: '#ffffff',
  text: '#1d2a33',
  muted: '#5b6b75',
  band: '#0f2a3a',
  accent: '#f4b860',
  onAccent: AUTO_COLOR,
  link: AUTO_COLOR,
  font: 'sans',
  radius: 8,
}

/** The text `t` in one style: `b` is bold and `i` italic. */
export interface TextRun {
  t: string
  b?: true
  i?: true
  href?: string
}

/** A merge tag: shows the reader's value for `tag`, or `fb` if there is none. */
interface TagRun {
  tag: string
  fb: string
}

export type MailRun = TextRun | TagRun

export const isTagRun = (run: MailRun): run is TagRun => 'tag' in run

interface MailList {
  list: 'bullet' | 'number'
  items: MailRun[][]
}

export type MailParagraph = MailRun[] | MailList

/** In the order in which the editor offers them. */
export const MAIL_BLOCK_TYPES = [
  'logo',
  'heading',
  'text',
  'image',
  'button',
  'post',
  'divider',
  'spacer',
  'columns',
  'social',
] as const satisfies readonly MailBlock['type'][]

export type MailBlockType = (typeof MAIL_BLOCK_TYPES)[number]

export const COLUMN_BLOCK_TYPES = ['heading', 'text', 'image', 'button', 'post', 'spacer'] as const

type ColumnBlockType = (typeof COLUMN_BLOCK_TYPES)[number]

export const MAIL_ALIGNS = ['left', 'center', 'right'] as const

export type MailAlign = (typeof MAIL_ALIGNS)[number]

/** The space above and below a block, in pixels. */
export const MAIL_PADDINGS = { none: 0, s: 8, m: 16, l: 32 } as const

export type MailPadding = keyof typeof MAIL_PADDINGS

export const HEADING_SIZES = ['xl', 'xxl'] as const

type HeadingSize = (typeof HEADING_SIZES)[number]

/** A text without one of these styles is normal body text. An eyebrow is a short line above a heading. */
export const TEXT_STYLES = ['lead', 'small', 'eyebrow', 'quote'] as const

export type TextStyle = (typeof TEXT_STYLES)[number]

export const SPACER_HEIGHTS = { s: 12, m: 24, l: 40, xl: 64 } as const

export type SpacerSize = keyof typeof SPACER_HEIGHTS

export const COLUMN_RATIOS = {
  '1:1': [1, 1],
  '1:2': [1, 2],
  '2:1': [2, 1],
  '1:1:1': [1, 1, 1],
} as const

export type ColumnRatio = keyof typeof COLUMN_RATIOS

export const SOCIAL_NETWORKS = [
  'instagram',
  'facebook',
  'tiktok',
  'youtube',
  'linkedin',
  'x',
  'website',
] as const

export type SocialNetwork = (typeof SOCIAL_NETWORKS)[number]

export interface SocialLink {
  net: SocialNetwork
  href: string
}

interface BaseBlock {
  /** 4 to 12 letters and digits, unique in the e-mail. */
  id: string
  /** If missing, the renderer chooses the padding. */
  pad?: MailPadding
  bg?: string
}

interface MediaFields {
  mediaId: string | null
  src: string
  /**
   * The maximum width of a logo, in pixels. In other blocks, `w` and `h` may hold the picture's size, which the
   * renderer doesn't need.
   */
  w: number
  h: number
  alt: string
}

export interface LogoBlock extends BaseBlock, MediaFields {
  type: 'logo'
  align: MailAlign
  /** Puts the theme's `band` colour behind the logo, unless `bg` is set. */
  band: boolean
}

export interface HeadingBlock extends BaseBlock {
  type: 'heading'
  level: 1 | 2
  runs: MailRun[]
  align: MailAlign
  size?: HeadingSize
  font?: MailFont
}

export interface TextBlock extends BaseBlock {
  type: 'text'
  paras: MailParagraph[]
  align: MailAlign
  style?: TextStyle
  font?: MailFont
}

export interface ImageBlock extends BaseBlock, MediaFields {
  type: 'image'
  /** "full" reaches the edges of the card, but not in a column. */
  width: 'full' | 'content'
  decorative: boolean
  href: string
}

export interface ButtonBlock extends BaseBlock {
  type: 'button'
  label: string
  href: string
  variant: 'fill' | 'outline'
  full: boolean
  align: MailAlign
}

export interface PostBlock extends BaseBlock, MediaFields {
  type: 'post'
  postId: string | null
  caption: string
  href: string
}

interface DividerBlock extends BaseBlock {
  type: 'divider'
}

export interface SpacerBlock extends BaseBlock {
  type: 'spacer'
  size: SpacerSize
}

export interface SocialBlock extends BaseBlock {
  type: 'social'
  links: SocialLink[]
  align: MailAlign
}

export interface ColumnsBlock extends BaseBlock {
  type: 'columns'
  ratio: ColumnRatio
  /** Whether the columns are stacked on a phone. */
  stack: boolean
  cols: { blocks: BlockInColumn[] }[]
}

export type MailBlock =
  | LogoBlock
  | HeadingBlock
  | TextBlock
  | ImageBlock
  | ButtonBlock
  | PostBlock
  | DividerBlock
  | SpacerBlock
  | ColumnsBlock
  | SocialBlock

export type BlockInColumn = Extract<MailBlock, { type: ColumnBlockType }>

export type PictureBlock = Extract<MailBlock, MediaFields>

const IMAGE_BLOCK_TYPES: readonly MailBlockType[] = ['image', 'post', 'logo']

export const isPictureBlock = (block: MailBlock): block is PictureBlock =>
  IMAGE_BLOCK_TYPES.includes(block.type)

export const isDecorative = (block: MailBlock): boolean => block.type === 'image' && block.decorative

/** Whether the block has a picture, or an empty place for one. A chosen post without a picture has neither. */
export const showsPicture = (block: PictureBlock): boolean =>
  block.type !== 'post' || Boolean(block.src || block.mediaId || !block.postId)

export const MAIL_LIMITS = {
  subject: 150,
  preheader: 150,
  blocks: 60,
  columnBlocks: 6,
  paras: 40,
  listItems: 20,
  runs: 80,
  /** Applies to all text runs of a paragraph, heading or list item together. */
  runText: 2000,
  /** The text that replaces a merge tag whose field is empty. */
  fallback: 60,
  label: 80,
  alt: 200,
  caption: 400,
  href: 2000,
  links: 10,
} as const
