import type { MainLanguage } from '../locales.ts'
import { BRAND_PROFILE_FIELDS, PRESET_LANGUAGES, type VoiceTexts } from './brand.ts'
import { coach } from './templates/coach.ts'
import { fitnessApp } from './templates/fitnessApp.ts'
import { gym } from './templates/gym.ts'
import { restaurant } from './templates/restaurant.ts'
import { saas } from './templates/saas.ts'
import { salon } from './templates/salon.ts'
import type { BrandTemplate } from './templates/template.ts'
import { yogaStudio } from './templates/yogaStudio.ts'

const blank: BrandTemplate = {
  key: 'blank',
  label: { en: 'Start from scratch', sv: 'Börja från tomt' },
  profiles: { en: {}, sv: {} },
}

/** Members see the templates in this order. */
export const brandTemplates: readonly BrandTemplate[] = [
  salon,
  gym,
  restaurant,
  coach,
  fitnessApp,
  yogaStudio,
  saas,
  blank,
]

const pickPresetLanguage = (language: string): MainLanguage =>
  PRESET_LANGUAGES.find((preset) => preset === language) ?? 'en'

export const templateLabel = ({ label }: BrandTemplate, language: string): string =>
  label[pickPresetLanguage(language)]

/** The name as a hashtag, without the "#". */
const buildBrandTag = (name: string): string => name.toLowerCase().replace(/[^a-z0-9åäö]+/g, '')

/**
 * The template's texts about a business, such as its audience and voice, with the brand's name filled in. They are in
 * Swedish or English, and in English for any other `language`. Null if no template has this key.
 */
export function applyBrandTemplate(
  key: string,
  language: string,
  brandName: string,
): (VoiceTexts & { language: string }) | null {
  const template = brandTemplates.find((one) => one.key === key)
  if (!template) return null
  const profile = template.profiles[pickPresetLanguage(language)]
  const names = {
    brand: brandName || 'The brand',
    brandtag: buildBrandTag(brandName) || 'brand',
  }
  const fillIn = (text = '') =>
    text.replace(/\{(brand|brandtag)\}/g, (_, name: keyof typeof names) => names[name])
  const texts = BRAND_PROFILE_FIELDS.map((field) => [field, fillIn(profile[field])])
  return { ...(Object.fromEntries(texts) as VoiceTexts), language }
}
