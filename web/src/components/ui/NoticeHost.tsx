import { type ReactNode, useEffect, useState } from 'react'
import { createPortal } from 'react-dom'
import { Link, useLocation } from 'react-router'
import { useT } from '../../i18n/useT.ts'
import { closeNotice, makeRoom, type Notice, useNotices } from '../../services/notices.ts'
import { CloseButton } from './CloseButton.tsx'
import { CopyButton } from './CopyButton.tsx'
import './NoticeHost.css'

const toneOf = ({ isGood, until }: Notice) => (isGood ? 'ok' : until ? 'warn' : 'danger')

/** The one place that shows what `notify` was given, over every screen. */
export function NoticeHost() {
  const { t } = useT()
  const notices = useNotices()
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

interface StatusNoticeProps {
  text: string
  /** It stays until somebody closes it: there is something to do. */
  stays?: boolean
  /** What can be done about it. */
  children?: ReactNode
}

/**
 * Says how things are, on each screen until its person goes on, or until they close it. It comes and goes by itself, so
 * it lies among the notices: above a screen it would push that away under somebody's finger.
 */
export function StatusNotice(props: StatusNoticeProps) {
  const { pathname } = useLocation()
  const [isClosed, setClosed] = useState(false)
  return isClosed ? null : <StatusOfScreen key={pathname} {...props} onClose={() => setClosed(true)} />
}

function StatusOfScreen({ text, stays, children, onClose }: StatusNoticeProps & { onClose: () => void }) {
  const [isRead, setRead] = useState(false)

  useEffect(() => {
    if (stays) return
    // Who presses its button may need it again.
    const close = ({ target }: Event) => !(target as Element).closest('.bm-notice button') && setRead(true)
    return makeRoom(close, ['click'])
  }, [stays])

  const place = document.querySelector('.bm-notices')
  if (isRead || !place) return null
  return createPortal(
    <div className="bm-notice bm-notice-warn" role="status">
      <p className="bm-small">{text}</p>
      {children}
      <CloseButton onClick={onClose} />
    </div>,
    place,
  )
}
