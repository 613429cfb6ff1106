/*
 * Describes what starts a flow, as a sentence for its row and as the counter that belongs to its
 * trigger, if it has one. Both functions depend only on the flow and the translator passed in, so
 * they can be tested without rendering.
 */
import type { Flow, FlowStats, FlowTrigger, FlowTriggerType } from '../../../../../shared/flows/flow.ts'
import type { MessageKey } from '../../../i18n/messages.ts'
import type { T } from '../../../i18n/useT.ts'

/**
 * Each trigger type has a case and there is no default, so under strict null checks a new type
 * without a case fails to compile.
 */
export function flowTriggerText({ trigger }: Pick<Flow, 'trigger'>, t: T): string {
  const { type, keywords, matchAny, refCode, hours, events = [] } = trigger
  const words = matchAny ? t('flows.list.anyWord') : keywords.join(', ')
  switch (type) {
    case 'story_reply':
      // With no keywords, words is an empty string, and the text for every reply is used instead
      // of a sentence with a gap.
      return matchAny || !words ? t('flows.list.onStoryAny') : t('flows.list.onStory', { words })
    case 'story_mention':
      return t('flows.list.onMention')
    case 'ref_link':
      return t('flows.list.onRef', { code: refCode ?? '' })
    case 'default_reply': {
      const text = t('flows.list.defaultReply')
      return hours ? `${text}, ${t('flows.list.hours', { ...hours })}` : text
    }
    case 'after_purchase': {
      // ['sale'] gives 'sale', while no events or at least two give 'both'.
      const [event = 'both', other] = events
      return t(`flows.list.after.${other ? 'both' : event}`)
    }
    case 'comment_keyword':
      return `${t('flows.onComment', { words })}, ${describePosts(trigger, t)}`
    case 'dm_keyword':
      return t('flows.list.onDm', { words })
  }
}

/**
 * An array is counted, with separate wording for one post. Values other than an array, 'next' or
 * 'bound' mean every post.
 */
function describePosts({ postIds }: FlowTrigger, t: T): string {
  if (Array.isArray(postIds)) {
    return postIds.length === 1 ? t('flows.list.onOnePost') : t('flows.list.onPost', { n: postIds.length })
  }
  if (postIds === 'next') return t('flows.list.onNext')
  return t(postIds === 'bound' ? 'flows.list.onBound' : 'flows.list.onAny')
}

/**
 * Some triggers have a counter of their own, such as "Came by the link". Each entry is its label and its name in
 * `FlowStats`.
 */
const TRIGGER_STATS: Partial<Record<FlowTriggerType, [MessageKey, Exclude<keyof FlowStats, 'revenue'>]>> = {
  story_reply: ['flows.list.storyReplies', 'storyReplies'],
  story_mention: ['flows.list.mentions', 'storyMentions'],
  ref_link: ['flows.list.refClicks', 'refClicks'],
  default_reply: ['flows.list.defaultReplies', 'defaultReplies'],
  after_purchase: ['flows.list.eventStarts', 'eventStarts'],
}

export function flowTriggerStat({ trigger, stats }: Pick<Flow, 'trigger' | 'stats'>, t: T) {
  // The empty array lets types without an entry be destructured. Both parts are then undefined and
  // the result is null, whereas a known counter that was never stored gives 0.
  const [label, counter] = TRIGGER_STATS[trigger.type] ?? []
  return label && counter ? { label: t(label), value: stats[counter] ?? 0 } : null
}
