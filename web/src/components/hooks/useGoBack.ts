import { useRef } from 'react'
import { useNavigate } from 'react-router'

function pathBefore(): string | undefined {
  const { navigation } = window as Partial<Window>
  const url = navigation?.entries()[(navigation.currentEntry?.index ?? 0) - 1]?.url
  return url ? new URL(url).pathname : undefined
}

/** The returned function opens `path` without adding a history entry. */
export function useGoBack(path: string): () => void {
  const navigate = useNavigate()
  const hasLeft = useRef(false)
  return () => {
    // Going back takes a moment. A second press would go back one step further.
    if (hasLeft.current) return
    hasLeft.current = true
    if (pathBefore() === path) navigate(-1)
    else navigate(path, { replace: true })
  }
}
