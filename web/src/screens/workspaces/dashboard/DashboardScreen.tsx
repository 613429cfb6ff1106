/*
 * Shows the dashboard of the current workspace and lets its cards be rearranged. While `draft` is
 * null, the saved arrangement from `useWorkspace` is on display. "Customise" puts that arrangement
 * into the draft, and from then on the toolbars, the panel and dragging change only the draft,
 * until it is saved or dropped. The hero gets the running time, while the cards get one that stays
 * the same for the day.
 */
import '../../../i18n/dashboardTexts.ts'
import { LayoutDashboard } from 'lucide-react'
import { useLayoutEffect, useRef, useState } from 'react'
import { type DashboardLayout, DEFAULT_DASHBOARD } from '../../../../../shared/account/dashboard.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { recoverFocus } from '../../../components/hooks/recoverFocus.ts'
import { reserveBarSpaceAlways } from '../../../components/hooks/reserveBarSpace.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useNow } from '../../../components/hooks/useNow.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { StartChecklist } from '../../../components/workspaces/StartChecklist.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace, type WorkspaceEntry } from '../../../context/WorkspaceContext.tsx'
import { saveDashboard } from '../../../data/account/dashboard.ts'
import { useT } from '../../../i18n/useT.ts'
import { afterSaving } from '../../../services/waitForDelivery.ts'
import { formatDate, formatDayKey, startOfHourIn } from '../../../utils/time.ts'
import { dropWidget, hiddenIn, toggleInList, visibleIn } from './arrange.ts'
import { CardToolbar } from './CardToolbar.tsx'
import { CustomizePanel } from './CustomizePanel.tsx'
import { DashboardHero } from './DashboardHero.tsx'
import { DashboardWidget } from './DashboardWidget.tsx'
import { useCardDrag } from './useCardDrag.ts'
import { useDashboardDraft } from './useDashboardDraft.ts'
import './DashboardScreen.css'

/** The `key` resets the state, so that an unsaved arrangement isn't applied to another workspace. */
export function DashboardScreen() {
  const { current } = useWorkspace()
  // Nothing is rendered without a current workspace, so `Dashboard` can rely on having one.
  return current && <Dashboard key={current.id} workspace={current} />
}

interface DashboardProps {
  workspace: WorkspaceEntry
}

