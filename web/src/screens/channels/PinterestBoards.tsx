/*
 * Lets a member choose a channel's default board, reload the boards and create a new one. The
 * boards and the current default are read from the channel prop, so a server call shows its effect
 * only once a new channel is passed in. The server calls go through useSubmit, and a failure
 * appears as the error at the bottom. The exception is a missing board permission on creation,
 * which leads to a notice to reconnect instead.
 */
import { Plus, RefreshCw } from 'lucide-react'
import { useState } from 'react'
import type { Channel } from '../../../../shared/channels/channelHealth.ts'
import { PINTEREST_BOARD_NAME_MAX } from '../../../../shared/channels/pinterestBoards.ts'
import { ActionSelect } from '../../components/forms/ActionSelect.tsx'
import { Field } from '../../components/forms/Field.tsx'
import { useSubmit } from '../../components/forms/useSubmit.ts'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { Message } from '../../components/ui/Message.tsx'
import {
  createPinterestBoard,
  lacksBoardPermission,
  refreshPinterestBoards,
  setPinterestDefaultBoard,
} from '../../data/channels/boards.ts'
import { useT } from '../../i18n/useT.ts'

interface PinterestBoardsProps {
  wsId: string
  channel: Channel
  canEdit: boolean
  /**
   * Without it, the notice about the missing permission appears without a button.
   */
  onReconnect?: () => void
}

export function PinterestBoards({ wsId, channel, canEdit, onReconnect }: PinterestBoardsProps) {
  const { t } = useT()
  const { id: channelId, meta } = channel
  const boards = meta?.boards ?? []
  // A default that isn't among the boards counts as none. With the boards b1 and b2, a default of
  // b2 stays b2, while "gone" becomes empty and brings up the option that asks for a choice.
  const current = boards.find(({ id }) => id === meta?.defaultBoardId)?.id ?? ''

  const [name, setName] = useState('')
  const [isFormOpen, setIsFormOpen] = useState(false)
  const [isSavingChoice, setIsSavingChoice] = useState(false)
  const [needsReconnect, setNeedsReconnect] = useState(false)

  // A success clears and closes the form. A missing permission is handled here and not thrown on,
  // so it doesn't show up as an error as well. Any other failure is rethrown for useSubmit, and
  // the form stays open with its text.
  const { busy, error, attempt, handleSubmit } = useSubmit(async () => {
    try {
      await createPinterestBoard({ wsId, channelId, name: name.trim() })
      closeForm()
    } catch (failure) {
      if (!lacksBoardPermission(failure)) throw failure
      setNeedsReconnect(true)
      // Closes the form without closeForm, which would also clear the name. The member finds it
      // again when reopening the form after reconnecting.
      setIsFormOpen(false)
    }
  })

  // The empty option and the board that is already the default cause no request.
  async function choose(boardId: string) {
    if (!boardId || boardId === current) return
    setIsSavingChoice(true)
    await attempt(() => setPinterestDefaultBoard({ wsId, channelId, boardId }))
    // This line is reached after a failed request too, because attempt turns the failure into the
    // error message. Otherwise the select would stay locked.
    setIsSavingChoice(false)
  }

  // Leaves the name alone, so text kept from a refused attempt reappears. The notice goes away
  // because the next try may succeed.
  function openForm() {
    setNeedsReconnect(false)
    setIsFormOpen(true)
  }

  function closeForm() {
    setName('')
    setIsFormOpen(false)
  }

  // Viewers see the select, but locked, and neither the buttons nor the form. For editors, the
  // open form takes the place of the two buttons, and a name made only of spaces can't be
  // submitted.
  return (
    <div className="bm-stack">
      {boards.length === 0 ? (
        <Message tone="warn">{t('channels.pinterest.noBoards')}</Message>
      ) : (
        <Field label={t('channels.pinterest.defaultBoard')}>
          <ActionSelect value={current} disabled={!canEdit || isSavingChoice} onPick={choose}>
            {!current && <option value="">{t('channels.pinterest.pickBoard')}</option>}
            {boards.map((board) => (
              <option key={board.id} value={board.id}>
                {board.name}
              </option>
            ))}
          </ActionSelect>
        </Field>
      )}
      {canEdit && !isFormOpen && (
        <div className="bm-row">
          <BusyButton
            className="bm-btn bm-btn-secondary bm-btn-small"
            icon={<RefreshCw size={16} />}
            onClick={() => attempt(() => refreshPinterestBoards({ wsId, channelId }))}
          >
            {t('channels.pinterest.refreshBoards')}
          </BusyButton>
          <button
            type="button"
            className="bm-btn bm-btn-secondary bm-btn-small"
            onClick={() => attempt(openForm)}
          >
            <Plus size={16} aria-hidden /> {t('channels.pinterest.newBoard')}
          </button>
        </div>
      )}
      {canEdit && isFormOpen && (
        <form className="bm-stack" onSubmit={handleSubmit}>
          <Field label={t('channels.pinterest.boardName')} hint={t('channels.pinterest.newBoardHint')}>
            <input
              // biome-ignore lint/a11y/noAutofocus: the member has just opened the form.
              autoFocus
              maxLength={PINTEREST_BOARD_NAME_MAX}
              placeholder={t('channels.pinterest.boardNamePlaceholder')}
              value={name}
              onChange={({ target }) => setName(target.value)}
            />
          </Field>
          <div className="bm-row">
            <button
              type="button"
              className="bm-btn bm-btn-secondary"
              disabled={busy}
              onClick={() => attempt(closeForm)}
            >
              {t('common.cancel')}
            </button>
            <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={busy} disabled={!name.trim()}>
              {t('channels.pinterest.createBoard')}
            </BusyButton>
          </div>
        </form>
      )}
      {needsReconnect && (
        <Message tone="warn">
          {t('channels.pinterest.needsReconnect')}{' '}
          {onReconnect && (
            <button type="button" className="bm-link" onClick={onReconnect}>
              {t('channels.reconnect')}
            </button>
          )}
        </Message>
      )}
      {error && <Message tone="danger">{error}</Message>}
    </div>
  )
}
