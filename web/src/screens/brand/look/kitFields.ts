import {
  type BrandKit,
  type ButtonRadius,
  PALETTE_ROLES,
  type PaletteRole,
  withBrandDefaults,
} from '../../../../../shared/brand/kit.ts'

/**
 * A brand kit (colours, font, button shape and logo) as flat text fields, so that each change can be compared and saved
 * separately.
 */
export interface KitFields extends Record<PaletteRole, string> {
  /** Additional colours, separated by spaces. */
  extras: string
  font: string
  radius: ButtonRadius
  logoMediaId: string
  logoBg: string
}

const EMPTY_FIELDS: Partial<KitFields> = {
  surface: '',
  muted: '',
  onAccent: '',
  extras: '',
  radius: 'rounded',
  logoMediaId: '',
  logoBg: '',
}

const replaceNull = (value: string | null | undefined) => (value === null ? '' : value)

export function readKitFields(kit: BrandKit): Partial<KitFields> {
  const { bg, text, accent, palette, font, radius, logoMediaId, logoBg } = kit
  const colors = { background: bg, text, accent, ...palette }
  const fields = {
    ...Object.fromEntries(PALETTE_ROLES.map((role) => [role, colors[role]])),
    extras: palette?.extras.join(' '),
    font,
    radius,
    logoMediaId: replaceNull(logoMediaId),
    logoBg: replaceNull(logoBg),
  }
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined))
}

export const readKitFieldsWithDefaults = (kit?: BrandKit) =>
  ({ ...EMPTY_FIELDS, ...readKitFields(withBrandDefaults(kit)) }) as KitFields

/** These three colours are also stored outside the palette. */
const FIELDS_OUTSIDE_PALETTE: Partial<Record<string, keyof BrandKit>> = {
  background: 'bg',
  text: 'text',
  accent: 'accent',
}

/** `hasPalette`: whether the kit has a palette. If not, colours that exist only in a palette are left out. */
export function buildKit(fields: Partial<KitFields>, hasPalette: boolean): BrandKit {
  const kit: Record<string, unknown> = {}
  const palette: Record<string, unknown> = {}
  for (const [name, value] of Object.entries<string>(fields)) {
    const outerName = FIELDS_OUTSIDE_PALETTE[name]
    if (outerName) kit[outerName] = value
    if (name === 'extras') palette.extras = value.split(' ').filter(Boolean)
    else if (PALETTE_ROLES.some((role) => role === name)) palette[name] = value
    else kit[name] = value || null
  }
  // Saving an empty palette would delete the stored one.
  if (hasPalette && Object.keys(palette).length > 0) kit.palette = palette
  return kit
}

export function buildKitToSave(stored: BrandKit = {}, changes: Partial<KitFields>): BrandKit {
  const isNewPalette = !stored.palette && changes.extras !== undefined
  const fieldsWithDefaults = readKitFieldsWithDefaults(stored)
  const missingNames = (['background', 'text', 'accent', 'font'] as const).filter(
    (name) => isNewPalette || !stored[FIELDS_OUTSIDE_PALETTE[name] ?? 'font'],
  )
  const missing = Object.fromEntries(missingNames.map((name) => [name, fieldsWithDefaults[name]]))
  return buildKit({ ...missing, ...changes }, isNewPalette || stored.palette !== undefined)
}
