import { useEffect, useRef } from 'react'
import { NavigationType, useLocation, useNavigationType } from 'react-router'
import { usePendingUpdate } from '../services/pendingUpdate.ts'
import { isUpdateBlocked, waitForRunningWork } from '../services/runningWork.ts'
import { watchInteraction } from '../services/watchInteraction.ts'

/** Whether `to` can be the URL that the new record at `from` gets when it is first saved. */
export function isUrlOfNewRecord(from: string, to: string): boolean {
  const [, folder] = /^(\/w\/[^/]+\/(?:compose$|mail(?=\/new$)))/.exec(from) ?? []
  return folder !== undefined && to.startsWith(`${folder}/`) && !to.slice(folder.length + 1).includes('/')
}

/** Applies a pending update when the person opens another screen, unless that would interrupt them. */
export function RouteChangeRunner() {
  const { pathname } = useLocation()
  const navigationType = useNavigationType()
  const applyUpdate = usePendingUpdate()
  const lastPath = useRef(pathname)

  useEffect(() => {
    if (pathname === lastPath.current) return
    // A new record that gets its permanent URL stays open.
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
