import { useSyncExternalStore } from 'react'
import type { BrandScanResult } from '../../../data/brand/scan.ts'

/** Where somebody is with the look of a web site. */
interface SiteScan {
  /** What they typed, if they did. */
  address?: string
  /** The address that is being read. */
  reading?: string
  /** What is under review. */
  found?: BrandScanResult
  usesLogo?: boolean
  /** The logo, once it is in the media library. */
  mediaId?: string
}

/** By person and workspace. It outlives the tab: reading a site takes long enough to look at something else. */
const scans = new Map<string, SiteScan>()
const listeners = new Set<() => void>()
const NONE: SiteScan = {}

function subscribe(listener: () => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

export function useSiteScan(uid: string, wsId: string) {
  const key = `${uid}/${wsId}`
  const latest = () => scans.get(key) ?? NONE

  function change(news: Partial<SiteScan>) {
    scans.set(key, { ...latest(), ...news })
    for (const listener of listeners) listener()
  }

  return { scan: useSyncExternalStore(subscribe, latest), latest, change }
}
