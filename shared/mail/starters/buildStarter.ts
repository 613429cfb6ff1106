import type { EmailStarter } from '../../workspaces/starters/email.ts'
import type { MailDocument } from '../document/mailDocument.ts'
import { normalizeMail } from '../document/normalizeMail.ts'

/** In the order in which people see them. */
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

/** What is known of whoever begins an e-mail. */
export interface StarterOptions {
  theme?: unknown
  logo?: { mediaId?: string | null; src?: string; w?: number; h?: number; alt?: string } | null
  workspaceName?: unknown
  socialLinks?: { net: string; href: string }[]
  /** Where every button leads. */
  website?: string
  /** "sv" writes Swedish, everything else English. */
  lang?: string
  /** Texts that take the place of the usual ones, by kind. */
  copy?: EmailStarter | null
}

/** A finished e-mail whose details in brackets and photos are still to be filled in. */
export function buildStarter(_kind: StarterKind, { theme, logo, lang }: StarterOptions = {}): MailDocument {
  const blocks = [...(logo ? [{ ...logo, type: 'logo' }] : []), { type: 'text', paras: [] }]
  return normalizeMail({ theme, lang: lang === 'sv' ? 'sv' : 'en', blocks })
}
