import { useEffect, useRef } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { parseOption } from '../../../../../shared/stored.ts'
import { OVERVIEW_VIEWS, type OverviewView } from './OverviewTiles.tsx'

interface OverviewHistoryState {
  view?: OverviewView
  /** The scroll position, in pixels, at which the operator left for a workspace. */
  top?: number
}

/**
 * Keeps the open view in the browser's history, so that an operator who comes back from a workspace finds it again.
 * Also restores the scroll position that `useOpenWorkspace` has stored there. Before the data is `ready`, the page is
 * too short for that.
 */
export function useOverviewHistory(ready: boolean) {
  const { pathname, state } = useLocation()
  const navigate = useNavigate()
  const { view, top = 0 }: OverviewHistoryState = state ?? {}
  const topToRestore = useRef(top)

  useEffect(() => {
    if (!ready || topToRestore.current === 0) return
    window.scrollTo(0, topToRestore.current)
    topToRestore.current = 0
  }, [ready])

  return {
    view: parseOption(view, OVERVIEW_VIEWS) ?? 'todo',
    setView: (next: OverviewView) => navigate(pathname, { replace: true, state: { view: next } }),
  }
}
