import type { MainLanguage } from '../locales.ts'

/** The kinds of business that a workspace can be for, as they are offered. */
export const INDUSTRIES = ['salon', 'gym', 'restaurant', 'coach', 'other'] as const

export type Industry = (typeof INDUSTRIES)[number]

/** Those that begin with texts of their own. */
export type StarterIndustry = Exclude<Industry, 'other'>

/** Every starter exists in these languages. */
type ByLanguage<Starter> = Record<MainLanguage, Starter>

/** What a business can start from, by industry and language. */
export type Starters<Starter> = Record<StarterIndustry, ByLanguage<Starter>>

/** The starter profile of the brand voice, which has the industry's own name. */
export function templateForIndustry(industry: unknown): StarterIndustry | null {
  return industry !== 'other' && INDUSTRIES.includes(industry as Industry)
    ? (industry as StarterIndustry)
    : null
}

/** In the given language, or else in English. */
export function pickStarterLanguage<Starter>(entry: ByLanguage<Starter>, lang: string): Starter {
  return lang === 'sv' ? entry.sv : entry.en
}

export function starterOf<Starter>(
  starters: Starters<Starter>,
  industry: unknown,
  lang: string,
): Starter | null {
  const known = templateForIndustry(industry)
  return known && pickStarterLanguage(starters[known], lang)
}
