/*
 * Shows a workspace's posts by day for a week or a month, and the drafts without a time below.
 * `anchor` and `view` decide the period, the period decides which posts are loaded, and those are
 * grouped into the days that the list or grid draws. All days are reckoned in the workspace's time
 * zone, not the browser's. From here members also move posts, start a new one, ask for a plan and
 * send posts for review.
 */
import { format } from 'date-fns'
import { CalendarDays, Sparkles, UserCheck } from 'lucide-react'
import { useMemo, useState } from 'react'
import { Link, useLocation, useNavigate } from 'react-router'
import type { Post } from '../../../../../shared/posts/post.ts'
import { zoneOf } from '../../../../../shared/workspaces/workspaces.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useIsSamePath } from '../../../components/hooks/useIsSamePath.ts'
import { useNow } from '../../../components/hooks/useNow.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { EmptyState } from '../../../components/ui/EmptyState.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { StartChecklist } from '../../../components/workspaces/StartChecklist.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useChannels } from '../../../data/channels/channels.ts'
import { proposePlan } from '../../../data/manager/plans.ts'
import { useOpenPost } from '../../../data/posts/openedPost.ts'
import { isTooFarPast, reschedulePost, usePosts } from '../../../data/posts/posts.ts'
import { formatNameAndValue } from '../../../i18n/formatNameAndValue.ts'
import { useT } from '../../../i18n/useT.ts'
import { combineListStates } from '../../../services/listState.ts'
import { notify } from '../../../services/notices.ts'
import {
  formatDateTime,
  formatDayKey,
  isSameDayInZone,
  monthGrid,
  moveToDay,
  parseLocalInput,
  toDate,
  type WallTime,
  weekDays,
  weekRange,
} from '../../../utils/time.ts'
import { useMediaQuery } from '../../../utils/useMediaQuery.ts'
import { CalendarBar } from './CalendarBar.tsx'
import { type CalendarDay, DayGrid } from './DayGrid.tsx'
import { DayList } from './DayList.tsx'
import { PlanBriefDialog } from './PlanBriefDialog.tsx'
import { PostChip } from './PostChip.tsx'
import { ReviewDialog } from './ReviewDialog.tsx'
import { type CalendarView, shiftCalendar } from './shiftCalendar.ts'
import './CalendarScreen.css'

const POSTS_PER_WEEK = 3

/**
 * One shared array, so that a day without posts gets the same `posts` value each time the days are
 * worked out.
 */
const NO_POSTS: Post[] = []

