/** Tells whether the page is still as it was loaded: no key and no pointer pressed since this was called. */
export function watchUntouched(): () => boolean {
  let isUntouched = true
  const touch = () => {
    isUntouched = false
  }
  for (const event of ['pointerdown', 'keydown']) {
    window.addEventListener(event, touch, { capture: true, once: true })
  }
  return () => isUntouched
}
