/*
 * Defines the block types as a table of readers, one for each field, from which both the
 * TypeScript types and the normalisation follow. `normalizeBlock` finds the entry for the stored
 * type and runs its readers, and `rows` does the same for the items of a list. A reader replaces
 * an invalid value with a default instead of failing. New blocks take the same path, so a field
 * added to the table reaches stored blocks, new blocks and `PageBlock` at once.
 */
import type { Locale } from '../../locales.ts'
import { parseNumber, parseOption, toList, toRecord } from '../../stored.ts'
import { multiLine, type ReadBy, type Readers, readFields, singleLine } from './pageValues.ts'

/**
 * `as const` keeps the literal values, so the type below follows the list. The other option lists
 * here work the same way.
 */
export const PAGE_KINDS = ['bio', 'landing'] as const
export type PageKind = (typeof PAGE_KINDS)[number]

export type PageLanguage = Locale

/** `blocks`, `items` and `links` limit how many there are. The others limit the lengths of texts. */
export const pageLimits = {
  blocks: 40,
  items: 12,
  links: 20,
  text: 2000,
  // Such as a quote, or the text below a heading.
  lede: 600,
  heading: 160,
  line: 120,
  label: 80,
  sub: 80,
  meta: 40,
  alt: 200,
  href: 2000,
  name: 60,
  seoTitle: 70,
  seoDescription: 200,
  handleMin: 3,
  handleMax: 30,
  slugMax: 40,
} as const

export const FORM_BUTTON_MAX = 30

const HERO_LAYOUTS = ['avatar', 'cover', 'split', 'center'] as const
export type HeroLayout = (typeof HERO_LAYOUTS)[number]

const LIST_LAYOUTS = ['cards', 'rows', 'menu', 'checks', 'steps'] as const
export type ListLayout = (typeof LIST_LAYOUTS)[number]

const IMAGE_SHAPES = ['wide', 'square', 'tall', 'natural'] as const

export const SOCIAL_NETWORKS = [
  'instagram',
  'tiktok',
  'youtube',
  'facebook',
  'x',
  'threads',
  'linkedin',
  'pinterest',
  'website',
  'email',
] as const
export type SocialNetwork = (typeof SOCIAL_NETWORKS)[number]

const line =
  (max: number = pageLimits.line) =>
  (value: unknown) =>
    singleLine(value, max)
const paragraphs =
  (max: number = pageLimits.lede) =>
  (value: unknown) =>
    multiLine(value, max)
const choice =
  <const Option>(options: readonly Option[], fallback: Option) =>
  (value: unknown): Option =>
    parseOption(value, options) ?? fallback
/**
 * Only a real `true` counts: the text "true" and the number 1 give false.
 */
const flag = (value: unknown): boolean => value === true

/** Doesn't sanitise the URL: use `sanitizeHref` before rendering it. */
const link = line(pageLimits.href)

export const pageMediaIdOf = (value: unknown): string | null =>
  typeof value === 'string' && /^[\w-]{1,64}$/.test(value) ? value : null

const formIdOf = (value: unknown): string | null =>
  typeof value === 'string' && /^[A-Za-z0-9-]{1,40}$/.test(value) ? value : null

export function randomBlockId(): string {
  let id = ''
  // One random number can give fewer than eight characters, so the loop adds more until there are
  // enough. For example, 0.5 is "0.i" in base 36 and adds just "i".
  while (id.length < 8) id += Math.random().toString(36).slice(2)
  return id.slice(0, 8)
}

/**
 * A missing or invalid id is replaced at random, so normalising the same raw block twice gives
 * different ids. Keep the normalised result where ids must stay stable.
 */
const blockIdOf = (value: unknown): string =>
  typeof value === 'string' && /^[a-z0-9]{4,12}$/.test(value) ? value : randomBlockId()

const button = (value: unknown) => readFields({ label: line(pageLimits.label), href: link }, value)

/**
 * Reads a list of at most `max` rows. An invalid row isn't dropped but becomes a row with default
 * fields, and anything other than a list is read as no rows.
 */
const rows =
  <Fields extends Readers>(max: number, fields: Fields) =>
  (value: unknown): ({ id: string } & ReadBy<Fields>)[] =>
    toList(value)
      .slice(0, max)
      .map((row) => ({ id: blockIdOf(toRecord(row).id), ...readFields(fields, row) }))

