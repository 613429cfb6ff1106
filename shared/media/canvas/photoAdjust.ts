/*
 * Turns the stored settings of a photo into a CSS filter. Values are normalised on the way, so
 * incomplete or out-of-range data still gives a usable filter, and presets have the same shape as
 * custom settings.
 */
import { parseNumber, toRecord } from '../../stored.ts'

/** Filter settings of a photo. 1 and false mean unchanged. */
export interface PhotoAdjust {
  brightness: number
  contrast: number
  saturation: number
  mono: boolean
}

export const NEUTRAL_ADJUST: PhotoAdjust = { brightness: 1, contrast: 1, saturation: 1, mono: false }

/** The editor offers the filters in this order. */
export const PHOTO_FILTERS = {
  original: NEUTRAL_ADJUST,
  vivid: { brightness: 1.02, contrast: 1.12, saturation: 1.35, mono: false },
  punch: { brightness: 1, contrast: 1.25, saturation: 1.1, mono: false },
  soft: { brightness: 1.06, contrast: 0.9, saturation: 0.9, mono: false },
  fade: { brightness: 1.1, contrast: 0.82, saturation: 0.75, mono: false },
  mono: { brightness: 1, contrast: 1.08, saturation: 1, mono: true },
  noir: { brightness: 0.92, contrast: 1.3, saturation: 1, mono: true },
} as const satisfies Record<string, PhotoAdjust>

export type PhotoFilter = keyof typeof PHOTO_FILTERS

export function normalizeAdjust(adjust: unknown): PhotoAdjust {
  const { brightness, contrast, saturation, mono } = toRecord(adjust)
  // A value that can't be read as a number counts as 1, but a saturation of 0 is kept. A
  // brightness of 3 becomes 1.5.
  const clamp = (value: unknown, min: number, max: number) =>
    Math.min(max, Math.max(min, parseNumber(value) ?? 1))
  return {
    brightness: clamp(brightness, 0.5, 1.5),
    contrast: clamp(contrast, 0.5, 1.5),
    saturation: clamp(saturation, 0, 2),
    mono: Boolean(mono),
  }
}

/**
 * Compares exactly. The presets lie within the limits of `normalizeAdjust`, so normalising one
 * doesn't stop it from matching.
 */
export const sameAdjust = (a: PhotoAdjust, b: PhotoAdjust): boolean =>
  a.brightness === b.brightness &&
  a.contrast === b.contrast &&
  a.saturation === b.saturation &&
  a.mono === b.mono

export function adjustCssFilter({ adjust }: { adjust?: unknown }): string {
  const { brightness, contrast, saturation, mono } = normalizeAdjust(adjust)
  // Unchanged settings are left out: "noir" gives `brightness(0.92) contrast(1.3) grayscale(1)`,
  // and "original" leaves nothing, hence `none`.
  const functions = [
    brightness !== 1 && `brightness(${brightness})`,
    contrast !== 1 && `contrast(${contrast})`,
    saturation !== 1 && `saturate(${saturation})`,
    mono && 'grayscale(1)',
  ]
  return functions.filter(Boolean).join(' ') || 'none'
}
