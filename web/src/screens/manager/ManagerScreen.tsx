/*
 * Shows the manager's chat with ideas and routines beside it, plus two further sections chosen by
 * the URL. The section comes from the route, but the pane is local state that is copied into the
 * history entry. From 64rem on, the chat and one side pane are visible together; below that, one
 * pane at a time. Panes are hidden and not unmounted, and keys with the workspace's id reset them
 * when the workspace changes.
 */
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { Navigate, useLocation, useNavigate, useParams } from 'react-router'
import { parseOption } from '../../../../shared/stored.ts'
import { recoverFocus } from '../../components/hooks/recoverFocus.ts'
import { managerNameOf } from '../../components/manager/faces.ts'
import { MainHeading } from '../../components/ui/MainHeading.tsx'
import { PageHeader } from '../../components/ui/PageHeader.tsx'
import { SectionTabs } from '../../components/ui/SectionTabs.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useBrand } from '../../data/brand/brand.ts'
import { useT } from '../../i18n/useT.ts'
import { useMediaQuery } from '../../utils/useMediaQuery.ts'
import { ManagerChat } from './chat/ManagerChat.tsx'
import { IdeasPanel } from './ideas/IdeasPanel.tsx'
import { ManagerMemoryTab } from './memory/ManagerMemoryTab.tsx'
import { ManagerSoulTab } from './personality/ManagerSoulTab.tsx'
import { RoutinesPanel } from './routines/RoutinesPanel.tsx'
import './ManagerScreen.css'

/** The part of the URL after `manager/`. Empty for the chat. */
const MANAGER_SECTIONS = ['', 'how', 'memory'] as const

/**
 * The chat has to stay first: on wide screens the buttons are made from `slice(1)`, which drops it
 * because it is visible anyway.
 */
const PANES = ['chat', 'ideas', 'routines'] as const

/** The chat stays mounted while another section is shown, so that it keeps its state. */
export function ManagerScreen() {
  const { t } = useT()
  const { section = '' } = useParams()
  const { current } = useWorkspace()
  const wsId = current?.id ?? ''
  const chatPath = `/w/${wsId}/manager`
  const name = managerNameOf(useBrand(wsId).profile)
  const isWide = useMediaQuery('(width >= 64rem)')
  const isPhone = useMediaQuery('(width < 48rem)')
  const navigate = useNavigate()
  const { search, state } = useLocation()
  // Read just once, on mount. A history entry without a valid pane gives the chat.
  const [pane, setPane] = useState(() => parseOption(state?.pane, PANES) ?? 'chat')

  /** Saves the pane in the history, so that "Back" returns to it. */
  function pickPane(next: typeof pane) {
    setPane(next)
    // `replace` keeps a change of pane from adding a step to "Back", and spreading `state` keeps
    // whatever else the entry holds. The path has no query, so a thread link's `t` disappears and
    // a later link makes `hasThreadLink` turn true again.
    navigate(chatPath, { replace: true, state: { ...state, pane: next } })
  }

  const hasThreadLink = new URLSearchParams(search).has('t')
  // An effect event reads the current `isWide` without being a dependency. Otherwise, narrowing
  // the window with `t` in the URL would throw the member out of the pane they picked. On wide
  // screens the chat is in sight already, so the side pane stays.
  const showChat = useEffectEvent(() => {
    if (!isWide) setPane('chat')
  })
  useEffect(() => {
    if (hasThreadLink) showChat()
  }, [hasThreadLink])

  const chatRef = useRef<HTMLElement>(null)
  // The focus may have been on a link in a pane that is hidden now.
  useLayoutEffect(() => {
    if (pane === 'chat') recoverFocus(chatRef.current)
  }, [pane])

  // Has to come after the hooks, since React needs the same ones on every render. `replace` keeps
  // the unknown address out of the history, where "Back" would run into the redirect again.
  if (!MANAGER_SECTIONS.some((one) => one === section)) return <Navigate to={chatPath} replace />

  const labels = {
    '': name,
    how: t('settings.tab.ruvo', { name }),
    memory: t('settings.tab.memory', { name }),
  }
  // On wide screens something must fill the side even if the pane is `chat`, so ideas are the
  // default. With `chat`, a wide screen shows chat and ideas, a narrow one the chat alone; with
  // `routines`, a wide one shows chat and routines.
  const sidePane = pane === 'routines' ? 'routines' : 'ideas'
  const isShown = (one: (typeof PANES)[number]) =>
    isWide ? one === 'chat' || one === sidePane : one === pane
  return (
    <>
      {isPhone ? (
        <MainHeading className="bm-sr-only">{t('manager.title')}</MainHeading>
      ) : (
        <PageHeader title={t('manager.title')} subtitle={t('manager.subtitle')} help="manager" />
      )}
      <SectionTabs
        label={t('manager.title')}
        sections={MANAGER_SECTIONS.map((one) => ({
          to: one ? `${chatPath}/${one}` : chatPath,
          text: labels[one],
          isCurrent: one === section,
        }))}
      />
      {section === 'how' && <ManagerSoulTab key={wsId} />}
      {section === 'memory' && <ManagerMemoryTab key={wsId} />}
      <div className="bm-manager" hidden={section !== ''}>
        <div className="bm-choices bm-manager-panes">
          {PANES.slice(isWide ? 1 : 0).map((one) => (
            <button
              key={one}
              type="button"
              className="bm-choice"
              aria-pressed={isWide ? one === sidePane : one === pane}
              onClick={() => pickPane(one)}
            >
              {t(`manager.tab.${one}`)}
            </button>
          ))}
        </div>
        <section
          ref={chatRef}
          className="bm-manager-chat"
          hidden={!isShown('chat')}
          aria-label={t('manager.tab.chat')}
          tabIndex={-1}
        >
          <ManagerChat key={wsId} />
        </section>
        <div className="bm-manager-side" hidden={!isShown('ideas')}>
          <IdeasPanel key={wsId} />
        </div>
        <div className="bm-manager-side" hidden={!isShown('routines')}>
          <RoutinesPanel key={wsId} />
        </div>
      </div>
    </>
  )
}
