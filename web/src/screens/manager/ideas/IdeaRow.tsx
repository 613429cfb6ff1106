/*
 * Shows one idea with its date and, for members who may edit, the actions on it. An idea that is
 * not yet used can be turned into a post: the link hands its id and text to the compose screen in
 * the router's state. Marking and deleting run through one useAttempt, so whichever fails reports
 * in the same message. The status shown comes from the prop, not from local state.
 */
import { Trash2 } from 'lucide-react'
import { useId } from 'react'
import { Link } from 'react-router'
import type { Idea } from '../../../../../shared/manager/idea.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { IconAction } from '../../../components/ui/IconAction.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { deleteIdea, updateIdea } from '../../../data/manager/ideas.ts'
import { useT } from '../../../i18n/useT.ts'
import { confirmDelete } from '../../../services/confirm.ts'
import { formatDateTime } from '../../../utils/time.ts'

interface IdeaRowProps {
  wsId: string
  idea: Idea
  zone: string
  canEdit: boolean
}

export function IdeaRow({ wsId, idea, zone, canEdit }: IdeaRowProps) {
  const { id, text, status, createdAt } = idea
  const { t } = useT()
  // Every row has the same button labels, so the controls point to this id to tell a screen reader
  // which idea they act on.
  const textId = useId()
  const { error, attempt } = useAttempt()
  const isUsed = status === 'used'

  // Writes the opposite of the status last rendered: 'used' becomes 'open', and anything else
  // becomes 'used'.
  const toggleUsed = () => attempt(() => updateIdea(wsId, id, { status: isUsed ? 'open' : 'used' }))

  async function handleDelete() {
    // Nothing is deleted unless the confirmation resolves to a truthy value.
    if (await confirmDelete(t, t('ideas.deleteConfirm'))) await attempt(() => deleteIdea(wsId, id))
  }

  return (
    <li>
      <div className={isUsed ? 'bm-idea-used' : undefined}>
        <p id={textId} className="bm-idea-text">
          {text}
        </p>
        <p className="bm-hint">
          {[formatDateTime(createdAt, zone), isUsed && t('ideas.used')].filter(Boolean).join(' · ')}
        </p>
      </div>
      {canEdit && (
        <>
          <div className="bm-row">
            {!isUsed && (
              <Link
                className="bm-btn bm-btn-secondary bm-btn-small"
                to={`/w/${wsId}/compose`}
                state={{ idea: { id, text } }}
                aria-describedby={textId}
              >
                {t('ideas.makePost')}
              </Link>
            )}
            <BusyButton
              className="bm-btn bm-btn-ghost bm-btn-small"
              aria-describedby={textId}
              onClick={toggleUsed}
            >
              {t(isUsed ? 'ideas.reopen' : 'ideas.markUsed')}
            </BusyButton>
          </div>
          <IconAction
            icon={<Trash2 size={18} />}
            label={t('common.delete')}
            aria-describedby={textId}
            onClick={handleDelete}
          />
        </>
      )}
      {error && <Message tone="danger">{error}</Message>}
    </li>
  )
}
