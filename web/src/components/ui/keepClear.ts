/** A higher bar would leave too little of the page, such as on a phone on its side or with large letters. */
const MOST_OF_SCREEN = 1 / 7

/**
 * The `ref` of a bar that sticks to the lower end of the screen. What is typed, or gets the focus, stays clear of it:
 * the page knows its height.
 */
export function keepClear(bar: HTMLElement | null) {
  if (!bar) return
  const { style } = document.documentElement
  const observer = new ResizeObserver(() => {
    const isTooHigh = bar.offsetHeight > window.innerHeight * MOST_OF_SCREEN
    bar.style.position = isTooHigh ? 'static' : ''
    style.setProperty('--page-foot', isTooHigh ? '0px' : `${bar.offsetHeight}px`)
  })
  observer.observe(bar)
  return () => {
    observer.disconnect()
    style.removeProperty('--page-foot')
  }
}
