import { useEffect, useRef } from 'react'
import { NavigationType, useLocation, useNavigationType } from 'react-router'
import { usePendingUpdate } from '../services/pendingUpdate.ts'
import { isUpdateBlocked, waitForRunningWork } from '../services/runningWork.ts'
import { watchInteraction } from '../services/watchInteraction.ts'

/**
 * Whether the URL may have changed only because a new record was saved, for example from `/w/a/mail/new` to
 * `/w/a/mail/c1`.
 */
export function isUrlOfNewRecord(from: string, to: string): boolean {
  const [, folder] = /^(\/w\/[^/]+\/(?:compose$|mail(?=\/new$)))/.exec(from) ?? []
  return folder !== undefined && to.startsWith(`${folder}/`) && !to.slice(folder.length + 1).includes('/')
}

/** Reloads the page with a new build when the person opens another screen, unless that would interrupt them. */
export function RouteChangeRunner() {
  const { pathname } = useLocation()
  const navigationType = useNavigationType()
  const applyUpdate = usePendingUpdate()
  const lastPath = useRef(pathname)

  useEffect(() => {
    if (pathname === lastPath.current) return
    // Saving a new record changes the URL, but the person stays on the same screen.
    const isSameScreen =
      navigationType === NavigationType.Replace && isUrlOfNewRecord(lastPath.current, pathname)
    lastPath.current = pathname
    if (isSameScreen || !applyUpdate || isUpdateBlocked()) return
    const isUntouched = watchInteraction()
    const canReload = () => isUntouched() && !isUpdateBlocked()
    // The previous screen may start its last save after this effect, so wait for it.
    waitForRunningWork()
      .then(() => (canReload() ? applyUpdate(canReload) : undefined))
      .catch(() => {})
  }, [pathname, navigationType, applyUpdate])

  return null
}
