/*
 * Lets the user choose a published post in a dialog. Posts become options, and those without a
 * suitable public target are left out. A click passes the whole option to `onPick`, and closing
 * the dialog is up to the caller. Media are looked up separately, so a row can appear without its
 * thumbnail.
 */
import { Image } from 'lucide-react'
import { Dialog } from '../../../../components/dialogs/Dialog.tsx'
import { MediaThumb } from '../../../../components/media/MediaThumb.tsx'
import { LoadingOrError } from '../../../../components/ui/LoadingOrError.tsx'
import { type MediaById, useMedia } from '../../../../data/media/media.ts'
import { usePosts } from '../../../../data/posts/posts.ts'
import { useT } from '../../../../i18n/useT.ts'
import { type PostPickOption, postPickOption } from './postPickOption.ts'

interface PostPickerProps {
  wsId: string
  onPick: (post: PostPickOption) => void
  onClose: () => void
}

/**
 * Applies to the posts that are requested, before unsuitable ones are filtered out, so the dialog
 * may list fewer.
 */
const MAX_POSTS = 60

export function PostPicker({ wsId, onPick, onClose }: PostPickerProps) {
  const { t } = useT()
  const { items, ...list } = usePosts(wsId, { statuses: ['published'], max: MAX_POSTS })
  const { byId } = useMedia(wsId)
  // Null marks a post that can't be offered. No options can also mean that the posts are still
  // loading or have failed to load, so the empty text is wrapped in `LoadingOrError`.
  const options = items.map(postPickOption).filter((option) => option !== null)
  return (
    <Dialog title={t('mail.postPicker.title')} onClose={onClose}>
      {options.length === 0 ? (
        <LoadingOrError list={list}>
          <p className="bm-muted">{t('mail.postPicker.empty')}</p>
        </LoadingOrError>
      ) : (
        <ul className="bm-post-options">
          {options.map((option) => (
            <li key={option.id}>
              <button type="button" className="bm-menu-item" onClick={() => onPick(option)}>
                <PostThumb mediaIds={option.mediaIds} byId={byId} />
                <span>{option.caption || option.permalink}</span>
              </button>
            </li>
          ))}
        </ul>
      )}
    </Dialog>
  )
}

function PostThumb({ mediaIds, byId }: { mediaIds: string[]; byId: MediaById }) {
  // Ids that are missing in `byId` become empty arrays, which `flatMap` drops.
  const known = mediaIds.flatMap((id) => byId[id] ?? [])
  // The first image wins even if other media come before it. Without an image the first known item
  // is used, and without any known item the icon is shown.
  const media = known.find(({ kind }) => kind === 'image') ?? known[0]
  return media ? (
    <MediaThumb media={media} size={48} />
  ) : (
    <span className="bm-thumb">
      <Image size={20} aria-hidden />
    </span>
  )
}
