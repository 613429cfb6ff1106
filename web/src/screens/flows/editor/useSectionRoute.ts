import { useState } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { useGoBack } from '../../../components/hooks/useGoBack.ts'
import type { FlowSection } from '../../../data/flows/flowTemplates.ts'

interface SectionEntry {
  /** Entries of an earlier visit are ignored. The form has started again since, and so does the wizard. */
  visit: string
  section: FlowSection
  /** The sections to which the browser's Back returns before it leaves the editor, the oldest first. */
  trail: FlowSection[]
}

/** Gives each section an entry in the browser's history. `listPath` is the screen that opens after the editor. */
export function useSectionRoute(sections: readonly FlowSection[], listPath: string) {
  const { search, state } = useLocation()
  const navigate = useNavigate()
  const openList = useGoBack(listPath)
  const [visit] = useState(() => crypto.randomUUID())
  const [lastSection, setLastSection] = useState<FlowSection>()
  const { section: opened, trail }: SectionEntry =
    state?.visit === visit ? state : { visit, section: sections[0], trail: [] }
  const section = lastSection ?? opened

  function open(next: FlowSection) {
    if (next === section) return
    const isForward = sections.indexOf(next) > sections.indexOf(section)
    const entriesBack = trail.length - trail.lastIndexOf(next)
    if (!isForward && entriesBack <= trail.length) {
      navigate(-entriesBack)
      return
    }
    const nextTrail = isForward ? [...trail, section] : trail
    const nextEntry: SectionEntry = { visit, section: next, trail: nextTrail }
    navigate({ search }, { replace: !isForward, state: nextEntry })
  }

  /** Leaves the editor and its history entries, so that the browser's Back opens the page before the editor. */
  function leave() {
    if (trail.length === 0) {
      openList()
      return
    }
    // Keeps showing this section while the browser goes back through the history.
    setLastSection(section)
    window.addEventListener('popstate', openList, { once: true })
    navigate(-trail.length)
  }

  return { section, open, leave }
}
