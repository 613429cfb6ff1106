/** A higher bar would leave too little of the page, such as on a phone on its side or with large letters. */
const MOST_OF_SCREEN = 1 / 7

/** While it says what went wrong, which has to be read wherever that is mended. */
const MOST_WITH_MESSAGE = 1 / 2

/**
 * The `ref` of a bar that sticks to the lower end of the screen. What is typed, or gets the focus, stays clear of it,
 * and so does the help: the page knows its height.
 */
export const keepClear = (bar: HTMLElement | null) => tellHeight(bar, MOST_OF_SCREEN)

/** The same for a bar that keeps its place, however high it is. */
export const keepClearAlways = (bar: HTMLElement | null) => tellHeight(bar, 1)

/** Where the help's round button would lie over a bar: its place above the lower end of the screen. */
const HELP = { from: 84, to: 132 }
const GAP = 8

function tellHeight(bar: HTMLElement | null, mostOfScreen: number) {
  if (!bar) return
  const { style } = document.documentElement
  // At the end of a page the bar rests higher than where it sticks.
  const tellPlace = () => {
    const { top, bottom } = bar.getBoundingClientRect()
    const [low, high] = [window.innerHeight - bottom, window.innerHeight - top]
    const isInItsWay = low < HELP.to && high > HELP.from
    style.setProperty('--above-foot', isInItsWay ? `${high + GAP}px` : '0px')
  }
  const observer = new ResizeObserver(() => {
    const most = bar.querySelector('.bm-message') ? Math.max(mostOfScreen, MOST_WITH_MESSAGE) : mostOfScreen
    const isTooHigh = bar.offsetHeight > window.innerHeight * most
    bar.style.position = isTooHigh ? 'static' : ''
    style.setProperty('--page-foot', isTooHigh ? '0px' : `${bar.offsetHeight}px`)
    tellPlace()
  })
  observer.observe(bar)
  observer.observe(document.body)
  const stop = new AbortController()
  for (const event of ['scroll', 'resize']) {
    window.addEventListener(event, tellPlace, { passive: true, signal: stop.signal })
  }
  return () => {
    stop.abort()
    observer.disconnect()
    style.removeProperty('--page-foot')
    style.removeProperty('--above-foot')
  }
}