const BLOCK_FIELDS = {
  hero: {
    layout: choice(HERO_LAYOUTS, 'center'),
    eyebrow: line(),
    heading: line(pageLimits.heading),
    text: paragraphs(),
    mediaId: pageMediaIdOf,
    alt: line(pageLimits.alt),
    button,
  },
  heading: { eyebrow: line(), text: line(pageLimits.heading), align: choice(['left', 'center'], 'left') },
  text: {
    text: paragraphs(pageLimits.text),
    align: choice(['left', 'center'], 'left'),
    size: choice(['m', 'l'], 'm'),
  },
  image: {
    mediaId: pageMediaIdOf,
    alt: line(pageLimits.alt),
    caption: line(),
    href: link,
    shape: choice(IMAGE_SHAPES, 'wide'),
  },
  links: {
    items: rows(pageLimits.links, {
      label: line(pageLimits.label),
      sub: line(pageLimits.sub),
      href: link,
      featured: flag,
    }),
  },
  button: {
    label: line(pageLimits.label),
    href: link,
    variant: choice(['primary', 'secondary'], 'primary'),
    align: choice(['left', 'center'], 'center'),
  },
  form: {
    formId: formIdOf,
    heading: line(pageLimits.heading),
    text: paragraphs(),
    button: line(FORM_BUTTON_MAX),
  },
  social: {
    items: rows(pageLimits.items, { network: choice(SOCIAL_NETWORKS, 'website'), href: link }),
  },
  posts: {
    heading: line(pageLimits.heading),
    // Parses the number before comparing it, so that a stored "9" matches 9. Any other count, such
    // as 4, becomes 6.
    count: (value: unknown) => choice([3, 6, 9], 6)(parseNumber(value)),
  },
  video: { href: link, title: line(), mediaId: pageMediaIdOf },
  list: {
    layout: choice(LIST_LAYOUTS, 'cards'),
    heading: line(pageLimits.heading),
    // `meta` is a short detail, such as a price or a time.
    items: rows(pageLimits.items, { title: line(), text: paragraphs(), meta: line(pageLimits.meta) }),
  },
  quote: { text: paragraphs(), name: line(), detail: line() },
  faq: {
    heading: line(pageLimits.heading),
    items: rows(pageLimits.items, { q: line(pageLimits.heading), a: paragraphs() }),
  },
  spacer: { size: choice(['s', 'm', 'l'], 'm'), line: flag },
} satisfies Record<string, Readers>

export type BlockType = keyof typeof BLOCK_FIELDS
/**
 * Stored types are checked against this list before they index the table, so an inherited name
 * such as "toString" never reaches it.
 */
export const BLOCK_TYPES = Object.keys(BLOCK_FIELDS) as BlockType[]

/**
 * Builds one object type for each block type, so checking `type` in code narrows a block to its
 * own fields.
 */
type Blocks = { [Type in BlockType]: { id: string; type: Type } & ReadBy<(typeof BLOCK_FIELDS)[Type]> }

export type PageBlock<Type extends BlockType = BlockType> = Blocks[Type]

export type PageBlockItem<Type extends 'links' | 'social' | 'list' | 'faq'> = Blocks[Type]['items'][number]

export function normalizeBlock(value: unknown): PageBlock | null {
  const stored = toRecord(value)
  const type = parseOption(stored.type, BLOCK_TYPES)
  if (!type) return null
  // The cast is needed because TypeScript can't tell that the fields belong to this particular
  // `type`.
  return { id: blockIdOf(stored.id), type, ...readFields(BLOCK_FIELDS[type], stored) } as PageBlock
}

/**
 * Gives a new list one row to start with, where the readers alone would give none. An empty object
 * is enough, since `normalizeBlock` fills in its id and fields. Types that aren't listed start
 * with their defaults.
 */
const INITIAL_FIELDS: Partial<Record<BlockType, object>> = {
  links: { items: [{}] },
  social: { items: [{ network: 'instagram' }] },
  list: { items: [{}] },
  faq: { items: [{}] },
}

/**
 * Returns null for an unknown type, as `normalizeBlock` does.
 */
export function newBlock(value: unknown): PageBlock | null {
  const type = parseOption(value, BLOCK_TYPES)
  return type ? normalizeBlock({ ...INITIAL_FIELDS[type], type }) : null
}
