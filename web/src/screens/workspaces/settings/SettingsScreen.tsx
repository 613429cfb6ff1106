/*
 * Shows the settings tab named in the URL below a header and a tab bar. Names of tabs that have
 * moved are redirected before anything is rendered. The AI, apps and brand tabs are loaded when
 * they are needed, and `Suspense` shows a loading state within the content area meanwhile.
 */
import { Suspense } from 'react'
import { Navigate, useParams } from 'react-router'
import { Loading } from '../../../components/ui/Loading.tsx'
import { onDemand } from '../../../components/ui/onDemand.ts'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { SectionTabs } from '../../../components/ui/SectionTabs.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { DangerZone } from './DangerZone.tsx'
import { GeneralTab } from './GeneralTab.tsx'
import { MembersTab } from './MembersTab.tsx'
import './SettingsScreen.css'
import { SETTINGS_TAB_HELP, SETTINGS_TAB_REDIRECTS, SETTINGS_TABS } from './settingsTabs.ts'

/**
 * Two tabs come from this module. Repeated imports share one loaded copy.
 */
const apps = () => import('../../apps/index.ts')

/**
 * Created once, outside the components, because a new component type at each render would remount
 * the tab and lose its state.
 */
const AiTab = onDemand(async () => (await apps()).AiTab)
const AppsTab = onDemand(async () => (await apps()).AppsTab)
const BrandTab = onDemand(async () => (await import('../../brand/index.ts')).BrandTab)

export function SettingsScreen() {
  const { t } = useT()
  // A URL without a tab opens "general".
  const { tab = 'general' } = useParams()
  const { current } = useWorkspace()
  const movedTo = SETTINGS_TAB_REDIRECTS.get(tab)

  if (!current) return null
  // "memory" leads to `/w/w1/manager/memory`. `replace` keeps the old address out of the history,
  // where the back button would only trigger the redirect again.
  if (movedTo) return <Navigate to={`/w/${current.id}/${movedTo}`} replace />
  // The workspace id is the key of the content, so switching workspaces remounts the tab.
  // Otherwise, text typed for one workspace could remain in the form of the next.
  return (
    <>
      <PageHeader
        title={t('settings.title')}
        subtitle={current.name}
        help={SETTINGS_TAB_HELP.get(tab) ?? 'workspaces-and-members'}
      />
      <SectionTabs
        label={t('settings.title')}
        sections={SETTINGS_TABS.map((one) => ({
          to: `/w/${current.id}/settings/${one}`,
          text: t(`settings.tab.${one}`),
          isCurrent: one === tab,
        }))}
      />
      <div key={current.id} className="bm-settings" data-tab={tab}>
        <Suspense fallback={<Loading />}>
          <TabContent tab={tab} />
        </Suspense>
      </div>
    </>
  )
}

interface TabContentProps {
  tab: string
}

function TabContent({ tab }: TabContentProps) {
  switch (tab) {
    case 'general':
      return (
        <>
          <GeneralTab />
          <DangerZone />
        </>
      )
    case 'members':
      return <MembersTab />
    // "look" and "brand" are two parts of the same component.
    case 'look':
      return <BrandTab part="look" />
    case 'brand':
      return <BrandTab part="voice" />
    case 'ai':
      return <AiTab />
    case 'apps':
      return <AppsTab />
    // An unknown tab name leaves the header and the tab bar in place with no content below.
    default:
      return null
  }
}
