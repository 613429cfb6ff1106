import { type Media, useDownloadUrl } from '../../../../data/media/media.ts'
import { useT } from '../../../../i18n/useT.ts'

interface TikTokPreviewProps {
  video: Media | undefined
}

/** TikTok requires that members can see the video before they approve the post. */
export function TikTokPreview({ video }: TikTokPreviewProps) {
  const { t } = useT()
  const url = useDownloadUrl(video?.status === 'ready' ? video.storagePath : null)
  if (!video) return null
  return (
    <div className="bm-field">
      <span className="bm-label">{t('composer.tiktok.preview')}</span>
      {url ? (
        // biome-ignore lint/a11y/useMediaCaption: people's own videos come without captions.
        <video className="bm-tiktok-video" src={url} controls playsInline preload="metadata" />
      ) : (
        <p className="bm-hint">{t('composer.tiktok.previewLoading')}</p>
      )}
    </div>
  )
}
