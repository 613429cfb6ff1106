const TOUCHES = ['pointerdown', 'wheel', 'keydown', 'input', 'drop']

/** Makes what happens in a frame of the page count as happening in the page. Ends with the frame. */
export function watchFrame(frame: Window): void {
  const touchPage = () => window.dispatchEvent(new Event(FRAME_TOUCHED))
  for (const event of TOUCHES) frame.addEventListener(event, touchPage, { capture: true, passive: true })
}

const FRAME_TOUCHED = 'bm-frame-touched'

/** Tells whether nobody has used the page since this was called. */
export function watchUntouched(): () => boolean {
  let isUntouched = true
  const touch = () => {
    isUntouched = false
  }
  for (const event of [...TOUCHES, FRAME_TOUCHED]) {
    window.addEventListener(event, touch, { capture: true, once: true, passive: true })
  }
  return () => isUntouched
}
