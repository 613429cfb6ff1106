import {
  BRAND_PROFILE_FIELDS,
  normalizeVoiceFields,
  type VoiceTexts,
} from '../../../../shared/brand/brand.ts'
import { type BrandKit, normalizeKit } from '../../../../shared/brand/kit.ts'
import { colorOf } from '../../../../shared/colors.ts'
import { flagOf, isRecord, normalizer, numberOf, plainTextOf, textOf } from '../../../../shared/stored.ts'
import { serverOperation } from '../../services/serverOperation.ts'

/** A logo that was found on a web site. */
interface ScannedLogo {
  url?: string
  /** Its markup, where the page holds the logo itself. */
  svg?: string
  /** An address that shows it here. */
  preview?: string
  /** What it is shown on. */
  behind?: string
}

/** What a web site looks like. */
export interface BrandScanResult {
  kit: BrandKit
  fonts: {
    heading: string
    body: string
    /** The kit's font is the heading's own, not just the closest. */
    exact?: boolean
  }
  logo?: ScannedLogo
  screenshot?: string
  website: string
  /** `rendered` when the page was opened and measured. */
  method?: string
}

const normalizeScan = normalizer<BrandScanResult>({
  kit: normalizeKit,
  fonts: normalizer({ heading: plainTextOf, body: plainTextOf, exact: flagOf }),
  logo: (value) =>
    isRecord(value)
      ? normalizer<ScannedLogo>({ url: textOf, svg: textOf, preview: textOf, behind: colorOf })(value)
      : undefined,
  screenshot: textOf,
  website: plainTextOf,
  method: textOf,
})

const scan = serverOperation<{ wsId: string; url: string }>('brandScan')

export const brandScan = async (site: { wsId: string; url: string }): Promise<BrandScanResult> =>
  normalizeScan(await scan(site))

/** Puts the logo into the media library. */
export const importBrandLogo = serverOperation<
  { wsId: string; url: string | null; svg: string | null },
  { mediaId: string }
>('importBrandLogo')

export interface BrandDraft {
  /** Only what the sources tell. */
  profile: Partial<VoiceTexts>
  /** The language of the site. */
  language?: string
  pagesRead: number
  postsRead: number
  costUsd: number
}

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

const draft = serverOperation<{ wsId: string; url: string; language: string }>('aiBrandFromWebsite')

/** Drafts the voice from a web site; without an address, from the published posts. */
export const aiBrandFromWebsite = async (source: {
  wsId: string
  url: string
  language: string
}): Promise<BrandDraft> => normalizeDraft(await draft(source))
