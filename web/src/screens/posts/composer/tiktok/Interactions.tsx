/*
 * Shows one checkbox for each interaction that a TikTok post can allow. The boxes ask what is
 * allowed while the settings store what is forbidden, so the value is negated both when it is read
 * and when it is written: ticking Duet sends `{ disableDuet: false }`.
 */
import { Check } from '../../../../components/forms/Check.tsx'
import { useT } from '../../../../i18n/useT.ts'
import type { TikTokPartProps } from './partProps.ts'

/**
 * For each interaction: its label, the post's setting that forbids it, and the TikTok account's setting that forbids it
 * for all posts.
 */
const INTERACTIONS = [
  ['composer.tiktok.allowComment', 'disableComment', 'commentDisabled'],
  ['composer.tiktok.allowDuet', 'disableDuet', 'duetDisabled'],
  ['composer.tiktok.allowStitch', 'disableStitch', 'stitchDisabled'],
] as const

export function Interactions({ settings, creator, editable, change }: TikTokPartProps) {
  const { t } = useT()
  const offText = t('composer.tiktok.offByCreator')
  return (
    <fieldset className="bm-group" disabled={!editable}>
      <legend className="bm-label">{t('composer.tiktok.allow')}</legend>
      {INTERACTIONS.map(([label, setting, off]) => {
        // An account that forbids the interaction overrides the post's setting: the box is locked
        // and unticked, and its label says why. As long as the account's info is missing, nothing
        // is locked.
        const isOff = creator?.info?.[off] === true
        return (
          <Check
            key={setting}
            checked={!settings[setting] && !isOff}
            disabled={isOff}
            title={isOff ? offText : undefined}
            onChange={(isOn) => change({ [setting]: !isOn })}
          >
            {t(label)}
            {isOff && ` (${offText})`}
          </Check>
        )
      })}
    </fieldset>
  )
}
