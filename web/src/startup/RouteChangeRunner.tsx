import { useEffect, useRef } from 'react'
import { NavigationType, useLocation, useNavigationType } from 'react-router'
import { isPageHeld, workEnds } from '../services/pageWork.ts'
import { usePendingUpdate } from '../services/pendingUpdate.ts'
import { watchUntouched } from '../services/untouched.ts'

/** Whether the path is the address that the new record written at `from` has just got. */
export function isAddressOfNewRecord(from: string, to: string): boolean {
  const [, folder] = /^(\/w\/[^/]+\/(?:compose$|mail(?=\/new$)))/.exec(from) ?? []
  return folder !== undefined && to.startsWith(`${folder}/`) && !to.slice(folder.length + 1).includes('/')
}

/** Applies a waiting build when the person moves on to another screen, and nothing still runs. */
export function RouteChangeRunner() {
  const { pathname } = useLocation()
  const navigationType = useNavigationType()
  const apply = usePendingUpdate()
  const lastPath = useRef(pathname)

  useEffect(() => {
    if (pathname === lastPath.current) return
    // A new record that gets its address is still the same screen, with the person's words in it.
    const isSameScreen =
      navigationType === NavigationType.Replace && isAddressOfNewRecord(lastPath.current, pathname)
    lastPath.current = pathname
    if (isSameScreen || !apply || isPageHeld()) return
    const isUntouched = watchUntouched()
    const isWelcome = () => isUntouched() && !isPageHeld()
    // The screen that is being left begins its last save a moment later, and a slow device takes its time for it.
    workEnds()
      .then(() => (isWelcome() ? apply(isWelcome) : undefined))
      .catch(() => {})
  }, [pathname, navigationType, apply])

  return null
}
