/*
 * Answers when it is best to post, from the workspace's own numbers. `bestSlots` gives weekdays
 * and hours, which are turned into dates so that `formatWeekdayAndHour` can put them into words.
 * If there are no slots, the answer gives a general recommendation instead.
 */
import { addDays, set, startOfWeek } from 'date-fns'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import { bestSlots } from '../../channelAnalytics.ts'
import { formatWeekdayAndHour } from '../formatTime.ts'
import { readChannels } from '../readRecords.ts'
import type { Ability } from '../task.ts'

const TEXTS: Record<MainLanguage, { tooFewPosts: string; best(times: string): string }> = {
  en: {
    tooFewPosts: 'I have too few numbers to tell. Until then, weekdays at 10:00 are a good beginning.',
    best: (times) => `Your posts have done best on ${times}. I choose such times when I propose one.`,
  },
  sv: {
    tooFewPosts: 'Jag har för få siffror för att veta det. Vardagar 10:00 är en bra början så länge.',
    best: (times) => `Dina inlägg har gått bäst ${times}. Sådana tider väljer jag när jag föreslår något.`,
  },
}

export const timing: Ability = {
  onlyAnswers: true,
  phrases: {
    en: ['when should post', 'when to post', 'when post best', 'best time*', 'what best time*', 'time best'],
    sv: ['när posta', 'när lägga upp', 'när lägga ut', 'när publicera', 'bästa tid*', 'tid bäst'],
  },
  answer(task) {
    const texts = TEXTS[task.lang]
    const slots = bestSlots(task.services, task.path, readChannels(task))
    task.logTool('analytics_summary')
    // An anchor for the dates below. Any Monday would do, since only the weekday and the hour are
    // shown.
    const monday = startOfWeek(task.now, { weekStartsOn: 1 })
    // `weekday` counts days from Monday, with Monday as 0. A slot with weekday 2 and hour 9
    // becomes Wednesday at 09:00.
    const times = slots.map(({ weekday, hour }) =>
      formatWeekdayAndHour(set(addDays(monday, weekday), { hours: hour, minutes: 0 }), task.lang),
    )
    return { text: times.length > 0 ? texts.best(times.join(', ')) : texts.tooFewPosts }
  },
}
