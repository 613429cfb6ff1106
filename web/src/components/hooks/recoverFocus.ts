const FOCUSABLE = 'a[href], button, input, select, textarea, summary, [tabindex]'

/** The element that was last focused or clicked, followed by its ancestors. */
let focusPath: Element[] = []

function remember({ target }: Event): void {
  focusPath = []
  let element = target instanceof Element ? target.closest(FOCUSABLE) : null
  for (; element; element = element.parentElement) focusPath.push(element)
}

document.addEventListener('focusin', remember, { capture: true })
// Safari does not focus a clicked button, so clicks are recorded too.
document.addEventListener('click', remember, { capture: true })

/**
 * The element to focus after a dialog has closed. `document.activeElement` is not enough: it is the body while the
 * focus moves from one field to the next, and in Safari an element around the button after a click on a button.
 */
export function findFocusToRestore(): Element | null {
  const { activeElement } = document
  return (activeElement && focusPath.includes(activeElement) && focusPath[0]) || activeElement
}

/**
 * Focuses `element` if the last focused element was inside `container` and has been removed or hidden. Does nothing if
 * the focus has moved elsewhere.
 */
export function recoverFocus(
  element: HTMLElement | null,
  container: Element | null = parentOf(element),
): void {
  const [last] = focusPath
  const { activeElement } = document
  // `activeElement` may still be a hidden element until the next paint. In Safari, a click on a button focuses the
  // element around the button.
  const isElsewhere = activeElement && !focusPath.includes(activeElement)
  if (!last || !container || isElsewhere || !focusPath.includes(container)) return
  if (!last.isConnected || last.closest('[hidden]')) element?.focus({ preventScroll: true })
}

const parentOf = (element: HTMLElement | null) => element?.parentElement ?? null
