/*
 * Shows the posts of a workspace by week or month and lets members open, move, create and review
 * them or request a plan. `anchor` and `view` set the period, the period sets which posts are
 * requested, and these are grouped by day in the workspace's time zone before a grid or list draws
 * them. Drafts without a date come from a second query and appear below the calendar. Moving a
 * post and requesting a plan report their failures through the same `error`.
 */
import { format } from 'date-fns'
import { CalendarDays, ChevronLeft, ChevronRight, Sparkles, UserCheck } from 'lucide-react'
import { useMemo, useState } from 'react'
import { Link, useNavigate } from 'react-router'
import type { Post } from '../../../../shared/posts/post.ts'
import { DEFAULT_TIMEZONE } from '../../../../shared/workspaces.ts'
import { BusyButton } from '../../components/ui/BusyButton.tsx'
import { EmptyState } from '../../components/ui/EmptyState.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { PageHeader } from '../../components/ui/PageHeader.tsx'
import { useMounted } from '../../components/ui/useMounted.ts'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useChannels } from '../../data/channels.ts'
import { useOpenPost } from '../../data/openedPost.ts'
import { proposePlan } from '../../data/plans.ts'
import { isTooFarPast, reschedulePost, usePosts } from '../../data/posts.ts'
import { errorText } from '../../i18n/errorText.ts'
import { useT } from '../../i18n/useT.ts'
import {
  formatDayKey,
  isSameDayInZone,
  monthGrid,
  moveToDay,
  parseLocalInput,
  toDate,
  type WallTime,
  weekDays,
  weekRange,
} from '../../utils/time.ts'
import { useMediaQuery } from '../../utils/useMediaQuery.ts'
import { type CalendarDay, DayGrid } from './DayGrid.tsx'
import { DayList } from './DayList.tsx'
import { PlanBriefDialog } from './PlanBriefDialog.tsx'
import { PostChip } from './PostChip.tsx'
import { ReviewDialog } from './ReviewDialog.tsx'
import { type CalendarView, stepFrom } from './stepFrom.ts'
import './CalendarScreen.css'

/**
 * Goes with every plan request; the brief is the part that the member writes.
 */
const POSTS_PER_WEEK = 3

/**
 * One shared array, so that days without posts keep the same reference when `days` is rebuilt.
 */
const NO_POSTS: Post[] = []

