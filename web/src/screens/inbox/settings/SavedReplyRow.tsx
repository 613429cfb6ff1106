import { type SavedReply, savedReplyTitle } from '../../../../../shared/inbox/savedReply.ts'
import { deleteSavedReply, updateSavedReply } from '../../../data/inbox/savedReplies.ts'
import { blanksOf, selectBlank, splitAtBlanks } from '../blanks.ts'
import { EditableRow } from './EditableRow.tsx'
import { isReplyComplete, ReplyInputs } from './ReplyInputs.tsx'

interface SavedReplyRowProps {
  wsId: string
  reply: SavedReply
  canEdit: boolean
  onTouch: (id: string) => void
}

export function SavedReplyRow({ wsId, reply, canEdit, onTouch }: SavedReplyRowProps) {
  const { id, title, text } = reply
  return (
    <EditableRow
      id={id}
      name={savedReplyTitle(reply)}
      stored={{ title, text }}
      canEdit={canEdit}
      isComplete={isReplyComplete}
      onSave={(fields) => {
        onTouch(id)
        return updateSavedReply(wsId, id, fields)
      }}
      onDelete={() => deleteSavedReply(wsId, id)}
      startWriting={startAtBlank}
      inputs={(fields, change) => <ReplyInputs fields={fields} onChange={change} />}
    >
      <strong>{savedReplyTitle(reply)}</strong>
      <p className="bm-reply-text">
        {splitAtBlanks(text).map((piece, index) =>
          // biome-ignore lint/suspicious/noArrayIndexKey: a piece is its place.
          index % 2 === 1 ? <mark key={index}>{piece}</mark> : piece,
        )}
      </p>
    </EditableRow>
  )
}

/** Most people come to fill one in. */
function startAtBlank(row: HTMLElement): void {
  const area = row.querySelector('textarea')
  if (area) selectBlank(area, blanksOf(area.value)[0] ?? '')
}
