import { useEffect, useRef, useState } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { parseOption } from '../../../../../shared/stored.ts'
import type { FlowSection } from '../../../data/flows/flowTemplates.ts'

const NO_TRAIL: FlowSection[] = []

/** Keeps the open section in the URL, for the browser's Back and for reloads. */
export function useSectionRoute(sections: readonly FlowSection[], initialSection: FlowSection) {
  const { search, state } = useLocation()
  const navigate = useNavigate()
  const query = new URLSearchParams(search)
  const [lastSection, setLastSection] = useState<FlowSection | null>(null)
  const section = lastSection ?? parseOption(query.get('step'), sections) ?? initialSection
  /** The sections to which the browser's Back returns before it leaves the editor, the oldest first. */
  const trail: FlowSection[] = state?.trail ?? NO_TRAIL
  const latestTrail = useRef(trail)
  useEffect(() => {
    latestTrail.current = trail
  }, [trail])

  function open(next: FlowSection) {
    if (next === section) return
    const isForward = sections.indexOf(next) > sections.indexOf(section)
    const entriesBack = trail.length - trail.lastIndexOf(next)
    if (!isForward && entriesBack <= trail.length) {
      navigate(-entriesBack)
      return
    }
    query.set('step', next)
    navigate(
      { search: `${query}` },
      { replace: !isForward, state: { trail: isForward ? [...trail, section] : trail } },
    )
  }

  /** Leaves the editor and its history entries, so that the browser's Back opens the page before the editor. */
  function leave(path: string) {
    const entries = latestTrail.current.length
    const openPath = () => navigate(path, { replace: true })
    if (entries === 0) {
      openPath()
      return
    }
    // Keeps showing this section while the browser goes back through the history.
    setLastSection(section)
    window.addEventListener('popstate', openPath, { once: true })
    navigate(-entries)
  }

  return { section, open, leave }
}
