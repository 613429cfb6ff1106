import {
  BRAND_PROFILE_FIELDS,
  normalizeVoiceFields,
  type VoiceTexts,
} from '../../../../shared/brand/brand.ts'
import { normalizeKit } from '../../../../shared/brand/kit.ts'
import type { BrandDraft, BrandScanResult, ScannedLogo } from '../../../../shared/brand/operations.ts'
import { colorOf } from '../../../../shared/colors.ts'
import type { Argument } from '../../../../shared/operations.ts'
import { isRecord, normalizer, numberOf, plainTextOf, textOf } from '../../../../shared/stored.ts'
import { serverOperation } from '../../services/serverOperation.ts'

const normalizeScan = normalizer<BrandScanResult>({
  kit: normalizeKit,
  fonts: normalizer({ heading: plainTextOf, body: plainTextOf, exact: (value) => value === true }),
  logo: (value) =>
    isRecord(value)
      ? normalizer<ScannedLogo>({ url: textOf, svg: textOf, preview: textOf, behind: colorOf })(value)
      : undefined,
  screenshot: textOf,
  website: plainTextOf,
  method: (value) => (value === 'rendered' ? value : 'code'),
})

const scan = serverOperation('brandScan')

export const brandScan = async (site: Argument<'brandScan'>): Promise<BrandScanResult> =>
  normalizeScan(await scan(site))

export const importBrandLogo = serverOperation('importBrandLogo')

function draftedTexts(answer: unknown): Partial<VoiceTexts> {
  const texts = normalizeVoiceFields(answer)
  const drafted = BRAND_PROFILE_FIELDS.filter((field) => texts[field].trim())
  return Object.fromEntries(drafted.map((field) => [field, texts[field]]))
}

const countOf = (value: unknown) => numberOf(value) ?? 0

const normalizeDraft = normalizer<BrandDraft>({
  profile: draftedTexts,
  language: textOf,
  pagesRead: countOf,
  postsRead: countOf,
  costUsd: countOf,
})

const draft = serverOperation('aiBrandFromWebsite')

export const aiBrandFromWebsite = async (source: Argument<'aiBrandFromWebsite'>): Promise<BrandDraft> =>
  normalizeDraft(await draft(source))
