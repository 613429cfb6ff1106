import { useEffect, useEffectEvent } from 'react'

/** Listens to keys of the page. Those of the canvas go to its own iframe. */
export function useEditorKeys(onKey: (event: KeyboardEvent) => void): void {
  const emitKey = useEffectEvent(onKey)
  useEffect(() => {
    const handleKey = (event: KeyboardEvent) => emitKey(event)
    window.addEventListener('keydown', handleKey)
    return () => window.removeEventListener('keydown', handleKey)
  }, [])
}
