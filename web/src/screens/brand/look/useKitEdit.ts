import { type BrandKit, DEFAULT_BRAND_STYLE } from '../../../../../shared/brand/kit.ts'
import { isFontGone } from '../../../../../shared/media/font.ts'
import { useRecordEdit } from '../../../components/forms/useRecordEdit.ts'
import { type BrandProfile, saveBrand } from '../../../data/brand/brand.ts'
import type { OwnFonts } from '../../../data/media/fonts.ts'
import { fieldsInKit, fieldsOfKit, type KitFields, kitOfFields, missingDefaults } from './kitFields.ts'
import type { ScannedLook } from './WebsiteScanCard.tsx'

type AskToReplace = (theirs: Partial<KitFields>) => Promise<boolean>

/** The kit with what was changed here. `mayReplace` asks before a save undoes what somebody else has saved. */
export function useKitEdit(
  wsId: string,
  profile: BrandProfile,
  fonts: Pick<OwnFonts, 'isKnown' | 'byId'>,
  mayReplace: AskToReplace,
) {
  const { kit: stored, website } = profile
  const edit = useRecordEdit(`brandKit.${wsId}`, fieldsOfKit(stored))
  const { theirs } = edit
  const usualFont = isFontGone(edit.fields.font, fonts) && { font: DEFAULT_BRAND_STYLE.font }
  const fields = { ...edit.fields, ...usualFont }
  const changes = { ...edit.changes, ...usualFont }
  const hasPalette = Boolean(stored?.palette) || changes.extras !== undefined
  const shown = kitOfFields(fields, hasPalette)

  async function save(finish: () => void) {
    if (!(await mayReplace(theirs))) return
    const kit = { ...missingDefaults(stored, shown), ...kitOfFields(changes, hasPalette) }
    await edit.handOver(saveBrand(wsId, Object.keys(kit).length > 0 ? { kit } : {}), finish)
  }

  /** Lays a scanned kit over what the form shows, and saves both. */
  async function applyScannedKit(scan: ScannedLook, finish: () => void) {
    const found = fieldsInKit(scan.kit)
    const others = Object.entries(theirs).filter(([name]) => !(name in found))
    if (!(await mayReplace(Object.fromEntries(others)))) return
    const kit: BrandKit = {
      ...missingDefaults(stored, shown),
      ...kitOfFields({ ...changes, ...found }, true),
      scannedAt: new Date().toISOString(),
    }
    const isFirstSite = scan.website && !website.trim()
    await edit.handOver(saveBrand(wsId, { kit, ...(isFirstSite && { website: scan.website }) }), finish)
  }

  return { ...edit, fields, kit: shown, save, applyScannedKit }
}
