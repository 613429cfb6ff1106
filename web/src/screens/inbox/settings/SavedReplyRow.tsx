/*
 * Shows one saved reply with its blanks highlighted, and supplies `EditableRow` with the inputs,
 * the save and the deletion for it. Opening the form puts the member in the text instead of in the
 * title, which is the first input.
 */
import { type SavedReply, savedReplyTitle } from '../../../../../shared/inbox/savedReply.ts'
import { deleteSavedReply, updateSavedReply } from '../../../data/inbox/savedReplies.ts'
import { findBlanks, selectBlank, splitAtBlanks } from '../blanks.ts'
import { EditableRow } from './EditableRow.tsx'
import type { MemberProps } from './MemberProps.ts'
import { isReplyComplete, ReplyInputs } from './ReplyInputs.tsx'

interface SavedReplyRowProps extends MemberProps {
  reply: SavedReply
}

export function SavedReplyRow({ wsId, canEdit, reply }: SavedReplyRowProps) {
  const { id, title, text } = reply
  // Only title and text go into the form; the id stays outside and addresses the update. Pieces at
  // odd indexes are marked as blanks, which relies on `splitAtBlanks` alternating and starting
  // with plain text: "Open ", "[opening hours]", " today" marks index 1.
  return (
    <EditableRow
      canEdit={canEdit}
      name={savedReplyTitle(reply)}
      stored={{ title, text }}
      isComplete={isReplyComplete}
      onSave={(changes) => updateSavedReply(wsId, id, changes)}
      onDelete={() => deleteSavedReply(wsId, id)}
      setInitialFocus={selectFirstBlank}
      inputs={(fields, change) => <ReplyInputs fields={fields} onChange={change} />}
    >
      <strong>{savedReplyTitle(reply)}</strong>
      <p className="bm-reply-text">
        {splitAtBlanks(text).map((piece, index) =>
          // biome-ignore lint/suspicious/noArrayIndexKey: the pieces have no ids.
          index % 2 === 1 ? <mark key={index}>{piece}</mark> : piece,
        )}
      </p>
    </EditableRow>
  )
}

/** Focuses the text and selects its first blank, such as "[opening hours]", if there is one. */
function selectFirstBlank(row: HTMLElement): void {
  // Without a text area in the row, the focus stays where it is.
  const area = row.querySelector('textarea')
  if (area) selectBlank(area, findBlanks(area.value)[0] ?? '')
}
