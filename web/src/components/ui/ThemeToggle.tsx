/*
 * Lets a person pick the colour theme, either with one button that flips between light and dark or
 * with a radio group of `THEME_CHOICES`. Both write through `setTheme`, but the button goes by
 * `resolved` and the group by `theme`.
 */
import { Moon, Sun, SunMoon } from 'lucide-react'
import { useId } from 'react'
import { THEME_CHOICES, useTheme } from '../../context/ThemeContext.tsx'
import { useT } from '../../i18n/useT.ts'

/**
 * `ThemeGroup` looks up an icon for each of `THEME_CHOICES`, so a new choice needs an entry here
 * too.
 */
const THEME_ICONS = { system: SunMoon, light: Sun, dark: Moon }

interface ThemeToggleProps {
  compact?: boolean
  variant?: 'group' | 'switch'
}

export function ThemeToggle({ compact = false, variant = 'group' }: ThemeToggleProps) {
  return variant === 'switch' ? <ThemeSwitch /> : <ThemeGroup compact={compact} />
}

function ThemeSwitch() {
  const { t } = useT()
  const { resolved, setTheme } = useTheme()
  // Icon and label show where a press leads, not the present state: on dark, it is the sun. This
  // button never sets `system`.
  const next = resolved === 'dark' ? 'light' : 'dark'
  const Icon = THEME_ICONS[next]
  return (
    <button
      type="button"
      className="bm-btn bm-btn-ghost bm-btn-icon"
      title={t(`theme.${next}`)}
      onClick={() => setTheme(next)}
    >
      <Icon size={18} aria-hidden />
      <span className="bm-sr-only">{t(`theme.${next}`)}</span>
    </button>
  )
}

interface ThemeGroupProps {
  compact: boolean
}

function ThemeGroup({ compact }: ThemeGroupProps) {
  const { t } = useT()
  const { theme, setTheme } = useTheme()
  // Radio buttons with one name exclude each other, so each group on the page needs its own.
  const name = useId()
  return (
    <div className="bm-choices bm-choices-equal" role="radiogroup" aria-label={t('theme.title')}>
      {THEME_CHOICES.map((choice) => {
        const Icon = THEME_ICONS[choice]
        return (
          <label key={choice} className="bm-choice" title={t(`theme.${choice}`)}>
            <input type="radio" name={name} checked={choice === theme} onChange={() => setTheme(choice)} />
            <Icon size={16} aria-hidden />
            <span className={compact ? 'bm-sr-only' : undefined}>{t(`theme.${choice}`)}</span>
          </label>
        )
      })}
    </div>
  )
}
