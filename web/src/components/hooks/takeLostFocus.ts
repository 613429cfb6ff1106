/** What can have the focus. A press counts too: in Safari, a button that is pressed does not get it. */
const PLACES = 'a[href], button, input, select, textarea, summary, [tabindex]'

/** Where the person was last, and all that it stood in, the innermost first. */
let path: Element[] = []

function remember({ target }: Event): void {
  path = []
  let element = target instanceof Element ? target.closest(PLACES) : null
  for (; element; element = element.parentElement) path.push(element)
}

document.addEventListener('focusin', remember, { capture: true })
document.addEventListener('click', remember, { capture: true })

/**
 * Where to come back to after a dialog. The browser does not know it while the person is on the way from one field to
 * the next, and Safari not after a press either.
 */
export function placeToReturnTo(): Element | null {
  const { activeElement } = document
  return (activeElement && path.includes(activeElement) && path[0]) || activeElement
}

/**
 * What had the focus, somewhere in `around`, is gone, and this stands in its place. Whoever is elsewhere by now, or
 * only reads, is left alone.
 */
export function takeLostFocus(element: HTMLElement | null, around: Element | null = parentOf(element)): void {
  const [last] = path
  const { activeElement } = document
  // A browser notices only at its next drawing that what has the focus is hidden, and Safari gives the focus of a
  // button that is pressed to what is around it.
  const isElsewhere = activeElement && !path.includes(activeElement)
  if (!last || !around || isElsewhere || !path.includes(around)) return
  if (!last.isConnected || last.closest('[hidden]')) element?.focus({ preventScroll: true })
}

const parentOf = (element: HTMLElement | null) => element?.parentElement ?? null
