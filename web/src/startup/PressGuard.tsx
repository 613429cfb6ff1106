import { useEffect } from 'react'

/** How long something has to lie under the pointer before a press can be meant for it. */
const TIME_TO_SEE_MS = 600
/** How far apart two presses on the same spot can be; a finger hits less exactly. */
const REACH = { mouse: 6, touch: 24 }

/** What moves things about without changing the document. */
const MOVES = ['load', 'animationend', 'transitionend']

const CONTROLS = 'a, button, input, select, textarea, label, summary, [role="button"], [tabindex]'

/** Where the person pressed last, while the pointer rests there. */
interface Spot {
  x: number
  y: number
  reach: number
  /** What they pressed. It always takes a further press. */
  pressed: Element | null
  /** What lies there now, and since when. */
  under: Element | null
  since: number
}

/**
 * Ignores misclicks after a layout shift. A press is not meant for what has just slid under the resting pointer, such
 * as the next row of a list that a first press made shorter.
 */
export function PressGuard() {
  useEffect(() => guardPresses(document), [])
  return null
}

/** In this document alone: a frame has its own, whose elements are of other classes. */
export function guardPresses(document: Document): () => void {
  let spot: Spot | null = null
  const changes = new MutationObserver(look)

  function look() {
    if (!spot) return
    const under = controlAt(document.elementFromPoint(spot.x, spot.y))
    if (under === spot.under) return
    spot.under = under
    spot.since = performance.now()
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
    spot = { x: event.clientX, y: event.clientY, reach, pressed, under: pressed, since: 0 }
    changes.observe(document, { attributes: true, childList: true, subtree: true })
  }

  function handleMove(event: PointerEvent) {
    if (spot && isAway(event)) forget()
  }

  function handlePress(event: MouseEvent) {
    // Keys and programs press without a pointer.
    if (event.detail === 0 || !spot || isAway(event)) return
    const pressed = controlAt(event.target)
    // In a text it only puts the caret there.
    if ((pressed as HTMLElement | null)?.isContentEditable) return
    const now = performance.now()
    if (pressed === spot.pressed || now - spot.since > TIME_TO_SEE_MS) {
      spot.pressed = pressed
      return
    }
    event.preventDefault()
    event.stopImmediatePropagation()
    // Whoever goes on pressing has not looked yet.
    spot.since = now
  }

  const stop = new AbortController()
  const options = { capture: true, passive: true, signal: stop.signal }
  document.addEventListener('pointerdown', handlePointerDown, options)
  document.addEventListener('pointermove', handleMove, options)
  // Whoever scrolls looks where things are.
  document.addEventListener('scroll', forget, options)
  for (const name of MOVES) document.addEventListener(name, look, options)
  for (const name of ['mousedown', 'click'] as const) {
    document.addEventListener(name, handlePress, { ...options, passive: false })
  }
  return () => {
    stop.abort()
    forget()
  }
}

/** The control that takes a press there; a label stands for its field. */
function controlAt(target: EventTarget | null): Element | null {
  const element = target as Partial<Element> | null
  if (!element?.closest) return null
  const control = element.closest(CONTROLS) ?? (element as Element)
  return (control as Partial<HTMLLabelElement>).control ?? control
}
