const TOUCHES = ['pointerdown', 'keydown', 'input', 'drop']

/** Tells whether nobody has used the page since this was called. */
export function watchUntouched(): () => boolean {
  let isUntouched = true
  const touch = () => {
    isUntouched = false
  }
  for (const event of TOUCHES) window.addEventListener(event, touch, { capture: true, once: true })
  return () => isUntouched
}
