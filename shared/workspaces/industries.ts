import type { MainLanguage } from '../locales.ts'

export const INDUSTRIES = ['salon', 'gym', 'restaurant', 'coach', 'other'] as const

export type Industry = (typeof INDUSTRIES)[number]

type StarterIndustry = Exclude<Industry, 'other'>

/** Starter texts exist only in English and Swedish. */
type ByLanguage<Starter> = Record<MainLanguage, Starter>

export type Starters<Starter> = Record<StarterIndustry, ByLanguage<Starter>>

/** The industry, if there are starter texts for it. Null for `other` and for unknown values. */
export function templateForIndustry(industry: unknown): StarterIndustry | null {
  return industry !== 'other' && INDUSTRIES.includes(industry as Industry)
    ? (industry as StarterIndustry)
    : null
}

export function pickStarterLanguage<Starter>(entry: ByLanguage<Starter>, lang: string): Starter {
  return lang === 'sv' ? entry.sv : entry.en
}

export function findStarter<Starter>(
  starters: Starters<Starter>,
  industry: unknown,
  lang: string,
): Starter | null {
  const template = templateForIndustry(industry)
  return template && pickStarterLanguage(starters[template], lang)
}
