/*
 * Turns kit fields into labelled lines for people to read and skips the fields that are absent.
 * Colours come first in the order of the palette roles, and font and logo ids are replaced by
 * names where `fonts` and `media` have them.
 */
import { PALETTE_ROLES } from '../../../../../shared/brand/kit.ts'
import { type Font, fontName } from '../../../../../shared/media/font.ts'
import { type MediaById, mediaName } from '../../../data/media/media.ts'
import type { T } from '../../../i18n/useT.ts'
import type { KitFields } from './kitFields.ts'

/** Returns lines such as "Accent: #777777". */
export function describeKitFields(
  t: T,
  { extras, font, radius, logoMediaId, ...colors }: Partial<KitFields>,
  fonts: Record<string, Font>,
  media: MediaById,
): string[] {
  const line = (label: string, value = '') => `${label}: ${value || t('common.none')}`
  // Tests for the key and not the value, so a cleared colour such as `{ surface: '' }` still gets
  // a line, with the word for none.
  const lines = PALETTE_ROLES.flatMap((role) =>
    role in colors ? line(t(`brand.palette.${role}`), colors[role]) : [],
  )
  if (extras !== undefined) lines.push(line(t('brand.palette.extras'), extras))
  if (radius) lines.push(line(t('brand.scan.buttons'), t(`brand.radius.${radius}`)))
  if (font) lines.push(line(t('brand.kit.font'), describeFont(t, font, fonts)))
  // An empty id stands for a removed logo and is described as none. An id without an entry in
  // `media` is shown as it is.
  if (logoMediaId !== undefined) {
    const logo = media[logoMediaId]
    lines.push(line(t('brand.kit.logo'), logo ? mediaName(logo) : logoMediaId))
  }
  return lines
}

/**
 * Uploaded fonts are looked up first, by id. Otherwise "g:Lora" becomes "Lora", and a value other
 * than "serif" is described as sans.
 */
function describeFont(t: T, font: string, fonts: Record<string, Font>): string {
  const uploadedFont = fonts[font]
  if (uploadedFont) return fontName(uploadedFont)
  if (font.startsWith('g:')) return font.slice(2)
  return t(font === 'serif' ? 'brand.kit.serif' : 'brand.kit.sans')
}
