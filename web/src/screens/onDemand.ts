/*
 * Defines the app's screens so that their code is fetched when it is needed and not at startup.
 * Each export gives `onDemand` a function that imports a module and picks one component from it.
 * Screens that belong together share an import function and so arrive together, while the others
 * have an import of their own. A module is loaded once however many exports ask for it, since
 * later imports get the same module.
 */
import { onDemand } from '../components/ui/onDemand.ts'

/**
 * A function and not a stored promise: calling `import()` here directly would start the download
 * as soon as this module loads. The path is written out literally so that the bundler can find the
 * module and split it off.
 */
const signedIn = () => import('./signedInScreens.ts')

/**
 * The provider, the redirects, onboarding and the gate come from one module, so moving from one to
 * the next needs no further download.
 */
export const WorkspaceProvider = onDemand(async () => (await signedIn()).WorkspaceProvider)
export const AccountRedirect = onDemand(async () => (await signedIn()).AccountRedirect)
export const GoRedirect = onDemand(async () => (await signedIn()).GoRedirect)
export const HomeRedirect = onDemand(async () => (await signedIn()).HomeRedirect)
export const OnboardingScreen = onDemand(async () => (await signedIn()).OnboardingScreen)
export const WorkspaceGate = onDemand(async () => (await signedIn()).WorkspaceGate)

/**
 * Modules use named exports, so the component is picked out by name after the import. Renaming it
 * in its module means changing it here too.
 */
export const AccountScreen = onDemand(async () => (await import('./account/AccountScreen.tsx')).AccountScreen)

export const DashboardScreen = onDemand(
  async () => (await import('./workspaces/dashboard/DashboardScreen.tsx')).DashboardScreen,
)

export const SettingsScreen = onDemand(
  async () => (await import('./workspaces/settings/SettingsScreen.tsx')).SettingsScreen,
)

/**
 * The calendar, composer, queue and media library load as one group. `MediaScreen` is taken from
 * this index although its own code lies in the media folder.
 */
const posts = () => import('./posts/index.ts')

export const CalendarScreen = onDemand(async () => (await posts()).CalendarScreen)
export const ComposerScreen = onDemand(async () => (await posts()).ComposerScreen)
export const MediaScreen = onDemand(async () => (await posts()).MediaScreen)
export const QueueScreen = onDemand(async () => (await posts()).QueueScreen)

export const ChannelsScreen = onDemand(async () => (await import('./channels/index.ts')).ChannelsScreen)
/**
 * Imported from its own file and not through the channels index, so opening this page doesn't
 * request that index.
 */
export const OAuthDone = onDemand(async () => (await import('./channels/connect/OAuthDone.tsx')).OAuthDone)

export const AnalyticsScreen = onDemand(
  async () => (await import('./channels/analytics/AnalyticsScreen.tsx')).AnalyticsScreen,
)

/**
 * One request covers chats, contacts and chat settings.
 */
const inbox = () => import('./inbox/index.ts')

export const ChatSettingsScreen = onDemand(async () => (await inbox()).ChatSettingsScreen)
export const ContactsScreen = onDemand(async () => (await inbox()).ContactsScreen)
export const InboxScreen = onDemand(async () => (await inbox()).InboxScreen)

/**
 * Kept out of the `inbox` group, so opening the inbox doesn't ask for the import screen through
 * this function.
 */
export const ContactImportScreen = onDemand(
  async () => (await import('./inbox/contactImport/index.ts')).ContactImportScreen,
)

/**
 * The list, the editor and the start of a new automation share one module.
 */
const flows = () => import('./flows/index.ts')

export const FlowEditScreen = onDemand(async () => (await flows()).FlowEditScreen)
export const FlowsScreen = onDemand(async () => (await flows()).FlowsScreen)
export const NewAutomation = onDemand(async () => (await flows()).NewAutomation)

/**
 * A group apart from the other mail screens, which are imported one by one below.
 */
const automations = () => import('./mail/automations/index.ts')

export const AutomationsScreen = onDemand(async () => (await automations()).AutomationsScreen)
export const FormWelcomeStart = onDemand(async () => (await automations()).FormWelcomeStart)
export const SequenceEditorScreen = onDemand(async () => (await automations()).SequenceEditorScreen)

export const CampaignsScreen = onDemand(async () => (await import('./mail/index.ts')).CampaignsScreen)
export const CampaignReportScreen = onDemand(
  async () => (await import('./mail/reports/index.ts')).CampaignReportScreen,
)
export const EmailSettingsScreen = onDemand(
  async () => (await import('./mail/settings/index.ts')).EmailSettingsScreen,
)
export const MailEditorScreen = onDemand(
  async () => (await import('./mail/editor/index.ts')).MailEditorScreen,
)

/**
 * Both page screens name the same module. Repeating the import costs nothing, as the second one
 * reuses the loaded module.
 */
export const PageEditorScreen = onDemand(async () => (await import('./pages/index.ts')).PageEditorScreen)
export const PagesScreen = onDemand(async () => (await import('./pages/index.ts')).PagesScreen)

/**
 * The manager and the plan are fetched together, whichever is opened first.
 */
const manager = () => import('./manager/index.ts')

export const ManagerScreen = onDemand(async () => (await manager()).ManagerScreen)
export const PlanScreen = onDemand(async () => (await manager()).PlanScreen)

export const ConnectAuthorizeScreen = onDemand(
  async () => (await import('./apps/index.ts')).ConnectAuthorizeScreen,
)

/**
 * Has its own import, so the admin code is not requested along with any other screen here.
 */
export const AdminScreen = onDemand(async () => (await import('./admin/AdminScreen.tsx')).AdminScreen)
