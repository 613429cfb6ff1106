/*
 * Finds posts for questions about what has been written, planned or left as a draft. The message
 * takes one of three paths: a subject after "about" or "om" leads to a search, a word for drafts
 * or approval leads to the list of drafts, and everything else goes to the calendar ability. The
 * first two paths share `listMatchingPosts`, which takes two tests: a rough one on the stored
 * fields, handed to `readPosts`, and an exact one on the posts that come back.
 */
import { shortText } from '../../../../../shared/channels/platform.ts'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import type { Post } from '../../../../../shared/posts/post.ts'
import { timestampMs } from '../../../../../shared/timestampMs.ts'
import type { DocumentFilter } from '../../../../documents/records.ts'
import { extractStems } from '../../../extractStems.ts'
import { readPosts } from '../readRecords.ts'
import type { Ability, Task } from '../task.ts'
import { calendar, formatPostLine } from './calendar.ts'

const TEXTS: Record<MainLanguage, { none: string; noDrafts: string; some: string; draft: string }> = {
  en: {
    none: 'I find no post about that.',
    noDrafts: 'There are no drafts.',
    some: 'I have found this:',
    draft: 'a draft',
  },
  sv: {
    none: 'Jag hittar inget inlägg om det.',
    noDrafts: 'Det finns inga utkast.',
    some: 'Jag har hittat det här:',
    draft: 'ett utkast',
  },
}

/**
 * The most posts that one answer lists.
 */
const MAX_POSTS = 5

/**
 * The greedy start makes the last "about" or "om" count, and the lookbehind keeps the end of a
 * longer word, as in "inom", from counting as "om".
 */
const SUBJECT = /^.*(?<!\p{L})(?:about|om)\s+(.+)$/isu
/** Cut off from the subject. In "Did the post about balayage go out?", the subject is "balayage". */
const STATUS_AT_THE_END =
  /\s(?:(?:already|ever|not|really|redan|inte|någon gång) )?(?:go(?:ne|es|ing)?|went|posted|published|scheduled|planned|ut|upp|publicera[dt]s?|schemalag[dt]|planera[dt])(?!\p{L}).*$/iu

const DRAFTS =
  /(?<!\p{L})(?:drafts|utkast(?:en)?|approv\p{L}*|my ok|waiting for me|godkänn\p{L}*|mitt ok|väntar på mig)(?!\p{L})/iu

export const posted: Ability = {
  onlyAnswers: true,
  phrases: {
    en: [
      'post*',
      'draft*',
      'approv*',
      'for my ok',
      'waiting for me',
      'publish*',
      'written about',
      'went out',
      'post* about',
      'post* about go out',
      'post* about gone out',
    ],
    sv: [
      'inlägg*',
      'utkast*',
      'godkänn*',
      'på mitt ok',
      'väntar på mig',
      'post*',
      'publicera*',
      'skrivit om',
      'skrev om',
      'inlägg* om',
      'gick inlägg* om ut',
      'la upp',
      'lade upp',
      'la ut',
      'lade ut',
      'lägger upp',
      'lägger ut',
      'lagt upp',
      'lagt ut',
    ],
  },
  // The subject is looked for first, so "drafts about balayage" searches posts of every status
  // instead of listing drafts.
  answer(task) {
    const [, subject] = SUBJECT.exec(task.turn.text) ?? []
    // For "Did the post about balayage go out?" the match gives "balayage go out?", and the
    // replacement leaves "balayage". The status word must follow a space, so a subject that begins
    // with one, as in "about planned closures", is never cut to nothing.
    if (subject) return { text: listPostsAbout(task, subject.replace(STATUS_AT_THE_END, '')) }
    if (!DRAFTS.test(task.turn.text)) return calendar.answer(task, '')
    // Works on stored fields, where the value lies under `stringValue`. A document without a
    // status counts as a draft and must not be filtered out before the exact test.
    const isDraft: DocumentFilter = (_, { status }) => (status?.stringValue ?? 'draft') === 'draft'
    return {
      text: listMatchingPosts(task, ({ status }) => status === 'draft', TEXTS[task.lang].noDrafts, isDraft),
    }
  },
}

/**
 * Compares word stems, so that one shared stem is enough for a match. If the subject yields no
 * stems, its text without closing punctuation is looked for as it stands.
 */
function listPostsAbout(task: Task, subject: string): string {
  const stems = extractStems(subject)
  const subjectText = subject.replace(/\W+$/, '').toLowerCase()
  const isAboutSubject = ({ baseText = '' }: Post) =>
    stems.size > 0
      ? [...extractStems(baseText)].some((stem) => stems.has(stem))
      : baseText.toLowerCase().includes(subjectText)
  const searchTexts = stems.size > 0 ? [...stems] : [subjectText]
  // A quick check of the stored fields. `readPosts` applies it before it limits the number of posts, so older posts are
  // found too.
  const mayBeAboutSubject: DocumentFilter = (_, { baseText }) => {
    // Looser than the exact test, since a stem may be found inside another word, as "cut" in
    // "cute". `isAboutSubject` removes such posts afterwards.
    const text = baseText?.stringValue?.toLowerCase() ?? ''
    return searchTexts.some((part) => text.includes(part))
  }
  return listMatchingPosts(task, isAboutSubject, TEXTS[task.lang].none, mayBeAboutSubject)
}

function listMatchingPosts(
  task: Task,
  matches: (post: Post) => boolean,
  textIfEmpty: string,
  mayMatch: DocumentFilter,
): string {
  const texts = TEXTS[task.lang]
  // Takes the last five matches and turns them round: of eight matches, numbers 8, 7, 6, 5 and 4
  // are listed in that order.
  const found = readPosts(task, mayMatch).filter(matches).slice(-MAX_POSTS).reverse()
  // A post whose time comes out as 0 has no date to show, so it gets the same label as a draft.
  const lines = found.map((post) =>
    post.status === 'draft' || timestampMs(post.scheduledAt) === 0
      ? `${shortText(post.baseText, 70)} (${texts.draft})`
      : formatPostLine(task, post),
  )
  return found.length > 0 ? [texts.some, ...lines].join('\n') : textIfEmpty
}
