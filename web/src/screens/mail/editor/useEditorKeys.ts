import { useEffect, useEffectEvent } from 'react'

/** Hears the keys of the page. Those of the canvas belong to its own document. */
export function useEditorKeys(onKey: (event: KeyboardEvent) => void): void {
  const hear = useEffectEvent(onKey)
  useEffect(() => {
    const handleKey = (event: KeyboardEvent) => hear(event)
    window.addEventListener('keydown', handleKey)
    return () => window.removeEventListener('keydown', handleKey)
  }, [])
}
