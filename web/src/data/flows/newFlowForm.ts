/*
 * Builds the complete form for a new auto-reply from a template. The template decides the trigger,
 * the opening and link texts, and which parts are on from the start, while the optional preset
 * replaces a few of the translated texts. Optional parts such as the follow gate are off but
 * already have texts, so a member who switches one on does not start from blank fields. The null
 * `id` marks the form as not yet stored, which makes validation stricter.
 */
import { PURCHASE_EVENTS } from '../../../../shared/flows/flow.ts'
import type { CommentFlowStarter } from '../../../../shared/workspaces/starters/commentFlow.ts'
import type { T } from '../../i18n/useT.ts'
import type { FlowForm } from './flowForm.ts'
import { normalizeFlowTemplate, templateSettings } from './flowTemplates.ts'

/** `t` translates into the language of the business's customers, and `preset` has texts for the business's industry. */
export function newFlowForm(template: unknown, t: T, preset: CommentFlowStarter | null = null): FlowForm {
  // `template` may be any value. Everything below uses the normalized one.
  const chosen = normalizeFlowTemplate(template)
  const { triggerType, openingKey, linkKey } = templateSettings(chosen)
  const isComment = chosen === 'comment_to_dm'
  const isReview = chosen === 'ask_review'
  // The preset is used by these two templates only. For others `starter` is null, so `keywords`
  // begins empty and the `??` fallbacks below choose the translated texts.
  const starter = isComment || chosen === 'dm_keyword' ? preset : null
  return {
    id: null,
    template: chosen,
    name: '',
    enabled: true,
    triggerType,
    keywords: starter ? [starter.keyword] : [],
    match: 'contains',
    matchAny: false,
    postMode: isComment ? 'specific' : null,
    postIds: [],
    boundPosts: {},
    channelIds: [],
    publicReplyOn: isComment,
    publicReplies: isComment
      ? [t('flows.tpl.publicReply'), t('flows.tpl.publicReply2'), t('flows.tpl.publicReply3')]
      : ['', '', ''],
    likeComment: false,
    delayMinutes: 0,
    oncePer24h: true,
    refCode: '',
    events: [...PURCHASE_EVENTS],
    hours: { on: false, from: '22:00', to: '07:00' },
    thanks: { text: t('flows.tpl.mentionThanks'), button: '' },
    message: { text: t('flows.tpl.defaultReply'), button: '' },
    opening: {
      on: !isReview,
      text: starter?.opening ?? t(openingKey),
      button: starter?.button ?? t('flows.tpl.openingButton'),
    },
    link: {
      text: starter?.link ?? t(linkKey),
      url: '',
      code: null,
      asButton: isReview,
      button: t(isReview ? 'flows.tpl.reviewButton' : 'flows.link.buttonDefault'),
      tagIds: [],
    },
    followGate: {
      on: false,
      text: t('flows.tpl.followText'),
      buttonLabel: t('flows.tpl.followButton'),
      notFollowingText: t('flows.tpl.followNo'),
    },
    collectEmail: {
      on: false,
      askText: t('flows.tpl.emailAsk'),
      thanksText: t('flows.tpl.emailThanks'),
      invalidText: t('flows.tpl.emailInvalid'),
      askConsent: null,
    },
    followUp: { on: false, delayMinutes: 60, onlyIfNoClick: true, text: t('flows.tpl.followUp') },
    aiReply: { on: false, instruction: t('flows.tpl.aiInstruction') },
    extraSteps: [],
  }
}