export function CalendarScreen() {
  const { t } = useT()
  const navigate = useNavigate()
  const isStillHere = useIsSamePath()
  const { current, canEdit } = useWorkspace()
  const wsId = current?.id ?? ''
  const openPost = useOpenPost(wsId)
  const zone = zoneOf(current)
  // Decides the layout of the week only: a narrow screen gets `DayList`, which has no `onMove`.
  // The month uses `DayGrid` at either width.
  const isWide = useMediaQuery('(width >= 48rem)')

  const { state } = useLocation()
  /** Set if another screen opens the calendar at a certain time. */
  const timeToShow = toDate(state?.at)
  // Any moment within the period shown. The time passed by another screen sets only the first
  // value; after that, the bar's buttons move it.
  const [anchor, setAnchor] = useState(() => timeToShow ?? new Date())
  /** How often "Today" was pressed. */
  const [todayPresses, setTodayPresses] = useState(0)
  const [view, setView] = useState<CalendarView>('week')
  const { error, fail, attempt } = useAttempt()
  const [dialog, setDialog] = useState<'review' | 'plan' | null>(null)
  // Kept here and not in the dialog, so that the text is still there when the dialog is opened
  // again, for example after a failed plan.
  const [brief, setBrief] = useState('')
  const [isPlanning, setIsPlanning] = useState(false)

  // Both views give the same shape. A week has no days outside its period, so `inMonth` is true
  // for all of them, even if the week spans two months.
  const period = useMemo(() => {
    if (view === 'month') return monthGrid(anchor, zone)
    return { ...weekRange(anchor, zone), days: weekDays(anchor, zone), inMonth: () => true }
  }, [anchor, view, zone])
  const periodPosts = usePosts(wsId, { from: period.from, to: period.to })
  const { items: posts } = periodPosts
  const drafts = usePosts(wsId, { statuses: ['draft'] })
  const channels = useChannels(wsId)
  // Drafts that have a time are left out, as this list is only for those that can't be placed on a
  // day.
  const undated = useMemo(() => drafts.items.filter(({ scheduledAt }) => !scheduledAt), [drafts.items])

  /** Such as the post that the member has just scheduled. */
  const postToShow = posts.find(
    ({ scheduledAt }) => timeToShow && +timeToShow === Number(toDate(scheduledAt)),
  )

  // What the review dialog offers. Only the posts of the period are selected in it beforehand, not
  // the undated drafts.
  const shownPosts = useMemo(() => [...posts, ...undated], [posts, undated])

  const now = useNow()
  // First groups the posts by day, then walks through the period's days and picks up each group.
  // `now` is a dependency so that the mark for today moves on after midnight.
  const days = useMemo<CalendarDay[]>(() => {
    const byDay = new Map<string, Post[]>()
    for (const post of posts) {
      // The day depends on the zone: a post at 23:30 UTC on 1 March belongs to 2 March in
      // Europe/Paris.
      const key = formatDayKey(toDate(post.scheduledAt), zone)
      byDay.set(key, [...(byDay.get(key) ?? []), post])
    }
    return period.days.map((day) => {
      // Must have the same form as the keys from `formatDayKey`, or no post would be found for its
      // day.
      const key = format(day, 'yyyy-MM-dd')
      const isOutside = !period.inMonth(day)
      const isToday = isSameDayInZone(new Date(now), day, zone)
      const name = format(day, 'EEEE d MMMM')
      return { key, day, name, isToday, isOutside, posts: byDay.get(key) ?? NO_POSTS }
    })
  }, [posts, period, zone, now])

  // Does nothing unless the member may edit and the post is in the period shown, is scheduled and
  // has a time. A new time too far in the past is refused here with a message, without asking the
  // server.
  async function movePost(postId: string, day: WallTime) {
    const post = posts.find(({ id }) => id === postId)
    const scheduledAt = toDate(post?.scheduledAt)
    if (!canEdit || post?.status !== 'scheduled' || !scheduledAt) return
    const moved = moveToDay(scheduledAt, day, zone)
    if (isTooFarPast(moved)) fail(t('composer.pastTime'))
    else await attempt(() => reschedulePost({ wsId, postId, scheduledAt: moved }))
  }

  // Closes the dialog first, so that the busy button shows the progress. The last step must also
  // run after a failure, which relies on `attempt` keeping the error for the message instead of
  // rejecting; otherwise the button would stay disabled.
  async function plan() {
    setDialog(null)
    setIsPlanning(true)
    await attempt(async () => {
      const { planId } = await proposePlan({ wsId, brief, perWeek: POSTS_PER_WEEK })
      const path = `/w/${wsId}/plans/${planId}`
      // A member who has gone elsewhere in the meantime isn't pulled away, but gets a notice with
      // the path to the plan.
      if (isStillHere()) navigate(path)
      else notify({ isSuccess: true, name: t('plan.button'), text: t('plan.status.proposed'), path })
    })
    setIsPlanning(false)
  }

  // Proposes nine o'clock in the workspace's zone and passes it as milliseconds: 2 March in
  // Europe/Paris becomes 08:00 UTC. The quotes in the pattern make date-fns copy "T09:00" as it
  // is.
  const newPostPath = (day: WallTime) => {
    const nineOClock = parseLocalInput(format(day, "yyyy-MM-dd'T09:00'"), zone)
    return `/w/${wsId}/compose?at=${nineOClock?.getTime() ?? ''}`
  }

  // The start checklist also asks members to connect a channel. So the empty state waits until the checklist is hidden.
  const postLists = combineListStates(periodPosts, drafts)
  // A list may be empty only because it is loading or has failed, so the empty state needs all
  // three to have arrived.
  const allLists = combineListStates(postLists, channels)
  const isEmpty =
    Boolean(current?.onboardingHiddenAt) &&
    !allLists.loading &&
    !allLists.error &&
    channels.items.length === 0 &&
    posts.length === 0 &&
    undated.length === 0

  // Depends only on the period's posts. Drafts that fail to load don't hold up the calendar.
  const isLoaded = !periodPosts.loading && !periodPosts.error
  const dayProps = { days, zone, isLoaded, canEdit, newPostPath, onOpen: openPost }

  return (
    <>
      <PageHeader
        help="calendar"
        title={t('calendar.title')}
        subtitle={[current?.name, zone].filter(Boolean).join(' · ')}
        actions={
          canEdit && (
            <>
              <button
                type="button"
                className="bm-btn bm-btn-secondary"
                title={t('review.buttonHint')}
                onClick={() => setDialog('review')}
              >
                <UserCheck size={18} aria-hidden />
                {t('review.button')}
              </button>
              <BusyButton
                busy={isPlanning}
                disabled={isPlanning}
                icon={<Sparkles size={18} aria-hidden />}
                title={t('plan.buttonHint')}
                onClick={() => setDialog('plan')}
              >
                {t('plan.button')}
              </BusyButton>
            </>
          )
        }
      />

      <CalendarBar
        days={period.days}
        view={view}
        onView={setView}
        onStep={(steps) => {
          // Steps start from the present anchor, so repeated presses add up, whereas "Today" drops
          // it for the current time.
          setAnchor(steps === 0 ? new Date() : shiftCalendar(anchor, view, steps, zone))
          // If today's period is already shown, a new anchor may change nothing visible. The count
          // differs after each press, so `DayGrid` can still notice it.
          if (steps === 0) setTodayPresses(todayPresses + 1)
        }}
      />

      {error && <Message tone="danger">{error}</Message>}

      <p className="bm-sr-only" role="status">
        {isLoaded &&
          postToShow &&
          formatNameAndValue(t(`status.${postToShow.status ?? 'draft'}`), formatDateTime(timeToShow, zone))}
      </p>

      {!timeToShow && <StartChecklist />}

      {isEmpty && (
        <EmptyState
          icon={<CalendarDays size={20} />}
          title={t('calendar.emptyTitle')}
          text={t('calendar.emptyText')}
          action={
            canEdit && (
              <Link className="bm-btn bm-btn-primary" to={`/w/${wsId}/channels`}>
                {t('calendar.connect')}
              </Link>
            )
          }
        />
      )}

      {periodPosts.error && <LoadingOrError list={periodPosts} />}

      {view === 'week' && !isWide ? (
        <DayList {...dayProps} dayToShow={formatDayKey(timeToShow, zone)} />
      ) : (
        <DayGrid {...dayProps} view={view} isWide={isWide} todayPresses={todayPresses} onMove={movePost} />
      )}

      {(undated.length > 0 || drafts.error) && (
        <section className="bm-stack">
          <h2>{t('calendar.drafts', { n: drafts.error ? '–' : undated.length })}</h2>
          {drafts.error && <LoadingOrError list={drafts} />}
          <div className="bm-row">
            {undated.map((post) => (
              <PostChip key={post.id} wide post={post} zone={zone} onOpen={openPost} />
            ))}
          </div>
        </section>
      )}

      {dialog === 'plan' && (
        <PlanBriefDialog brief={brief} onChange={setBrief} onSubmit={plan} onClose={() => setDialog(null)} />
      )}
      {dialog === 'review' && (
        <ReviewDialog
          wsId={wsId}
          zone={zone}
          posts={shownPosts}
          list={postLists}
          preselect={posts.map(({ id }) => id)}
          onClose={() => setDialog(null)}
        />
      )}
    </>
  )
}
