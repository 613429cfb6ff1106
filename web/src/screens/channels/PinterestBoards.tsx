import { Plus, RefreshCw } from 'lucide-react'
import { useState } from 'react'
import type { Channel } from '../../../../shared/channels/channelHealth.ts'
import { PINTEREST_BOARD_NAME_MAX } from '../../../../shared/channels/pinterestBoards.ts'
import { ActionSelect } from '../../components/forms/ActionSelect.tsx'
import { Field } from '../../components/forms/Field.tsx'
import { useFormDraft } from '../../components/forms/useFormDraft.ts'
import { useSubmit } from '../../components/forms/useSubmit.ts'
import { useIsMounted } from '../../components/hooks/useIsMounted.ts'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { Message } from '../../components/ui/Message.tsx'
import {
  createPinterestBoard,
  lacksBoardPermission,
  refreshPinterestBoards,
  setPinterestDefaultBoard,
} from '../../data/channels/boards.ts'
import { i18nError } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'

interface PinterestBoardsProps {
  wsId: string
  channel: Channel
  canEdit: boolean
  onReconnect?: () => void
}

export function PinterestBoards({ wsId, channel, canEdit, onReconnect }: PinterestBoardsProps) {
  const { t } = useT()
  const isMounted = useIsMounted()
  const { id: channelId, meta } = channel
  const boards = meta?.boards ?? []
  const current = boards.find(({ id }) => id === meta?.defaultBoardId)?.id ?? ''

  const { fields, change, reset, save } = useFormDraft(
    `board.${wsId}.${channelId}`,
    { name: '' },
    { deleteOnLeave: true },
  )
  const name = fields.name.trim()
  const [isFormOpen, setIsFormOpen] = useState(name !== '')
  const [isSavingChoice, setIsSavingChoice] = useState(false)
  const [needsReconnect, setNeedsReconnect] = useState(false)

  const { busy, error, attempt, handleSubmit } = useSubmit(async () => {
    try {
      await save(() => createPinterestBoard({ wsId, channelId, name }), {
        onSaved: (_, hasTypedOn) => setIsFormOpen(hasTypedOn),
      })
    } catch (failure) {
      if (!lacksBoardPermission(failure)) throw failure
      if (!isMounted())
        throw i18nError('channels.pinterest.needsReconnect', 'Pinterest allows no new boards.')
      setNeedsReconnect(true)
      setIsFormOpen(false)
    }
  })

  async function choose(boardId: string) {
    if (!boardId || boardId === current) return
    setIsSavingChoice(true)
    await attempt(() => setPinterestDefaultBoard({ wsId, channelId, boardId }))
    setIsSavingChoice(false)
  }

  function openForm() {
    setNeedsReconnect(false)
    setIsFormOpen(true)
  }

  function cancel() {
    reset(fields)
    setIsFormOpen(false)
  }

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
              maxLength={PINTEREST_BOARD_NAME_MAX}
              placeholder={t('channels.pinterest.boardNamePlaceholder')}
              value={fields.name}
              onChange={({ target }) => change({ name: target.value })}
            />
          </Field>
          <div className="bm-row">
            <button
              type="button"
              className="bm-btn bm-btn-secondary"
              disabled={busy}
              onClick={() => attempt(cancel)}
            >
              {t('common.cancel')}
            </button>
            <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={busy} disabled={!name}>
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
