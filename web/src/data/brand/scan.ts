/*
 * Calls the two server operations that read a website, one for its look and one for drafted brand
 * texts, and normalizes what they answer. Each answer is treated as unknown data, and its
 * normalizer decides field by field what callers receive. The logo import alone is passed on as it
 * is.
 */
import {
  BRAND_PROFILE_FIELDS,
  normalizeVoiceFields,
  type VoiceTexts,
} from '../../../../shared/brand/brand.ts'
import { normalizeKit } from '../../../../shared/brand/kit.ts'
import type { BrandDraft, BrandScanResult, ScannedLogo } from '../../../../shared/brand/operations.ts'
import { parseColor } from '../../../../shared/colors.ts'
import type { Argument } from '../../../../shared/operations.ts'
import {
  createNormalizer,
  isRecord,
  parseNumber,
  parseText,
  parseTextOrEmpty,
} from '../../../../shared/stored.ts'
import { serverOperation } from '../../services/serverOperation.ts'

const normalizeScan = createNormalizer<BrandScanResult>({
  kit: normalizeKit,
  fonts: createNormalizer({
    heading: parseTextOrEmpty,
    body: parseTextOrEmpty,
    // Anything but a literal true counts as not exact, including the string "true".
    exact: (value) => value === true,
  }),
  // Without a record there is no logo at all, not a logo object with empty fields.
  logo: (value) =>
    isRecord(value)
      ? createNormalizer<ScannedLogo>({
          url: parseText,
          svg: parseText,
          preview: parseText,
          behind: parseColor,
        })(value)
      : undefined,
  screenshot: parseText,
  website: parseTextOrEmpty,
  // Any other or missing value falls back to 'code'.
  method: (value) => (value === 'rendered' ? value : 'code'),
})

const scan = serverOperation('brandScan')

export const brandScan = async (site: Argument<'brandScan'>): Promise<BrandScanResult> =>
  normalizeScan(await scan(site))

export const importBrandLogo = serverOperation('importBrandLogo')

/**
 * Blank texts are left out, so a field that is present has words in it. `trim` only serves the
 * test: the text itself is returned untrimmed.
 */
function parseDraftedTexts(answer: unknown): Partial<VoiceTexts> {
  const texts = normalizeVoiceFields(answer)
  const drafted = BRAND_PROFILE_FIELDS.filter((field) => texts[field].trim())
  return Object.fromEntries(drafted.map((field) => [field, texts[field]]))
}

/**
 * A missing count becomes 0, so 0 can also mean that none was reported.
 */
const parseCount = (value: unknown) => parseNumber(value) ?? 0

const normalizeDraft = createNormalizer<BrandDraft>({
  profile: parseDraftedTexts,
  language: parseText,
  pagesRead: parseCount,
  postsRead: parseCount,
  costUsd: parseCount,
})

const draft = serverOperation('aiBrandFromWebsite')

export const aiBrandFromWebsite = async (source: Argument<'aiBrandFromWebsite'>): Promise<BrandDraft> =>
  normalizeDraft(await draft(source))
