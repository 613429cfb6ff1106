import type { InWorkspace } from '../arguments.ts'
import type { VoiceTexts } from './brand.ts'
import type { BrandKit } from './kit.ts'

export interface BrandOperations {
  brandScan(argument: InWorkspace & { url: string }): BrandScanResult
  importBrandLogo(argument: InWorkspace & { url: string | null; svg: string | null }): { mediaId: string }
  /** Drafts the brand voice from the web site and the best posts, or without a `url` from the posts alone. */
  aiBrandFromWebsite(argument: InWorkspace & { url: string; language: string }): BrandDraft
}

export interface BrandScanResult {
  kit: BrandKit
  fonts: {
    heading: string
    body: string
    /** Whether the kit's font is the heading font itself, not just a similar one. */
    exact: boolean
  }
  logo?: ScannedLogo
  screenshot?: string
  website: string
  /** `rendered` if a browser opened and measured the page, `code` if only its source was read. */
  method: 'rendered' | 'code'
}

export interface ScannedLogo {
  url?: string
  svg?: string
  /** A PNG in a data URL. */
  preview?: string
  /** The background colour for the preview. */
  behind?: string
}

export interface BrandDraft {
  profile: Partial<VoiceTexts>
  language?: string
  pagesRead: number
  postsRead: number
  costUsd: number
}
