import { flagOf, listOf, normalizer, oneOf, textOf } from '../stored.ts'
import { type BrandKit, normalizeKit } from './kit.ts'

/** The texts that say how the business sounds, in the order of their form. */
export const BRAND_PROFILE_FIELDS = [
  'website',
  'description',
  'audience',
  'voice',
  'doList',
  'dontList',
  'pillars',
  'hashtagSets',
  'cta',
  'examplePosts',
] as const

export type VoiceField = (typeof BRAND_PROFILE_FIELDS)[number]

export type VoiceTexts = Record<VoiceField, string>

/** The languages in which the starter voices exist. */
export const PRESET_LANGUAGES = ['sv', 'en'] as const

/** The languages that drafts are offered in. A profile may name any other. */
export const VOICE_LANGUAGES = ['sv', 'en', 'no', 'da', 'fi', 'de', 'fr', 'es', 'pt'] as const

/** Read off the business's own web site, or said by a person. */
export type LanguageSource = '' | 'detected' | 'confirmed'

/** How the business looks and speaks, and the agent that speaks for it. */
export interface BrandProfile extends VoiceTexts {
  /** Empty: each draft follows the language of its brief. */
  language: string
  languageSource?: LanguageSource
  /** The voice is a starter's that nobody has saved yet. */
  templateSeeded?: boolean
  industry?: string
  managerName?: string
  managerAvatar?: string
  /** What the AI keeps in mind whatever it writes. */
  standingInstructions?: string
  kit?: BrandKit
}

const isText = (value: unknown) => typeof value === 'string'

/** Older records hold a list of lines. */
const linesOf = (value: unknown): string =>
  isText(value) ? (value as string) : listOf(value).filter(isText).join('\n')

export const normalizeVoiceFields = normalizer<VoiceTexts & { language: string }>({
  language: (value) => (isText(value) ? (value as string) : ''),
  website: linesOf,
  description: linesOf,
  audience: linesOf,
  voice: linesOf,
  doList: linesOf,
  dontList: linesOf,
  pillars: linesOf,
  hashtagSets: linesOf,
  cta: linesOf,
  examplePosts: linesOf,
})

const normalizeOthers = normalizer<Omit<BrandProfile, VoiceField | 'language'>>({
  languageSource: (value) => oneOf(value, ['', 'detected', 'confirmed']),
  templateSeeded: flagOf,
  industry: textOf,
  managerName: textOf,
  managerAvatar: textOf,
  standingInstructions: textOf,
  kit: (value) => (value ? normalizeKit(value) : undefined),
})

export const normalizeBrand = (stored: unknown): BrandProfile =>
  normalizeOthers(normalizeVoiceFields(stored)) as BrandProfile
