/**
 * By default, a bar that covers a larger share of the screen scrolls with the page instead of sticking to the bottom.
 */
const MAX_SCREEN_SHARE = 1 / 7

/** A bar with an error message may be higher, to stay in view while the person corrects the error. */
const MAX_SHARE_WITH_MESSAGE = 1 / 2

/**
 * A ref callback for a bar that sticks to the bottom of the screen. Sets CSS variables that keep the focused field, the
 * notices and the help button clear of the bar.
 */
export const reserveBarSpace = (bar: HTMLElement | null) => trackBarHeight(bar, MAX_SCREEN_SHARE)

/** Like `reserveBarSpace`, but the bar sticks unless it is higher than the screen. */
export const reserveBarSpaceAlways = (bar: HTMLElement | null) => trackBarHeight(bar, 1)

/** The usual area of the round help button, in pixels from the bottom of the screen. */
const HELP_BUTTON = { from: 84, to: 132 }
const GAP = 8

function trackBarHeight(bar: HTMLElement | null, maxScreenShare: number) {
  if (!bar) return
  const { style } = document.documentElement
  // Moves the help button above the bar if they overlap.
  const updateOverlap = () => {
    const { top, bottom } = bar.getBoundingClientRect()
    const [low, high] = [window.innerHeight - bottom, window.innerHeight - top]
    const coversHelp = low < HELP_BUTTON.to && high > HELP_BUTTON.from
    style.setProperty('--above-foot', coversHelp ? `${high + GAP}px` : '0px')
  }
  const observer = new ResizeObserver(() => {
    const maxShare = bar.querySelector('.bm-message')
      ? Math.max(maxScreenShare, MAX_SHARE_WITH_MESSAGE)
      : maxScreenShare
    const isTooHigh = bar.offsetHeight > window.innerHeight * maxShare
    bar.style.position = isTooHigh ? 'static' : ''
    style.setProperty('--page-foot', isTooHigh ? '0px' : `${bar.offsetHeight}px`)
    updateOverlap()
  })
  observer.observe(bar)
  observer.observe(document.body)
  const stop = new AbortController()
  for (const event of ['scroll', 'resize']) {
    window.addEventListener(event, updateOverlap, { passive: true, signal: stop.signal })
  }
  return () => {
    stop.abort()
    observer.disconnect()
    style.removeProperty('--page-foot')
    style.removeProperty('--above-foot')
  }
}
