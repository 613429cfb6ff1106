import { Link } from 'react-router'
import { useT } from '../../i18n/useT.ts'
import { closeNotice, type Notice, useNotices } from '../../services/notices.ts'
import { CloseButton } from './CloseButton.tsx'
import { CopyButton } from './CopyButton.tsx'
import './NoticeHost.css'

const toneOf = ({ isGood, until }: Notice) => (isGood ? 'ok' : until ? 'warn' : 'danger')

/** The one place that shows what `notify` was given, over every screen. */
export function NoticeHost() {
  const { t } = useT()
  const notices = useNotices()
  if (notices.length === 0) return null
  return (
    <div className="bm-notices">
      {notices.map((notice) => (
        <div
          key={`${notice.path} ${notice.name} ${notice.text}`}
          className={`bm-notice bm-notice-${toneOf(notice)}`}
          role={toneOf(notice) === 'danger' ? 'alert' : 'status'}
        >
          <p>
            <strong>{notice.name || (!notice.isUnsure && t('error.notDone'))}</strong>{' '}
            {notice.text ?? (notice.name && !notice.isGood && t('error.notDone'))}
            {notice.copy && (
              <CopyButton
                text={notice.copy}
                label={t('error.copyWords')}
                copiedLabel={t('settings.copied')}
              />
            )}
          </p>
          {notice.path && (
            <Link
              className="bm-btn bm-btn-secondary bm-btn-small"
              to={notice.path}
              // A person's page takes over what there is to say.
              onClick={() => !notice.name && closeNotice(notice)}
            >
              {t('error.show')}
            </Link>
          )}
          <CloseButton onClick={() => closeNotice(notice)} />
        </div>
      ))}
    </div>
  )
}
