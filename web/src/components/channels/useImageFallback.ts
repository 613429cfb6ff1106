import { useState } from 'react'

/** Returns no `src` for a picture that failed to load, until it has another URL. */
export function useImageFallback(url?: string | null) {
  const [failedUrl, setFailedUrl] = useState('')
  const src = url && url !== failedUrl ? url : undefined
  return { src, onError: () => setFailedUrl(url ?? '') }
}
