/*
 * Places the theme toggle in a titled account card, with a hint below it.
 */
import { AccountCard } from '../../components/ui/AccountCard.tsx'
import { ThemeToggle } from '../../components/ui/ThemeToggle.tsx'
import { useT } from '../../i18n/useT.ts'

export function ThemeCard() {
  const { t } = useT()
  return (
    <AccountCard title={t('theme.title')}>
      <ThemeToggle />
      <p className="bm-hint">{t('theme.hint')}</p>
    </AccountCard>
  )
}
