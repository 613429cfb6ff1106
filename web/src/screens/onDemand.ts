import { onDemand } from '../components/ui/onDemand.ts'

export const AccountScreen = onDemand(async () => (await import('./account/AccountScreen.tsx')).AccountScreen)

export const SettingsScreen = onDemand(
  async () => (await import('./workspaces/settings/SettingsScreen.tsx')).SettingsScreen,
)

const posts = () => import('./posts/index.ts')

export const CalendarScreen = onDemand(async () => (await posts()).CalendarScreen)
export const ComposerScreen = onDemand(async () => (await posts()).ComposerScreen)
export const MediaScreen = onDemand(async () => (await posts()).MediaScreen)
export const QueueScreen = onDemand(async () => (await posts()).QueueScreen)
