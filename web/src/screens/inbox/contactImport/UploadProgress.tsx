/*
 * Shows how much of the file has been sent, and adds a note while the device is offline.
 */
import { useSyncExternalStore } from 'react'
import { useT } from '../../../i18n/useT.ts'
import { isOffline } from '../../../utils/isOffline.ts'

interface UploadProgressProps {
  fileName?: string
  percent: number
}

export function UploadProgress({ fileName, percent }: UploadProgressProps) {
  const { t } = useT()
  const isDeviceOffline = useSyncExternalStore(followConnection, isOffline)
  return (
    <div className="bm-stack">
      <p>{t('import.file.uploading', { n: percent })}</p>
      <progress max={100} value={percent} aria-label={fileName} />
      <p role="status" className="bm-secondary">
        {isDeviceOffline && t('import.file.waiting')}
      </p>
    </div>
  )
}

/**
 * Defined outside the component, so React sees the same function on every render and does not
 * subscribe again.
 */
function followConnection(listener: () => void): () => void {
  // The controller serves as the listener options through its `signal` property, so one `abort`
  // removes both listeners.
  const listening = new AbortController()
  window.addEventListener('online', listener, listening)
  window.addEventListener('offline', listener, listening)
  return () => listening.abort()
}
