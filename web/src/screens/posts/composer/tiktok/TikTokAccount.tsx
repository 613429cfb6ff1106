/*
 * Shows which TikTok account a post goes to, or why that can't be shown. The order of the early
 * returns matters: no entry renders nothing, loading wins over an error that is already there, and
 * an entry without info offers a reload. Only when there is info is it asked whether the account
 * can post.
 */
import { Message } from '../../../../components/ui/Message.tsx'
import { Spinner } from '../../../../components/ui/Spinner.tsx'
import { useT } from '../../../../i18n/useT.ts'
import type { CreatorInfoEntry } from '../useTikTokAccountInfo.ts'

interface TikTokAccountProps {
  creator: CreatorInfoEntry | undefined
  reload: () => void
}

export function TikTokAccount({ creator, reload }: TikTokAccountProps) {
  const { t } = useT()
  if (!creator) return null
  const { loading, error, info } = creator
  if (loading) {
    return (
      <p className="bm-tiktok-account bm-muted" role="status">
        <Spinner size={18} />
        {t('composer.tiktok.loading')}
      </p>
    )
  }
  if (!info) {
    return (
      <>
        <Message tone="danger">{t('composer.tiktok.loadFailed', { error: error ?? '' })}</Message>
        <button type="button" className="bm-btn bm-btn-secondary" onClick={reload}>
          {t('composer.tiktok.reload')}
        </button>
      </>
    )
  }
  const { canPost, message, avatarUrl, nickname, username } = info
  // Only an explicit `false` blocks. If the value is missing, the account line is shown as usual.
  if (canPost === false) {
    return <Message tone="danger">{t('composer.tiktok.cannotPost', { message: message ?? '' })}</Message>
  }
  return (
    <p className="bm-tiktok-account">
      {avatarUrl && <img src={avatarUrl} width={28} height={28} alt="" referrerPolicy="no-referrer" />}
      {t('composer.tiktok.account', { name: nickname || username || 'TikTok' })}
      {username && <span className="bm-muted">@{username}</span>}
    </p>
  )
}
