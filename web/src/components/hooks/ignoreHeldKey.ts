let heldKeyWatch = new AbortController()

/** Call this after moving the focus. The Enter that caused it may still be held down, and would press a button there. */
export function ignoreHeldKey(): void {
  heldKeyWatch.abort()
  heldKeyWatch = new AbortController()
  const options = { capture: true, signal: heldKeyWatch.signal }
  document.addEventListener(
    'keydown',
    (event) => {
      if (!event.repeat) return heldKeyWatch.abort()
      event.preventDefault()
      event.stopPropagation()
    },
    options,
  )
  document.addEventListener('keyup', () => heldKeyWatch.abort(), options)
}