function Dashboard({ workspace }: DashboardProps) {
  const { t } = useT()
  const { id: wsId, name = '' } = workspace
  const { user } = useAuth()
  const uid = user?.uid ?? ''
  const { canEdit, dashboard } = useWorkspace()
  const tz = zoneOf(workspace)
  const time = useNow()
  const now = useOpeningHour(time, tz)
  const [draft, setDraft] = useDashboardDraft(wsId)
  const { error, fail, attempt } = useAttempt()
  // "Customise" and "Cancel" replace each other, so the new button takes over the focus.
  const firstAction = useRef<HTMLButtonElement>(null)
  // There is no dependency list, so this runs after every render, before the browser paints. Both
  // buttons share the ref, which therefore points at the one that is shown now.
  useLayoutEffect(() => recoverFocus(firstAction.current, firstAction.current?.closest('header')))
  // The function given to `setDraft` gets the latest draft, not the one from the render that
  // created this callback. `layout &&` leaves null as it is, so a drop after "Cancel" doesn't open
  // a new draft.
  const { drag, handlersOf } = useCardDrag((dragged, target) =>
    setDraft((layout) => layout && dropWidget(layout, dragged, target)),
  )

  // The draft comes first, so that each change is visible before it is saved.
  const layout = draft ?? dashboard
  const visible = visibleIn(layout)

  // The callback compares objects, not contents, which works because each change to the
  // arrangement creates a new layout object. If a card is moved during the save, `latest` is no
  // longer `arranged`, and the draft stays open with that move in it. Otherwise null ends the
  // arranging.
  const save = (arranged: DashboardLayout) =>
    attempt(() =>
      afterSaving(saveDashboard(uid, wsId, arranged), () =>
        // Keep changes that were made during the save.
        setDraft((latest) => (latest === arranged ? null : latest)),
      ),
    )

  // Clears the message of an earlier failed save. The saved arrangement can serve as the draft
  // without a copy, because the functions in `arrange.ts` return new layouts and leave the given
  // one alone.
  function handleCustomize() {
    fail(null)
    setDraft(dashboard)
  }

  // "Reset" only puts the default arrangement into the draft, so it can still be cancelled and
  // isn't stored before "Done".
  const actions = draft ? (
    <div ref={reserveBarSpaceAlways} className="bm-row bm-dash-actions">
      <button
        ref={firstAction}
        type="button"
        className="bm-btn bm-btn-secondary"
        onClick={() => setDraft(null)}
      >
        {t('dashboard.cancel')}
      </button>
      <button type="button" className="bm-btn bm-btn-secondary" onClick={() => setDraft(DEFAULT_DASHBOARD)}>
        {t('dashboard.reset')}
      </button>
      <BusyButton className="bm-btn bm-btn-primary" onClick={() => save(draft)}>
        {t('dashboard.done')}
      </BusyButton>
    </div>
  ) : (
    <button ref={firstAction} type="button" className="bm-btn bm-btn-secondary" onClick={handleCustomize}>
      <LayoutDashboard size={18} aria-hidden />
      {t('dashboard.customize')}
    </button>
  )

  // While arranging, the content of each card is `inert`, so that clicks and focus don't reach
  // what is inside; the toolbar stays usable because it sits outside that element. The data
  // attributes use `|| undefined` because React leaves out an undefined attribute but would write
  // false as the text "false", which a selector for the bare attribute still matches.
  return (
    <>
      <DashboardHero
        name={user?.displayName ?? ''}
        subtitle={t('dashboard.subtitle', { name, date: formatDate(new Date(time), tz) })}
        tz={tz}
        now={time}
        actions={actions}
      />
      {error && <Message tone="danger">{error}</Message>}
      <StartChecklist />
      {draft && (
        <CustomizePanel
          hidden={hiddenIn(draft)}
          onShow={(id) => setDraft({ ...draft, hidden: toggleInList(draft.hidden, id) })}
        />
      )}
      {!draft && visible.length === 0 && <p className="bm-card">{t('dashboard.allHidden')}</p>}
      <div className="bm-dash-grid" data-arranging={draft !== null || undefined}>
        {visible.map((id) => (
          <div
            key={id}
            className="bm-widget"
            data-widget={id}
            data-wide={layout.wide.includes(id) || undefined}
            data-dragged={drag?.id === id || undefined}
            data-over={drag?.target === id || undefined}
            {...(draft && handlersOf(id))}
          >
            {draft && <CardToolbar id={id} layout={draft} onChange={setDraft} />}
            <div inert={draft !== null}>
              <DashboardWidget id={id} wsId={wsId} uid={uid} now={now} tz={tz} canEdit={canEdit} />
            </div>
          </div>
        ))}
      </div>
    </>
  )
}

/**
 * In milliseconds: the start of the hour in which the dashboard was opened. The cards use it as the current time, so
 * that their lists don't keep changing. It is updated when a new day begins.
 */
function useOpeningHour(time: number, tz: string): number {
  // The initial value is computed only on mount: a dashboard opened at 14:37 gives its cards
  // 14:00.
  const [opened, setOpened] = useState(() => startOfHourIn(time, tz))
  // Compares calendar days in the workspace's time zone, not the time that has passed. Opened at
  // 23:40, the day changes after 20 minutes; opened at 08:00, it takes until midnight.
  const isAnotherDay = formatDayKey(new Date(time), tz) !== formatDayKey(new Date(opened), tz)
  // Setting state during a render makes React repeat the render before it goes on to the children,
  // so no card gets the hour of the day before. In the repeated render both times fall on the same
  // day, which ends the repetition.
  if (isAnotherDay) setOpened(startOfHourIn(time, tz))
  return opened
}
