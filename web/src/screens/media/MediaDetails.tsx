import { Trash2, Type } from 'lucide-react'
import { type KeyboardEvent, useEffect, useEffectEvent, useRef } from 'react'
import { mediaIdsOf } from '../../../../shared/posts/missing.ts'
import { Field } from '../../components/forms/Field.tsx'
import { MediaThumb } from '../../components/media/MediaThumb.tsx'
import { mediaStatus } from '../../components/media/mediaStatus.ts'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { CloseButton } from '../../components/ui/CloseButton.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { deleteMedia, type Media, updateMedia } from '../../data/media/media.ts'
import { livePagesWith } from '../../data/pages/livePagesWith.ts'
import { countWaiting } from '../../data/posts/countWaiting.ts'
import { named } from '../../i18n/named.ts'
import { type T, useT } from '../../i18n/useT.ts'
import { confirmDelete } from '../../services/confirm.ts'
import { formatBytes } from '../../utils/formatBytes.ts'

interface MediaDetailsProps {
  wsId: string
  media: Media
  canEdit: boolean
  attempt: (action: () => unknown) => Promise<void>
  onAddText: () => void
  onClose: () => void
}

export function MediaDetails({ wsId, media, canEdit, attempt, onAddText, onClose }: MediaDetailsProps) {
  const { t } = useT()
  const ref = useRef<HTMLElement>(null)
  const mediaId = media.id
  const variants = Object.keys(media.variants ?? {})

  const typed = useRef<{ name?: string; altText?: string }>({})

  useEffect(() => void ref.current?.scrollIntoView({ block: 'nearest' }), [])

  /** Only what was typed here: a colleague may have changed the rest. */
  function save() {
    const change = typed.current
    typed.current = {}
    if (Object.keys(change).length > 0) void attempt(() => updateMedia({ wsId, mediaId, ...change }))
  }

  const saveBeforeLeaving = useEffectEvent(save)
  useEffect(() => {
    const handleHide = () => document.visibilityState === 'hidden' && saveBeforeLeaving()
    document.addEventListener('visibilitychange', handleHide)
    return () => {
      document.removeEventListener('visibilitychange', handleHide)
      saveBeforeLeaving()
    }
  }, [])

  async function handleDelete() {
    const [n, pages] = await Promise.all([
      countWaiting(wsId, (post) => mediaIdsOf(post).includes(mediaId)),
      livePagesWith(wsId, ({ mediaIds }) => mediaIds.includes(mediaId)),
    ])
    const question =
      n > 0 ? t(n === 1 ? 'media.deleteWaiting1' : 'media.deleteWaiting', { n }) : t('media.deleteConfirm')
    const onPages = pages && t('media.onPages', { pages })
    if (!(await confirmDelete(t, `${question} ${onPages}`.trim()))) return
    typed.current = {}
    await attempt(async () => {
      await deleteMedia({ wsId, mediaId })
      onClose()
    })
  }

  function leaveOnEnter(event: KeyboardEvent<HTMLInputElement>) {
    if (event.key === 'Enter') event.currentTarget.blur()
  }

  return (
    <aside ref={ref} className="bm-card bm-stack bm-media-details">
      <MediaThumb
        media={media}
        variant="full"
        size={256}
        style={{ width: '100%', height: 'auto', aspectRatio: ratioOf(media) }}
      />
      <div className="bm-media-facts">
        <p className="bm-hint">{factsOf(t, media)}</p>
        <CloseButton onClick={onClose} />
      </div>
      {media.status === 'failed' && media.error && <Message tone="danger">{media.error}</Message>}
      <Field label={t('media.name')}>
        <input
          disabled={!canEdit}
          defaultValue={media.name || media.originalName}
          onKeyDown={leaveOnEnter}
          onChange={({ target }) => {
            typed.current.name = target.value
          }}
          onBlur={save}
        />
      </Field>
      <Field label={t('media.altText')}>
        <textarea
          rows={3}
          disabled={!canEdit}
          defaultValue={media.altText}
          onChange={({ target }) => {
            typed.current.altText = target.value
          }}
          onBlur={save}
        />
      </Field>
      {variants.length > 0 && <p className="bm-hint">{named(t('media.variants'), variants.join(', '))}</p>}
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

/** Tall pictures would push everything else out of sight. */
const ratioOf = ({ width, height }: Media) => Math.max(0.8, width && height ? width / height : 1)

function factsOf(t: T, media: Media): string {
  const { kind, width, height, bytes } = media
  const size = width && height ? `${width}×${height}` : ''
  const facts = [t(`media.kind.${kind}`), size, formatBytes(bytes), mediaStatus(t, media)]
  return facts.filter(Boolean).join(' · ')
}
