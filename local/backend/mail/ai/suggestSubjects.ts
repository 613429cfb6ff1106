import type { Locale } from '../../../../shared/locales.ts'
import { cleanBusinessName } from '../../../../shared/mail/businessName.ts'
import { blockToMarkup, SNIPPET_LENGTH } from '../../../../shared/mail/document/blockMarkup.ts'
import { walkMailBlocks } from '../../../../shared/mail/document/mailBlocks.ts'
import type { SubjectIdea } from '../../../../shared/mail/operations.ts'
import { splitSentences } from '../../ai/splitSentences.ts'
import { capitalize } from '../../capitalize.ts'
import { removeFullStop } from './composeMail.ts'
import type { MailEdit } from './mailEdit.ts'
import { MAIL_SENTENCES } from './mailSentences.ts'

const MAX_SUBJECTS = 3

/**
 * The editor's summary of an e-mail cuts the text of each block to this length, and joins the texts with ". ". Matches the
 * places where a text may have been cut.
 */
const CUTS = new RegExp(`(?<=(?:^|\\. ).{${SNIPPET_LENGTH - 1},${SNIPPET_LENGTH}})(?=\\. |$)`, 'g')

/** Makes sure that a sentence that was cut off ends in "…". */
export const markCutSentences = (summary: string): string =>
  summary.replace(CUTS, '…').replace(/(?<=[.!?])…?\.(?= )/g, '')

/** Matches a label such as "Saga", a list item, and a line with a gap, such as "[date]" or a missing name. */
const NO_SUBJECT = /^\S*(?:\s+\S+)?$|^\d+\.|\s[,.!?]|[[\]…]/

/** Each sentence of the text can be a subject, and the one after it the preheader. */
export function suggestSubjects(text: string, textLang: Locale, business: string): SubjectIdea[] {
  const sentences = splitSentences(text).map((sentence) => capitalize(removeFullStop(sentence)))
  const found = sentences.filter((sentence) => !NO_SUBJECT.test(sentence))
  const subjects = (found.length > 0 ? found : sentences.slice(0, 1)).slice(0, MAX_SUBJECTS)
  const ideas = subjects.map((subject, index) => ({ subject, preheader: subjects[index + 1] ?? '' }))
  const [first] = subjects
  return first ? [...ideas, { subject: MAIL_SENTENCES[textLang].news(business), preheader: first }] : []
}

/** The heading of the e-mail, or "News from" the business. */
export const useNextSubject: MailEdit = (mail, { services, workspace, textLang }) => {
  const headings = walkMailBlocks(mail).flatMap(([block]) =>
    block.type === 'heading' ? blockToMarkup(block) : [],
  )
  const { name } = services.records.readOrEmpty('workspaces', workspace)
  const ideas = [...headings, MAIL_SENTENCES[textLang].news(cleanBusinessName(name))]
  return { ...mail, subject: ideas.find((idea) => idea !== mail.subject) ?? mail.subject }
}
