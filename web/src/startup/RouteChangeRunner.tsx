import { useEffect, useRef } from 'react'
import { NavigationType, useLocation, useNavigationType } from 'react-router'
import { usePendingUpdate } from '../services/pendingUpdate.ts'
import { isUpdateBlocked } from '../services/runningWork.ts'

const NEW_RECORD = /^\/w\/[^/]+\/(compose|mail\/new)$/

/**
 * Whether the URL may have changed only because a new record was saved, for example from `/w/a/mail/new` to
 * `/w/a/mail/c1`. A new post that is empty again loses its id.
 */
export function isUrlOfNewRecord(from: string, to: string): boolean {
  const [unsaved, saved] = NEW_RECORD.test(from) ? [from, to] : [to, from]
  return NEW_RECORD.test(unsaved) && saved.replace(/[^/]+$/, '') === `${unsaved.replace(/\/new$/, '')}/`
}

/** Applies a pending update when the path changes, but not while a save or an upload is running. */
export function RouteChangeRunner() {
  const { pathname } = useLocation()
  const navigationType = useNavigationType()
  const applyUpdate = usePendingUpdate()
  const lastPath = useRef(pathname)

  useEffect(() => {
    if (pathname === lastPath.current) return
    const isSameScreen =
      navigationType === NavigationType.Replace && isUrlOfNewRecord(lastPath.current, pathname)
    lastPath.current = pathname
    if (isSameScreen || !applyUpdate) return
    // The previous screen may start its last save after this effect.
    setTimeout(() => {
      if (!isUpdateBlocked()) applyUpdate().catch(() => {})
    })
  }, [pathname, navigationType, applyUpdate])

  return null
}
