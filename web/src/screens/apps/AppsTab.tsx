/*
 * Lays out the cards for connecting other services in three sections: contacts, bookings and work
 * with AI apps. Anyone in the workspace sees the sections, but a user who isn't an owner gets a
 * note in the third one, and the key list and the form for making a key by hand are left out.
 * Those two sit in a plain div because ApiKeyList brings its own AppsSection.
 */
import { Fold } from '../../components/ui/Fold.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { AppsSection } from './AppsSection.tsx'
import { AgentApps } from './agents/AgentApps.tsx'
import { ApiKeyList } from './agents/ApiKeyList.tsx'
import { ManualApiKeyForm } from './agents/ManualApiKeyForm.tsx'
import { BookingsCard } from './bookings/BookingsCard.tsx'
import { StripeSalesCard } from './bookings/StripeSalesCard.tsx'
import { LinkTagsCard } from './LinkTagsCard.tsx'
import { MailchimpCard } from './mailchimp/MailchimpCard.tsx'
import { SourceCards } from './SourceCards.tsx'

export function AppsTab() {
  const { t } = useT()
  const { current, isOwner } = useWorkspace()
  // There may be no current workspace, but SourceCards needs a string for its links.
  const wsId = current?.id ?? ''

  return (
    <>
      <AppsSection title={t('apps.contacts.title')} text={t('apps.contacts.text')}>
        <MailchimpCard />
        <SourceCards wsId={wsId} />
      </AppsSection>
      <AppsSection title={t('apps.bookings.title')} text={t('apps.bookings.text')}>
        <BookingsCard />
        <StripeSalesCard />
        <LinkTagsCard />
      </AppsSection>
      <AppsSection title={t('apps.work.title')} text={t('apps.work.text')}>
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
