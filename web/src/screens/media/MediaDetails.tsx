/*
 * Shows one media item beside or above the library, with its preview, facts and editable name and
 * description. There is no save button: leaving a field saves what has changed. Saving and
 * deleting run through the parent's `attempt`, so their errors appear on the screen and not in
 * this panel. People who may not edit see the same fields disabled and no action buttons.
 */
import { Trash2, Type } from 'lucide-react'
import type { KeyboardEvent } from 'react'
import { Field } from '../../components/forms/Field.tsx'
import { useForm } from '../../components/forms/useForm.ts'
import { useFocusWhileOpen } from '../../components/hooks/useFocusWhileOpen.ts'
import { MediaThumb } from '../../components/media/MediaThumb.tsx'
import { mediaStatus } from '../../components/media/mediaStatus.ts'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { CloseButton } from '../../components/ui/CloseButton.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { deleteMedia, getMediaTexts, type Media, mediaName, updateMedia } from '../../data/media/media.ts'
import { formatNameAndValue } from '../../i18n/formatNameAndValue.ts'
import { type T, useT } from '../../i18n/useT.ts'
import { confirmDelete } from '../../services/confirm.ts'
import { formatBytes } from '../../utils/formatBytes.ts'

interface MediaDetailsProps {
  wsId: string
  media: Media
  canEdit: boolean
  /**
   * Resolves to nothing, so code that depends on success must stand inside the action, as
   * `onClose` does in `handleDelete`.
   */
  attempt: (action: () => unknown) => Promise<void>
  onAddText: () => void
  onClose: () => void
}

/**
 * The preview is given a width-to-height ratio of at least 0.8. A picture of 1000×2000 has the
 * ratio 0.5 and gets 0.8, one of 1600×800 keeps 2, and one without a known size gets a square.
 */
export function MediaDetails(props: MediaDetailsProps) {
  const { wsId, media, canEdit, attempt, onAddText, onClose } = props
  const { t } = useT()
  const ref = useFocusWhileOpen<HTMLElement>()
  const mediaId = media.id
  // An item may lack `variants`, and an empty list hides that line.
  const variants = Object.keys(media.variants ?? {})

  const { fields, hasChanges, change, save } = useForm(getMediaTexts(media))

  // Runs each time a field loses focus, so it must do nothing when no text differs. `save` hands
  // over the changes to send, not the whole form.
  const saveChanges = () =>
    hasChanges && attempt(() => save((changes) => updateMedia(wsId, mediaId, changes)))

  // The question is asked inside `attempt`, where a refusal simply ends the action. The panel
  // closes after the delete has succeeded; on failure it stays open with the item still selected.
  const handleDelete = () =>
    attempt(async () => {
      if (!(await confirmDelete(t, t('media.deleteConfirm')))) return
      await deleteMedia({ wsId, mediaId })
      onClose()
    })

  // The field is not in a form, so Enter would do nothing by itself. Taking the focus away fires
  // `onBlur`, which saves. The text area doesn't use this, because Enter makes a new line there.
  function leaveOnEnter(event: KeyboardEvent<HTMLInputElement>) {
    if (event.key === 'Enter') event.currentTarget.blur()
  }

  return (
    <aside
      ref={ref}
      tabIndex={-1}
      className="bm-card bm-stack bm-media-details"
      aria-label={mediaName(media)}
    >
      <MediaThumb
        media={media}
        variant="full"
        size={256}
        style={{ width: '100%', height: 'auto', aspectRatio: getAspectRatio(media) }}
      />
      <div className="bm-media-facts">
        <p className="bm-hint">{formatProperties(t, media)}</p>
        <CloseButton onClick={onClose} />
      </div>
      {media.status === 'failed' && media.error && <Message tone="danger">{media.error}</Message>}
      <Field label={t('media.name')}>
        <input
          disabled={!canEdit}
          value={fields.name}
          onKeyDown={leaveOnEnter}
          onChange={({ target }) => change({ name: target.value })}
          onBlur={saveChanges}
        />
      </Field>
      <Field label={t('media.altText')}>
        <textarea
          rows={3}
          disabled={!canEdit}
          value={fields.altText}
          onChange={({ target }) => change({ altText: target.value })}
          onBlur={saveChanges}
        />
      </Field>
      {variants.length > 0 && (
        <p className="bm-hint">{formatNameAndValue(t('media.variants'), variants.join(', '))}</p>
      )}
      {canEdit && media.kind === 'image' && media.status === 'ready' && (
        <button type="button" className="bm-btn bm-btn-secondary" onClick={onAddText}>
          <Type size={18} aria-hidden />
          {t('editor.addText')}
        </button>
      )}
      {canEdit && (
        <BusyButton
          className="bm-btn bm-btn-danger"
          icon={<Trash2 size={18} aria-hidden />}
          onClick={handleDelete}
        >
          {t('common.delete')}
        </BusyButton>
      )}
    </aside>
  )
}

/** Limits the height of tall pictures. */
const getAspectRatio = ({ width, height }: Media) => Math.max(0.8, width && height ? width / height : 1)

/**
 * Joins the facts into one line. Empty parts are dropped, so an item without a known size goes
 * straight from its kind to its file size with a single dot between them.
 */
function formatProperties(t: T, media: Media): string {
  const { kind, width, height, bytes } = media
  // Both measures are needed; with one of them missing or zero, no size is shown.
  const size = width && height ? `${width}×${height}` : ''
  const properties = [t(`media.kind.${kind}`), size, formatBytes(bytes), mediaStatus(t, media)]
  return properties.filter(Boolean).join(' · ')
}
