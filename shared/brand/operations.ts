import type { InWorkspace } from '../arguments.ts'
import type { VoiceTexts } from './brand.ts'
import type { BrandKit } from './kit.ts'

export interface BrandOperations {
  brandScan(argument: InWorkspace & { url: string }): BrandScanResult
  /** Puts the logo into the media library. */
  importBrandLogo(argument: InWorkspace & { url: string | null; svg: string | null }): { mediaId: string }
  /** Drafts how the business sounds, from its web site and its best posts; without an address from the posts alone. */
  aiBrandFromWebsite(argument: InWorkspace & { url: string; language: string }): BrandDraft
}

/** What a web site looks like. */
export interface BrandScanResult {
  kit: BrandKit
  fonts: {
    heading: string
    body: string
    /** The kit's font is the heading's own, not just the closest. */
    exact: boolean
  }
  logo?: ScannedLogo
  screenshot?: string
  website: string
  /** `rendered` when the page was opened and measured. */
  method: 'rendered' | 'code'
}

/** A logo that was found on a web site. */
export interface ScannedLogo {
  url?: string
  /** Its markup, where the page holds the logo itself. */
  svg?: string
  /** An address that shows it here. */
  preview?: string
  /** What it is shown on. */
  behind?: string
}

export interface BrandDraft {
  /** Only what the sources tell. */
  profile: Partial<VoiceTexts>
  /** The language of the site. */
  language?: string
  pagesRead: number
  postsRead: number
  costUsd: number
}
