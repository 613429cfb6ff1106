import { type RefObject, useEffect, useEffectEvent, useRef } from 'react'
import { ignoreHeldKey } from '../hooks/ignoreHeldKey.ts'
import { findFocusToRestore, returnFocus } from '../hooks/recoverFocus.ts'

const FOCUSABLE = [
  'a[href]',
  'button:not([disabled])',
  'input:not([disabled])',
  'select:not([disabled])',
  'textarea:not([disabled])',
  '[tabindex]:not([tabindex="-1"])',
].join()

const openDialogs: HTMLElement[] = []

/** A page's keyboard shortcuts must check this, so that they do nothing while a dialog is open. */
export const hasOpenDialog = (): boolean => openDialogs.length > 0

interface FocusTrapOptions {
  enabled?: boolean
  escape?: boolean
  /** CSS selector for the initial focus. */
  startsIn?: string
  /** Gets the keys that the trap doesn't handle itself, while this is the newest dialog. */
  onKey?: (event: KeyboardEvent) => void
}

export function useFocusTrap<Container extends HTMLElement>(
  onClose: (() => void) | undefined,
  { enabled = true, escape: closesOnEscape = true, startsIn, onKey }: FocusTrapOptions = {},
): RefObject<Container | null> {
  const ref = useRef<Container>(null)
  const close = useEffectEvent(() => onClose?.())
  const handleOtherKey = useEffectEvent((event: KeyboardEvent) => onKey?.(event))

  useEffect(() => {
    const container = ref.current
    if (!enabled || !container) return
    const before = findFocusToRestore()
    openDialogs.push(container)
    const first = findFirstFocus(container, startsIn)
    // Otherwise, the next key of somebody who is typing would press a button of the dialog.
    const firstFocus = isTyping() && !first.matches(':read-write') ? container : first
    firstFocus.focus()
    ignoreHeldKey()

    function handleKey(event: KeyboardEvent) {
      if (openDialogs.at(-1) !== container) return
      if (event.key === 'Escape' && closesOnEscape) {
        event.preventDefault()
        event.stopImmediatePropagation()
        close()
      } else if (event.key === 'Tab') {
        wrapFocus(focusableIn(container as HTMLElement), event)
      } else handleOtherKey(event)
    }

    document.addEventListener('keydown', handleKey, { capture: true })
    return () => {
      document.removeEventListener('keydown', handleKey, { capture: true })
      openDialogs.splice(openDialogs.lastIndexOf(container), 1)
      returnFocus(before)
    }
  }, [enabled, closesOnEscape, startsIn])

  return ref
}

/** E-mails are typed in a frame. */
export const isTyping = (): boolean =>
  document.activeElement?.matches('input, textarea, iframe, [contenteditable="true"]') ?? false

function findFirstFocus(container: HTMLElement, startsIn = '*'): HTMLElement {
  const elements = focusableIn(container)
  return (
    elements.find((element) => element.matches(startsIn) && !bringsKeyboard(element)) ??
    elements[0] ??
    container
  )
}

/**
 * On a phone, focusing a search field opens the keyboard, which would cover the search results. For somebody who is
 * typing, it is open already.
 */
const bringsKeyboard = (element: HTMLElement) =>
  element.matches('[type="search"]') && window.matchMedia('(pointer: coarse)').matches && !isTyping()

function focusableIn(container: HTMLElement): HTMLElement[] {
  return Array.from(container.querySelectorAll<HTMLElement>(FOCUSABLE)).filter(
    (element) => element.getClientRects().length > 0 && !element.closest('[inert]'),
  )
}

/**
 * Tab moves the focus from the last element to the first, and Shift+Tab from the first to the last. A focus outside of
 * `elements` moves to one of them. In all other cases, the browser moves the focus.
 */
export function wrapFocus(elements: HTMLElement[], event: KeyboardEvent): void {
  const [first, last] = [elements[0], elements.at(-1)]
  if (!first || !last) return
  const active = document.activeElement as HTMLElement
  // The browser also focuses boxes that scroll, so the focus may be between two of the `elements`.
  const isOutside = isBefore(active, first) || isBefore(last, active)
  const next = event.shiftKey
    ? (active === first || isOutside) && last
    : (active === last || isOutside) && first
  if (!next) return
  event.preventDefault()
  next.focus()
}

const isBefore = (one: Node, other: Node) =>
  Boolean(one.compareDocumentPosition(other) & Node.DOCUMENT_POSITION_FOLLOWING)
