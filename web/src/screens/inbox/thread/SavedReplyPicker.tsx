import { type KeyboardEvent, useState } from 'react'
import { Link } from 'react-router'
import { fillSavedReply, type SavedReply, savedReplyTitle } from '../../../../../shared/inbox/savedReply.ts'
import { truncate } from '../../../../../shared/truncate.ts'
import { Popover } from '../../../components/dialogs/Popover.tsx'
import { useT } from '../../../i18n/useT.ts'
import { isEnter } from '../../../utils/isEnter.ts'

interface SavedReplyPickerProps {
  wsId: string
  open: boolean
  onClose: () => void
  replies: SavedReply[]
  participantName: string | undefined
  onInsert: (text: string) => void
}

export function SavedReplyPicker({ open, onClose, ...choice }: SavedReplyPickerProps) {
  const { t } = useT()
  return (
    <Popover open={open} onClose={onClose} label={t('inbox.savedReplies')} above width={360}>
      <SavedReplyChoice {...choice} />
    </Popover>
  )
}

const PREVIEW_LENGTH = 90

const preview = (text: string) =>
  text.length > PREVIEW_LENGTH ? `${truncate(text, PREVIEW_LENGTH)}...` : text

function SavedReplyChoice({
  wsId,
  replies,
  participantName,
  onInsert,
}: Omit<SavedReplyPickerProps, 'open' | 'onClose'>) {
  const { t } = useT()
  const [search, setSearch] = useState('')
  const query = search.trim().toLowerCase()
  const offered = replies.filter(({ title, text }) =>
    [title, text].some((part) => part.toLowerCase().includes(query)),
  )

  const insert = ({ text }: SavedReply) => onInsert(fillSavedReply(text, participantName))

  function handleKey(event: KeyboardEvent) {
    if (!isEnter(event) || !offered[0]) return
    // Otherwise, the same Enter would replace the selected blank of the answer by a line break.
    event.preventDefault()
    insert(offered[0])
  }

  if (replies.length === 0) {
    return (
      <>
        <p className="bm-small bm-secondary">{t('inbox.savedRepliesEmpty')}</p>
        <Link className="bm-btn bm-btn-secondary bm-btn-small" to={`/w/${wsId}/chat/settings`}>
          {t('chatSettings.title')}
        </Link>
      </>
    )
  }

  return (
    <>
      <input
        className="bm-input"
        type="search"
        placeholder={t('inbox.savedReplies')}
        aria-label={t('inbox.savedReplies')}
        value={search}
        onChange={({ target }) => setSearch(target.value)}
        onKeyDown={handleKey}
      />
      <div className="bm-popover-list">
        {offered.map((reply) => (
          <button
            key={reply.id}
            type="button"
            className="bm-menu-item bm-saved-reply"
            onClick={() => insert(reply)}
          >
            <strong>{savedReplyTitle(reply)}</strong>
            <span className="bm-small bm-muted">{preview(reply.text)}</span>
          </button>
        ))}
      </div>
    </>
  )
}
