import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { showFaultyField } from '../../../components/flows/showFaultyField.ts'
import type { FlowSection } from '../../../data/flows/flowTemplates.ts'
import type { MessageKey } from '../../../i18n/messages.ts'

interface SectionCheckOptions {
  section: FlowSection
  open: (section: FlowSection) => void
  /** The first error in a section. */
  faultOf: (section: FlowSection) => MessageKey | null
}

/**
 * Keeps the member in a section until its error is corrected. `card` is the element with the section: another section
 * is shown from its top, or from its error.
 */
export function useSectionCheck({ section, open, faultOf }: SectionCheckOptions) {
  const card = useRef<HTMLElement>(null)
  const [refused, setRefused] = useState<{ section: FlowSection } | null>(null)
  const isRefused = refused?.section === section
  const fault = isRefused ? faultOf(section) : null
  // Once the error is corrected, new errors are shown only after the next check.
  if (isRefused && !fault) setRefused(null)

  const arrive = useEffectEvent((isOther: boolean) => {
    if (!card.current) return
    if (fault) showFaultyField(card.current, fault)
    else if (isOther || document.activeElement === document.body) beginAtTop(card.current)
  })
  const shown = useRef(section)
  // biome-ignore lint/correctness/useExhaustiveDependencies(refused): every failed check shows the error again.
  useEffect(() => {
    arrive(shown.current !== section)
    shown.current = section
  }, [section, refused])

  function checkSection(one: FlowSection): boolean {
    const isFaulty = faultOf(one) !== null
    setRefused(isFaulty ? { section: one } : null)
    if (isFaulty) open(one)
    return !isFaulty
  }

  return { card, fault, checkSection }
}

/** Focuses the heading, unless a text field already has the focus. */
function beginAtTop(card: HTMLElement): void {
  const heading = card.querySelector('h2')
  if (!document.activeElement?.matches('input, textarea')) heading?.focus({ preventScroll: true })
  heading?.scrollIntoView({ block: 'nearest' })
}
