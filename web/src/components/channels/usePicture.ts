import { useState } from 'react'

/** A picture from elsewhere, until it fails to load. Another address is tried again. */
export function usePicture(url?: string | null) {
  const [failedUrl, setFailedUrl] = useState('')
  const src = url && url !== failedUrl ? url : undefined
  return { src, onError: () => setFailedUrl(url ?? '') }
}
