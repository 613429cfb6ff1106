import { useEffect } from 'react'
import { notifyAppReady } from '../services/liveUpdates.ts'

/** Tells the native shell that this build has started. */
export function NativeReady() {
  useEffect(notifyAppReady, [])
  return null
}
