const INTERACTIONS = ['pointerdown', 'wheel', 'keydown', 'input', 'drop']

/** Counts interactions inside a frame as interactions with the page. */
export function watchFrame(frame: Window): void {
  const touchPage = () => window.dispatchEvent(new Event(FRAME_USED))
  for (const event of INTERACTIONS) frame.addEventListener(event, touchPage, { capture: true, passive: true })
}

const FRAME_USED = 'bm-frame-touched'

/** The returned function answers true until somebody uses the page. */
export function watchInteraction(): () => boolean {
  let isUntouched = true
  const touch = () => {
    isUntouched = false
  }
  for (const event of [...INTERACTIONS, FRAME_USED]) {
    window.addEventListener(event, touch, { capture: true, once: true, passive: true })
  }
  return () => isUntouched
}
