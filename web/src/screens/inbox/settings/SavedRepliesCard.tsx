/*
 * Lists the saved replies of a workspace, with an add form below for members who can edit. Replies
 * come from `useSavedReplies`, and each gets a row that handles its own editing and deletion. The
 * add form and the rows use the same inputs and the same completeness check, so a reply that can
 * be added can also be saved later.
 */
import { AddForm } from '../../../components/forms/AddForm.tsx'
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { createSavedReply, useSavedReplies } from '../../../data/inbox/savedReplies.ts'
import { useT } from '../../../i18n/useT.ts'
import type { MemberProps } from './MemberProps.ts'
import { isReplyComplete, ReplyInputs } from './ReplyInputs.tsx'
import { SavedReplyRow } from './SavedReplyRow.tsx'

export function SavedRepliesCard(member: MemberProps) {
  const { wsId, uid, canEdit } = member
  const { t } = useT()
  // The loading, error and empty states show only while there are no items, so replies that are
  // already there stay visible.
  const replies = useSavedReplies(wsId)
  const title = t('settings.inbox.savedReplies')
  return (
    <AccountCard title={title}>
      {replies.items.length === 0 && (
        <LoadingOrError list={replies}>
          <p className="bm-secondary">{t('inbox.savedRepliesEmpty')}</p>
        </LoadingOrError>
      )}
      <ul aria-label={title} className="bm-settings-rows">
        {replies.items.map((reply) => (
          <SavedReplyRow key={reply.id} {...member} reply={reply} />
        ))}
      </ul>
      {canEdit && (
        <AddForm
          empty={{ title: '', text: '' }}
          label={t('settings.inbox.addReply')}
          isComplete={isReplyComplete}
          onAdd={(reply) => createSavedReply(wsId, reply, uid)}
        >
          {(fields, change) => <ReplyInputs fields={fields} onChange={change} />}
        </AddForm>
      )}
    </AccountCard>
  )
}
