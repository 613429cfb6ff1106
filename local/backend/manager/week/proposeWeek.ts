/*
 * Builds a plan for the coming calendar week and stores it with the status "proposed". Topics are
 * gathered in order of priority and cut to the wanted number, then each gets a time, and topic and
 * time together become a plan item. Topics and times are matched by index, so neither list may be
 * reordered before the items exist. Two languages run through the code: one for the texts of the
 * posts, the other for the picture hints and the rationale.
 */
import { TZDate } from '@date-fns/tz'
import { addDays, format, startOfWeek } from 'date-fns'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { PLAN_DAYS, type PlanItem, type WeekPlan } from '../../../../shared/manager/weekPlan.ts'
import type { Media } from '../../../../shared/media/media.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { parseOption, toRecord } from '../../../../shared/stored.ts'
import { timestampMs } from '../../../../shared/timestampMs.ts'
import { brandPath } from '../../../brandRecord.ts'
import { newId, setRecord } from '../../../documents/records.ts'
import { mainLanguageOf, postLanguageOf } from '../../../language.ts'
import type { Services } from '../../../services.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'
import { buildAiUsageWrites } from '../../apps/buildAiUsageWrites.ts'
import { type HouseStyle, loadHouseStyle } from '../../brand/loadHouseStyle.ts'
import { bestSlots } from '../channelAnalytics.ts'
import { listPostChannels } from '../channels.ts'
import { listUnusedIdeas } from '../ideas.ts'
import { type Pillar, parsePillars } from './brandThemes.ts'
import { chooseWeekTimes } from './chooseWeekTimes.ts'
import { isAbout } from './isAbout.ts'
import { listBriefTopics } from './listBriefTopics.ts'
import { buildIdeaTopics, listGeneralTopics } from './listTopics.ts'
import { listUnusedPictures, removeMatchingPicture } from './removeMatchingPicture.ts'
import type { Topic } from './topic.ts'
import { WEEK_TEXTS } from './weekTexts.ts'

interface WeekOptions {
  /** What is special about the week, such as "closed on Thursday". */
  brief: string
  /**
   * May be a fraction: it is rounded, and the result is kept between 1 and the number of plan
   * days.
   */
  perWeek: number
  threadId?: string
}

/** Saves a proposal for next week's posts. */
export function proposeWeek(
  services: Services,
  workspace: string,
  { brief, perWeek, threadId }: WeekOptions,
): WeekPlan {
  const { records, clock } = services
  const zone = timeZoneOf(services.records, workspace)
  // The week starts at midnight in the workspace's zone. On a Monday this still gives the Monday
  // seven days later, not today.
  const monday = addDays(startOfWeek(new TZDate(clock.now(), zone), { weekStartsOn: 1 }), 7)
  // Topics refer to days by their index in this list, so it must start on the same Monday that is
  // passed to `chooseWeekTimes`.
  const days = PLAN_DAYS.map((_, index) => addDays(monday, index))
  const lang = mainLanguageOf(records, workspace)
  const brand = toRecord(records.get(brandPath(workspace)))
  const postLang = postLanguageOf(records, workspace)
  const posts = records.newestIn(workspace, 'posts')
  const pillars = parsePillars(brand, days)
  const style = loadHouseStyle(services, workspace)

  const requested = listBriefTopics(brief, days, postLang)
  // The member's own topics may exceed `perWeek`: three requested topics with a `perWeek` of 2
  // give a count of 3. The upper limit also matters to `chooseWeekTimes`, which hands out separate
  // days to topics that have none.
  const count = Math.min(days.length, Math.max(1, requested.length, Math.round(perWeek)))
  // The order decides what is dropped by the final `slice`: general topics go first, then ideas,
  // and requested ones last.
  const topics = [
    ...requested,
    ...buildIdeaTopics(listUnusedIdeas(records, workspace).slice(0, count), postLang),
    ...listGeneralTopics(pillars, brand.industry, posts, postLang),
  ].slice(0, count)

  const channels = listPostChannels(services, workspace)
  const slots = bestSlots(services, workspace, channels)
  // The hour of a cancelled post is free again, so it must not keep new posts away.
  const scheduled = posts
    .filter(({ status }) => status !== 'cancelled')
    .map((post) => timestampMs(post.scheduledAt))
  const times = chooseWeekTimes(topics, { monday, now: clock.now(), slots, scheduled })
  const options = {
    lang,
    channelIds: channels.map(({ id }) => id),
    pillars,
    style,
    pictures: listUnusedPictures(services, workspace, posts),
  }
  // Sorting comes after the items are built, since `times[index]` follows the order of `topics`.
  // Comparing strings gives the order in time because dates and hours are padded with zeros.
  const items = topics
    .map((topic, index) => buildItem(topic, times[index] as Date, options))
    .sort((a, b) => `${a.date} ${a.time}`.localeCompare(`${b.date} ${b.time}`))

  // A closed plan, or one for another week, may already have this id. It must not be overwritten.
  const planId = newId()
  // The id is not stored in the record. It is part of the record's path and is added only to the
  // returned plan.
  const plan = {
    weekStart: format(monday, 'yyyy-MM-dd'),
    status: 'proposed',
    rationale: buildRationale(topics, slots.length > 0, lang),
    items,
    results: [],
  }
  const createdAt = new Date(clock.now())
  // The usage writes and the plan go into the same commit. `threadId` is left out altogether when
  // there is none, rather than stored as undefined.
  records.commit([
    ...buildAiUsageWrites(services, workspace, 'managerWeek'),
    setRecord(recordPath(workspace, 'plans', planId), { ...plan, ...(threadId && { threadId }), createdAt }),
  ])
  return { ...plan, id: planId }
}

interface ItemOptions {
  lang: MainLanguage
  /** Includes channels that need a picture, because a member can add one. */
  channelIds: string[]
  pillars: Pillar[]
  style: HouseStyle
  /**
   * One list shared by all items of the plan.
   */
  pictures: Media[]
}

function buildItem(
  topic: Topic,
  time: Date,
  { lang, channelIds, pillars, style, pictures }: ItemOptions,
): PlanItem {
  const { text, mediaHint, ideaId, about } = topic
  // `time` carries the workspace's zone, so the weekday, date and hour are local. A topic without
  // a theme of its own gets the first pillar that its text is about, judged before the house style
  // changes the wording.
  return {
    id: newId(),
    weekday: parseOption(format(time, 'EEEE').toLowerCase(), PLAN_DAYS),
    date: format(time, 'yyyy-MM-dd'),
    time: format(time, 'HH:mm'),
    pillar: topic.pillar ?? pillars.find(({ name }) => isAbout(name, text))?.name,
    channelIds,
    text: style.applyRules(text),
    hashtags: style.listHashtags(),
    mediaIds: removeMatchingPicture(about, pictures),
    mediaHint: mediaHint(lang),
    ideaId,
  }
}

function buildRationale(topics: Topic[], hasNumbers: boolean, lang: MainLanguage): string {
  const texts = WEEK_TEXTS[lang]
  // Topics from the same source are named once: one from the brief and two starters give two
  // sources, in the order of the topics.
  const sources = [...new Set(topics.map(({ from }) => texts.from[from]))]
  const text = texts.rationale.replace('{sources}', new Intl.ListFormat(lang).format(sources))
  return hasNumbers ? `${text} ${texts.bestTimes}` : text
}
