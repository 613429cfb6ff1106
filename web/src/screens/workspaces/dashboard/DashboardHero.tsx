/*
 * Greets the person in front of a landscape that follows the time of day in the given time zone.
 * `heroScene` turns the local hour into three values: `sky` and `lift` reach the styles as a data
 * attribute and a CSS variable, and `part` selects the greeting. `lift` also decides the mood of
 * the face, which is "waiting" at 0.05 or less.
 */
import type { CSSProperties, ReactNode } from 'react'
import { RuvoFace } from '../../../components/manager/RuvoFace.tsx'
import { PageTitle } from '../../../components/ui/PageTitle.tsx'
import { useT } from '../../../i18n/useT.ts'
import { hourIn } from '../../../utils/time.ts'
import { HeroLandscape } from './HeroLandscape.tsx'
import { heroScene } from './heroScene.ts'
import './DashboardHero.css'

interface DashboardHeroProps {
  name: string
  subtitle: string
  tz: string
  now: number
  actions?: ReactNode
}

export function DashboardHero({ name, subtitle, tz, now, actions }: DashboardHeroProps) {
  const { t } = useT()
  const { lift, part, sky } = heroScene(hourIn(now, tz))
  // A blank name splits into a single empty string, which leads to the greeting without a name.
  const [firstName] = name.trim().split(/\s+/)
  return (
    <header className="bm-hero" data-sky={sky} style={{ '--lift': lift } as CSSProperties}>
      <div className="bm-hero-art" aria-hidden="true">
        <RuvoFace className="bm-hero-sun" size={72} animate mood={lift > 0.05 ? 'idle' : 'waiting'} />
        <HeroLandscape />
      </div>
      <div className="bm-hero-words">
        <PageTitle help="dashboard" tabTitle={t('nav.dashboard')}>
          {firstName ? t(`dashboard.greet.${part}`, { name: firstName }) : t(`dashboard.greetNoName.${part}`)}
        </PageTitle>
        <p>{subtitle}</p>
      </div>
      {actions && <div className="bm-row bm-hero-actions">{actions}</div>}
    </header>
  )
}
