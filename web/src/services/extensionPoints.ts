import { type ComponentType, useSyncExternalStore } from 'react'

/** Named places where one module shows a component of another. */
const SLOTS = ['preview', 'claudePanel', 'mobileActionBar', 'mobileSheet', 'sequenceStepStats'] as const

export type ExtensionSlot = (typeof SLOTS)[number]

// biome-ignore lint/suspicious/noExplicitAny: each slot's host and component agree on the properties.
type Extension = ComponentType<any>

const extensions = new Map<string, Extension>()
const listeners = new Set<() => void>()

/** Puts a component into a slot, or empties it. A name that is no slot is ignored. */
export function setExtension(name: string, component?: Extension): void {
  if (!SLOTS.includes(name as ExtensionSlot)) return
  if (component) extensions.set(name, component)
  else extensions.delete(name)
  for (const listener of listeners) listener()
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

export const useExtension = (name: ExtensionSlot): Extension | undefined =>
  useSyncExternalStore(subscribe, () => extensions.get(name))
