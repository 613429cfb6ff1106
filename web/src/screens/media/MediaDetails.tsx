import { Trash2, Type } from 'lucide-react'
import { type KeyboardEvent, useEffect, useEffectEvent, useRef } from 'react'
import { mediaIdsOf } from '../../../../shared/posts/findMissingReference.ts'
import { Field } from '../../components/forms/Field.tsx'
import { UnsavedHint } from '../../components/forms/UnsavedHint.tsx'
import { useRecordEdit } from '../../components/forms/useRecordEdit.ts'
import { MediaThumb } from '../../components/media/MediaThumb.tsx'
import { mediaStatus } from '../../components/media/mediaStatus.ts'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { CloseButton } from '../../components/ui/CloseButton.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { useBrand } from '../../data/brand/brand.ts'
import { deleteMedia, getMediaTexts, type Media, updateMedia } from '../../data/media/media.ts'
import { listLivePageNames } from '../../data/pages/listLivePageNames.ts'
import { countPublishablePosts } from '../../data/posts/countPosts.ts'
import { formatNameAndValue } from '../../i18n/formatNameAndValue.ts'
import { type T, useT } from '../../i18n/useT.ts'
import { confirmDelete } from '../../services/confirm.ts'
import { useReconnectCount } from '../../services/reachability.ts'
import { createQueuedError } from '../../services/waitForDelivery.ts'
import { formatBytes } from '../../utils/formatBytes.ts'

interface MediaDetailsProps {
  wsId: string
  media: Media
  draftKey: string
  canEdit: boolean
  attempt: (action: () => unknown) => Promise<void>
  onAddText: () => void
  onClose: () => void
}

export function MediaDetails(props: MediaDetailsProps) {
  const { wsId, media, draftKey, canEdit, attempt, onAddText, onClose } = props
  const { t } = useT()
  const ref = useRef<HTMLElement>(null)
  const mediaId = media.id
  const variants = Object.keys(media.variants ?? {})
  const isLogo = useBrand(wsId).kit?.logoMediaId === mediaId

  const edit = useRecordEdit(draftKey, getMediaTexts(media))
  const { name, altText } = canEdit ? edit.fields : edit.stored
  /**
   * The typed texts have been sent to the server. Stays true if the save failed, so that not every blur sends them
   * again.
   */
  const isSent = useRef(false)
  /** The member has declined to overwrite newer texts. The typed texts must not be sent again after a reconnection. */
  const hasDeclined = useRef(false)

  useEffect(() => void ref.current?.scrollIntoView({ block: 'nearest' }), [])

  function change(changes: Partial<typeof edit.fields>) {
    isSent.current = false
    hasDeclined.current = false
    edit.change(changes)
  }

  function save() {
    if (!canEdit || !edit.hasChanges || isSent.current) return
    isSent.current = true
    void attempt(async () => {
      const saved = edit.save({
        write: (changes, check) => updateMedia(wsId, mediaId, changes, check),
        describe: Object.values,
      })
      hasDeclined.current = !(await saved.catch(throwSaveError))
    })
  }

  // Saves texts that an earlier visit or a lost connection left unsaved.
  const reconnectCount = useReconnectCount()
  const saveEarlierChanges = useEffectEvent(() => {
    isSent.current = hasDeclined.current
    save()
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies(reconnectCount): changes when the server can be reached again.
  useEffect(() => saveEarlierChanges(), [reconnectCount])

  const saveBeforeLeaving = useEffectEvent(save)
  useEffect(() => {
    const handleHide = () => document.visibilityState === 'hidden' && saveBeforeLeaving()
    document.addEventListener('visibilitychange', handleHide)
    return () => {
      document.removeEventListener('visibilitychange', handleHide)
      saveBeforeLeaving()
    }
  }, [])

  const handleDelete = () =>
    attempt(async () => {
      const [n, pages, withLogo] = await Promise.all([
        countPublishablePosts(wsId, (post) => mediaIdsOf(post).includes(mediaId)),
        listLivePageNames(wsId, ({ mediaIds }) => mediaIds.includes(mediaId)),
        isLogo ? listLivePageNames(wsId, () => true) : '',
      ])
      const question = [
        n > 0 ? t(n === 1 ? 'media.deleteWaiting1' : 'media.deleteWaiting', { n }) : t('media.deleteConfirm'),
        isLogo && t('media.isLogo'),
        withLogo && t('media.logoOnPages', { pages: withLogo }),
        pages && t('media.onPages', { pages }),
      ]
      if (!(await confirmDelete(t, question.filter(Boolean).join(' ')))) return
      await deleteMedia({ wsId, mediaId })
      isSent.current = true
      edit.forget()
      onClose()
    })

  function leaveOnEnter(event: KeyboardEvent<HTMLInputElement>) {
    if (event.key === 'Enter') event.currentTarget.blur()
  }

  return (
    <aside ref={ref} className="bm-card bm-stack bm-media-details">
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
          value={name}
          onKeyDown={leaveOnEnter}
          onChange={({ target }) => change({ name: target.value })}
          onBlur={save}
        />
      </Field>
      <Field label={t('media.altText')}>
        <textarea
          rows={3}
          disabled={!canEdit}
          value={altText}
          onChange={({ target }) => change({ altText: target.value })}
          onBlur={save}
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
      {canEdit && edit.hasChanges && (
        <div className="bm-row">
          <UnsavedHint onUndo={edit.undo} />
        </div>
      )}
    </aside>
  )
}

/** If the save is only waiting for a connection, the error message says so, and disappears once the texts are saved. */
function throwSaveError(failure: { landed?: Promise<unknown> }): never {
  throw failure.landed ? createQueuedError(failure.landed.catch(() => new Promise(() => {}))) : failure
}

/** Limits the height of tall pictures. */
const getAspectRatio = ({ width, height }: Media) => Math.max(0.8, width && height ? width / height : 1)

function formatProperties(t: T, media: Media): string {
  const { kind, width, height, bytes } = media
  const size = width && height ? `${width}×${height}` : ''
  const properties = [t(`media.kind.${kind}`), size, formatBytes(bytes), mediaStatus(t, media)]
  return properties.filter(Boolean).join(' · ')
}
