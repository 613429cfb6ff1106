import { MAIL_LIMITS, type MailDocument } from '../../../../shared/mail/document/mailDocument.ts'
import { cleanMailLine } from '../../../../shared/mail/document/mailValues.ts'
import { normalizeMail } from '../../../../shared/mail/document/normalizeMail.ts'
import { isRecord, itemsOf, numberOf, plainTextOf, recordOf, textsOf } from '../../../../shared/stored.ts'
import { i18nError } from '../../i18n/errorText.ts'
import { serverOperation } from '../../services/serverOperation.ts'

/** What the backend writes and changes in an e-mail. Its answers may hold anything. */

const costOf = (answer: unknown): number | undefined => numberOf(recordOf(answer).costUsd)

interface EditRequest {
  wsId: string
  content: MailDocument
  /** What to change, in plain words. */
  requestText: string
  selectedBlockId: string | null
}

const requestEdit = serverOperation<EditRequest>('aiEditMail')

export interface EditAnswer {
  /** The whole e-mail. Null: nothing was changed. */
  content: MailDocument | null
  changedIds: string[]
  summary: string
}

export async function aiEditMail(request: EditRequest): Promise<EditAnswer> {
  const { changed, content, summary } = recordOf(await requestEdit(request))
  const places = textsOf(changed)
  return {
    content: places.length > 0 && isRecord(content) ? normalizeMail(content) : null,
    // The other two stand for what is outside the blocks.
    changedIds: places.filter((place) => place !== 'meta' && place !== 'theme'),
    summary: plainTextOf(summary).trim(),
  }
}

interface DraftRequest {
  wsId: string
  brief: string
  goal: string
  /** Empty for the brand's. */
  language: string
  links: string[]
  usePosts: boolean
}

const requestDraft = serverOperation<DraftRequest>('aiDraftMail')

export interface DraftAnswer {
  content: MailDocument
  rationale: string
  costUsd?: number
}

export async function aiDraftMail(request: DraftRequest): Promise<DraftAnswer> {
  const answer = recordOf(await requestDraft(request))
  const content = normalizeMail(answer.content)
  if (content.blocks.length === 0) throw i18nError('mail.editor.ai.noDraft', 'The draft has no blocks')
  return { content, rationale: plainTextOf(answer.rationale).trim(), costUsd: costOf(answer) }
}

interface RewriteRequest {
  wsId: string
  /** In the notation of `parseMailText`, as the answer. */
  text: string
  instruction?: string
  /** Instead of an instruction: translates. */
  targetLang?: string
}

const requestRewrite = serverOperation<RewriteRequest>('aiRewriteMailText')

export async function aiRewriteMailText(
  request: RewriteRequest,
): Promise<{ text: string; costUsd?: number }> {
  const answer = recordOf(await requestRewrite(request))
  const text = plainTextOf(answer.text).trim()
  if (!text) throw i18nError('mail.editor.ai.noDraft', 'The new text is empty')
  return { text, costUsd: costOf(answer) }
}

/** One of the two says what the e-mail is about. */
interface SubjectsRequest {
  wsId: string
  brief?: string
  text?: string
}

const requestSubjects = serverOperation<SubjectsRequest>('aiSubjectIdeas')

export interface SubjectIdea {
  subject: string
  preheader: string
}

export async function aiSubjectIdeas(
  request: SubjectsRequest,
): Promise<{ ideas: SubjectIdea[]; costUsd?: number }> {
  const answer = recordOf(await requestSubjects(request))
  const ideas = itemsOf(answer.ideas, (entry) => {
    const idea = recordOf(entry)
    const subject = cleanMailLine(idea.subject, MAIL_LIMITS.subject)
    return subject ? { subject, preheader: cleanMailLine(idea.preheader, MAIL_LIMITS.preheader) } : undefined
  })
  return { ideas, costUsd: costOf(answer) }
}
