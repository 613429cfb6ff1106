import { ignoreHeldKey } from './ignoreHeldKey.ts'

const FOCUSABLE = 'a[href], button, input, select, textarea, summary, [tabindex]'
const CONTROL = 'a[href], button:not([disabled])'
const HEADING = ':is(h1, h2, h3):not(.bm-sr-only)'
const ITEM = 'li, tr'
const SECTION = 'section, article'
const NAMED = ':is(section, article, [role]):is([aria-label], [aria-labelledby])'

/** A focused element, followed by its ancestors, each with its place among its siblings. */
export type FocusPath = { element: Element; position: number; next: Element | null }[]

let focusPath: FocusPath = []

/**
 * Whether the person has pressed Tab, and has not used a mouse or a finger since. Only then may a new focus scroll the
 * page.
 */
export const mayFocusScroll = (): boolean => document.documentElement.hasAttribute('data-by-tab')

function findPath(element: Element | null): FocusPath {
  const path: FocusPath = []
  for (let step = element; step; step = step.parentElement) {
    const position = Array.from(step.parentElement?.children ?? []).indexOf(step)
    path.push({ element: step, position, next: step.nextElementSibling })
  }
  return path
}

function remember({ type, target }: Event): void {
  const element = target instanceof Element ? target.closest(FOCUSABLE) : null
  focusPath = findPath(element)
  // Browsers leave a button that is partly out of view where it is.
  if (type === 'focusin' && mayFocusScroll() && element?.matches(CONTROL)) {
    element.scrollIntoView({ block: 'nearest', inline: 'nearest' })
  }
}

const rememberTab = (isByTab: boolean) => document.documentElement.toggleAttribute('data-by-tab', isByTab)

document.addEventListener('focusin', remember, { capture: true })
// Safari does not focus a clicked button, so clicks are recorded too.
document.addEventListener('click', remember, { capture: true })

document.addEventListener('keydown', ({ key }) => key === 'Tab' && rememberTab(true), { capture: true })
document.addEventListener('pointerdown', () => rememberTab(false), { capture: true })
// Browsers also report a movement when the page scrolls under a resting mouse.
document.addEventListener('mousemove', (event) => (event.movementX || event.movementY) && rememberTab(false))

const isPresent = (element: Element) => element.isConnected && !element.closest('[hidden]')
const includes = (path: FocusPath, element: Element) => path.some((step) => step.element === element)

function isFocusLost(): boolean {
  const { activeElement } = document
  // A removed element leaves the focus on the body, which is in `focusPath` too.
  const isElsewhere = activeElement && !includes(focusPath, activeElement)
  return focusPath[0] !== undefined && !isElsewhere && !isPresent(focusPath[0].element)
}

// Without this, people who use the keyboard or a screen reader would lose their place when the focused element is
// removed, hidden or disabled.
new MutationObserver((changes) => {
  // While the focus moves from one element to another, the body has it too, so the second check comes later.
  if (isFocusLost()) return void requestAnimationFrame(() => isFocusLost() && returnFocus(focusPath))
  const last = focusPath[0]?.element
  const hasChanged = changes.some(
    ({ attributeName, target }) => attributeName === 'disabled' && target.contains(last ?? null),
  )
  if (hasChanged && document.activeElement === document.body && !last?.matches(':disabled')) focus(last)
}).observe(document, { childList: true, subtree: true, attributeFilter: ['hidden', 'disabled'] })

/**
 * Focuses the first element of `path`. If it is gone, the next list item gets the focus, or the heading of what has
 * taken its place, or else the nearest heading or named section.
 */
export function returnFocus(path: FocusPath): void {
  const depth = path.findIndex(({ element }) => isPresent(element))
  const [gone, parent] = [path[depth - 1], path[depth]?.element]
  if (!parent) return
  if (!gone) return void focus(parent)
  const follower = parent.children[gone.position]
  // Not the item's button, or a second press on "Delete" would delete the next item too.
  if (gone.element.matches(ITEM) && focus(follower ?? parent.lastElementChild)) return
  if (follower !== gone.next && focus(follower?.querySelector(HEADING))) return
  for (let step: Element | null = parent; step && step !== document.body; step = step.parentElement) {
    const choice = step.querySelectorAll(step.matches(ITEM) ? `${HEADING}, ${CONTROL}` : HEADING)
    // A heading inside a neighbouring section says nothing about this place.
    if (Array.from(choice).some((one) => (one.closest(SECTION) ?? step)?.contains(parent) && focus(one)))
      return
    if (step.matches(NAMED)) return void focus(step)
  }
  focus(document.querySelector('main h1'))
}

/** `instanceof HTMLElement` is false for the elements of a frame. */
const isHtml = (element: Element): element is HTMLElement => 'focus' in element

/** Returns whether the element has the focus now. A hidden one can't get it. */
function focus(element: Element | null | undefined): boolean {
  if (!element || !isHtml(element)) return false
  if (!element.matches(FOCUSABLE)) element.tabIndex = -1
  element.focus({ preventScroll: !mayFocusScroll() })
  ignoreHeldKey()
  return document.activeElement === element
}

/**
 * Call this before a dialog gets the focus, and `returnFocus` with the result when it closes. `document.activeElement`
 * is not enough: in Safari, it is not the clicked button.
 */
export function findFocusToRestore(): FocusPath {
  const { activeElement, body } = document
  if (activeElement && includes(focusPath, activeElement)) return focusPath
  if (activeElement === body) return []
  // E-mails are edited in a frame.
  const frame = activeElement instanceof HTMLIFrameElement ? activeElement.contentDocument : null
  return findPath(frame?.activeElement ?? activeElement)
}

/**
 * Focuses `element` if the last focused element was inside `container` and is gone. Call this in a layout effect or a
 * ref callback, and only if the focus should not go to the next list item or the nearest heading.
 */
export function recoverFocus(
  element: HTMLElement | null,
  container: Element | null = element?.parentElement ?? null,
): void {
  if (container && isFocusLost() && includes(focusPath, container)) focus(element)
}
