/*
 * Lets the member choose a logo and two colours before the first e-mail is made. The step holds no
 * choices itself: each change goes up through `onChange`, and the new values come back as
 * `brandStyle`. Saving runs through `attempt`, whose error is shown above the buttons, while
 * skipping only calls `onSkip`.
 */
import type { Media } from '../../../data/media/media.ts'
import { useT } from '../../../i18n/useT.ts'
import { ColorField } from '../../forms/ColorField.tsx'
import { useAttempt } from '../../hooks/useAttempt.ts'
import { LogoChoice } from '../../media/LogoChoice.tsx'
import { BusyButton } from '../../ui/BusyButton.tsx'
import { Message } from '../../ui/Message.tsx'

export interface InitialBrandStyle {
  bg: string
  accent: string
  /**
   * Null means no logo. `LogoChoice` uses an empty string for that, so the value is converted on
   * its way in and out.
   */
  logoMediaId: string | null
}

interface BrandStepProps {
  wsId: string
  brandStyle: InitialBrandStyle
  /**
   * The media that belongs to `brandStyle.logoMediaId`. The parent looks it up, so the two have to
   * change together.
   */
  logo?: Media
  /**
   * Gets only the field that changed, such as `{ bg }`, so the receiver must merge it into the
   * rest.
   */
  onChange: (changes: Partial<InitialBrandStyle>) => void
  /**
   * Has to reject on failure, or `attempt` has no error to show. Nothing here closes the step
   * after a success: the parent does so once the brand has a kit.
   */
  onSave: () => Promise<void>
  onSkip: () => void
}

export function BrandStep({ wsId, brandStyle, logo, onChange, onSave, onSkip }: BrandStepProps) {
  const { t } = useT()
  const { error, attempt } = useAttempt()
  return (
    <div className="bm-stack">
      <p className="bm-secondary">{t('mail.starterPicker.brandText')}</p>
      <LogoChoice
        canEdit
        wsId={wsId}
        mediaId={brandStyle.logoMediaId ?? ''}
        media={logo}
        texts={{
          logo: t('mail.starterPicker.logo'),
          pick: t('mail.starterPicker.pickLogo'),
          remove: t('mail.starterPicker.removeLogo'),
        }}
        onChange={(id) => onChange({ logoMediaId: id || null })}
      />
      <div className="bm-colors">
        <ColorField
          label={t('mail.starterPicker.colorBg')}
          value={brandStyle.bg}
          onChange={(bg) => onChange({ bg })}
        />
        <ColorField
          label={t('mail.starterPicker.colorAccent')}
          value={brandStyle.accent}
          onChange={(accent) => onChange({ accent })}
        />
      </div>
      {error && <Message tone="danger">{error}</Message>}
      <div className="bm-row">
        <BusyButton className="bm-btn bm-btn-primary" onClick={() => attempt(onSave)}>
          {t('mail.starterPicker.saveBrand')}
        </BusyButton>
        <button type="button" className="bm-btn bm-btn-ghost" onClick={onSkip}>
          {t('mail.starterPicker.skipBrand')}
        </button>
      </div>
    </div>
  )
}
