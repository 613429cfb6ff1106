import { createNormalizer, parseBoolean, parseOption, parseText, toList } from '../stored.ts'
import { type BrandKit, normalizeKit } from './kit.ts'

export const BRAND_PROFILE_FIELDS = [
  'website',
  'description',
  'audience',
  'voice',
  'doList',
  'dontList',
  // Topics that the business regularly posts about, one per line.
  'pillars',
  'hashtagSets',
  'cta',
  'examplePosts',
] as const

export type VoiceField = (typeof BRAND_PROFILE_FIELDS)[number]

export type VoiceTexts = Record<VoiceField, string>

export const PRESET_LANGUAGES = ['sv', 'en'] as const

/** The languages to choose from. A stored profile may name any other. */
export const VOICE_LANGUAGES = ['sv', 'en', 'no', 'da', 'fi', 'de', 'fr', 'es', 'pt'] as const

/** Whether the language was detected on the business's web site or confirmed by a member. Empty if neither. */
export type LanguageSource = '' | 'detected' | 'confirmed'

export interface BrandProfile extends VoiceTexts {
  language: string
  languageSource?: LanguageSource
  /** The texts of the brand voice were filled in automatically, and no member has saved them yet. */
  templateSeeded?: boolean
  industry?: string
  managerName?: string
  managerAvatar?: string
  standingInstructions?: string
  kit?: BrandKit
}

const isText = (value: unknown) => typeof value === 'string'

/** Older records hold an array of lines. */
const parseLines = (value: unknown): string =>
  isText(value) ? (value as string) : toList(value).filter(isText).join('\n')

export const normalizeVoiceFields = createNormalizer<VoiceTexts & { language: string }>({
  language: (value) => (isText(value) ? (value as string) : ''),
  website: parseLines,
  description: parseLines,
  audience: parseLines,
  voice: parseLines,
  doList: parseLines,
  dontList: parseLines,
  pillars: parseLines,
  hashtagSets: parseLines,
  cta: parseLines,
  examplePosts: parseLines,
})

const normalizeOtherFields = createNormalizer<Omit<BrandProfile, VoiceField | 'language'>>({
  languageSource: (value) => parseOption(value, ['', 'detected', 'confirmed']),
  templateSeeded: parseBoolean,
  industry: parseText,
  managerName: parseText,
  managerAvatar: parseText,
  standingInstructions: parseText,
  kit: (value) => (value ? normalizeKit(value) : undefined),
})

export const normalizeBrand = (stored: unknown): BrandProfile =>
  normalizeOtherFields(normalizeVoiceFields(stored)) as BrandProfile
