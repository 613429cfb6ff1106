import { AddForm } from '../../../components/forms/AddForm.tsx'
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { createSavedReply, useSavedReplies } from '../../../data/inbox/savedReplies.ts'
import { useT } from '../../../i18n/useT.ts'
import type { MemberProps } from './MemberProps.ts'
import { isReplyComplete, ReplyInputs } from './ReplyInputs.tsx'
import { SavedReplyRow } from './SavedReplyRow.tsx'
import { ShortList } from './ShortList.tsx'
import { useChangedIds } from './useChangedIds.ts'

export function SavedRepliesCard(member: MemberProps) {
  const { wsId, uid, canEdit } = member
  const { t } = useT()
  const [changedIds, addChangedId] = useChangedIds()
  const title = t('settings.inbox.savedReplies')
  return (
    <AccountCard title={title}>
      <ShortList
        name={title}
        list={useSavedReplies(wsId)}
        textOf={(reply) => `${reply.title} ${reply.text}`}
        changedIds={changedIds}
        empty={t('inbox.savedRepliesEmpty')}
      >
        {(shown) => (
          <ul className="bm-settings-rows">
            {shown.map((reply) => (
              <SavedReplyRow key={reply.id} {...member} reply={reply} onChanged={addChangedId} />
            ))}
          </ul>
        )}
      </ShortList>
      {canEdit && (
        <AddForm
          empty={{ title: '', text: '' }}
          label={t('settings.inbox.addReply')}
          isComplete={isReplyComplete}
          onAdd={async (reply) => addChangedId(await createSavedReply(wsId, reply, uid))}
        >
          {(fields, change) => <ReplyInputs fields={fields} onChange={change} />}
        </AddForm>
      )}
    </AccountCard>
  )
}
