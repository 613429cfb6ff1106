import { useEffect } from 'react'

/** If a layout shift moves another element under the resting pointer, presses on it are ignored for this long. */
const MIN_SHOWN_MS = 600
/** How many pixels apart two presses on the same spot can be. */
const REACH = { mouse: 6, touch: 24 }

/** At these events, elements may move without a change that the `MutationObserver` reports. */
const LAYOUT_EVENTS = ['load', 'animationend', 'transitionend']

const CONTROLS = 'a, button, input, select, textarea, label, summary, [role="button"], [tabindex]'

/** Where the pointer rests after a press. */
interface Spot {
  x: number
  y: number
  reach: number
  /** The pressed element. Further presses on it count. */
  pressed: Element | null
  /** The element that is under the pointer now. */
  under: Element | null
  underSince: number
}

/**
 * Ignores accidental clicks after a layout shift, such as a second click on "Delete" that would hit the next row of a
 * list.
 */
export function MisclickGuard() {
  useEffect(() => guardPresses(document), [])
  return null
}

/** Events in a frame don't reach the page around it, so a frame needs its own guard. */
export function guardPresses(document: Document): () => void {
  let spot: Spot | null = null
  const changes = new MutationObserver(updateTarget)

  function updateTarget() {
    if (!spot) return
    const under = controlAt(document.elementFromPoint(spot.x, spot.y))
    if (under === spot.under) return
    spot.under = under
    spot.underSince = performance.now()
  }

  function forget() {
    spot = null
    changes.disconnect()
  }

  const isAway = ({ clientX, clientY }: MouseEvent) =>
    !spot || Math.hypot(clientX - spot.x, clientY - spot.y) > spot.reach

  function handlePointerDown(event: PointerEvent) {
    if (!isAway(event)) return
    const pressed = controlAt(event.target)
    const reach = event.pointerType === 'mouse' ? REACH.mouse : REACH.touch
    spot = { x: event.clientX, y: event.clientY, reach, pressed, under: pressed, underSince: 0 }
    changes.observe(document, { attributes: true, childList: true, subtree: true })
  }

  function handleMove(event: PointerEvent) {
    if (spot && isAway(event)) forget()
  }

  function handlePress(event: MouseEvent) {
    // Clicks by a key or a script have the `detail` 0. They always count.
    if (event.detail === 0 || !spot || isAway(event)) return
    const pressed = controlAt(event.target)
    // In editable text, a press only moves the cursor.
    if ((pressed as HTMLElement | null)?.isContentEditable) return
    const now = performance.now()
    if (pressed === spot.pressed || now - spot.underSince > MIN_SHOWN_MS) {
      spot.pressed = pressed
      return
    }
    event.preventDefault()
    event.stopImmediatePropagation()
    // Each ignored press restarts the waiting time.
    spot.underSince = now
  }

  const stop = new AbortController()
  const options = { capture: true, passive: true, signal: stop.signal }
  document.addEventListener('pointerdown', handlePointerDown, options)
  document.addEventListener('pointermove', handleMove, options)
  // Scrolling moves the elements on purpose, so presses after it are not ignored.
  document.addEventListener('scroll', forget, options)
  for (const name of LAYOUT_EVENTS) document.addEventListener(name, updateTarget, options)
  for (const name of ['mousedown', 'click'] as const) {
    document.addEventListener(name, handlePress, { ...options, passive: false })
  }
  return () => {
    stop.abort()
    forget()
  }
}

/** For a label, the control is its field. Avoids `instanceof`, which fails for elements in a frame. */
function controlAt(target: EventTarget | null): Element | null {
  const element = target as Partial<Element> | null
  if (!element?.closest) return null
  const control = element.closest(CONTROLS) ?? (element as Element)
  return (control as Partial<HTMLLabelElement>).control ?? control
}
