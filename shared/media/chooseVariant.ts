/*
 * Picks which stored version of a media file suits a platform and format, by comparing its aspect
 * ratio with the platform's accepted range.
 */
import type { PostFormat } from '../channels/channelSpecs.ts'
import { specOf } from '../posts/targets.ts'
import type { Media, MediaVariant } from './media.ts'

/** Accepted deviation of an aspect ratio, because sides are whole pixels. */
const TOLERANCE = 0.01

export const fitsAspect = (ratio: number, [lowest, highest]: [number, number]): boolean =>
  ratio >= lowest - TOLERANCE && ratio <= highest + TOLERANCE

export function chooseVariant(
  { platform, format }: { platform: string; format?: PostFormat | null },
  { kind, width, height }: Pick<Media, 'kind' | 'width' | 'height'>,
): MediaVariant {
  if (platform === 'tiktok' || format === 'reel' || format === 'story') return '9x16'
  const aspect = specOf(platform)?.image?.aspect
  // Without both sides there is no ratio to compare.
  if (kind === 'video' || !aspect || !width || !height) return 'full'
  const ratio = width / height
  if (fitsAspect(ratio, aspect)) return 'full'
  if (ratio > aspect[1]) return '16x9'
  // The picture is too tall here. A range from 0.8 excludes 9:16 (0.5625), so it gives "4x5".
  return fitsAspect(9 / 16, aspect) ? '9x16' : '4x5'
}
