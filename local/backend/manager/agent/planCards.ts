import { TZDate } from '@date-fns/tz'
import { shortText } from '../../../../shared/channels/platform.ts'
import type { ActionCard } from '../../../../shared/manager/agent.ts'
import type { WeekPlan } from '../../../../shared/manager/weekPlan.ts'
import { newId } from '../../../documents/records.ts'
import type { Language } from '../../../language.ts'
import { capital } from '../../capital.ts'
import { zoneIn } from '../../flows/sendSlot.ts'
import { newPost } from '../newPost.ts'
import { momentOf } from '../week/momentOf.ts'
import type { Task } from './task.ts'
import { weekdayTold } from './timeTold.ts'

const TEXTS: Record<
  Language,
  { title(count: number): string; confirm: string; draft(problems: string): string }
> = {
  en: {
    title: (count) => (count === 1 ? 'A week with 1 post' : `A week with ${count} posts`),
    confirm: 'Schedule the week',
    draft: (problems) => `would wait as a draft: ${problems}`,
  },
  sv: {
    title: (count) => `En vecka med ${count} inlägg`,
    confirm: 'Schemalägg veckan',
    draft: (problems) => `skulle vänta som utkast: ${problems}`,
  },
}

/** Proposes a whole plan as it stands, without what somebody has left out, and says what of it could not go out. */
export function planCard(task: Task, { id, items: all }: WeekPlan): ActionCard {
  const { services, path, lang } = task
  const texts = TEXTS[lang]
  const zone = zoneIn(services, path)
  const items = all.filter(({ decision }) => decision !== 'skipped')
  const lines = items.map((item) => {
    const at = momentOf(item, zone)
    const when = at ? capital(weekdayTold(new TZDate(at, zone), lang)) : `${item.date} ${item.time}`
    const { problems } = newPost(services, path, { ...item, uid: task.turn.uid, source: 'plan', at })
    const warning = problems.length > 0 ? ` (${texts.draft(problems.join(' '))})` : ''
    return `${when}: ${shortText(item.text, 90)}${warning}`
  })
  task.use('propose_week_plan')
  return {
    id: newId(),
    kind: 'plan',
    title: texts.title(items.length),
    lines,
    status: 'pending',
    confirm: texts.confirm,
    link: { screen: 'plans', id },
  }
}
