import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { createSavedReply, useSavedReplies } from '../../../data/inbox/savedReplies.ts'
import { useT } from '../../../i18n/useT.ts'
import { AddForm } from './AddForm.tsx'
import type { MemberProps } from './member.ts'
import { isReplyComplete, ReplyInputs } from './ReplyInputs.tsx'
import { SavedReplyRow } from './SavedReplyRow.tsx'
import { ShortList } from './ShortList.tsx'
import { useTouched } from './useTouched.ts'

export function SavedRepliesCard({ wsId, uid, canEdit }: MemberProps) {
  const { t } = useT()
  const replies = useSavedReplies(wsId)
  const [touched, touch] = useTouched()
  const title = t('settings.inbox.savedReplies')
  return (
    <AccountCard title={title}>
      <ShortList
        name={title}
        list={replies}
        textOf={(reply) => `${reply.title} ${reply.text}`}
        touched={touched}
        empty={t('inbox.savedRepliesEmpty')}
      >
        {(shown) => (
          <ul className="bm-settings-rows">
            {shown.map((reply) => (
              <SavedReplyRow key={reply.id} wsId={wsId} reply={reply} canEdit={canEdit} onTouch={touch} />
            ))}
          </ul>
        )}
      </ShortList>
      {canEdit && (
        <AddForm
          name={`savedReply.${wsId}`}
          empty={{ title: '', text: '' }}
          label={t('settings.inbox.addReply')}
          isComplete={isReplyComplete}
          onAdd={async (reply) => touch(await createSavedReply(wsId, reply, uid))}
        >
          {(fields, change) => <ReplyInputs fields={fields} onChange={change} />}
        </AddForm>
      )}
    </AccountCard>
  )
}
