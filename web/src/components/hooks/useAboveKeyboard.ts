import { type RefObject, useEffect } from 'react'

/** Keeps a dialog that fills the screen in the part that a phone's keyboard leaves free, and its field in sight. */
export function useAboveKeyboard(ref: RefObject<HTMLElement | null>) {
  useEffect(() => {
    const view = window.visualViewport
    function fit() {
      const dialog = ref.current
      // Whoever has zoomed in looks at a part of it.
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
