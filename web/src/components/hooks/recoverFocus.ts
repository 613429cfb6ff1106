const FOCUSABLE = 'a[href], button, input, select, textarea, summary, [tabindex]'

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
 * Call this before a dialog gets the focus. Returns the element that gets the focus back when the dialog closes.
 * `document.activeElement` is not enough: in Safari, it is not the clicked button.
 */
export function findFocusToRestore(): Element | null {
  const { activeElement } = document
  return (activeElement && focusPath.includes(activeElement) && focusPath[0]) || activeElement
}

/** Focuses `element` if the last focused element was inside `container` and has been removed or hidden. */
export function recoverFocus(
  element: HTMLElement | null,
  container: Element | null = parentOf(element),
): void {
  const [last] = focusPath
  const { activeElement } = document
  // A removed element leaves the focus on the body, which is in `focusPath` too.
  const isElsewhere = activeElement && !focusPath.includes(activeElement)
  if (!last || !container || isElsewhere || !focusPath.includes(container)) return
  if (!last.isConnected || last.closest('[hidden]')) element?.focus({ preventScroll: true })
}

const parentOf = (element: HTMLElement | null) => element?.parentElement ?? null
