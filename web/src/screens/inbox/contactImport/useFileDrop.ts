import { useEffect, useEffectEvent, useState } from 'react'

/**
 * Accepts a file that is dropped anywhere on the page. Without this hook, a file that misses the button would replace
 * the app in the browser. Returns whether a file is being dragged over the page.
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
