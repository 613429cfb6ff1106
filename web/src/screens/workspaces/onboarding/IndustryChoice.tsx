/*
 * Shows the industries as radio buttons, named and described through ids made from `useId`. The
 * parent holds the choice and passes it back as `value`.
 */
import { useId } from 'react'
import { INDUSTRIES, type Industry } from '../../../../../shared/workspaces/industries.ts'
import { useT } from '../../../i18n/useT.ts'

interface IndustryChoiceProps {
  value: Industry | null
  /**
   * Gets `null` when the choice is cleared. A radio button that is already checked fires no change
   * event, so its click handler does this. On a first press, `value` is still the old choice, so
   * the click clears nothing.
   */
  onChange: (industry: Industry | null) => void
}

/** A choice of at most one industry: pressing the chosen one again clears it. */
export function IndustryChoice({ value, onChange }: IndustryChoiceProps) {
  const { t } = useT()
  const id = useId()
  return (
    <div className="bm-field" role="radiogroup" aria-labelledby={id} aria-describedby={`${id}-hint`}>
      <span id={id} className="bm-label">
        {t('onboarding.industry')}
      </span>
      <div className="bm-choices">
        {INDUSTRIES.map((industry) => (
          <label key={industry} className="bm-choice">
            <input
              type="radio"
              name="industry"
              checked={industry === value}
              onChange={() => onChange(industry)}
              onClick={() => industry === value && onChange(null)}
            />
            {t(`industry.${industry}`)}
          </label>
        ))}
      </div>
      <p id={`${id}-hint`} className="bm-hint">
        {value !== 'other' && t('onboarding.industryHint')}
      </p>
    </div>
  )
}
