/*
 * Lays out the tab about AI in two parts. The first presents the AI that is included, with the
 * face and name of the workspace's manager and a meter of its usage. The second is for connecting
 * AI providers with an own key, which `OwnAiProviders` handles by itself.
 */
import { AiUsageMeter } from '../../../components/apps/AiUsageMeter.tsx'
import { managerAvatarOf, managerNameOf } from '../../../components/manager/faces.ts'
import { RuvoFace } from '../../../components/manager/RuvoFace.tsx'
import { HelpLink } from '../../../components/ui/HelpLink.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useBrand } from '../../../data/brand/brand.ts'
import { useT } from '../../../i18n/useT.ts'
import { AppsSection } from '../AppsSection.tsx'
import './AiTab.css'
import { OwnAiProviders } from './OwnAiProviders.tsx'

export function AiTab() {
  const { t } = useT()
  const { current } = useWorkspace()
  const { profile } = useBrand(current?.id)
  // Name and face are both derived from the brand profile, so they change together when it does.
  // The name is filled into the title and the text below it.
  const name = managerNameOf(profile)

  return (
    <>
      <section className="bm-card bm-stack">
        <div className="bm-ai-included">
          <RuvoFace face={managerAvatarOf(profile)} size={48} />
          <div>
            <h2>{t('aiTab.included.title', { name })}</h2>
            <p className="bm-secondary">{t('aiTab.included.text', { name })}</p>
            <p>{t('aiTab.included.nothingToDo')}</p>
          </div>
        </div>
        <AiUsageMeter />
      </section>
      <AppsSection
        title={t('aiTab.own.title')}
        text={
          <>
            {t('aiTab.own.text')}{' '}
            <HelpLink topic="integrations" section="your-own-ai">
              {t('aiTab.own.help')}
            </HelpLink>
          </>
        }
      >
        <OwnAiProviders />
      </AppsSection>
    </>
  )
}
