/*
 * Joins the website scan and the form for the brand kit. `useKitEdit` holds the unsaved fields and
 * the kit made from them; the controls send their changes to its `change`, and the preview redraws
 * from that kit. The form is stored with `edit.save`, an accepted scan with `edit.saveScan`. Fonts
 * and logo are looked up separately, because the kit refers to them by id.
 */
import { RecordForm } from '../../../components/forms/RecordForm.tsx'
import { LogoChoice } from '../../../components/media/LogoChoice.tsx'
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import type { BrandProfile } from '../../../data/brand/brand.ts'
import { useFonts } from '../../../data/media/fonts.ts'
import { useAttachedMedia, usePictureUrl } from '../../../data/media/media.ts'
import { useT } from '../../../i18n/useT.ts'
import { BrandKitPreview } from './BrandKitPreview.tsx'
import { FontChoice } from './FontChoice.tsx'
import { KitColors } from './KitColors.tsx'
import { useKitEdit } from './useKitEdit.ts'
import { WebsiteScanCard } from './WebsiteScanCard.tsx'

interface LookEditorProps {
  wsId: string
  profile: BrandProfile
}

export function LookEditor({ wsId, profile }: LookEditorProps) {
  const { t } = useT()
  const { canEdit } = useWorkspace()
  const fonts = useFonts(wsId)
  // Needs the fonts as well as the profile, since the chosen font may be an upload that has been
  // deleted.
  const edit = useKitEdit(wsId, profile, fonts)
  const { kit, fields, change } = edit
  // Without a logo the list is empty, so no media is asked for.
  const media = useAttachedMedia(wsId, fields.logoMediaId ? [fields.logoMediaId] : [])
  // A logo that was deleted from the library counts as no logo: if `m1` is gone, the id is empty,
  // `logo` is undefined and the choice offers nothing to remove. The fields of the edit are left
  // as they are, so this alone is not an unsaved change.
  const logoMediaId = media.isGone(fields.logoMediaId) ? '' : fields.logoMediaId
  const logo = media.byId[logoMediaId]
  // Built from the unsaved fields. The form's preview and the scan card share it, so the card
  // compares with what is on screen, not with what is stored.
  const look = { kit, logo: usePictureUrl(logo) }

  return (
    <>
      <WebsiteScanCard
        wsId={wsId}
        website={profile.website}
        current={look}
        canEdit={canEdit}
        onApply={edit.saveScan}
      />
      <AccountCard title={t('brand.kitTitle')}>
        <p className="bm-secondary">{t('brand.kitText')}</p>
        <RecordForm
          edit={edit}
          canEdit={canEdit}
          onSave={(showSaved) => edit.save().then(showSaved)}
          className="bm-kit-columns"
        >
          <div className="bm-stack">
            <KitColors kit={kit} canEdit={canEdit} onChange={change} />
          </div>
          <BrandKitPreview {...look} />
          <div className="bm-stack">
            <FontChoice
              wsId={wsId}
              fonts={fonts.ready}
              canEdit={canEdit}
              value={fields.font}
              onChange={(font) => change({ font })}
            />
            <LogoChoice
              wsId={wsId}
              mediaId={logoMediaId}
              media={logo}
              background={fields.logoBg}
              texts={{
                logo: t('brand.kit.logo'),
                pick: t('brand.kit.pickLogo'),
                remove: t('brand.kit.removeLogo'),
                hint: t('brand.kit.logoHint'),
              }}
              canEdit={canEdit}
              onChange={(chosen) => change({ logoMediaId: chosen, logoBg: '' })}
            />
          </div>
        </RecordForm>
      </AccountCard>
    </>
  )
}
