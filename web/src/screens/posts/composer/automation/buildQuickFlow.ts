import type { CommentFlowStarter } from '../../../../../../shared/workspaces/starters/commentFlow.ts'
import type { FlowForm } from '../../../../data/flows/flowForm.ts'
import { templateSections } from '../../../../data/flows/flowTemplates.ts'
import { mergeKeywords } from '../../../../data/flows/keywords.ts'
import { newFlowForm } from '../../../../data/flows/newFlowForm.ts'
import { validateFlowSection } from '../../../../data/flows/validateFlow.ts'
import type { T } from '../../../../i18n/useT.ts'

/** The fields of the composer's short form for a new auto-reply. */
export interface QuickFlowFields {
  keyword: string
  /** Text of the first private message, whose button leads to the second. */
  opening: string
  button: string
  /** Text of the second message, which also contains `url`. */
  link: string
  url: string
  /** Whether the comment also gets a public reply. */
  isPublic: boolean
}

/** `typed` has only the fields that the member has changed, since the default texts may load later. */
export function buildQuickFlow(typed: Partial<QuickFlowFields>, t: T, starter: CommentFlowStarter | null) {
  const start = newFlowForm('comment_to_dm', t, starter)
  const values: QuickFlowFields = {
    keyword: start.keywords[0] ?? '',
    opening: start.opening.text,
    button: start.opening.button,
    link: start.link.text,
    url: '',
    isPublic: true,
    ...typed,
  }
  const form: FlowForm = {
    ...start,
    postMode: 'bound',
    keywords: mergeKeywords(values.keyword),
    publicReplyOn: values.isPublic,
    opening: { on: true, text: values.opening, button: values.button },
    link: { ...start.link, text: values.link, url: values.url },
  }
  const problems = templateSections(form.template).map((section) => validateFlowSection(form, section))
  return { values, form, problem: problems.find((problem) => problem !== null) }
}
