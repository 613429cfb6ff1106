import { TZDate } from '@date-fns/tz'
import { addDays, startOfDay } from 'date-fns'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { GAPS, openGaps } from '../../../../shared/posts/gaps.ts'
import type { RecordServices } from '../../../services.ts'
import { zoneIn } from '../../../zoneIn.ts'
import { capital } from '../../capital.ts'
import { sentencesOf } from '../../manager/agent/changes/rewriting.ts'
import type { Matter } from '../../manager/agent/matter.ts'
import { sentence } from '../../manager/agent/postTexts.ts'
import { readBrief } from '../../manager/week/readBrief.ts'
import { languageWritten, type TextsAround } from '../../manager/week/textsAround.ts'
import { withoutStop } from '../../manager/week/weekTexts.ts'
import { asTitle, LONGEST_SUBJECT, subjectOf } from './subjectOf.ts'

/** The texts of an e-mail, without markup. */
export interface MailWords {
  subject: string
  /** If empty, the e-mail gets a general heading, such as "News from Salong Saga". */
  heading: string
  paragraphs: string[]
  /** The preview that an inbox shows after the subject. */
  preheader?: string
}

/** Matches the heading line of the templates below. */
const HEADING = /^# (.*)\n\n/

/** Templates around the business's own words. They claim nothing that the business has not said. */
const AROUND: Record<MainLanguage, TextsAround> = {
  en: {
    notice: '# Good to know\n\n{Words}.\n\nYou are welcome on another day.',
    event: '# You are welcome\n\n{Words}.\n\nWe hope to see you!',
    offer: `# An offer for you\n\n{Words}.\n\n${GAPS.en.price} until ${GAPS.en.date}. You are welcome!`,
    offerWithoutEnd: `# An offer for you\n\n{Words}.\n\nThe offer lasts until ${GAPS.en.date}. You are welcome!`,
    offerWithoutPrice: `# An offer for you\n\n{Words}.\n\n${GAPS.en.price}. You are welcome!`,
    news: '# News for you\n\n{Words}.\n\nWould you like to know more? You are welcome to get in touch.',
    theme: '# News for you\n\n{Words}.\n\nAre you curious? You are welcome to get in touch.',
    note: '{Words}.',
    closings: [],
  },
  sv: {
    notice: '# Bra att veta\n\n{Words}.\n\nVälkommen en annan dag.',
    event: '# Välkommen\n\n{Words}.\n\nVi hoppas att vi ses!',
    offer: `# Ett erbjudande till dig\n\n{Words}.\n\n${GAPS.sv.price} till och med ${GAPS.sv.date}. Välkommen!`,
    offerWithoutEnd: `# Ett erbjudande till dig\n\n{Words}.\n\nErbjudandet gäller till och med ${GAPS.sv.date}. Välkommen!`,
    offerWithoutPrice: `# Ett erbjudande till dig\n\n{Words}.\n\n${GAPS.sv.price}. Välkommen!`,
    news: '# Nyheter till dig\n\n{Words}.\n\nVill du veta mer? Hör gärna av dig.',
    theme: '# Nyheter till dig\n\n{Words}.\n\nNyfiken? Hör gärna av dig.',
    note: '{Words}.',
    closings: [],
  },
}

/** The text for a brief that only names a subject, such as "our sauna". The business fills in the brackets. */
const NAMED: Record<MainLanguage, string[]> = {
  en: [
    '[What is good to know about it, such as when, where and the price.]',
    'Do you have a question? You are welcome to get in touch.',
  ],
  sv: [
    '[Det som är bra att veta, till exempel när, var och vad det kostar.]',
    'Undrar du något? Hör gärna av dig.',
  ],
}

/** The text for thanks and good wishes, which need no details. */
const THANKED: Record<MainLanguage, string[]> = {
  en: ['We hope to see you again soon.'],
  sv: ['Vi hoppas att vi ses snart igen.'],
}

export const POSTS_HEADING: Record<MainLanguage, string> = { en: 'Lately from us', sv: 'Senast hos oss' }

const OURS = new Set(
  [...Object.values(AROUND).flatMap(Object.values<string | string[]>), NAMED, THANKED, POSTS_HEADING]
    .flatMap((texts) => (typeof texts === 'string' || Array.isArray(texts) ? texts : Object.values(texts)))
    .flat()
    .flatMap((text) => text.replace(/^# /, '').split('\n'))
    .flatMap(sentencesOf)
    .map((words) => withoutStop(words).toLowerCase()),
)

/** Whether a sentence comes from the templates above, so that it says nothing about this e-mail. */
export const isOurs = (words: string): boolean => OURS.has(withoutStop(words).toLowerCase())

/** Writes an e-mail about a subject or a statement. For a subject that is only named, it invents no details. */
export function wordsAbout(
  services: RecordServices,
  workspace: string,
  { words, isStatement }: Pick<Matter, 'words' | 'isStatement'>,
  lang: MainLanguage,
): MailWords {
  const today = startOfDay(new TZDate(services.clock.now(), zoneIn(services.records, workspace)))
  const days = Array.from({ length: 7 }, (_, ahead) => addDays(today, ahead))
  const spoken = languageWritten(words) ?? lang
  const [topic, ...others] = readBrief(words, days, lang, spoken, AROUND)
  if (!topic || others.length > 0 || words.endsWith('?') || sentencesOf(words).length > 1)
    return wordsOf(words)
  const subject = capital(withoutStop(topic.about))
  if (/^(?:thank you|thanks|we wish you|tack|vi önskar) /i.test(words) && spoken === lang) {
    return { subject, heading: subject, paragraphs: THANKED[lang] }
  }
  const isName =
    !isStatement && topic.day === undefined && !/\d/.test(words) && openGaps(topic.text).length === 0
  if (isName && spoken === lang) return { subject, heading: subject, paragraphs: NAMED[lang] }
  const [marked = '', heading = ''] = HEADING.exec(topic.text) ?? []
  if (!marked) return wordsOf(topic.text)
  return { subject, heading, paragraphs: topic.text.slice(marked.length).split('\n\n') }
}

/** Splits a text into the parts of an e-mail. A short first sentence becomes the heading. */
export function wordsOf(text: string): MailWords {
  const [first = '', ...rest] = sentencesOf(sentence(text))
  const [line = '', ...lines] = first.split('\n')
  const title = asTitle(line) || line
  const subject = subjectOf(sentence(text))
  const after = [...lines, rest.join('')].join('\n').trim()
  const isHeading = after !== '' && title.length <= LONGEST_SUBJECT
  const body = isHeading ? after : sentence(text)
  const paragraphs = body.split(/\n{2,}/).map(sentence)
  return {
    subject,
    heading: isHeading ? title : '',
    paragraphs,
    preheader: title.startsWith(subject) ? after : line,
  }
}
