/*
 * Draws the checkboxes that declare a TikTok video as promotional. It holds no state: the ticks
 * come from the settings, and each click goes to the parent as a change of one field. The two
 * kinds of promotion appear only while the main box is ticked.
 */
import { useT } from '../../../i18n/useT.ts'
import type { TikTokPartProps } from './TikTokSettings.tsx'

/** Whether the video promotes something, and whose it is. */
export function Disclosure({ settings, editable, change }: TikTokPartProps) {
  const { t } = useT()
  // Unticking the main box sends just that one field. The two inner values are not reset here, so
  // if the parent keeps them, they show again when the box is ticked again.
  const { commercial, brandOrganic, brandContent, privacyLevel } = settings
  // Branded content cannot be chosen for a video that only its owner sees. The box is then
  // disabled, and the same text explains why in the tooltip and in the hint.
  const isPrivate = privacyLevel === 'SELF_ONLY'
  const privateText = t('composer.tiktok.brandedNotPrivate')
  // Below the inner boxes stands an error while neither is ticked. Otherwise branded content
  // decides the text: with both ticked it is the paid label, with only the own brand the
  // promotional one.
  return (
    <fieldset className="bm-group" disabled={!editable}>
      <label className="bm-check">
        <input
          type="checkbox"
          checked={commercial}
          onChange={({ target }) => change({ commercial: target.checked })}
        />
        <span>
          {t('composer.tiktok.disclose')}
          <span className="bm-hint">{t('composer.tiktok.discloseHint')}</span>
        </span>
      </label>
      {commercial && (
        <div className="bm-group bm-tiktok-inner">
          <label className="bm-check">
            <input
              type="checkbox"
              checked={brandOrganic}
              onChange={({ target }) => change({ brandOrganic: target.checked })}
            />
            <span>
              {t('composer.tiktok.yourBrand')}
              <span className="bm-hint">{t('composer.tiktok.yourBrandHint')}</span>
            </span>
          </label>
          <label className="bm-check" title={isPrivate ? privateText : undefined}>
            <input
              type="checkbox"
              checked={brandContent}
              disabled={isPrivate}
              onChange={({ target }) => change({ brandContent: target.checked })}
            />
            <span>
              {t('composer.tiktok.brandedContent')}
              <span className="bm-hint">
                {isPrivate ? privateText : t('composer.tiktok.brandedContentHint')}
              </span>
            </span>
          </label>
          {!brandOrganic && !brandContent ? (
            <p className="bm-hint bm-hint-error">{t('composer.tiktok.needBrand')}</p>
          ) : (
            <p className="bm-hint">
              {t(brandContent ? 'composer.tiktok.labelPaid' : 'composer.tiktok.labelPromotional')}
            </p>
          )}
        </div>
      )}
    </fieldset>
  )
}
