/*
 * Turns untrusted or stored data into a complete `MailDocument`, replacing or leaving out whatever
 * doesn't fit rather than throwing an error. `normalizeMail` reads the blocks through
 * `normalizeMailBlock`, which checks the type and the common fields and leaves the rest to the
 * type's entry in `NORMALIZE_FIELDS`. The entry for columns calls `normalizeMailBlock` again for
 * the blocks inside. Lists go through `parseFirstItems`, where null from a parser means "skip this
 * entry". Ids come last, because they must be unique across the whole e-mail, including the
 * columns.
 */
import { normalizeMailColor } from '../../colors.ts'
import { FIELD_KEY_PATTERN } from '../../inbox/fieldDef.ts'
import { isSecureUrl } from '../../secureUrl.ts'
import { isRecord, parseOption, type Stored, toList, toRecord } from '../../stored.ts'
import {
  AUTO_COLOR,
  type BlockInColumn,
  COLUMN_BLOCK_TYPES,
  COLUMN_RATIOS,
  type ColumnRatio,
  DEFAULT_MAIL_THEME,
  HEADING_SIZES,
  MAIL_ALIGNS,
  MAIL_BLOCK_TYPES,
  MAIL_FONTS,
  MAIL_LIMITS,
  MAIL_PADDINGS,
  type MailAlign,
  type MailBlock,
  type MailBlockType,
  type MailDocument,
  type MailPadding,
  type MailParagraph,
  type MailRun,
  type MailTheme,
  SOCIAL_NETWORKS,
  type SocialLink,
  SPACER_HEIGHTS,
  type SpacerSize,
  TEXT_STYLES,
} from './mailDocument.ts'
import { clampMailInt, cleanMailLine, cleanMailText, sanitizeMailHref } from './mailValues.ts'

/**
 * The longest `mediaId` or `postId`. The ids of blocks follow `BLOCK_ID` instead.
 */
const MAX_ID = 120
const MAX_PIXELS = 4000

/** Parses entries until there are `max` items, because a list from outside can be very long. */
function parseFirstItems<Item>(value: unknown, max: number, parse: (entry: unknown) => Item | null): Item[] {
  const items: Item[] = []
  for (const entry of toList(value)) {
    // Checked before parsing, so nothing after the last accepted item is parsed. Skipped entries
    // don't count: 15 invalid blocks before 55 valid ones still give 55.
    if (items.length === max) break
    const item = parse(entry)
    // Only null is skipped. An empty array is an item, which is how empty paragraphs and list
    // items survive.
    if (item !== null) items.push(item)
  }
  return items
}

/**
 * Looks only at the table's own keys. With `in`, a text such as "constructor" would be accepted as
 * a key.
 */
const keyOf = <Key extends string>(value: unknown, table: Record<Key, unknown>): Key | undefined =>
  typeof value === 'string' && Object.hasOwn(table, value) ? (value as Key) : undefined

export function normalizeMailTheme(value: unknown): MailTheme {
  const theme = toRecord(value)
  const colour = (name: 'page' | 'card' | 'text' | 'muted' | 'band' | 'accent') =>
    normalizeMailColor(theme[name], DEFAULT_MAIL_THEME[name])
  return {
    page: colour('page'),
    card: colour('card'),
    text: colour('text'),
    muted: colour('muted'),
    band: colour('band'),
    accent: colour('accent'),
    onAccent: normalizeMailColor(theme.onAccent, AUTO_COLOR),
    link: normalizeMailColor(theme.link, AUTO_COLOR),
    font: theme.font === 'serif' ? 'serif' : 'sans',
    radius: clampMailInt(theme.radius, 0, 24, DEFAULT_MAIL_THEME.radius),
  }
}

export function normalizeMailRuns(value: unknown): MailRun[] {
  // Shared by all runs of one call, so the parser below depends on the order of the entries. Each
  // paragraph and each list item is a call of its own and starts with the full length.
  let lengthLeft: number = MAIL_LIMITS.runText
  return parseFirstItems<MailRun>(value, MAIL_LIMITS.runs, (entry) => {
    if (!isRecord(entry)) return null
    const { tag } = entry
    if (typeof tag === 'string') {
      // An invalid tag drops the entire run, rather than falling back to its text.
      return FIELD_KEY_PATTERN.test(tag) ? { tag, fb: cleanMailLine(entry.fb, MAIL_LIMITS.fallback) } : null
    }
    const t = cleanMailText(entry.t, lengthLeft)
    // Also ends the text once `lengthLeft` is 0, because the cleaned text is then empty. Later
    // merge tags are still read.
    if (!t) return null
    lengthLeft -= t.length
    const href = sanitizeMailHref(entry.href)
    // Marks and links that are off are left out, not stored as `false` or an empty text.
    return {
      t,
      ...(entry.b === true && { b: true }),
      ...(entry.i === true && { i: true }),
      ...(href && { href }),
    }
  })
}

