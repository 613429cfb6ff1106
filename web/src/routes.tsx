/*
 * Maps URLs to screens and starts loading the likely screens before the app renders. The route
 * table is built once, when the module loads, and serves both the early loading and the rendering.
 * Early loading runs only if a cache owner is stored and the URL has valid ids. `AppRoutes` then
 * checks the ids again on each render, and sends a bad URL to the home page before a route can use
 * it.
 */
import type { ReactElement } from 'react'
import {
  createRoutesFromElements,
  matchRoutes,
  Navigate,
  Outlet,
  Route,
  useLocation,
  useRoutes,
} from 'react-router'
import { parseId } from '../../shared/stored.ts'
import { BrokenPage } from './components/layout/BrokenScreen.tsx'
import { ErrorBoundary } from './components/ui/ErrorBoundary.tsx'
import { AuthScreen } from './screens/account/auth/AuthScreen.tsx'
import { AuthActionScreen } from './screens/account/emailActions/AuthActionScreen.tsx'
import { ResetPasswordScreen } from './screens/account/emailActions/ResetPasswordScreen.tsx'
import { VerifyEmailScreen } from './screens/account/emailActions/VerifyEmailScreen.tsx'
import {
  AccountRedirect,
  AccountScreen,
  AdminScreen,
  AnalyticsScreen,
  AutomationsScreen,
  CalendarScreen,
  CampaignReportScreen,
  CampaignsScreen,
  ChannelsScreen,
  ChatSettingsScreen,
  ComposerScreen,
  ConnectAuthorizeScreen,
  ContactImportScreen,
  ContactsScreen,
  DashboardScreen,
  EmailSettingsScreen,
  FlowEditScreen,
  FlowsScreen,
  FormWelcomeStart,
  GoRedirect,
  HomeRedirect,
  InboxScreen,
  MailEditorScreen,
  ManagerScreen,
  MediaScreen,
  NewAutomation,
  OAuthDone,
  OnboardingScreen,
  PageEditorScreen,
  PagesScreen,
  PlanScreen,
  QueueScreen,
  SequenceEditorScreen,
  SettingsScreen,
  WorkspaceGate,
  WorkspaceProvider,
} from './screens/onDemand.ts'
import { RequireAuth } from './screens/routing/RequireAuth.tsx'
import { readCacheOwner } from './services/cacheOwner.ts'

/**
 * Used twice as a layout route: outside `RequireAuth` for `/connect/authorize` and `/go/:target`,
 * and inside it for the signed-in screens. The provider sits within the error boundary, so an
 * error thrown while it renders is caught there too.
 */
function InWorkspaces() {
  // The router gives each navigation a new key, even to the same path, so `resetKey` changes where
  // the pathname might not.
  const { key } = useLocation()
  return (
    <ErrorBoundary Broken={BrokenPage} resetKey={key}>
      <WorkspaceProvider>
        <Outlet />
      </WorkspaceProvider>
    </ErrorBoundary>
  )
}

/** The database library throws on an id with an encoded slash (`%2F`). A URL with such an id leads to the home page. */
function hasValidIds(pathname: string): boolean {
  // `decodeURIComponent` throws on a malformed escape such as `%E0%A4`; the catch treats that as
  // an invalid id.
  try {
    // Checks fixed words as well as ids: `/w/abc/queue` splits into an empty part, `w`, `abc` and
    // `queue`. The empty part is let through, or the leading slash would make every path fail.
    // Decoding comes first because `a%2Fb` shows its slash only as `a/b`.
    return pathname.split('/').every((part) => part === '' || parseId(decodeURIComponent(part)))
  } catch {
    return false
  }
}

/**
 * The router ranks fixed segments above parameters, so `flows/new` wins over `flows/:flowId`
 * whatever their order here. Redirects use `replace` so that the Back button doesn't return to the
 * redirecting URL. `../manager` is relative to the route, so `/w/abc/ideas` leads to
 * `/w/abc/manager`.
 */
