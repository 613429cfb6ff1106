/*
 * Calls the AI operations for e-mails and turns their loosely typed answers into values that the
 * editor can use. Each function sends its request, then parses the answer field by field, so that
 * no raw value is passed on. An empty draft or an empty rewritten text is thrown as an error,
 * while an edit without changes and a list without ideas are ordinary results.
 */
import { MAIL_LIMITS, type MailDocument } from '../../../../shared/mail/document/mailDocument.ts'
import { cleanMailLine } from '../../../../shared/mail/document/mailValues.ts'
import { normalizeMail } from '../../../../shared/mail/document/normalizeMail.ts'
import type { SubjectIdea } from '../../../../shared/mail/operations.ts'
import type { Argument } from '../../../../shared/operations.ts'
import { parseList, parseNumber, parseTextOrEmpty, parseTexts, toRecord } from '../../../../shared/stored.ts'
import { i18nError } from '../../i18n/errorText.ts'
import { serverOperation } from '../../services/serverOperation.ts'

const requestEdit = serverOperation('aiEditMail')

interface EditAnswer {
  /** The whole e-mail, or null if nothing was changed. */
  content: MailDocument | null
  changedIds: string[]
  summary: string
}

export async function aiEditMail(request: Argument<'aiEditMail'>): Promise<EditAnswer> {
  const answer = await requestEdit(request)
  // This list decides whether there is new content at all. For ['theme'], `content` is set and
  // `changedIds` is empty; for ['meta', 'b1'], `changedIds` is ['b1']. So an empty `changedIds`
  // does not mean that nothing changed.
  const changedParts = parseTexts(answer.changed)
  return {
    content: changedParts.length > 0 && 'content' in answer ? normalizeMail(answer.content) : null,
    // "meta" and "theme" stand for changes outside the blocks.
    changedIds: changedParts.filter((part) => part !== 'meta' && part !== 'theme'),
    summary: parseTextOrEmpty(answer.summary).trim(),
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
  // Counts the blocks after normalizing, so the check is about the e-mail that the caller would
  // get.
  if (content.blocks.length === 0) throw i18nError('mail.editor.ai.noDraft', 'The draft has no blocks')
  return {
    content,
    rationale: parseTextOrEmpty(answer.rationale).trim(),
    costUsd: parseNumber(answer.costUsd),
  }
}

const requestRewrite = serverOperation('aiRewriteMailText')

export async function aiRewriteMailText(
  request: Argument<'aiRewriteMailText'>,
): Promise<{ text: string; costUsd?: number }> {
  const answer = await requestRewrite(request)
  const text = parseTextOrEmpty(answer.text).trim()
  // The text is trimmed first, so an answer of nothing but spaces counts as empty too.
  if (!text) throw i18nError('mail.editor.ai.noDraft', 'The new text is empty')
  return { text, costUsd: parseNumber(answer.costUsd) }
}

const requestSubjects = serverOperation('aiSubjectIdeas')

export async function aiSubjectIdeas(
  request: Argument<'aiSubjectIdeas'>,
): Promise<{ ideas: SubjectIdea[]; costUsd?: number }> {
  const answer = await requestSubjects(request)
  const ideas = parseList(answer.ideas, (entry) => {
    const idea = toRecord(entry)
    const subject = cleanMailLine(idea.subject, MAIL_LIMITS.subject)
    // An idea needs a subject that is not empty after cleaning; without one, the entry is left
    // out. The preheader may be empty.
    return subject ? { subject, preheader: cleanMailLine(idea.preheader, MAIL_LIMITS.preheader) } : undefined
  })
  return { ideas, costUsd: parseNumber(answer.costUsd) }
}
