/*
 * Frames the screens of a workspace with navigation: a sidebar on wide windows, a header and a
 * bottom bar on narrow ones. The id from the props is handed to the workspace context, and
 * `MainColumn` shows a spinner until the context's current workspace has that id. Only then does
 * the routed screen render, so it never starts with another workspace's data. An error in a screen
 * is caught inside the main column, which leaves the navigation usable.
 */
import { type MouseEvent, type ReactNode, Suspense, useEffect, useEffectEvent } from 'react'
import { Link, Outlet, useLocation } from 'react-router'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { useIsUnreachable } from '../../services/reachability.ts'
import { useMediaQuery } from '../../utils/useMediaQuery.ts'
import { ErrorBoundary } from '../ui/ErrorBoundary.tsx'
import { FullScreenSpinner } from '../ui/FullScreenSpinner.tsx'
import { StatusNotice } from '../ui/NoticeHost.tsx'
import { AcademyAutoTick } from './AcademyAutoTick.tsx'
import { AssistantWidget } from './assistant/AssistantWidget.tsx'
import { BrokenScreen } from './BrokenScreen.tsx'
import { ChannelAlertBanner } from './ChannelAlertBanner.tsx'
import { NavContent } from './NavContent.tsx'
import { PhoneBar } from './PhoneBar.tsx'
import { PhoneHeader } from './PhoneHeader.tsx'
import { SuspendedBanner } from './SuspendedBanner.tsx'
import { UpdateReadyButton } from './UpdateReadyButton.tsx'
import { type Navigation, useNavigation } from './useNavigation.ts'
import { useRoleChangeNotice } from './useRoleChangeNotice.ts'
import { useSaveKeptEdits } from './useSaveKeptEdits.ts'
import { VersionLine } from './VersionLine.tsx'
import './Layout.css'

interface LayoutProps {
  wsId: string
}

export function Layout({ wsId }: LayoutProps) {
  const { setCurrentId } = useWorkspace()
  const navigation = useNavigation(wsId)
  // A width of exactly 48rem counts as wide.
  const isWide = useMediaQuery('(width >= 48rem)')

  // Switches the context when the route leads to another workspace. This runs after rendering, so
  // for a moment `current` can still be the earlier one, which is why `MainColumn` compares the
  // ids.
  useEffect(() => setCurrentId(wsId), [wsId, setCurrentId])
  useScrollToTop()
  useSaveKeptEdits(wsId)
  useRoleChangeNotice()

  // Both widths share one `MainColumn`: turning a tablet must not unmount the screen, which may hold unsaved changes.
  return (
    <div className="bm-layout">
      <SkipLink />
      {isWide ? <Sidebar navigation={navigation} /> : <PhoneHeader wsId={wsId} />}
      <MainColumn navigation={navigation}>
        {!isWide && (
          <>
            <VersionLine />
            <UpdateReadyButton />
          </>
        )}
      </MainColumn>
      <AssistantWidget />
      {!isWide && <PhoneBar navigation={navigation} />}
    </div>
  )
}

function SkipLink() {
  const { t } = useT()

  // Moves the focus itself, since the default action is prevented. While a spinner stands in for
  // the screen there may be no heading yet, and the click then does nothing.
  function handleClick(event: MouseEvent) {
    event.preventDefault()
    document.querySelector<HTMLElement>('main h1')?.focus()
  }

  return (
    // biome-ignore lint/a11y/useValidAnchor: following the link would add an entry to the browser's history.
    <a className="bm-btn bm-btn-primary bm-skip" href="#main" onClick={handleClick}>
      {t('nav.skip')}
    </a>
  )
}

/**
 * Scrolls to the top on each new path, except when a new post in the composer gets its permanent URL. That navigation
 * sets `state.arrival`.
 */
function useScrollToTop() {
  const { pathname, state } = useLocation()
  // An effect event reads the latest `state` without making it a dependency. A navigation that
  // changes only the state or the query, such as opening another contact in the list, therefore
  // keeps the scroll position.
  const scroll = useEffectEvent(() => {
    if (!state?.arrival) window.scrollTo(0, 0)
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies(pathname): a new path means a new screen.
  useEffect(() => scroll(), [pathname])
}

interface PartProps {
  navigation: Navigation
  children?: ReactNode
}

function Sidebar({ navigation }: PartProps) {
  const { t } = useT()
  return (
    <aside className="bm-sidebar">
      <Link className="bm-logo" to={`/w/${navigation.wsId}/dashboard`}>
        <img src="/logo.svg" width={32} height={32} alt="" />
        {t('app.name')}
      </Link>
      <NavContent navigation={navigation} />
    </aside>
  )
}

/**
 * Warnings come before the screen and stand outside its error boundary, so they remain when the
 * screen breaks. The channel banner is left out on the channels screen, where its link would lead
 * nowhere new. `children` follow the screen, and are the version line and update button on phones.
 */
function MainColumn({ navigation, children }: PartProps) {
  const { t } = useT()
  // `key` differs for each navigation, even one to the same path. As the boundary's `resetKey`, it
  // lets a member leave a broken screen through the menu.
  const { pathname, key } = useLocation()
  const { current, unreachable } = useWorkspace()
  // Either source is enough to show the notice.
  const isUnreachable = useIsUnreachable() || unreachable
  // This id belongs to the route, while `current` comes from the context and may lag behind it.
  // Parts that need the workspace itself wait until the two match.
  const { wsId, channelsToFix } = navigation
  return (
    <main id="main" className="bm-main">
      {isUnreachable && <StatusNotice text={t('app.unreachableBanner')} />}
      {current?.id === wsId && (
        <>
          <SuspendedBanner workspace={current} />
          <AcademyAutoTick />
        </>
      )}
      {!pathname.endsWith('/channels') && <ChannelAlertBanner wsId={wsId} channels={channelsToFix} />}
      <ErrorBoundary Broken={BrokenScreen} resetKey={key}>
        <Suspense fallback={<FullScreenSpinner />}>
          {current?.id === wsId ? <Outlet /> : <FullScreenSpinner />}
        </Suspense>
      </ErrorBoundary>
      {children}
    </main>
  )
}
