import { lazy } from 'react'

/** Screens that are fetched when they are first opened, to keep the first load small. */

export const AccountScreen = lazy(async () => {
  const { AccountScreen } = await import('./account/AccountScreen.tsx')
  return { default: AccountScreen }
})

export const SettingsScreen = lazy(async () => {
  const { SettingsScreen } = await import('./settings/SettingsScreen.tsx')
  return { default: SettingsScreen }
})
