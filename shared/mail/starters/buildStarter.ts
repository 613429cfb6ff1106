/*
 * Turns a kind of starter and the facts about a business into a normalized mail document.
 * `buildStarter` picks the language, derives the business's parts (header, buttons, colours) and
 * hands them with the copy to the layout of that kind. The resulting blocks are numbered, the name
 * replaces `NAME_MARK`, and `normalizeMail` completes the document. That order matters: ids are
 * given once null blocks are gone, and the name goes in only after the copy was parsed.
 */
import { bestTextColor, contrastRatio, mixColors } from '../../colors.ts'
import { isRecord, toRecord } from '../../stored.ts'
import type { EmailStarter } from '../../workspaces/starters/email.ts'
import { cleanBusinessName, NAME_MARK } from '../businessName.ts'
import type { MailDocument } from '../document/mailDocument.ts'
import { MIN_TEXT_CONTRAST, resolveMailTheme } from '../document/mailTheme.ts'
import { sanitizeMailHref } from '../document/mailValues.ts'
import { normalizeMail, normalizeMailTheme } from '../document/normalizeMail.ts'
import { STARTER_COPY_EN } from './copy/en.ts'
import type { StarterCopy } from './copy/starterCopy.ts'
import { STARTER_COPY_SV } from './copy/sv.ts'
import type { StarterBlock } from './starterBlocks.ts'
import { type KindWithCopy, STARTER_LAYOUTS, type StarterParts } from './starterLayouts.ts'

/** The templates for a new e-mail, in the order in which members see them. */
export const STARTER_KINDS = [
  'newsletter',
  'announcement',
  'launch',
  'sale',
  'event',
  'schedule',
  'welcome',
  'winback',
  'story',
  'letter',
  'blank',
] as const

export type StarterKind = (typeof STARTER_KINDS)[number]

export interface StarterOptions {
  theme?: unknown
  logo?: { mediaId?: string | null; src?: string; w?: number; h?: number; alt?: string } | null
  workspaceName?: unknown
  socialLinks?: { net: string; href: string }[]
  /** The target of every button. */
  website?: string
  /** "sv" writes Swedish, everything else English. */
  lang?: string
  /** Texts for the business's industry, by kind of e-mail. They replace the default ones. */
  copy?: EmailStarter | null
}

export const STARTER_COPY = { en: STARTER_COPY_EN, sv: STARTER_COPY_SV }

/** The author still has to choose the photos and to replace the details in [brackets]. */
export function buildStarter(kind: StarterKind, options: StarterOptions = {}): MailDocument {
  const lang = options.lang === 'sv' ? 'sv' : 'en'
  // `noName` is split off because it is a fallback for the name and not the copy of a kind.
  const { noName, ...copy } = STARTER_COPY[lang]
  const name = cleanBusinessName(options.workspaceName)
  const parts = buildStarterParts(options, name)
  // A kind without a layout, such as "blank", gets the logo, if there is one, and a text block
  // that `normalizeMail` fills with no paragraphs.
  const { subject, preheader, blocks } = hasCopy(kind)
    ? buildFromCopy(kind, copy[kind], options.copy, parts)
    : { subject: '', preheader: '', blocks: [parts.logo(), { type: 'text' as const }] }
  const mail = { subject, preheader, lang, theme: options.theme, blocks: numberBlocks(blocks) }
  return normalizeMail(fillName(mail, name || noName))
}

/**
 * `Object.hasOwn` ignores inherited keys. With `in`, a kind like "constructor" would count as
 * having a layout.
 */
const hasCopy = (kind: StarterKind): kind is KindWithCopy => Object.hasOwn(STARTER_LAYOUTS, kind)

function buildFromCopy<Kind extends KindWithCopy>(
  kind: Kind,
  defaultCopy: StarterCopy[Kind],
  industryCopy: StarterOptions['copy'],
  parts: StarterParts,
) {
  // Industry texts win field by field, and fields they leave out keep the default. An industry
  // that only has an announcement therefore leaves a sale unchanged.
  const copy = { ...defaultCopy, ...toRecord(toRecord(industryCopy)[kind]) }
  return { ...copy, blocks: STARTER_LAYOUTS[kind](copy, parts) }
}

export function buildStarterParts(options: StarterOptions, name: string): StarterParts {
  const theme = resolveMailTheme(normalizeMailTheme(options.theme))
  const { accent, band, card } = theme
  // Tests the accent as a background: even the best text colour on it must reach the minimum
  // contrast. Otherwise `strong` falls back to the band colour.
  const isAccentReadable = contrastRatio(accent, bestTextColor(accent, theme.text)) >= MIN_TEXT_CONTRAST
  const href = sanitizeMailHref(options.website)
  const links = (options.socialLinks ?? []).filter((link) => link.href)
  const logo: StarterParts['logo'] = (blockOptions) => {
    const { mediaId, src, w, h, alt } = options.logo ?? {}
    // Either a source or a media id is enough for a logo. Without its own alternative text it gets
    // `NAME_MARK`, which `fillName` replaces later. `blockOptions` comes last, so a layout can
    // override the width.
    return src || mediaId
      ? { type: 'logo', mediaId, src, w, h, alt: alt || NAME_MARK, ...blockOptions }
      : null
  }
  // The header tries the logo, then the name, then gives null. The name is put directly into a run
  // instead of through `parseMailText`, so its characters aren't read as markup. All buttons share
  // one `href`.
  return {
    header: ({ align = 'center' } = {}) =>
      logo({ align }) ??
      (name ? { type: 'text', paras: [[{ t: name }]], style: 'eyebrow', align, bg: band, pad: 'l' } : null),
    logo,
    button: (label, place) => ({ type: 'button', label, href, ...place }),
    social: links.length > 0 ? { type: 'social', links } : null,
    strong: isAccentReadable ? accent : band,
    band,
    tint: mixColors(accent, card, 0.14),
    faint: mixColors(band, card, 0.05),
    hasOwnAnnouncement: isRecord(options.copy?.announcement),
  }
}

/**
 * Numbers blocks in reading order, with the blocks inside columns before the columns block itself.
 * Columns holding two blocks after st04 give st05 and st06 to the content and st07 to the columns.
 * Nulls are dropped first, so they leave no gap.
 */
function numberBlocks(blocks: (StarterBlock | null)[]): StarterBlock[] {
  let count = 0
  const number = (block: StarterBlock): StarterBlock => {
    const cols = block.cols?.map((column) => ({ blocks: column.blocks.map(number) }))
    count += 1
    return { ...block, ...(cols && { cols }), id: `st${String(count).padStart(2, '0')}` }
  }
  return blocks.filter((block) => block !== null).map(number)
}

/** Inserts the business's name after the template's texts were parsed, so that the name isn't read as markup. */
function fillName(value: unknown, name: string): unknown {
  // The replacement is a function because `replaceAll` would interpret `$&` or `$1` in a
  // replacement string, and a name may contain them.
  if (typeof value === 'string') return value.replaceAll(NAME_MARK, () => name)
  if (Array.isArray(value)) return value.map((entry) => fillName(entry, name))
  if (!isRecord(value)) return value
  // Only values are filled in; keys stay as they are.
  return Object.fromEntries(Object.entries(value).map(([key, entry]) => [key, fillName(entry, name)]))
}
