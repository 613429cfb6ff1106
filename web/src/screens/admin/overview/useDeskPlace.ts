import { useEffect, useRef } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { oneOf } from '../../../../../shared/stored.ts'
import { OVERVIEW_VIEWS, type OverviewView } from './OverviewTiles.tsx'

interface DeskPlace {
  view?: OverviewView
  /** How far down they were when they went into a workspace. */
  top?: number
}

/**
 * The view that is open. It lies in the browser's history: whoever looks into a workspace and comes back finds the desk as
 * they left it, once it is `ready`.
 */
export function useDeskPlace(ready: boolean) {
  const { pathname, state } = useLocation()
  const navigate = useNavigate()
  const { view, top = 0 }: DeskPlace = state ?? {}
  const topToRestore = useRef(top)

  useEffect(() => {
    if (!ready || topToRestore.current === 0) return
    window.scrollTo(0, topToRestore.current)
    topToRestore.current = 0
  }, [ready])

  return {
    view: oneOf(view, OVERVIEW_VIEWS) ?? 'todo',
    setView: (next: OverviewView) => navigate(pathname, { replace: true, state: { view: next } }),
  }
}
