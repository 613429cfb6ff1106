import { useRef } from 'react'
import { useNavigate } from 'react-router'

/**
 * How many entries the browser has to go back to reach `path`, past other screens below `path`. Returns 0 if the person
 * came from elsewhere.
 */
function countEntriesBackTo(path: string): number {
  const { navigation } = window as Partial<Window>
  const earlier = navigation?.entries().slice(0, navigation.currentEntry?.index) ?? []
  const paths = earlier.map(({ url }) => (url ? new URL(url).pathname : ''))
  const last = paths.findLastIndex((one) => !one.startsWith(`${path}/`))
  return paths[last] === path ? paths.length - last : 0
}

/** The returned function opens `path` without adding a history entry. */
export function useGoBack(path: string): () => void {
  const navigate = useNavigate()
  const hasLeft = useRef(false)
  return () => {
    // Going back takes a moment. A second press would go back one step further.
    if (hasLeft.current) return
    hasLeft.current = true
    const entriesBack = countEntriesBackTo(path)
    if (entriesBack > 0) navigate(-entriesBack)
    else navigate(path, { replace: true })
  }
}
