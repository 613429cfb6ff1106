import type { MainLanguage } from '../locales.ts'
import { BRAND_PROFILE_FIELDS, PRESET_LANGUAGES, type VoiceTexts } from './brand.ts'
import { coach } from './starters/coach.ts'
import { fitnessApp } from './starters/fitnessApp.ts'
import { gym } from './starters/gym.ts'
import { restaurant } from './starters/restaurant.ts'
import { saas } from './starters/saas.ts'
import { salon } from './starters/salon.ts'
import type { BrandTemplate } from './starters/template.ts'
import { yogaStudio } from './starters/yogaStudio.ts'

const blank: BrandTemplate = {
  key: 'blank',
  label: { en: 'Start from scratch', sv: 'Börja från tomt' },
  profiles: { en: {}, sv: {} },
}

/** The starter voices, in the order in which they are offered. */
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

const presetOf = (language: string): MainLanguage =>
  PRESET_LANGUAGES.find((preset) => preset === language) ?? 'en'

export const templateLabel = ({ label }: BrandTemplate, language: string): string => label[presetOf(language)]

/** A name as one hashtag. */
export const brandTagOf = (name: string): string => name.toLowerCase().replace(/[^a-z0-9åäö]+/g, '')

/** The texts of a starter for a business of that name. Languages without starters begin in English. */
export function applyBrandTemplate(
  key: string,
  language: string,
  brandName: string,
): (VoiceTexts & { language: string }) | null {
  const template = brandTemplates.find((one) => one.key === key)
  if (!template) return null
  const profile = template.profiles[presetOf(language)]
  const names = {
    brand: brandName || 'The brand',
    brandtag: brandTagOf(brandName) || 'brand',
  }
  const fillIn = (text = '') =>
    text.replace(/\{(brand|brandtag)\}/g, (_, name: keyof typeof names) => names[name])
  const texts = BRAND_PROFILE_FIELDS.map((field) => [field, fillIn(profile[field])])
  return { ...(Object.fromEntries(texts) as VoiceTexts), language }
}
