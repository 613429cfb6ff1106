import { addMissingProtocol } from '../../../../shared/links.ts'
import type { MailDocument } from '../../../../shared/mail/document/mailDocument.ts'
import { sanitizeMailHref } from '../../../../shared/mail/document/mailValues.ts'
import { detectTextLanguage } from '../../../detectTextLanguage.ts'
import { customerLocaleOf } from '../../../language.ts'
import type { RecordServices } from '../../../services.ts'
import type { WritingRequest } from '../../ai/parseWritingRequest.ts'
import type { TextChange } from '../../ai/textCommands.ts'
import { writeText } from '../../ai/writeText.ts'
import { chooseButtonLabel } from './blockEdits.ts'
import { composeMail } from './composeMail.ts'
import { listRecentPosts } from './pictures.ts'

interface DraftOptions {
  /** If empty, the language of the request's words. */
  language?: string
  /** The first URL becomes a button, the others a list. */
  links?: string[]
  usePosts?: boolean
  /** What the e-mail is for. "Get people to book" makes the button's label "Book now". */
  goal?: string
}

const MAX_POSTS = 2

/** Writes an e-mail from the member's own words. */
export function draftMail(
  services: RecordServices,
  workspace: string,
  request: WritingRequest<TextChange>,
  { language, links = [], usePosts = false, goal = '' }: DraftOptions = {},
): MailDocument {
  const textLang = detectTextLanguage(request.words) ?? customerLocaleOf(services.records, workspace)
  const [href, ...otherLinks] = links.flatMap((link) => sanitizeMailHref(addMissingProtocol(link)) || [])
  const posts = usePosts
    ? listRecentPosts(services, workspace).filter(({ baseText }) => baseText?.trim())
    : []
  return composeMail(services, workspace, {
    text: writeText(request, textLang),
    textLang,
    mailLang: language || textLang,
    posts: posts.slice(0, MAX_POSTS),
    button: href ? { href, label: chooseButtonLabel(href, textLang, `${goal} ${request.words}`) } : undefined,
    links: otherLinks,
  })
}
