import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { showFaultyField } from '../../../components/flows/showFaultyField.ts'
import type { FlowSection } from '../../../data/flows/flowTemplates.ts'
import type { MessageKey } from '../../../i18n/messages.ts'

interface SectionCheckOptions {
  section: FlowSection
  open: (section: FlowSection) => void
  findError: (section: FlowSection) => MessageKey | null
}

/** Set `card` as the ref of the section's element, so that the hook can scroll to its errors. */
export function useSectionCheck({ section, open, findError }: SectionCheckOptions) {
  const card = useRef<HTMLElement>(null)
  const [failedCheck, setFailedCheck] = useState<{ section: FlowSection } | null>(null)
  const hasFailed = failedCheck?.section === section
  const errorKey = hasFailed ? findError(section) : null
  // Once the section has no errors, new ones are shown only after the next check.
  if (hasFailed && !errorKey) setFailedCheck(null)

  const showSection = useEffectEvent((isNewlyOpened: boolean) => {
    if (!card.current) return
    if (errorKey) showFaultyField(card.current, errorKey)
    else if (isNewlyOpened || document.activeElement === document.body) showFromTop(card.current)
  })
  const shownSection = useRef(section)
  // biome-ignore lint/correctness/useExhaustiveDependencies(failedCheck): every failed check shows the error again.
  useEffect(() => {
    showSection(shownSection.current !== section)
    shownSection.current = section
  }, [section, failedCheck])

  function checkSection(one: FlowSection): boolean {
    const isFaulty = findError(one) !== null
    setFailedCheck(isFaulty ? { section: one } : null)
    if (isFaulty) open(one)
    return !isFaulty
  }

  return { card, errorKey, checkSection }
}

function showFromTop(card: HTMLElement): void {
  const heading = card.querySelector('h2')
  if (!document.activeElement?.matches('input, textarea')) heading?.focus({ preventScroll: true })
  heading?.scrollIntoView({ block: 'nearest' })
  // With large text, the first field may be below the screen.
  document.activeElement?.scrollIntoView({ block: 'nearest' })
}
