import type { ComponentType } from 'react'
import { createStore, useStore } from '../utils/createStore.ts'

/**
 * Places of the interface where another module can insert a component. For example, `mail/editor/index.ts` inserts
 * `preview`.
 */
const SLOTS = ['preview', 'claudePanel', 'mobileActionBar', 'mobileSheet', 'sequenceStepStats'] as const

export type ExtensionSlot = (typeof SLOTS)[number]

// biome-ignore lint/suspicious/noExplicitAny: each slot's host and component agree on the properties.
type Extension = ComponentType<any>

const extensions = createStore<Record<string, Extension | undefined>>({})

export function setExtension(name: string, component?: Extension): void {
  if (SLOTS.includes(name as ExtensionSlot)) extensions.set({ ...extensions.get(), [name]: component })
}

export const useExtension = (name: ExtensionSlot): Extension | undefined =>
  useStore(extensions, (all) => all[name])
