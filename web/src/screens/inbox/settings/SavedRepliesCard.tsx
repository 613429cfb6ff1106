import { AddForm } from '../../../components/forms/AddForm.tsx'
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { createSavedReply, useSavedReplies } from '../../../data/inbox/savedReplies.ts'
import { useT } from '../../../i18n/useT.ts'
import type { MemberProps } from './MemberProps.ts'
import { isReplyComplete, ReplyInputs } from './ReplyInputs.tsx'
import { SavedReplyRow } from './SavedReplyRow.tsx'
import { ShortList } from './ShortList.tsx'
import { useChangedIds } from './useChangedIds.ts'
import { useEditedRows } from './useEditedRows.ts'

export function SavedRepliesCard(member: MemberProps) {
  const { wsId, uid, canEdit } = member
  const { t } = useT()
  const storageKey = `savedReply.${wsId}`
  const { rows, editedIds, isDeleted } = useEditedRows(uid, `${storageKey}.`, useSavedReplies(wsId), 'title')
  const [changedIds, addChangedId] = useChangedIds()
  const title = t('settings.inbox.savedReplies')
  return (
    <AccountCard title={title}>
      <ShortList
        name={title}
        list={rows}
        textOf={(reply) => `${reply.title} ${reply.text}`}
        changedIds={[...changedIds, ...editedIds]}
        empty={t('inbox.savedRepliesEmpty')}
      >
        {(shown) => (
          <ul className="bm-settings-rows">
            {shown.map((reply) => (
              <SavedReplyRow
                key={reply.id}
                {...member}
                storageKey={`${storageKey}.${reply.id}`}
                reply={reply}
                isDeleted={isDeleted(reply.id)}
                onChanged={addChangedId}
              />
            ))}
          </ul>
        )}
      </ShortList>
      {canEdit && (
        <AddForm
          name={storageKey}
          empty={{ title: '', text: '' }}
          label={t('settings.inbox.addReply')}
          isComplete={isReplyComplete}
          onAdd={async (reply, id) => {
            await createSavedReply(wsId, id, reply, uid)
            addChangedId(id)
          }}
        >
          {(fields, change) => <ReplyInputs fields={fields} onChange={change} />}
        </AddForm>
      )}
    </AccountCard>
  )
}
