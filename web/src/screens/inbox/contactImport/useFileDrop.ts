import { useEffect, useEffectEvent, useState } from 'react'

/**
 * Calls `onFile` with a file that is dropped anywhere on the page, and returns true while one is dragged over it.
 * Without `onFile`, a dropped file is ignored, so that the browser doesn't open it in place of the app.
 */
export function useFileDrop(onFile?: (file: File) => void): boolean {
  const [isFileOver, setIsFileOver] = useState(false)

  const handleDrag = useEffectEvent((event: DragEvent) => {
    if (!event.dataTransfer?.types.includes('Files')) return
    event.preventDefault()
    setIsFileOver(onFile !== undefined && event.type === 'dragover')
    const [file] = event.dataTransfer.files
    if (event.type === 'drop' && file) onFile?.(file)
  })

  useEffect(() => {
    const listening = new AbortController()
    for (const name of ['dragover', 'dragleave', 'drop'] as const) {
      window.addEventListener(name, (event) => handleDrag(event), listening)
    }
    return () => listening.abort()
  }, [])

  return isFileOver
}
