import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { showFaultyField } from '../../../components/flows/faultyField.ts'
import type { FlowSection } from '../../../data/flows/flowTemplates.ts'
import type { MessageKey } from '../../../i18n/messages.ts'

interface SectionCheckOptions {
  section: FlowSection
  open: (section: FlowSection) => void
  /** What has to be mended first in a section. */
  faultOf: (section: FlowSection) => MessageKey | null
}

/**
 * Lets nobody leave a section with a fault in it. What is wrong is shown until it is mended. `card` is the element that
 * holds the section: whoever comes to another one begins at its top, or at the fault.
 */
export function useSectionCheck({ section, open, faultOf }: SectionCheckOptions) {
  const card = useRef<HTMLElement>(null)
  const [refused, setRefused] = useState<{ section: FlowSection } | null>(null)
  const isRefused = refused?.section === section
  const fault = isRefused ? faultOf(section) : null
  // What is begun after that has no fault yet.
  if (isRefused && !fault) setRefused(null)

  const arrive = useEffectEvent((isOther: boolean) => {
    if (!card.current) return
    if (fault) showFaultyField(card.current, fault)
    else if (isOther || document.activeElement === document.body) beginAtTop(card.current)
  })
  const shown = useRef(section)
  // biome-ignore lint/correctness/useExhaustiveDependencies(refused): every press shows the fault again.
  useEffect(() => {
    arrive(shown.current !== section)
    shown.current = section
  }, [section, refused])

  function isSound(one: FlowSection): boolean {
    const isFaulty = faultOf(one) !== null
    setRefused(isFaulty ? { section: one } : null)
    if (isFaulty) open(one)
    return !isFaulty
  }

  return { card, fault, isSound }
}

/** A field that is ready to write in keeps the focus. */
function beginAtTop(card: HTMLElement): void {
  const heading = card.querySelector('h2')
  if (!document.activeElement?.matches('input, textarea')) heading?.focus({ preventScroll: true })
  heading?.scrollIntoView({ block: 'nearest' })
}
