/*
 * Writes the subject, heading and paragraphs of an e-mail from what the business wants to say.
 * `writeMailTexts` lets `readBrief` fit a brief with a single message into a template, and then
 * takes the result apart at its heading line and blank lines. A brief that suits no template goes
 * to `splitIntoMailTexts`, which keeps the writer's own text and looks for a heading in it. The
 * fixed sentences are also collected in a set, so that other code can tell them from the words of
 * the business.
 */
import { TZDate } from '@date-fns/tz'
import { addDays, startOfDay } from 'date-fns'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { findPlaceholders, PLACEHOLDERS } from '../../../../shared/posts/placeholders.ts'
import type { RecordServices } from '../../../services.ts'
import { timeZoneOf } from '../../../timeZoneOf.ts'
import { capitalize } from '../../capitalize.ts'
import { splitIntoSentences } from '../../manager/agent/changes/textChanges.ts'
import type { RequestedTopic } from '../../manager/agent/parseTopic.ts'
import { toSentence } from '../../manager/agent/postTexts.ts'
import { detectBriefLanguage, type PostTemplates } from '../../manager/week/chooseTemplates.ts'
import { readBrief } from '../../manager/week/readBrief.ts'
import { removeFinalPunctuation } from '../../manager/week/weekTexts.ts'
import { MAX_SUBJECT_LENGTH, pickSubject, removeFullStop } from './pickSubject.ts'

export interface MailTexts {
  /**
   * Empty if `pickSubject` finds nothing suitable in the text.
   */
  subject: string
  /** If empty, the e-mail gets a general heading, such as "News from Salong Saga". */
  heading: string
  /**
   * Split at blank lines; a single line break stays inside its paragraph.
   */
  paragraphs: string[]
  /**
   * Set only by `splitIntoMailTexts`. It continues after the subject if the title begins with
   * that, and is otherwise the first line, so that it doesn't repeat the subject.
   */
  preheader?: string
}

/**
 * Matches only at the start of the text and includes the blank line, so cutting off the whole
 * match leaves the first paragraph.
 */
const HEADING = /^# (.*)\n\n/

/** `{Words}` is replaced by what the business wants to say, such as "We are closed on Friday". */
const TEMPLATES: Record<MainLanguage, PostTemplates> = {
  en: {
    notice: '# Good to know\n\n{Words}.\n\nYou are welcome on another day.',
    event: '# You are welcome\n\n{Words}.\n\nWe hope to see you!',
    offer: `# An offer for you\n\n{Words}.\n\n${PLACEHOLDERS.en.price} until ${PLACEHOLDERS.en.date}. You are welcome!`,
    offerWithoutEnd: `# An offer for you\n\n{Words}.\n\nThe offer lasts until ${PLACEHOLDERS.en.date}. You are welcome!`,
    offerWithoutPrice: `# An offer for you\n\n{Words}.\n\n${PLACEHOLDERS.en.price}. You are welcome!`,
    news: '# News for you\n\n{Words}.\n\nWould you like to know more? You are welcome to get in touch.',
    theme: '# News for you\n\n{Words}.\n\nAre you curious? You are welcome to get in touch.',
    note: '{Words}.',
    closings: [],
  },
  sv: {
    notice: '# Bra att veta\n\n{Words}.\n\nVälkommen en annan dag.',
    event: '# Välkommen\n\n{Words}.\n\nVi hoppas att vi ses!',
    offer: `# Ett erbjudande till dig\n\n{Words}.\n\n${PLACEHOLDERS.sv.price} till och med ${PLACEHOLDERS.sv.date}. Välkommen!`,
    offerWithoutEnd: `# Ett erbjudande till dig\n\n{Words}.\n\nErbjudandet gäller till och med ${PLACEHOLDERS.sv.date}. Välkommen!`,
    offerWithoutPrice: `# Ett erbjudande till dig\n\n{Words}.\n\n${PLACEHOLDERS.sv.price}. Välkommen!`,
    news: '# Nyheter till dig\n\n{Words}.\n\nVill du veta mer? Hör gärna av dig.',
    theme: '# Nyheter till dig\n\n{Words}.\n\nNyfiken? Hör gärna av dig.',
    note: '{Words}.',
    closings: [],
  },
}

/** The text for a brief that only names a subject, such as "our sauna". The business fills in the brackets. */
const SUBJECT_ONLY: Record<MainLanguage, string[]> = {
  en: [
    '[What is good to know about it, such as when, where and the price.]',
    'Do you have a question? You are welcome to get in touch.',
  ],
  sv: [
    '[Det som är bra att veta, till exempel när, var och vad det kostar.]',
    'Undrar du något? Hör gärna av dig.',
  ],
}

/** For a brief such as "Thank you for a great year". */
const AFTER_THANKS: Record<MainLanguage, string[]> = {
  en: ['We hope to see you again soon.'],
  sv: ['Vi hoppas att vi ses snart igen.'],
}

