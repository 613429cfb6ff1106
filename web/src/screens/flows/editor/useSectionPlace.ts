import { useEffect, useRef, useState } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { oneOf } from '../../../../../shared/stored.ts'
import type { FlowSection } from '../../../data/flows/flowTemplates.ts'

const NO_TRAIL: FlowSection[] = []

/**
 * Which section is open. It stands in the address: the browser's Back leads to the section before, and a reload opens
 * the same one. `begin` is open until somebody goes on.
 */
export function useSectionPlace(sections: readonly FlowSection[], begin: FlowSection) {
  const { search, state } = useLocation()
  const navigate = useNavigate()
  const query = new URLSearchParams(search)
  const [lastSection, setLastSection] = useState<FlowSection | null>(null)
  const section = lastSection ?? oneOf(query.get('step'), sections) ?? begin
  /** The sections of the editor's entries in the browser's history before this one. */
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

  /** For good: Back then leads to what was before the editor. */
  function leave(path: string) {
    const entries = latestTrail.current.length
    const goOn = () => navigate(path, { replace: true })
    if (entries === 0) {
      goOn()
      return
    }
    // The sections on the way are not shown.
    setLastSection(section)
    window.addEventListener('popstate', goOn, { once: true })
    navigate(-entries)
  }

  return { section, open, leave }
}
