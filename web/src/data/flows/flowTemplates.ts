/*
 * Holds the fixed settings of each auto-reply template and looks them up for the editor and the
 * conversions. Lookups accept unknown values and first pass them through `normalizeFlowTemplate`,
 * so a missing or unrecognized template gets the settings of `dm_keyword`. A second map, derived
 * from the same table, leads from a trigger type back to its template.
 */
import { FLOW_TEMPLATES, type FlowTemplate, type FlowTriggerType } from '../../../../shared/flows/flow.ts'
import { parseOption } from '../../../../shared/stored.ts'
import type { MessageKey } from '../../i18n/messages.ts'

export type FlowSection =
  'post' | 'accounts' | 'keywords' | 'code' | 'events' | 'hours' | 'opening' | 'link' | 'thanks' | 'message'

interface TemplateSettings {
  triggerType: FlowTriggerType
  /**
   * Also decides how the steps are stored: a template without 'link' counts as message-only, and
   * `formToFlow` then builds a single core message for it.
   */
  sections: readonly FlowSection[]
  titleKey: MessageKey
  /**
   * Required even for templates without an opening section, which use the text for direct
   * messages.
   */
  openingKey: MessageKey
  linkKey: MessageKey
}

/**
 * The `Record` type makes the compiler demand an entry for every template. The trigger types must
 * stay distinct, or `TRIGGER_TEMPLATES` would keep only the last template of a shared one.
 */
const TEMPLATES: Record<FlowTemplate, TemplateSettings> = {
  comment_to_dm: {
    triggerType: 'comment_keyword',
    sections: ['post', 'keywords', 'opening', 'link'],
    titleKey: 'flows.tplCommentTitle',
    openingKey: 'flows.tpl.opening',
    linkKey: 'flows.tpl.link',
  },
  dm_keyword: {
    triggerType: 'dm_keyword',
    sections: ['accounts', 'keywords', 'opening', 'link'],
    titleKey: 'flows.tplDmTitle',
    openingKey: 'flows.tpl.dmOpening',
    linkKey: 'flows.tpl.dmLink',
  },
  story_reply: {
    triggerType: 'story_reply',
    sections: ['accounts', 'keywords', 'opening', 'link'],
    titleKey: 'flows.tplStoryTitle',
    openingKey: 'flows.tpl.storyOpening',
    linkKey: 'flows.tpl.storyLink',
  },
  story_mention: {
    triggerType: 'story_mention',
    sections: ['accounts', 'thanks'],
    titleKey: 'flows.tplMentionTitle',
    openingKey: 'flows.tpl.dmOpening',
    linkKey: 'flows.tpl.dmLink',
  },
  ref_link: {
    triggerType: 'ref_link',
    sections: ['accounts', 'code', 'opening', 'link'],
    titleKey: 'flows.tplRefTitle',
    openingKey: 'flows.tpl.refOpening',
    linkKey: 'flows.tpl.refLink',
  },
  default_reply: {
    triggerType: 'default_reply',
    sections: ['accounts', 'hours', 'message'],
    titleKey: 'flows.tplDefaultTitle',
    openingKey: 'flows.tpl.dmOpening',
    linkKey: 'flows.tpl.dmLink',
  },
  ask_review: {
    triggerType: 'after_purchase',
    sections: ['accounts', 'events', 'link'],
    titleKey: 'flows.tplReviewTitle',
    openingKey: 'flows.tpl.dmOpening',
    linkKey: 'flows.tpl.reviewLink',
  },
}

export const normalizeFlowTemplate = (template: unknown): FlowTemplate =>
  parseOption(template, FLOW_TEMPLATES) ?? 'dm_keyword'

export const templateSettings = (template: unknown): TemplateSettings =>
  TEMPLATES[normalizeFlowTemplate(template)]
export const templateSections = (template: unknown) => templateSettings(template).sections
export const templateTitleKey = (template: unknown) => templateSettings(template).titleKey

const TRIGGER_TEMPLATES = new Map(
  FLOW_TEMPLATES.map((template) => [TEMPLATES[template].triggerType, template]),
)

/**
 * A trigger type without a template gives undefined, which normalizes to `dm_keyword`. For
 * example, 'after_purchase' gives 'ask_review'.
 */
export const templateForTrigger = (type: FlowTriggerType): FlowTemplate =>
  normalizeFlowTemplate(TRIGGER_TEMPLATES.get(type))

/**
 * True for `story_mention` and `default_reply`, whose forms have one section for a message in place of `opening` and
 * `link`.
 */
export const isMessageOnlyTemplate = (template: unknown): boolean =>
  !templateSections(template).includes('link')

/** The section with the message of a message-only template. */
export const messageSectionOf = (template: FlowTemplate) =>
  template === 'story_mention' ? 'thanks' : 'message'
