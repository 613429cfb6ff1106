import { useEffect, useState } from 'react'

/**
 * Debounces a value: gives it once it has stayed the same for a moment. For what follows from typing, and need not
 * follow each key.
 */
export function useDebounced<Value>(value: Value, milliseconds: number): Value {
  const [debounced, setDebounced] = useState(value)
  useEffect(() => {
    const timer = setTimeout(() => setDebounced(value), milliseconds)
    return () => clearTimeout(timer)
  }, [value, milliseconds])
  return debounced
}