/** Firestore can't store an array inside an array, so stored paragraphs and list items are objects with `runs`. */
const findRuns = (entry: unknown): unknown => (Array.isArray(entry) ? entry : toRecord(entry).runs)

export const normalizeMailParas = (value: unknown): MailParagraph[] =>
  parseFirstItems<MailParagraph>(value, MAIL_LIMITS.paras, (entry) => {
    if (isRecord(entry) && Array.isArray(entry.items)) {
      // `normalizeMailRuns` returns an array even for unusable input, so no entry is skipped here:
      // null becomes an empty item and keeps its place in the list.
      const items = parseFirstItems(entry.items, MAIL_LIMITS.listItems, (item) =>
        normalizeMailRuns(findRuns(item)),
      )
      return items.length > 0 ? { list: entry.list === 'number' ? 'number' : 'bullet', items } : null
    }
    const runs = findRuns(entry)
    // `{ runs: [] }` and `[]` are empty paragraphs and stay. An entry without an array of runs is
    // no paragraph.
    return Array.isArray(runs) ? normalizeMailRuns(runs) : null
  })

/**
 * No block can have the id `subject`, `preheader` or `footer`, because these stand for the parts of an e-mail that
 * aren't blocks.
 */
const BLOCK_ID = /^(?!(?:subject|preheader|footer)$)[a-zA-Z0-9]{4,12}$/

/**
 * A literal `true` narrows the result to the blocks that a column can hold, so callers need no
 * cast.
 */
export function normalizeMailBlock(value: unknown, isInColumn: true): BlockInColumn | null
export function normalizeMailBlock(value: unknown, isInColumn?: boolean): MailBlock | null
export function normalizeMailBlock(value: unknown, isInColumn = false): MailBlock | null {
  const block = toRecord(value)
  // The types for columns don't include `columns`, so the recursion ends after one level.
  const type = parseOption<MailBlockType>(block.type, isInColumn ? COLUMN_BLOCK_TYPES : MAIL_BLOCK_TYPES)
  if (!type) return null
  const pad = keyOf<MailPadding>(block.pad, MAIL_PADDINGS)
  const bg = normalizeMailColor(block.bg, undefined)
  // An empty id means "not assigned yet". `normalizeMail` fills it in, but a caller that uses this
  // function alone has to expect it.
  return {
    id: typeof block.id === 'string' && BLOCK_ID.test(block.id) ? block.id : '',
    type,
    ...(pad && { pad }),
    ...(bg && { bg }),
    ...NORMALIZE_FIELDS[type](block),
  } as MailBlock
}

const alignOf = (value: unknown, fallback: MailAlign): MailAlign =>
  parseOption(value, MAIL_ALIGNS) ?? fallback

/**
 * Returns an object to spread, so that an invalid option leaves no key behind, not even one that
 * is undefined.
 */
function optionalField<const Option>(name: string, value: unknown, options: readonly Option[]) {
  const option = parseOption(value, options)
  return option === undefined ? {} : { [name]: option }
}

const mailMediaFields = ({ mediaId, src, w, h, alt }: Stored) => ({
  mediaId: cleanMailLine(mediaId, MAX_ID) || null,
  src: typeof src === 'string' && isSecureUrl(src) ? cleanMailLine(src, MAIL_LIMITS.href) : '',
  w: clampMailInt(w, 0, MAX_PIXELS, 0),
  h: clampMailInt(h, 0, MAX_PIXELS, 0),
  alt: cleanMailLine(alt, MAIL_LIMITS.alt),
})

/**
 * The `Record` type makes the compiler ask for an entry here when a block type is added.
 */
