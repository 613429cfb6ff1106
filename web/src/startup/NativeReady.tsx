import { useEffect } from 'react'
import { notifyAppReady } from '../services/liveUpdates.ts'

/** Tells the native shell that the client has started. Otherwise, the shell treats this build as failed. */
export function NativeReady() {
  useEffect(notifyAppReady, [])
  return null
}
