/*
 * Lets the person pick the board for a target, with the channel's default board as the empty
 * choice. The boards come from the channel's `meta`; without any, a warning replaces the field.
 */
import type { Channel } from '../../../../../shared/channels/channelHealth.ts'
import type { PostTarget } from '../../../../../shared/posts/post.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useT } from '../../../i18n/useT.ts'

interface TargetBoardSelectProps {
  target: PostTarget
  channel: Channel | undefined
  editable: boolean
  patch: (change: Partial<PostTarget>) => void
}

export function TargetBoardSelect({ target, channel, editable, patch }: TargetBoardSelectProps) {
  const { t } = useT()
  const { boards, defaultBoardId } = channel?.meta ?? {}
  // Also covers a missing channel or `meta`, as `boards` is undefined then.
  if (!Array.isArray(boards) || boards.length === 0) {
    return <Message tone="warn">{t('composer.pinterest.noBoards')}</Message>
  }
  // Null and undefined both select the empty option, and choosing that option patches null back
  // in.
  const boardId = target.boardId ?? ''
  const defaultBoard = boards.find(({ id }) => id === defaultBoardId)
  // A chosen board that has left the list gets an option of its own. Without it the select would
  // show another choice than the one the target holds.
  const isGone = boardId !== '' && !boards.some(({ id }) => id === boardId)
  return (
    <Field label={t('composer.pinterest.board')}>
      <select
        disabled={!editable}
        value={boardId}
        onChange={({ target: { value } }) => patch({ boardId: value || null })}
      >
        <option value="">
          {defaultBoard
            ? t('composer.pinterest.defaultBoard', { name: defaultBoard.name })
            : t('composer.pinterest.pickBoard')}
        </option>
        {isGone && <option value={boardId}>{t('composer.pinterest.missingBoard')}</option>}
        {boards.map(({ id, name }) => (
          <option key={id} value={id}>
            {name}
          </option>
        ))}
      </select>
    </Field>
  )
}
