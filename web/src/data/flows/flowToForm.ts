/*
 * Fills the editor's form from a stored auto-reply. It starts with a new form for the right
 * template, lays the stored values over it, and keeps the new form's defaults where the trigger
 * stores none. The steps are converted last, so their groups of fields replace those of the new
 * form.
 */
import type { Flow, FlowTrigger } from '../../../../shared/flows/flow.ts'
import { normalizePostSummary } from '../../../../shared/flows/normalizeFlow.ts'
import { parseMap } from '../../../../shared/stored.ts'
import type { T } from '../../i18n/useT.ts'
import { convertStepsToFormFields } from './convertStepsToFormFields.ts'
import type { FlowForm, PostMode } from './flowForm.ts'
import { templateForTrigger, templateSettings } from './flowTemplates.ts'
import { newFlowForm } from './newFlowForm.ts'

export function flowToForm(flow: Flow, t: T): FlowForm {
  const { trigger, template, publicReplies } = flow
  // A stored template counts only if it belongs to the trigger. A flow with the template
  // 'dm_keyword' and the trigger 'story_reply' opens as a story reply, since the form takes its
  // trigger type from the template.
  const fitsTrigger = template && templateSettings(template).triggerType === trigger.type
  const form = newFlowForm(fitsTrigger ? template : templateForTrigger(trigger.type), t)
  return {
    ...form,
    id: flow.id ?? null,
    name: flow.name ?? '',
    enabled: flow.enabled,
    keywords: trigger.keywords,
    match: trigger.match,
    // `normalizeFlow` sets `matchAny` for a story reply without keywords. If the form kept it, the auto-reply would
    // still answer every story reply after keywords are added.
    matchAny: trigger.matchAny && (trigger.type !== 'story_reply' || trigger.keywords.length > 0),
    postMode: postModeOf(trigger),
    postIds: Array.isArray(trigger.postIds) ? trigger.postIds : [],
    boundPosts: parseMap(flow.boundPosts, normalizePostSummary),
    channelIds: trigger.channelIds,
    publicReplyOn: publicReplies.length > 0,
    publicReplies:
      publicReplies.length > 0
        ? form.publicReplies.map((_, index) => publicReplies[index] ?? '')
        : form.publicReplies,
    likeComment: flow.likeComment,
    delayMinutes: trigger.delayMinutes ?? form.delayMinutes,
    oncePer24h: trigger.oncePer24h ?? form.oncePer24h,
    refCode: trigger.refCode ?? '',
    events: trigger.events ?? form.events,
    hours: trigger.hours ? { on: true, ...trigger.hours } : form.hours,
    ...convertStepsToFormFields(flow.steps, form),
  }
}

function postModeOf({ type, postIds }: FlowTrigger): PostMode | null {
  if (type !== 'comment_keyword') return null
  // A list means chosen posts, even if it is empty. Otherwise `postIds` holds the mode itself, and
  // a missing one means any post.
  return Array.isArray(postIds) ? 'specific' : (postIds ?? 'any')
}
