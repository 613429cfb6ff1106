import { TZDate } from '@date-fns/tz'
import { addDays, format, startOfWeek } from 'date-fns'
import type { Channel } from '../../../../shared/channels/channelHealth.ts'
import { normalizePlan, type WeekPlan } from '../../../../shared/manager/weekPlan.ts'
import { postTemplateTexts } from '../../../../shared/workspaces/starters/postTemplates.ts'
import { zoneOf } from '../../../../shared/workspaces/workspaces.ts'
import { newId } from '../../../documents/records.ts'
import type { RecordServices } from '../../../services.ts'

/** Days that spread a week's posts, by how many there are. */
const SPREAD = [0, 2, 4, 1, 3, 5, 6]

interface Wish {
  /** What is special about the week, in a person's own words. */
  brief: string
  perWeek: number
}

/** Proposes posts for the next week by simple rules. */
export function proposeWeek(
  { records, clock }: RecordServices,
  workspace: string,
  { brief, perWeek }: Wish,
): { planId: string; plan: WeekPlan } {
  const count = Math.min(SPREAD.length, Math.max(1, Math.round(perWeek)))
  const stored = records.get<{ timezone?: string; locale?: string }>(workspace)
  const { locale = 'en' } = stored ?? {}
  const { industry } = records.get<{ industry?: string }>(`${workspace}/brand/profile`) ?? {}
  const now = new TZDate(clock.now(), zoneOf(stored))
  const monday = addDays(startOfWeek(now, { weekStartsOn: 1 }), 7)
  // Video platforms need what no plan can bring along.
  const channelIds = records
    .list<Channel>(`${workspace}/channels`)
    .filter(({ platform }) => platform !== 'tiktok' && platform !== 'youtube')
    .map(({ id }) => id)
  const texts = postTemplateTexts(industry, locale)
  const own = [`${texts.headline ?? ''}\n\n${texts.body ?? ''}`, texts.line, texts.quote].flatMap(
    (text) => text?.trim() || [],
  )
  const ideas = [brief, ...own].filter(Boolean)
  const fallback = locale === 'sv' ? 'Det här händer hos oss i veckan.' : "Here's what's on this week."
  const items = SPREAD.slice(0, count)
    .sort()
    .map((offset, index) => {
      const day = addDays(monday, offset)
      return {
        id: newId(),
        weekday: format(day, 'EEEE').toLowerCase(),
        date: format(day, 'yyyy-MM-dd'),
        time: '10:00',
        channelIds,
        text: ideas[index % (ideas.length || 1)] ?? fallback,
        hashtags: [],
        mediaHint: locale === 'sv' ? 'En bild från er vardag.' : 'A picture from your everyday.',
        mediaIds: [],
      }
    })
  const planId = newId()
  records.set(`${workspace}/plans/${planId}`, {
    weekStart: format(monday, 'yyyy-MM-dd'),
    status: 'proposed',
    rationale:
      locale === 'sv'
        ? 'De lokala tjänsterna har gjort planen med enkla regler, utan AI.'
        : 'The local services made this plan by simple rules, without AI.',
    items,
    createdAt: new Date(clock.now()),
  })

  return { planId, plan: normalizePlan(records.get(`${workspace}/plans/${planId}`), planId) }
}
