import { useEffect, useEffectEvent } from 'react'

/** Hears the keys of the page, and answers with what hears those of the canvas. */
export function useEditorKeys(onKey: (event: KeyboardEvent) => void) {
  const hear = useEffectEvent(onKey)
  useEffect(() => {
    const handleKey = (event: KeyboardEvent) => hear(event)
    window.addEventListener('keydown', handleKey)
    return () => window.removeEventListener('keydown', handleKey)
  }, [])
  return onKey
}
