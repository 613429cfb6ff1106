/*
 * Puts together the chat settings page: a header and, below it, one card per kind of setting. The
 * outer component picks the workspace and the inner one gathers the ids and the edit right that
 * the cards for replies, tags and contact fields take as props. The pause card gets no props
 * because it reads the workspace itself.
 */
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { ContactFieldsCard } from './ContactFieldsCard.tsx'
import { InboxPauseSettings } from './InboxPauseSettings.tsx'
import type { MemberProps } from './MemberProps.ts'
import { SavedRepliesCard } from './SavedRepliesCard.tsx'
import { TagsCard } from './TagsCard.tsx'
import './ChatSettingsScreen.css'

export function ChatSettingsScreen() {
  const { t } = useT()
  const { current } = useWorkspace()
  // The key remounts the body when the workspace changes, so no half-filled form carries over into
  // another workspace.
  return (
    <>
      <PageHeader help="inbox" title={t('chatSettings.title')} subtitle={t('chatSettings.subtitle')} />
      <ChatSettingsBody key={current?.id} />
    </>
  )
}

function ChatSettingsBody() {
  const { t } = useT()
  const { user } = useAuth()
  const { current, canEdit } = useWorkspace()
  // The cards need both ids, so nothing is rendered until workspace and user are there.
  if (!current || !user) return null
  const member: MemberProps = { wsId: current.id, uid: user.uid, canEdit }
  return (
    <div className="bm-inbox-settings">
      <InboxPauseSettings />
      <SavedRepliesCard {...member} />
      <TagsCard {...member} />
      <ContactFieldsCard {...member} />
      <AccountCard title={t('settings.inbox.notifications')}>
        <p className="bm-secondary">{t('settings.inbox.notificationsHint')}</p>
      </AccountCard>
    </div>
  )
}
