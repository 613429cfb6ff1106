import { DEFAULT_BRAND_STYLE } from '../../../../../shared/brand/kit.ts'
import { isFontGone } from '../../../../../shared/media/font.ts'
import { useRecordEdit } from '../../../components/forms/useRecordEdit.ts'
import { type BrandProfile, saveBrand } from '../../../data/brand/brand.ts'
import type { OwnFonts } from '../../../data/media/fonts.ts'
import { fieldsInKit, fieldsOfKit, type KitFields, kitOfFields, kitToSave } from './kitFields.ts'
import type { ScannedLook } from './WebsiteScanCard.tsx'

/** The kit with what was changed here. `describe` says how people read what somebody else has saved meanwhile. */
export function useKitEdit(
  wsId: string,
  { kit: stored }: BrandProfile,
  fonts: Pick<OwnFonts, 'isKnown' | 'byId'>,
  describe: (theirs: Partial<KitFields>) => string[],
) {
  const edit = useRecordEdit(`brandKit.${wsId}`, fieldsOfKit(stored))
  /** In the place of a font that has been deleted. */
  const usualFont = ({ font }: KitFields) => isFontGone(font, fonts) && { font: DEFAULT_BRAND_STYLE.font }
  const fields = { ...edit.fields, ...usualFont(edit.fields) }

  /** Saves what was changed. A scanned look that somebody has accepted is laid over it. */
  const save = (onSaved: () => void, scan?: ScannedLook) => {
    const found = scan ? fieldsInKit(scan.kit) : {}
    return edit.save({
      more: found,
      write: (changes, check) =>
        saveBrand(wsId, ({ kit: latest, website }) => {
          const now = fieldsOfKit(latest)
          // Nobody is asked about a logo's band alone.
          check(withoutBand(now))
          const news = { ...changes, ...found }
          const kit = kitToSave(latest, { ...news, ...usualFont({ ...now, ...news }) })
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

  return { ...edit, fields, kit: kitOfFields(fields, Boolean(stored?.palette) || fields.extras !== ''), save }
}

const withoutBand = ({ logoBg: _, ...others }: KitFields) => others as KitFields
