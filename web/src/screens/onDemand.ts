import { lazy } from 'react'

/** Screens that are fetched when they are first opened, to keep the first load small. */

export const AccountScreen = lazy(async () => {
  const { AccountScreen } = await import('./account/AccountScreen.tsx')
  return { default: AccountScreen }
})

export const SettingsScreen = lazy(async () => {
  const { SettingsScreen } = await import('./workspaces/settings/SettingsScreen.tsx')
  return { default: SettingsScreen }
})

const posts = () => import('./posts/index.ts')

export const CalendarScreen = lazy(async () => ({ default: (await posts()).CalendarScreen }))
export const ComposerScreen = lazy(async () => ({ default: (await posts()).ComposerScreen }))
export const MediaScreen = lazy(async () => ({ default: (await posts()).MediaScreen }))
export const QueueScreen = lazy(async () => ({ default: (await posts()).QueueScreen }))
