import { useEffect, useEffectEvent } from 'react'

/** Handles key presses in the page. Those in the canvas don't arrive here, because it is an iframe. */
export function useEditorKeys(onKey: (event: KeyboardEvent) => void): void {
  const emitKey = useEffectEvent(onKey)
  useEffect(() => {
    const handleKey = (event: KeyboardEvent) => emitKey(event)
    window.addEventListener('keydown', handleKey)
    return () => window.removeEventListener('keydown', handleKey)
  }, [])
}
