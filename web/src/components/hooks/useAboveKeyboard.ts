import { type RefObject, useEffect } from 'react'

/**
 * Sets CSS variables that fit the element into the area above a phone's keyboard, and keeps its focused field in view.
 */
export function useAboveKeyboard(ref: RefObject<HTMLElement | null>) {
  useEffect(() => {
    const view = window.visualViewport
    function fit() {
      const dialog = ref.current
      // Zooming in makes the visual viewport smaller too, but opens no keyboard.
      if (!view || !dialog || view.scale > 1.01) return
      dialog.style.setProperty('--visible-top', `${view.offsetTop}px`)
      dialog.style.setProperty('--visible-height', `${view.height}px`)
      dialog.style.setProperty('--keyboard', `${window.innerHeight - view.offsetTop - view.height}px`)
      const field = document.activeElement
      if (field?.matches('input, textarea') && dialog.contains(field))
        field.scrollIntoView({ block: 'nearest' })
    }
    view?.addEventListener('resize', fit)
    view?.addEventListener('scroll', fit)
    return () => {
      view?.removeEventListener('resize', fit)
      view?.removeEventListener('scroll', fit)
    }
  }, [ref])
}
