/*
 * Edits a brand's kit as flat form fields and saves the changes, alone or together with a scanned
 * look. Both ways go through `buildKitToSave`, which adds basic values the stored kit lacks.
 */
import { type BrandKit, DEFAULT_BRAND_STYLE } from '../../../../../shared/brand/kit.ts'
import { isFontGone } from '../../../../../shared/media/font.ts'
import { useForm } from '../../../components/forms/useForm.ts'
import { type BrandProfile, saveBrand } from '../../../data/brand/brand.ts'
import type { UploadedFonts } from '../../../data/media/fonts.ts'
import { buildKit, buildKitToSave, readKitFields, readKitFieldsWithDefaults } from './kitFields.ts'

export interface ScannedLook {
  kit: BrandKit
  website: string
}

export function useKitEdit(
  wsId: string,
  { kit: stored, website }: BrandProfile,
  fonts: Pick<UploadedFonts, 'isKnown' | 'byId'>,
) {
  const form = useForm(readKitFieldsWithDefaults(stored))
  // Either false, which adds nothing when spread, or the default font in place of one that is
  // gone. It is also saved, although the member didn't change the font.
  const newFont = isFontGone(form.fields.font, fonts) && { font: DEFAULT_BRAND_STYLE.font }
  const fields = { ...form.fields, ...newFont }

  const save = () =>
    form.save((changes) => saveBrand(wsId, { kit: buildKitToSave(stored, { ...changes, ...newFont }) }))

  /** Also saves the unsaved changes, but a scan of the business's web site takes precedence over them. */
  const saveScan = (scan: ScannedLook) =>
    form.save((changes) => {
      // The order sets the precedence: with accent '#111111' typed and '#222222' scanned, the
      // latter is saved. Fields the scan lacks keep the typed change.
      const kit = buildKitToSave(stored, { ...changes, ...newFont, ...readKitFields(scan.kit) })
      // The scanned address is added only if the profile's own is blank.
      return saveBrand(wsId, {
        kit: { ...kit, scannedAt: new Date().toISOString() },
        ...(scan.website && !website.trim() && { website: scan.website }),
      })
    })

  // Extra colours exist only in a palette, so adding one gives the returned kit a palette even if
  // the stored kit has none.
  return {
    ...form,
    fields,
    kit: buildKit(fields, Boolean(stored?.palette) || fields.extras !== ''),
    save,
    saveScan,
  }
}
