/*
 * Gives agents the tools that list the calendar, cancel a scheduled post and schedule one. Days
 * and times without an offset are read by `parseMoment` in the time zone of the workspace, so an
 * agent can pass on what its person said. The tools that change a post check its status first,
 * write, and then read the post again, so that the answer shows what is stored.
 */
import { TZDate, tz } from '@date-fns/tz'
import { addDays, endOfDay, isValid, parseISO, startOfDay } from 'date-fns'
import { isEditable } from '../../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'
import { type DocumentFilter, mergeRecord } from '../../../../documents/records.ts'
import { decode } from '../../../../documents/values.ts'
import { timeZoneOf } from '../../../../timeZoneOf.ts'
import { readText } from '../../../argumentReaders.ts'
import { refuse } from '../../../call.ts'
import { findScheduleProblems } from '../../../manager/findScheduleProblems.ts'
import { buildIdeaUsedWrites } from '../../../manager/ideas.ts'
import { formatPostForAgent, requirePost } from './formatPostForAgent.ts'
import type { Tool, ToolCall } from './tool.ts'

const DEFAULT_DAYS = 30

const MAX_POSTS = 200

const POST_ID = { type: 'string', description: 'The id of the post.' } as const

export const calendarTools: Record<string, Tool> = {
  list_calendar: {
    title: 'Calendar',
    description: `The posts of a period, whatever their status, and the drafts that have no time yet. Without a period: the next ${DEFAULT_DAYS} days.`,
    scope: 'read',
    input: {
      from: { type: 'string', description: 'The first day, such as 2026-05-01.' },
      to: { type: 'string', description: 'The last day.' },
    },
    run(call) {
      // A `TZDate` keeps its time zone through the date functions, so the days below start and end
      // at the workspace's midnight and not the server's.
      const today = new TZDate(call.clock.now(), timeZoneOf(call.records, call.workspace))
      const from = startOfDay(parseMoment(call, 'from') ?? today)
      // The last day counts in full: from 2026-05-01, the default period ends with 2026-05-31, so
      // it covers 31 calendar days.
      const to = endOfDay(parseMoment(call, 'to') ?? addDays(from, DEFAULT_DAYS))
      // The filter sees values in their stored form, hence `decode`. A post without a time counts
      // as 0 and is let through, for the list of drafts below.
      const isShown: DocumentFilter = (_id, { scheduledAt }) => {
        const at = scheduledAt ? timestampMs(decode(scheduledAt)) : 0
        return at === 0 || (at >= from.getTime() && at <= to.getTime())
      }
      const posts = call.records.newestIn(call.workspace, 'posts', isShown)
      // Sorted from the earliest, so the limit of 200 cuts off the end of a long period and not
      // its start.
      const timedPosts = posts
        .filter(({ scheduledAt }) => timestampMs(scheduledAt))
        .sort((one, other) => timestampMs(one.scheduledAt) - timestampMs(other.scheduledAt))
      // A post without a time is shown only if it is a draft, so a cancelled one that never had a
      // time appears in neither list.
      const untimedDrafts = posts.filter(
        ({ status, scheduledAt }) => status === 'draft' && !timestampMs(scheduledAt),
      )
      return {
        posts: timedPosts.slice(0, MAX_POSTS).map((post) => formatPostForAgent(call, post)),
        draftsWithoutTime: untimedDrafts.slice(0, MAX_POSTS).map((post) => formatPostForAgent(call, post)),
      }
    },
  },

  cancel_post: {
    title: 'Take back a scheduled post',
    description: 'Keeps a scheduled post from going out. It stays in the calendar and can be scheduled anew.',
    scope: 'draft',
    input: { postId: POST_ID },
    required: ['postId'],
    run(call) {
      const { path, post } = requirePost(call)
      if (post.status !== 'scheduled')
        refuse(`Only a scheduled post can be taken back. This one is: ${post.status}.`)
      const updatedAt = new Date(call.clock.now())
      // `scheduledAt` is left alone, which keeps the post in its place in the calendar.
      call.records.merge(path, { status: 'cancelled', waitingSince: null, updatedAt })
      return formatPostForAgent(call, requirePost(call).post)
    },
  },

  schedule_post: {
    title: 'Schedule a post',
    description:
      'Gives a post the time at which it goes out by itself. Ask your person first: it will be public.',
    scope: 'publish',
    input: {
      postId: POST_ID,
      at: {
        type: 'string',
        description: "Such as 2026-05-01T17:30, on the business's own clocks unless it names an offset.",
      },
    },
    required: ['postId', 'at'],
    run(call) {
      const { path, post } = requirePost(call)
      if (!isEditable(post.status)) refuse(`This post can no longer be scheduled. It is: ${post.status}.`)
      // `refuse` throws, so `at` is a date from here on.
      const at = parseMoment(call, 'at') ?? refuse('Say when it is to go out.')
      // A date without a time would schedule the post at midnight.
      if (!/[T ]\d/.test(readText()(call.argument.at, 'at'))) {
        refuse(
          '"at" is a day without a time. Ask your person for the time, and write it like 2026-05-01T17:30.',
        )
      }
      // The problems are joined into one refusal, so the agent can tell its person about them
      // together.
      const problems = findScheduleProblems(call, call.workspace, post, at)
      if (problems.length > 0) refuse(problems.join(' '))
      const scheduled = {
        status: 'scheduled',
        scheduledAt: at,
        retryAt: null,
        waitingSince: null,
        error: null,
      }
      // One commit holds both the writes for the idea and the new status, so they are made
      // together. The fields reset above clear what an earlier attempt may have left.
      call.records.commit([
        ...buildIdeaUsedWrites(call, call.workspace, post),
        mergeRecord(path, { ...scheduled, updatedAt: new Date(call.clock.now()) }),
      ])
      return formatPostForAgent(call, requirePost(call).post)
    },
  },
}

/** UTC offsets of 15 hours or more don't exist, but `parseISO` accepts them. */
const INVALID_OFFSET = /T.*[+-](?:1[5-9]|[2-9]\d)(?::?\d\d)?$/

/**
 * Returns undefined for a missing or empty text, so that the caller can choose a default, and
 * refuses a text that is no date. At +02:00, "2099-07-01T10:00" becomes 08:00 UTC, while an offset
 * in the text takes precedence over the time zone.
 */
function parseMoment(call: ToolCall, name: string): Date | undefined {
  const text = readText()(call.argument[name], name)
  if (!text) return undefined
  const moment = parseISO(text, { in: tz(timeZoneOf(call.records, call.workspace)) })
  // The pattern asks for a "T" before the offset. Without that, the end of a plain day such as
  // 2026-05-15 would pass for an offset of -15.
  return isValid(moment) && !INVALID_OFFSET.test(text)
    ? moment
    : refuse(`"${name}" is no date. Write it like 2026-05-01 or 2026-05-01T17:30.`)
}