export function CalendarScreen() {
  const { t } = useT()
  const navigate = useNavigate()
  const mounted = useMounted()
  const { current, canEdit } = useWorkspace()
  const wsId = current?.id ?? ''
  const openPost = useOpenPost(wsId)
  // Also covers an empty time zone, since `||` treats it like a missing one.
  const zone = current?.timezone || DEFAULT_TIMEZONE
  // On narrow screens the week becomes a list, while the month stays a grid at any width.
  const isWide = useMediaQuery('(min-width: 768px)')

  // A moment within the shown period. The arrows step it by the current view, and the Today button
  // sets it to now. Switching the view keeps it, so week and month show the same stretch of time.
  const [anchor, setAnchor] = useState(() => new Date())
  const [view, setView] = useState<CalendarView>('week')
  const [error, setError] = useState('')
  const [dialog, setDialog] = useState<'review' | 'plan' | null>(null)
  // Kept here and not in the dialog, so that the text is still there after the dialog closes or
  // the request fails.
  const [brief, setBrief] = useState('')
  const [isPlanning, setIsPlanning] = useState(false)

  // Both branches give `from`, `to`, `days` and `inMonth`, so the code below need not know the
  // view. A week has no days outside it, hence the constant true.
  const period = useMemo(() => {
    if (view === 'month') return monthGrid(anchor, zone)
    return { ...weekRange(anchor, zone), days: weekDays(anchor, zone), inMonth: () => true }
  }, [anchor, view, zone])
  // Holds only posts of the shown period, so `movePost` cannot find others.
  const { items: posts, loading } = usePosts(wsId, { from: period.from, to: period.to })
  const drafts = usePosts(wsId, { statuses: ['draft'] })
  const channels = useChannels(wsId)
  // These have no day in the calendar to appear on.
  const undated = useMemo(() => drafts.items.filter(({ scheduledAt }) => !scheduledAt), [drafts.items])

  const days = useMemo<CalendarDay[]>(() => {
    const byDay = new Map<string, Post[]>()
    for (const post of posts) {
      // The day counts in the workspace's zone, not the browser's: a post at 23:30 UTC belongs to
      // the next day in Stockholm. The key must have the same `yyyy-MM-dd` form as that of the
      // grid days below, or the post would not be found.
      const key = formatDayKey(toDate(post.scheduledAt), zone)
      byDay.set(key, [...(byDay.get(key) ?? []), post])
    }
    return period.days.map((day) => {
      // `day` is wall time, so it is formatted without a zone.
      const key = format(day, 'yyyy-MM-dd')
      const isOutside = !period.inMonth(day)
      const isToday = isSameDayInZone(new Date(), day, zone)
      return { key, day, isToday, isOutside, posts: byDay.get(key) ?? NO_POSTS }
    })
  }, [posts, period, zone])

  async function movePost(postId: string, day: WallTime) {
    const post = posts.find(({ id }) => id === postId)
    const scheduledAt = toDate(post?.scheduledAt)
    // Ignores a move without a message if the member cannot edit, or if the post is not scheduled,
    // has no date or is no longer in the period.
    if (!canEdit || post?.status !== 'scheduled' || !scheduledAt) return
    const moved = moveToDay(scheduledAt, day, zone)
    // Tests the new moment, not the old one, and does so before anything is written.
    if (isTooFarPast(moved)) {
      setError(t('composer.pastTime'))
      return
    }
    try {
      // Nothing changes locally on success. The post appears on its new day once `usePosts`
      // delivers it.
      await reschedulePost({ wsId, postId, scheduledAt: moved })
    } catch (failure) {
      setError(errorText(t, failure))
    }
  }

  async function plan() {
    // The dialog closes at once, and the busy button in the header shows the progress from here
    // on.
    setDialog(null)
    setIsPlanning(true)
    // Removes the message of an earlier attempt or move.
    setError('')
    try {
      const { planId } = await proposePlan({ wsId, brief, perWeek: POSTS_PER_WEEK })
      // The member may have left the screen during the request. Without this check, the plan page
      // would then replace whatever they had opened.
      if (mounted.current) navigate(`/w/${wsId}/plans/${planId}`)
    } catch (failure) {
      setError(errorText(t, failure))
    } finally {
      setIsPlanning(false)
    }
  }

  const newPostPath = (day: WallTime) => {
    // A new post starts at nine in the workspace's zone. For a winter day in Stockholm that is
    // 08:00 UTC, passed on in milliseconds. If the time cannot be parsed, `at` stays empty.
    const nine = parseLocalInput(format(day, "yyyy-MM-dd'T09:00'"), zone)
    return `/w/${wsId}/compose?at=${nine?.getTime() ?? ''}`
  }

  // Waits for the channels and posts, because lists that are still loading are empty as well. It
  // also requires `onboardingHiddenAt`, so a workspace without it does not get the empty state.
  const isEmpty =
    Boolean(current?.onboardingHiddenAt) &&
    !channels.loading &&
    channels.items.length === 0 &&
    !loading &&
    posts.length === 0 &&
    undated.length === 0

  // What the list and the grid have in common. Only the grid also gets `view` and `movePost`.
  const shared = { days, zone, loading, canEdit, newPostPath, onOpen: openPost }

  return (
    <>
      <PageHeader
        help="calendar"
        title={t('calendar.title')}
        subtitle={`${current?.name ?? ''} · ${zone}`}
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

      <div className="bm-calendar-bar">
        <p className="bm-calendar-period">{periodText(period.days, view, t('calendar.to'))}</p>
        {/* biome-ignore lint/a11y/useSemanticElements: a fieldset would need a legend of its own. */}
        <div className="bm-tabs" role="group" aria-label={t('calendar.title')}>
          {(['week', 'month'] as const).map((one) => (
            <button
              key={one}
              type="button"
              className="bm-tab"
              aria-pressed={view === one}
              onClick={() => setView(one)}
            >
              {t(`calendar.${one}`)}
            </button>
          ))}
        </div>
        <div className="bm-calendar-steps">
          <button
            type="button"
            className="bm-btn bm-btn-ghost bm-btn-icon"
            aria-label={t('calendar.prev')}
            onClick={() => setAnchor(stepFrom(anchor, view, -1, zone))}
          >
            <ChevronLeft size={20} aria-hidden />
          </button>
          <button type="button" className="bm-btn bm-btn-secondary" onClick={() => setAnchor(new Date())}>
            {t('calendar.today')}
          </button>
          <button
            type="button"
            className="bm-btn bm-btn-ghost bm-btn-icon"
            aria-label={t('calendar.next')}
            onClick={() => setAnchor(stepFrom(anchor, view, 1, zone))}
          >
            <ChevronRight size={20} aria-hidden />
          </button>
        </div>
      </div>

      {error && <Message tone="danger">{error}</Message>}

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

      {view === 'week' && !isWide ? (
        <DayList {...shared} />
      ) : (
        <DayGrid {...shared} view={view} onMove={movePost} />
      )}

      {undated.length > 0 && (
        <section className="bm-stack">
          <h2>{t('calendar.drafts', { n: undated.length })}</h2>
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
          posts={[...posts, ...undated]}
          preselect={posts.map(({ id }) => id)}
          onClose={() => setDialog(null)}
        />
      )}
    </>
  )
}

/** The sixteenth day of the grid always lies in its month. */
function periodText(days: WallTime[], view: CalendarView, to: string): string {
  // Index 6 ends a week, and index 15 is the sixteenth day. A week has only seven days, so
  // `middle` is undefined there despite the cast and may be read only for a month.
  const [first, last, middle] = [days[0], days[6], days[15]] as [WallTime, WallTime, WallTime]
  return view === 'month'
    ? format(middle, 'LLLL yyyy')
    : `${format(first, 'd MMM')} ${to} ${format(last, 'd MMM yyyy')}`
}
