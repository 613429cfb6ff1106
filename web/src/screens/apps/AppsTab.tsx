import type { ReactNode } from 'react'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { AgentApps } from './agents/AgentApps.tsx'
import { ApiKeyList } from './agents/ApiKeyList.tsx'
import { ManualApiKeyForm } from './agents/ManualApiKeyForm.tsx'
import './AppsTab.css'
import { BookingsCard } from './bookings/BookingsCard.tsx'
import { StripeSalesCard } from './bookings/StripeSalesCard.tsx'
import { Fold } from './Fold.tsx'
import { LinkTagsCard } from './LinkTagsCard.tsx'
import { MailchimpCard } from './mailchimp/MailchimpCard.tsx'
import { SectionHeading } from './SectionHeading.tsx'
import { SourceCards } from './SourceCards.tsx'

/** Everything that ties the workspace to an outside service. */
export function AppsTab() {
  const { t } = useT()
  const { current, isOwner } = useWorkspace()
  const wsId = current?.id ?? ''

  return (
    <>
      <AppsSection name="contacts">
        <MailchimpCard />
        <SourceCards wsId={wsId} />
      </AppsSection>
      <AppsSection name="bookings">
        <BookingsCard />
        <StripeSalesCard />
        <LinkTagsCard />
      </AppsSection>
      <AppsSection name="work">
        {!isOwner && <p className="bm-card">{t('apikeys.ownerOnly')}</p>}
        <AgentApps />
      </AppsSection>
      {isOwner && (
        <div className="bm-app-section">
          <ApiKeyList />
          <Fold className="bm-card" title={t('apps.advanced.title')}>
            <p className="bm-secondary">{t('apps.advanced.text')}</p>
            <ManualApiKeyForm />
          </Fold>
        </div>
      )}
    </>
  )
}

interface AppsSectionProps {
  name: 'contacts' | 'bookings' | 'work'
  children: ReactNode
}

function AppsSection({ name, children }: AppsSectionProps) {
  const { t } = useT()
  const title = t(`apps.${name}.title`)
  return (
    <section className="bm-app-section" aria-label={title}>
      <SectionHeading title={title} text={t(`apps.${name}.text`)} />
      {children}
    </section>
  )
}
