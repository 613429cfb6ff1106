/*
 * Draws the questions as checkboxes whose state lives in `settings`; each one passes only its own
 * field to `change`. The two brand questions appear once the first box is ticked. Below them
 * stands an error until at least one is ticked, and then the label that the video will get. Paid
 * wins over promotional when both are ticked.
 */
import { Check } from '../../../../components/forms/Check.tsx'
import { useT } from '../../../../i18n/useT.ts'
import type { TikTokPartProps } from './partProps.ts'

/** Asks whether the video is advertising, and for whom. TikTok requires this. */
export function Disclosure({ settings, editable, change }: TikTokPartProps) {
  const { t } = useT()
  const { commercial, brandOrganic, brandContent, privacyLevel } = settings
  // Branded content cannot be combined with a video that only its owner can see, so this privacy
  // level locks that checkbox.
  const isPrivate = privacyLevel === 'SELF_ONLY'
  // Explains the lock in both the title and the hint. When undefined, there is no title and `??`
  // falls back to the usual hint.
  const privateText = isPrivate ? t('composer.tiktok.brandedNotPrivate') : undefined
  return (
    <fieldset className="bm-group" disabled={!editable}>
      <Check
        checked={commercial}
        hint={t('composer.tiktok.discloseHint')}
        onChange={(isOn) => change({ commercial: isOn })}
      >
        {t('composer.tiktok.disclose')}
      </Check>
      {commercial && (
        <div className="bm-group bm-tiktok-inner">
          <Check
            checked={brandOrganic}
            hint={t('composer.tiktok.yourBrandHint')}
            onChange={(isOn) => change({ brandOrganic: isOn })}
          >
            {t('composer.tiktok.yourBrand')}
          </Check>
          <Check
            checked={brandContent}
            disabled={isPrivate}
            title={privateText}
            hint={privateText ?? t('composer.tiktok.brandedContentHint')}
            onChange={(isOn) => change({ brandContent: isOn })}
          >
            {t('composer.tiktok.brandedContent')}
          </Check>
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
