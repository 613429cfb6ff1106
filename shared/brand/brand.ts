import { flagOf, normalizer, textOf, textsOf } from '../stored.ts'

/** The look that pictures, e-mails and pages take from the workspace. */
export interface BrandKit {
  bg?: string
  accent?: string
  text?: string
  font?: string
  logoMediaId?: string
  palette: { surface?: string; muted?: string; extras: string[] }
}

/** How the business looks and speaks, and the agent that speaks for it. */
export interface BrandProfile {
  kit?: BrandKit
  managerName?: string
  managerAvatar?: string
  /** What the AI keeps in mind whatever it writes. */
  standingInstructions?: string
  industry?: string
  language?: string
  description?: string
  voice?: string
  templateSeeded?: boolean
}

const normalizeKit = normalizer<BrandKit>({
  bg: textOf,
  accent: textOf,
  text: textOf,
  font: textOf,
  logoMediaId: textOf,
  palette: normalizer({ surface: textOf, muted: textOf, extras: textsOf }),
})

export const normalizeBrand = normalizer<BrandProfile>({
  kit: (value) => (value ? normalizeKit(value) : undefined),
  managerName: textOf,
  managerAvatar: textOf,
  standingInstructions: textOf,
  industry: textOf,
  language: textOf,
  description: textOf,
  voice: textOf,
  templateSeeded: flagOf,
})
