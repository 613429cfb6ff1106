import { useEffect } from 'react'
import { notifyAppReady } from '../services/liveUpdates.ts'

/** Without this call, the native shell treats the build as failed. */
export function NativeReady() {
  useEffect(notifyAppReady, [])
  return null
}
