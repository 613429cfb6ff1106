import { MAIL_LIMITS, type MailDocument } from '../../../../shared/mail/document/mailDocument.ts'
import { cleanMailLine } from '../../../../shared/mail/document/mailValues.ts'
import { normalizeMail } from '../../../../shared/mail/document/normalizeMail.ts'
import type { SubjectIdea } from '../../../../shared/mail/operations.ts'
import type { Argument } from '../../../../shared/operations.ts'
import { itemsOf, numberOf, plainTextOf, recordOf, textsOf } from '../../../../shared/stored.ts'
import { i18nError } from '../../i18n/errorText.ts'
import { serverOperation } from '../../services/serverOperation.ts'

/** The AI operations for e-mails. Their answers are validated here, because they may hold anything. */

const requestEdit = serverOperation('aiEditMail')

export interface EditAnswer {
  /** The whole e-mail, or null if nothing was changed. */
  content: MailDocument | null
  changedIds: string[]
  summary: string
}

export async function aiEditMail(request: Argument<'aiEditMail'>): Promise<EditAnswer> {
  const answer = await requestEdit(request)
  const places = textsOf(answer.changed)
  return {
    content: places.length > 0 && 'content' in answer ? normalizeMail(answer.content) : null,
    // "meta" and "theme" stand for changes outside the blocks.
    changedIds: places.filter((place) => place !== 'meta' && place !== 'theme'),
    summary: plainTextOf(answer.summary).trim(),
  }
}

const requestDraft = serverOperation('aiDraftMail')

export interface DraftAnswer {
  content: MailDocument
  rationale: string
  costUsd?: number
}

export async function aiDraftMail(request: Argument<'aiDraftMail'>): Promise<DraftAnswer> {
  const answer = await requestDraft(request)
  const content = normalizeMail(answer.content)
  if (content.blocks.length === 0) throw i18nError('mail.editor.ai.noDraft', 'The draft has no blocks')
  return { content, rationale: plainTextOf(answer.rationale).trim(), costUsd: numberOf(answer.costUsd) }
}

const requestRewrite = serverOperation('aiRewriteMailText')

export async function aiRewriteMailText(
  request: Argument<'aiRewriteMailText'>,
): Promise<{ text: string; costUsd?: number }> {
  const answer = await requestRewrite(request)
  const text = plainTextOf(answer.text).trim()
  if (!text) throw i18nError('mail.editor.ai.noDraft', 'The new text is empty')
  return { text, costUsd: numberOf(answer.costUsd) }
}

const requestSubjects = serverOperation('aiSubjectIdeas')

export async function aiSubjectIdeas(
  request: Argument<'aiSubjectIdeas'>,
): Promise<{ ideas: SubjectIdea[]; costUsd?: number }> {
  const answer = await requestSubjects(request)
  const ideas = itemsOf(answer.ideas, (entry) => {
    const idea = recordOf(entry)
    const subject = cleanMailLine(idea.subject, MAIL_LIMITS.subject)
    return subject ? { subject, preheader: cleanMailLine(idea.preheader, MAIL_LIMITS.preheader) } : undefined
  })
  return { ideas, costUsd: numberOf(answer.costUsd) }
}