const NORMALIZE_FIELDS: Record<MailBlockType, (block: Stored) => object> = {
  // `w` must come after the spread, because it replaces the general limits of 0 to 4000 with those
  // of a logo. `band` is on unless it is exactly `false`.
  logo: (block) => ({
    ...mailMediaFields(block),
    w: clampMailInt(block.w, 40, 400, 160),
    align: alignOf(block.align, 'center'),
    band: block.band !== false,
  }),
  // Only the number 2 gives level 2. The text "2" gives level 1.
  heading: (block) => ({
    level: block.level === 2 ? 2 : 1,
    runs: normalizeMailRuns(block.runs),
    align: alignOf(block.align, 'left'),
    ...optionalField('size', block.size, HEADING_SIZES),
    ...optionalField('font', block.font, MAIL_FONTS),
  }),
  text: (block) => ({
    paras: normalizeMailParas(block.paras),
    align: alignOf(block.align, 'left'),
    ...optionalField('style', block.style, TEXT_STYLES),
    ...optionalField('font', block.font, MAIL_FONTS),
  }),
  image: (block) => ({
    ...mailMediaFields(block),
    width: block.width === 'content' ? 'content' : 'full',
    decorative: block.decorative === true,
    href: sanitizeMailHref(block.href),
  }),
  button: (block) => ({
    label: cleanMailLine(block.label, MAIL_LIMITS.label),
    href: sanitizeMailHref(block.href),
    variant: block.variant === 'outline' ? 'outline' : 'fill',
    full: block.full === true,
    align: alignOf(block.align, 'center'),
  }),
  // The caption keeps its inner line breaks, unlike `alt` and the ids. A numeric `postId` such as
  // 12 becomes "12".
  post: (block) => ({
    ...mailMediaFields(block),
    postId: cleanMailLine(block.postId, MAX_ID) || null,
    caption: cleanMailText(block.caption, MAIL_LIMITS.caption).trim(),
    href: sanitizeMailHref(block.href),
  }),
  divider: () => ({}),
  spacer: (block) => ({ size: keyOf<SpacerSize>(block.size, SPACER_HEIGHTS) ?? 'm' }),
  social: (block) => ({
    links: parseFirstItems<SocialLink>(block.links, MAIL_LIMITS.links, (entry) => {
      const { net, href } = toRecord(entry)
      const network = parseOption(net, SOCIAL_NETWORKS)
      return network ? { net: network, href: sanitizeMailHref(href) } : null
    }),
    align: alignOf(block.align, 'center'),
  }),
  // The ratio decides how many columns there are, not the input. With "1:1:1", a fourth column is
  // dropped, and a missing one becomes an empty column.
  columns: (block) => {
    const ratio = keyOf<ColumnRatio>(block.ratio, COLUMN_RATIOS) ?? '1:1'
    const cols = toList(block.cols)
    return {
      ratio,
      stack: block.stack !== false,
      cols: COLUMN_RATIOS[ratio].map((_, index) => ({
        blocks: parseFirstItems(toRecord(cols[index]).blocks, MAIL_LIMITS.columnBlocks, (entry) =>
          normalizeMailBlock(entry, true),
        ),
      })),
    }
  },
}

/**
 * Cuts off the leading "0." and keeps up to six base 36 digits. A short fraction needs the
 * padding: 0.5 is "0.i" and gives "i00000".
 */
export const newBlockId = (): string => Math.random().toString(36).slice(2, 8).padEnd(6, '0')

/**
 * Replaces missing and duplicate ids. The new ids are not random, so that every client gets the same ones for an
 * e-mail.
 */
function assignUniqueIds(blocks: MailBlock[], taken: Set<string>): void {
  for (const block of blocks) {
    // Starts at the number of ids taken so far and counts on until one is free: after a first
    // block "abcd", the next block without an id gets "000001". If a later block already has that
    // id, it is the later one that changes.
    for (let count = taken.size; !block.id || taken.has(block.id); count++)
      block.id = count.toString(36).padStart(6, '0')
    taken.add(block.id)
    // Passes on the same set, after the outer block's id was added. Blocks in columns therefore
    // can't repeat an id from elsewhere in the e-mail.
    if (block.type === 'columns') for (const column of block.cols) assignUniqueIds(column.blocks, taken)
  }
}

/** Also accepts the form in which Firestore stores an e-mail. */
export function normalizeMail(value: unknown): MailDocument {
  const mail = toRecord(value)
  const blocks = parseFirstItems(mail.blocks, MAIL_LIMITS.blocks, (entry) => normalizeMailBlock(entry))
  // Changes the new blocks in place, so it has to run before they are returned.
  assignUniqueIds(blocks, new Set())
  // `v` is 1 whatever the input says. `lang` is checked only for its form, two lower-case letters,
  // and not against a list of languages.
  return {
    v: 1,
    subject: cleanMailLine(mail.subject, MAIL_LIMITS.subject),
    preheader: cleanMailLine(mail.preheader, MAIL_LIMITS.preheader),
    lang: typeof mail.lang === 'string' && /^[a-z]{2}$/.test(mail.lang) ? mail.lang : 'en',
    theme: normalizeMailTheme(mail.theme),
    blocks,
  }
}
