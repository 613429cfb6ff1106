import { useEffect, useState } from 'react'

/** A text about a connection, gone when that ends, wherever somebody ends it. */
export function useConnectionText(connected = false) {
  const [text, setText] = useState('')

  useEffect(() => {
    if (!connected) setText('')
  }, [connected])

  return [text, setText] as const
}
