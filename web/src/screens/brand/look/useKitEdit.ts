import { DEFAULT_BRAND_STYLE } from '../../../../../shared/brand/kit.ts'
import { isFontGone } from '../../../../../shared/media/font.ts'
import { useRecordEdit } from '../../../components/forms/useRecordEdit.ts'
import { type BrandProfile, saveBrand } from '../../../data/brand/brand.ts'
import type { UploadedFonts } from '../../../data/media/fonts.ts'
import {
  buildKit,
  buildKitToSave,
  type KitFields,
  readKitFields,
  readKitFieldsWithDefaults,
} from './kitFields.ts'
import type { ScannedLook } from './WebsiteScanCard.tsx'

export function useKitEdit(
  wsId: string,
  { kit: stored }: BrandProfile,
  fonts: Pick<UploadedFonts, 'isKnown' | 'byId'>,
  describe: (remoteChanges: Partial<KitFields>) => string[],
) {
  const edit = useRecordEdit(`brandKit.${wsId}`, readKitFieldsWithDefaults(stored))
  const replaceDeletedFont = ({ font }: KitFields) =>
    isFontGone(font, fonts) && { font: DEFAULT_BRAND_STYLE.font }
  const fields = { ...edit.fields, ...replaceDeletedFont(edit.fields) }

  /** An accepted scan of the business's web site takes precedence over the unsaved changes. */
  const save = (onSaved: () => void, scan?: ScannedLook) => {
    const scannedFields = scan ? readKitFields(scan.kit) : {}
    return edit.save({
      otherFields: scannedFields,
      write: (changes, check) =>
        saveBrand(wsId, ({ kit: latest, website }) => {
          const latestFields = readKitFieldsWithDefaults(latest)
          // `check` makes sure that the member is asked before newer values are overwritten. The logo's background
          // changes only together with the logo, so it is enough to ask about the logo.
          check(withoutLogoBackground(latestFields))
          const allChanges = { ...changes, ...scannedFields }
          const kit = buildKitToSave(latest, {
            ...allChanges,
            ...replaceDeletedFont({ ...latestFields, ...allChanges }),
          })
          if (!scan) return Object.keys(kit).length > 0 ? { kit } : null
          const isFirstSite = scan.website && !website.trim()
          return {
            kit: { ...kit, scannedAt: new Date().toISOString() },
            ...(isFirstSite && { website: scan.website }),
          }
        }),
      describe,
      onSaved,
    })
  }

  return { ...edit, fields, kit: buildKit(fields, Boolean(stored?.palette) || fields.extras !== ''), save }
}

const withoutLogoBackground = ({ logoBg: _, ...others }: KitFields) => others as KitFields