const ROUTES = createRoutesFromElements(
  <>
    <Route path="/login" element={<AuthScreen mode="login" />} />
    <Route path="/signup" element={<AuthScreen mode="signup" />} />
    <Route path="/verify-email" element={<VerifyEmailScreen />} />
    <Route path="/reset-password" element={<ResetPasswordScreen />} />
    <Route path="/auth/action" element={<AuthActionScreen />} />
    <Route path="/oauth-done" element={<OAuthDone />} />
    <Route element={<InWorkspaces />}>
      <Route path="/connect/authorize" element={<ConnectAuthorizeScreen />} />
      <Route path="/go/:target" element={<GoRedirect />} />
    </Route>
    <Route element={<RequireAuth />}>
      <Route element={<InWorkspaces />}>
        <Route path="/" element={<HomeRedirect />} />
        <Route path="/onboarding" element={<OnboardingScreen />} />
        <Route
          path="/account"
          element={
            <AccountRedirect>
              <AccountScreen standalone />
            </AccountRedirect>
          }
        />
        <Route path="/admin" element={<AdminScreen />} />
        <Route path="/admin/:tab" element={<AdminScreen />} />
        <Route path="/w/:wsId" element={<WorkspaceGate />}>
          <Route index element={<Navigate to="dashboard" replace />} />
          <Route path="account" element={<AccountScreen />} />
          <Route path="analytics" element={<AnalyticsScreen />} />
          <Route path="calendar" element={<CalendarScreen />} />
          <Route path="channels" element={<ChannelsScreen />} />
          <Route path="chat/settings" element={<ChatSettingsScreen />} />
          <Route path="compose/:postId?" element={<ComposerScreen />} />
          <Route path="contacts" element={<ContactsScreen />} />
          <Route path="contacts/import" element={<ContactImportScreen />} />
          <Route path="dashboard" element={<DashboardScreen />} />
          <Route path="email/settings" element={<EmailSettingsScreen />} />
          <Route path="flows" element={<FlowsScreen />} />
          <Route path="flows/new" element={<NewAutomation />} />
          <Route path="flows/:flowId" element={<FlowEditScreen />} />
          <Route path="inbox" element={<InboxScreen />} />
          <Route path="mail" element={<CampaignsScreen />} />
          <Route path="mail/automations" element={<AutomationsScreen />} />
          <Route path="mail/automations/welcome/:formId" element={<FormWelcomeStart />} />
          <Route path="mail/automations/:sequenceId" element={<SequenceEditorScreen />} />
          <Route path="mail/reports" element={<CampaignReportScreen />} />
          <Route path="mail/:campaignId" element={<MailEditorScreen />} />
          <Route path="mail/:campaignId/report" element={<CampaignReportScreen />} />
          <Route path="manager/:section?" element={<ManagerScreen />} />
          <Route path="media" element={<MediaScreen />} />
          <Route path="pages" element={<PagesScreen />} />
          <Route path="pages/:pageId" element={<PageEditorScreen />} />
          <Route path="plans/:planId" element={<PlanScreen />} />
          <Route path="queue" element={<QueueScreen />} />
          <Route path="settings/:tab?" element={<SettingsScreen />} />
          <Route path="ideas" element={<Navigate to="../manager" replace />} />
        </Route>
      </Route>
    </Route>
    <Route path="*" element={<Navigate to="/" replace />} />
  </>,
)

/** Loads the code of the screen at this path while the sign-in and the records are still loading. */
function preloadScreens(pathname: string): void {
  // True for `/`, `/w/abc` and `/w/abc/`, but not for `/w/abc/queue`.
  const isHome = /^\/(?:w\/[^/]+\/?)?$/.test(pathname)
  // The matches for a home path don't include the dashboard, as the workspace's index route holds
  // just a redirect. A second path adds it; `any` only fills the `:wsId` parameter for matching
  // and is never opened.
  const matches = [pathname, ...(isHome ? ['/w/any/dashboard'] : [])].flatMap(
    (path) => matchRoutes(ROUTES, path) ?? [],
  )
  // Reads the component out of the route's JSX element without rendering it. The cast relies on
  // all routes in the table having an element; one without would throw here.
  const screens = matches.map(
    ({ route }) => (route.element as ReactElement).type as Partial<typeof WorkspaceProvider>,
  )
  // `WorkspaceProvider` is added by hand because `InWorkspaces` renders it and no route names it.
  // Components without a `load` are skipped, and a failed load is ignored here, since this is only
  // a head start.
  for (const { load } of [WorkspaceProvider, ...screens]) load?.().catch(() => {})
}

// A cache owner means that somebody was signed in at the last visit.
if (readCacheOwner() && hasValidIds(window.location.pathname)) preloadScreens(window.location.pathname)

export function AppRoutes() {
  // The check comes before matching, so no screen mounts with an invalid id. The redirect can't
  // loop: `/` has only empty parts, which pass.
  return hasValidIds(useLocation().pathname) ? <MatchedRoute /> : <Navigate to="/" replace />
}

/**
 * A component of its own, so that `useRoutes` runs only for valid paths without being a
 * conditional hook call in `AppRoutes`.
 */
const MatchedRoute = () => useRoutes(ROUTES)
