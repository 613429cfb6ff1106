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
 * focus moves from one field to the next.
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
  // `activeElement` may now be an ancestor of `last`, or still `last` itself, if that was hidden.
  const isElsewhere = activeElement && !focusPath.includes(activeElement)
  if (!last || !container || isElsewhere || !focusPath.includes(container)) return
  if (!last.isConnected || last.closest('[hidden]')) element?.focus({ preventScroll: true })
}

const parentOf = (element: HTMLElement | null) => element?.parentElement ?? null