export const POSTS_HEADING: Record<MainLanguage, string> = { en: 'Lately from us', sv: 'Senast hos oss' }

/**
 * Flattens templates, lists and records by language into single sentences, without heading marks
 * and final punctuation and in lower case. "# Good to know" is stored as "good to know".
 */
const TEMPLATE_SENTENCES = new Set(
  [
    ...Object.values(TEMPLATES).flatMap(Object.values<string | string[]>),
    SUBJECT_ONLY,
    AFTER_THANKS,
    POSTS_HEADING,
  ]
    .flatMap((texts) => (typeof texts === 'string' || Array.isArray(texts) ? texts : Object.values(texts)))
    .flat()
    .flatMap((text) => text.replace(/^# /, '').split('\n'))
    .flatMap(splitIntoSentences)
    .map((words) => removeFinalPunctuation(words).toLowerCase()),
)

/**
 * Must prepare the sentence in the same way as the set was built, or nothing would match. A
 * sentence with filled-in words isn't recognized, because the set holds the unfilled template.
 */
export const isTemplateSentence = (sentence: string): boolean =>
  TEMPLATE_SENTENCES.has(removeFinalPunctuation(sentence).toLowerCase())

export function writeMailTexts(
  services: RecordServices,
  workspace: string,
  { words, isStatement }: Pick<RequestedTopic, 'words' | 'isStatement'>,
  lang: MainLanguage,
): MailTexts {
  // The day has to be that of the workspace. At 23:30 UTC on a Monday it is already Tuesday in
  // Stockholm, and "today" is then Tuesday.
  const today = startOfDay(new TZDate(services.clock.now(), timeZoneOf(services.records, workspace)))
  // Today and the six days after it. `addDays` counts calendar days, so each stays at midnight
  // when the clocks change.
  const days = Array.from({ length: 7 }, (_, ahead) => addDays(today, ahead))
  // The brief may be in another language than `lang`. The ready-made paragraphs below are used
  // only if the two agree, so that the e-mail doesn't mix languages.
  const briefLang = detectBriefLanguage(words) ?? lang
  const [topic, ...otherTopics] = readBrief(words, days, lang, briefLang, TEMPLATES)
  // A template has room for one statement. Several topics, a question or more than one sentence
  // keep their own wording.
  if (!topic || otherTopics.length > 0 || words.endsWith('?') || splitIntoSentences(words).length > 1)
    return splitIntoMailTexts(words)
  const subject = capitalize(removeFinalPunctuation(topic.about))
  // `newsIn` puts such openings in place of an instruction like "thank our customers for". A
  // template heading such as "News for you" would not suit them.
  if (/^(?:thank you|thanks|we wish you|tack|vi önskar) /i.test(words) && briefLang === lang) {
    // The list is the shared constant itself and not a copy, so callers must not change it in
    // place.
    return { subject, heading: subject, paragraphs: AFTER_THANKS[lang] }
  }
  // A day, a digit or a placeholder shows that the brief says more than a name. "Our sauna" is
  // only a subject, but "our sauna opens at 8" is not.
  const isSubjectOnly =
    !isStatement && topic.day === undefined && !/\d/.test(words) && findPlaceholders(topic.text).length === 0
  if (isSubjectOnly && briefLang === lang)
    return { subject, heading: subject, paragraphs: SUBJECT_ONLY[lang] }
  const [headingLine = '', heading = ''] = HEADING.exec(topic.text) ?? []
  // The `note` template has no heading line, so a heading is looked for in the text itself.
  if (!headingLine) return splitIntoMailTexts(topic.text)
  return { subject, heading, paragraphs: topic.text.slice(headingLine.length).split('\n\n') }
}

/** A short first sentence or line becomes the heading, if more text follows. */
export function splitIntoMailTexts(text: string): MailTexts {
  const [first = '', ...rest] = splitIntoSentences(toSentence(text))
  const [line = '', ...lines] = first.split('\n')
  // A line of only full stops would become empty, and is then kept as it is.
  const title = removeFullStop(line) || line
  const subject = pickSubject(toSentence(text))
  // If the first sentence is "New menu\nCome and try it.", the title is "New menu" and the
  // remainder starts with "Come and try it."
  const remainder = [...lines, rest.join('')].join('\n').trim()
  // A heading with nothing below it would leave the e-mail without a body, so a lone sentence
  // becomes a paragraph instead.
  const isHeading = remainder !== '' && title.length <= MAX_SUBJECT_LENGTH
  const body = isHeading ? remainder : toSentence(text)
  const paragraphs = body.split(/\n{2,}/).map(toSentence)
  return {
    subject,
    heading: isHeading ? title : '',
    paragraphs,
    preheader: title.startsWith(subject) ? remainder : line,
  }
}
