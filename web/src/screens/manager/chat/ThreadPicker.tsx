/*
 * Shows a button with the number of chats, which opens a popover for switching to a chat or
 * deleting one. The picker owns only the open state; the chats, the shown id and both actions come
 * from its parent. A pick passes through the picker, which closes the popover first, while a
 * deletion goes straight to the parent's callback.
 */
import { Trash2 } from 'lucide-react'
import { useState } from 'react'
import type { ManagerThread } from '../../../../../shared/manager/agent.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { Popover } from '../../../components/dialogs/Popover.tsx'
import { IconAction } from '../../../components/ui/IconAction.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { confirmOpen } from '../../../services/confirm.ts'
import { isWaiting } from '../../../services/listState.ts'
import type { LiveList } from '../../../services/useLiveList.ts'
import { formatDateTime } from '../../../utils/time.ts'

interface ThreadPickerProps {
  list: LiveList<ManagerThread>
  shownId: string | null
  onPick: (threadId: string) => void
  onDelete: (threadId: string) => Promise<void>
}

export function ThreadPicker({ list, ...choice }: ThreadPickerProps) {
  const { t } = useT()
  const [isOpen, setIsOpen] = useState(false)
  // A dash replaces the number while the list is waiting or has an error, because a count of 0
  // would look like a real result.
  const label = t('manager.chats', { n: isWaiting(list) || list.error ? '–' : list.items.length })

  // Passed to the list after the `choice` spread, so that it replaces the parent's `onPick`. In
  // the reverse order the popover would stay open after a pick.
  function pick(threadId: string) {
    setIsOpen(false)
    choice.onPick(threadId)
  }

  return (
    <div>
      <button
        type="button"
        className="bm-btn bm-btn-ghost bm-btn-small"
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(!isOpen)}
      >
        {label}
      </button>
      <Popover
        open={isOpen}
        // A deletion is confirmed in a dialog outside the popover. Clicks there must not close the popover.
        onClose={() => confirmOpen.get() || setIsOpen(false)}
        label={label}
        align="right"
        width={360}
      >
        <ThreadList list={list} {...choice} onPick={pick} />
      </Popover>
    </div>
  )
}

function ThreadList({ list, shownId, onPick, onDelete }: ThreadPickerProps) {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  // Decides by the items alone: chats that are already there stay visible even if the list has an
  // error.
  if (list.items.length === 0) {
    return (
      <LoadingOrError list={list}>
        <p className="bm-secondary">{t('manager.noChats')}</p>
      </LoadingOrError>
    )
  }
  // Only an undefined title becomes the text for a new chat. The same title names the item for the
  // delete button, which is left out without edit rights.
  return (
    <ul className="bm-popover-list bm-threads">
      {list.items.map(({ id, title = t('manager.newChat'), lastMessageAt }) => (
        <li key={id}>
          <button
            type="button"
            className="bm-menu-item"
            aria-current={id === shownId || undefined}
            onClick={() => onPick(id)}
          >
            <span>{title}</span>
            <small>{formatDateTime(lastMessageAt, zoneOf(current))}</small>
          </button>
          {canEdit && (
            <IconAction
              icon={<Trash2 size={18} />}
              label={t('common.delete')}
              itemName={title}
              onClick={() => onDelete(id)}
            />
          )}
        </li>
      ))}
    </ul>
  )
}
