/*
 * Shows the app's notices in one list, and lets a screen add a status of its own to it.
 * `NoticeHost` renders what `useNotices` returns, while `StatusNotice` reaches the same list
 * through a portal, so the host must be in the page.
 */
import { useEffect, useState } from 'react'
import { createPortal } from 'react-dom'
import { Link, useLocation } from 'react-router'
import { useT } from '../../i18n/useT.ts'
import { closeNotice, closeOnInteraction, useNotices } from '../../services/notices.ts'
import { CloseButton } from './CloseButton.tsx'
import './NoticeHost.css'

export function NoticeHost() {
  const { t } = useT()
  // The key below includes the text, so a notice with a new text mounts as a new element.
  const notices = useNotices()
  return (
    <div className="bm-notices">
      {notices.map((notice) => (
        <div
          key={`${notice.path} ${notice.name} ${notice.text}`}
          className={`bm-notice bm-notice-${notice.isSuccess ? 'ok' : 'danger'}`}
          role={notice.isSuccess ? 'status' : 'alert'}
        >
          <p>
            <strong>{notice.name || (!notice.isUnsure && t('error.notDone'))}</strong>{' '}
            {notice.text ?? (notice.name && !notice.isSuccess && t('error.notDone'))}
          </p>
          {notice.path && (
            <Link
              className="bm-btn bm-btn-secondary bm-btn-small"
              to={notice.path}
              onClick={() => closeNotice(notice)}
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
}

/**
 * Shown among the notices, because a message inside the page would move the buttons below it. A click outside the
 * notices' buttons hides this notice until the next screen.
 */
export function StatusNotice(props: StatusNoticeProps) {
  const { pathname } = useLocation()
  const [isClosed, setClosed] = useState(false)
  // `key` gives each path a fresh `isDismissed`. `isClosed` is kept one level above it, so the
  // close button hides the notice on later screens too, as long as this component stays mounted.
  return isClosed ? null : <StatusOfScreen key={pathname} {...props} onClose={() => setClosed(true)} />
}

function StatusOfScreen({ text, onClose }: StatusNoticeProps & { onClose: () => void }) {
  const [isDismissed, setDismissed] = useState(false)

  useEffect(() => {
    // Clicks on a notice's button don't count, so that the close button leads to `onClose` alone.
    const close = ({ target }: Event) =>
      !(target as Element).closest('.bm-notice button') && setDismissed(true)
    return closeOnInteraction(close, ['click'])
  }, [])

  // Looked up during render, so the list must already be in the document; otherwise nothing is
  // shown until a later render.
  const noticeList = document.querySelector('.bm-notices')
  if (isDismissed || !noticeList) return null
  return createPortal(
    <div className="bm-notice bm-notice-warn" role="status">
      <p className="bm-small">{text}</p>
      <CloseButton onClick={onClose} />
    </div>,
    noticeList,
  )
}
