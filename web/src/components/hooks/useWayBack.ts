import { useRef } from 'react'
import { useNavigate } from 'react-router'

/** Where the browser's Back leads. Older browsers don't tell. */
function pathBefore(): string | undefined {
  const { navigation } = window as Partial<Window>
  const url = navigation?.entries()[(navigation.currentEntry?.index ?? 0) - 1]?.url
  return url ? new URL(url).pathname : undefined
}

/** Leaves for a screen: by the browser's Back for whoever came from there, so that they stand where they were. */
export function useWayBack(path: string): () => void {
  const navigate = useNavigate()
  const hasLeft = useRef(false)
  return () => {
    // Back takes a moment, and a second press would go one further.
    if (hasLeft.current) return
    hasLeft.current = true
    if (pathBefore() === path) navigate(-1)
    else navigate(path, { replace: true })
  }
}
