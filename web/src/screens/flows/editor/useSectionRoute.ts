import { useState } from 'react'
import { useLocation, useNavigate } from 'react-router'
import type { FlowSection } from '../../../data/flows/flowTemplates.ts'

interface SectionEntry {
  /** Entries of an earlier visit are ignored. The form has started again since, and so does the wizard. */
  visit: string
  section: FlowSection
  /** The sections to which the browser's Back returns before it leaves the editor, the oldest first. */
  trail: FlowSection[]
}

/** Gives each section an entry in the browser's history. */
export function useSectionRoute(sections: readonly FlowSection[]) {
  const { search, state } = useLocation()
  const navigate = useNavigate()
  const [visit] = useState(() => crypto.randomUUID())
  const start: SectionEntry = { visit, section: sections[0] as FlowSection, trail: [] }
  const { section, trail } = state?.visit === visit ? (state as SectionEntry) : start

  function open(next: FlowSection) {
    if (next === section) return
    const isForward = sections.indexOf(next) > sections.indexOf(section)
    const entriesBack = trail.length - trail.lastIndexOf(next)
    if (!isForward && entriesBack <= trail.length) {
      navigate(-entriesBack)
      return
    }
    const entry: SectionEntry = { visit, section: next, trail: isForward ? [...trail, section] : trail }
    navigate({ search }, { replace: !isForward, state: entry })
  }

  /** Leaves the editor and its history entries, so that the browser's Back opens the page before the editor. */
  function leave(path: string) {
    const openPath = () => navigate(path, { replace: true })
    if (trail.length === 0) {
      openPath()
      return
    }
    window.addEventListener('popstate', openPath, { once: true })
    navigate(-trail.length)
  }

  return { section, open, leave }
}
