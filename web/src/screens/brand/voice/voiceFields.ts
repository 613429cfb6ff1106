import {
  BRAND_PROFILE_FIELDS,
  type BrandProfile,
  type LanguageSource,
  type VoiceField,
  type VoiceTexts,
} from '../../../../../shared/brand/brand.ts'
import { applyBrandTemplate } from '../../../../../shared/brand/brandTemplates.ts'
import type { BrandDraft } from '../../../../../shared/brand/operations.ts'
import { templateForIndustry } from '../../../../../shared/workspaces/industries.ts'

export interface VoiceFields extends VoiceTexts {
  language: string
  languageSource: LanguageSource
  /** The brand template, such as `blank`, that the unsaved texts come from, with the texts that it has filled in. */
  starter: { key: string; texts: Partial<VoiceTexts> } | null
  /** The AI draft that the unsaved texts come from, without its texts. */
  draft: Omit<BrandDraft, 'profile'> | null
}

interface TemplateValues {
  language: string
  brandName: string
}

const NO_TEXTS = Object.fromEntries(BRAND_PROFILE_FIELDS.map((field) => [field, ''])) as VoiceTexts

type FieldFilter = (field: VoiceField) => unknown

const pick = (texts: VoiceTexts, isWanted: FieldFilter): Partial<VoiceTexts> =>
  Object.fromEntries(BRAND_PROFILE_FIELDS.filter(isWanted).map((field) => [field, texts[field]]))

export const readVoiceFields = (profile: BrandProfile): VoiceFields => ({
  ...(pick(profile, () => true) as VoiceTexts),
  language: profile.language,
  languageSource: profile.languageSource ?? '',
  starter: null,
  draft: null,
})

export const hasReplaceableTexts = (fields: VoiceFields): boolean =>
  BRAND_PROFILE_FIELDS.some((field) => field !== 'website' && fields[field].trim())

function fillInTemplate(
  key: string,
  { language, brandName }: TemplateValues,
  mayReplace: FieldFilter,
): Partial<VoiceFields> {
  const all = applyBrandTemplate(key, language, brandName)
  if (!all) return {}
  const texts = pick(all, (field) => all[field] && mayReplace(field))
  return { ...texts, starter: { key, texts } }
}

/** A profile that a member has saved empty stays empty. */
export function suggestTextsForIndustry(profile: BrandProfile, values: TemplateValues): Partial<VoiceFields> {
  const key = templateForIndustry(profile.industry)
  const isNew = profile.templateSeeded !== false && !profile.description.trim() && !profile.voice.trim()
  return key && isNew ? fillInTemplate(key, values, (field) => !profile[field].trim()) : {}
}

const isTemplateText = (fields: VoiceFields, field: VoiceField) =>
  fields.starter?.texts[field] === fields[field]

const hasTypedWebsite = (fields: VoiceFields) => fields.website.trim() && !isTemplateText(fields, 'website')

/** Replaces all texts, except a web address that the member has typed. The template `blank` replaces that too. */
export function applyTemplate(
  key: string,
  fields: VoiceFields,
  values: TemplateValues,
): Partial<VoiceFields> {
  const mayReplace: FieldFilter = (field) =>
    field !== 'website' || key === 'blank' || !hasTypedWebsite(fields)
  return { ...pick(NO_TEXTS, mayReplace), ...fillInTemplate(key, values, mayReplace), draft: null }
}

/**
 * Returns the texts of the applied template in the language of `values`. Null if no template was applied, or if its
 * texts stay the same. `isUntouched`: the member has not edited the texts that the template filled in.
 */
export function refillTemplate(fields: VoiceFields, values: TemplateValues) {
  const { starter } = fields
  const before = starter?.texts ?? {}
  const filled = BRAND_PROFILE_FIELDS.filter((field) => field in before)
  const newTexts = starter ? fillInTemplate(starter.key, values, (field) => field in before) : {}
  if (filled.every((field) => newTexts[field] === before[field])) return null
  return { newTexts, isUntouched: filled.every((field) => isTemplateText(fields, field)) }
}

/**
 * Keeps fields that have changed since the draft was requested, when they had the values in `before`. Also keeps a web
 * address that the member has typed. Where the draft has no text, only a template's text is deleted.
 */
export function applyDraft(
  { profile, ...source }: BrandDraft,
  before: VoiceFields,
  current: VoiceFields,
): Partial<VoiceFields> {
  const mayReplace: FieldFilter = (field) =>
    (profile[field] || isTemplateText(before, field)) &&
    current[field] === before[field] &&
    !(field === 'website' && hasTypedWebsite(before))
  const detected = current.language ? undefined : source.language
  return {
    ...pick({ ...NO_TEXTS, ...profile }, mayReplace),
    starter: null,
    draft: { ...source, language: detected },
    ...(detected && { language: detected, languageSource: 'detected' }),
  }
}

export function buildProfileToSave(
  changes: Partial<VoiceFields>,
  { language, languageSource }: VoiceFields,
): Partial<BrandProfile> {
  const texts = BRAND_PROFILE_FIELDS.flatMap((field) => {
    const text = changes[field]
    return text === undefined ? [] : [[field, text.trim()]]
  })
  return {
    ...Object.fromEntries(texts),
    language,
    languageSource: language && (languageSource || 'confirmed'),
    templateSeeded: false,
  }
}
