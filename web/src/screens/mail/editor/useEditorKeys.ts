import { useEffect, useEffectEvent } from 'react'

/**
 * Key presses in the editor's canvas don't arrive here, because the canvas is an iframe. `EditorStage` handles those.
 */
export function useEditorKeys(onKey: (event: KeyboardEvent) => void): void {
  const emitKey = useEffectEvent(onKey)
  useEffect(() => {
    const handleKey = (event: KeyboardEvent) => emitKey(event)
    window.addEventListener('keydown', handleKey)
    return () => window.removeEventListener('keydown', handleKey)
  }, [])
}
