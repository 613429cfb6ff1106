/*
 * Turns a request in English or Swedish, such as "make the heading bigger", into an edit of the
 * e-mail. The matching entry of `MAIL_COMMANDS` reads the groups of its pattern and returns a
 * `MailChange`, whose `buildEdit` gives the `MailEdit` that then runs on the mail and its context.
 * Small builders assemble the patterns from word lists, and tables repeat the same commands for
 * several parts of the mail. A request can fit several patterns, so the order of the list carries
 * meaning, and the general text commands come last.
 */
import type { MainLanguage } from '../../../../shared/locales.ts'
import type { MailBlock } from '../../../../shared/mail/document/mailDocument.ts'
import { buildCommand, type Command } from '../../ai/parseChanges.ts'
import { addEmoji, addWords, removeEmoji, removeSentencesAbout, shorten } from '../../ai/rewriteText.ts'
import { A_LINE, IT, SHORTER, TEXT_COMMANDS, type TextChange } from '../../ai/textCommands.ts'
import {
  addButton,
  type PhotoUse,
  removeBlock,
  resizeHeading,
  setButtonRadius,
  setWords,
  showLatestPostPhoto,
  showLibraryPhoto,
} from './blockEdits.ts'
import type { MailEdit } from './mailEdit.ts'
import {
  ADD,
  AT_THE_END,
  BIGGER,
  BUTTON,
  BUTTON_TEXT,
  EMOJI,
  HEADING,
  LATEST_POST,
  PARAGRAPH,
  PHOTO,
  REMOVE,
  REPLACE,
  SMALLER,
  SOME,
  SUBJECT,
  TEXT,
  URL_PATTERN,
  WRITE,
} from './mailWords.ts'
import { CLEARER, rewriteMail, rewriteParagraph, rewriteTitle, shortenTitle } from './rewriteMail.ts'
import { useNextSubject } from './suggestSubjects.ts'

/** `words` is the part of the request that the e-mail should contain. */
interface MailChange {
  /**
   * Left out when the change brings no text of its own, such as a resized heading or a removed
   * block.
   */
  words?: string
  /**
   * Takes the words as an argument instead of reading the field, so an edit can be built with
   * another wording than the request had.
   */
  buildEdit(words: string): MailEdit
}

/**
 * Wraps a general `TextChange` so that it fits in the same list as the changes to blocks and
 * titles.
 */
export const buildMailChange = (change: TextChange): MailChange => ({
  words: change.words,
  // `words` must come after the spread: it replaces `change.words`, which would otherwise win over
  // the argument.
  buildEdit: (words) => rewriteMail({ ...change, words }),
})

/**
 * Used for removal, which must be tried before the photo commands. "Ta bort bilden" also fits
 * `REPLACE` with "ta" as the verb and "bort " as the start of a description, and would then ask
 * for a library photo.
 */
const BLOCKS: [type: MailBlock['type'], names: string][] = [
  ['heading', HEADING],
  ['button', BUTTON],
  ['image', PHOTO],
]

/**
 * `ADD` must come first. "Put in a photo" also fits `REPLACE`, with "put" as the verb and "in a "
 * as part of a description. Each row gives three commands, from narrow to broad: a photo from a
 * post, a photo with no description, and a described one. The last would also accept "use the
 * photo from the latest post".
 */
const PHOTO_VERBS: [verb: string, use: PhotoUse][] = [
  [ADD, 'add'],
  [REPLACE, 'replace'],
]
/** Matches "bigger heading" and "make the heading bigger". In "too big", "big" asks for the opposite. */
const buildPattern = (thing: string, change: string) =>
  [thing, change].map((words) => `(?=(?:.*? )??(?<!too |för )(?:${words})(?!\\p{L}))`).join('') +
  `(?!(?:${WRITE}|${REMOVE})(?!\\p{L})).+`

/**
 * For a pattern that needs no groups. The edit is created once, when the list is built, and serves
 * each match, so it must keep nothing from one mail to the next.
 */
const build = (pattern: string, edit: MailEdit): Command<MailChange> =>
  buildCommand(pattern, () => ({ buildEdit: () => edit }))

/** The group `words` of the pattern is text for the e-mail. */
const buildWithWords = (pattern: string, buildEdit: MailChange['buildEdit']): Command<MailChange> =>
  buildCommand(pattern, ({ words }) => ({ words, buildEdit }))

/** Matches `change the heading to "News"`, "write News in the heading" and "the heading should say News". */
const buildNewWords = (
  part: 'subject' | 'heading' | 'button',
  names: string,
  place = names,
): Command<MailChange>[] =>
  [
    `(?:make|set|call|gör|sätt) ${SOME}(?:${names}) (?!to |as |till |${SHORTER.more}|catchier|better|funnier|bättre|roligare)(?<words>.+)`,
    `(?:(?:${REPLACE}|${WRITE}|set|make|call|sätta?|` +
      `gör) )?${SOME}(?:${names})(?: (?:to|as|with|till|mot|med):?|:|(?= ")) (?<words>.+)`,
    `(?:it should say|det ska stå|write|put|skriv|sätt) (?<words>.+) (?:on|in|as|på|i|som) ${SOME}(?:${place})`,
    `(?:(?:on|in|på|i) )?${SOME}(?:${place})(?:,? .*)? (?:should|can|could|ska|kan)(?: (?:it|det|bara|just))* (?:be|say|read|vara|stå|heta|säga):? (?<words>.+)`,
  ].map((pattern) => buildWithWords(pattern, (words) => setWords(part, words.replace(/"|\.$/g, ''))))

/**
 * `as const` keeps the names as literal types, which `buildNewWords` requires for its `part`.
 */
const TITLES = [
  ['subject', SUBJECT],
  ['heading', HEADING],
] as const

/**
 * Each row gives a removal and a shortening. "Delete the last section" rewrites the last paragraph
 * to an empty text, while a request for a shorter one runs `shorten` on it.
 */
const PARAGRAPHS = [
  ['first', 'first|första'],
  ['last', 'last|sista'],
] as const

/**
 * An edit that returns a sentence leaves the mail as it is. The sentence follows `lang`, the
 * language of the member, and not `textLang`, the language of the e-mail.
 */
const SEND_YOURSELF: Record<MainLanguage, string> = {
  en: 'You send an email yourself: open it, and press Continue.',
  sv: 'Mejl skickar du själv: öppna mejlet och tryck på Fortsätt.',
}

/** The first match wins. */
export const MAIL_COMMANDS: Command<MailChange>[] = [
  build(`(?:send|skicka)(?: ${IT})?(?: (?:now|out|off|ut|nu))?`, (_, { lang }) => SEND_YOURSELF[lang]),
  ...BLOCKS.map(([type, names]) => build(`${REMOVE} ${SOME}(?:${names})`, removeBlock(type))),
  ...PARAGRAPHS.flatMap(([which, names]) => [
    build(
      `${REMOVE} ${SOME}(?:${names}) (?:${PARAGRAPH})`,
      rewriteParagraph(which, () => ''),
    ),
    build(buildPattern(`(?:${names}) (?:${PARAGRAPH})`, SHORTER.more), rewriteParagraph(which, shorten)),
  ]),
  buildCommand(`${REMOVE} ${SOME}(?:${TEXT}|${PARAGRAPH}) (?:about|om) (?<about>.+)`, ({ about = '' }) => ({
    // `about` stays out of `words`, because it names what should disappear and not text that the
    // e-mail should contain.
    buildEdit: () => rewriteMail({ kind: 'text', rewrite: (text) => removeSentencesAbout(text, about) }),
  })),
  ...TITLES.flatMap(([part, names]) => [
    build(`${REMOVE} .*${EMOJI} .*(?:${names})`, rewriteTitle(part, removeEmoji)),
    build(
      `(?:${ADD}|use|put|have|använda?|sätta?|ha) .*${EMOJI} .*(?:${names})`,
      rewriteTitle(part, addEmoji),
    ),
    build(
      `(?:write|skriv) ${SOME}(?:${SHORTER.more}) (?:${names})|` +
        `${buildPattern(names, `${SHORTER.more}|(?:too|för) (?:long|lång)`)}`,
      rewriteTitle(part, shortenTitle),
    ),
    build(
      buildPattern(names, 'catchier|better|snappier|funnier|bättre|roligare'),
      rewriteTitle(part, addEmoji),
    ),
    ...buildNewWords(part, names),
  ]),
  build(
    `(?:${REPLACE}|write|new|another|different|ny|nytt|annan|annat) ${SOME}(?:new |another |different |nytt |annat )?(?:${SUBJECT})(?:,? .*)?`,
    useNextSubject,
  ),
  ...buildNewWords('button', BUTTON_TEXT, BUTTON),
  build(buildPattern(HEADING, BIGGER), resizeHeading(1)),
  build(buildPattern(HEADING, SMALLER), resizeHeading(-1)),
  build(`(?:(?:make|gör) ${IT} )?(?:bigger|larger|större)`, resizeHeading(1)),
  build(`(?:(?:make|gör) ${IT} )?(?:smaller|mindre)`, resizeHeading(-1)),
  build(
    buildPattern(BUTTON, 'pills?|pill[- ]shaped?|round(?:ed|er)?|oval|rund(?:a|are|ade)?|ovala'),
    setButtonRadius(24),
  ),
  build(buildPattern(BUTTON, 'square|angular|fyrkantiga?|kantiga?'), setButtonRadius(0)),
  buildWithWords(`(?:${ADD} )?${SOME}(?:button|link|knapp|länk)(?<words> .+)?`, (words) => {
    // Empty if the request names no address; the button is then added with the label alone.
    const [url = ''] = new RegExp(URL_PATTERN, 'u').exec(words) ?? []
    // The label starts at a quotation mark or after a word such as "says", and ends at the next
    // quotation mark, comma, full stop or linking word. In "that says Book now to our site", it is
    // "Book now", because " to " ends it. Without such a start, the label is empty.
    const [, label = ''] =
      /(?:"|(?:says?|saying|called|text(?:en)?|heter|säger) "?)([^"]+?)(?:"| (?:to|till|that|som) |[,.]|$)/u.exec(
        words,
      ) ?? []
    return addButton(label, url)
  }),
  ...PHOTO_VERBS.flatMap(([verb, use]) => [
    build(`${verb} (?=.*${PHOTO})${LATEST_POST}`, showLatestPostPhoto(use)),
    build(
      `${verb} ${SOME}${PHOTO}(?: (?:to|for|with|mot|till) (?:another|` +
        'a new|en annan|en ny|ett annat|ett nytt)(?: one)?)?',
      showLibraryPhoto(use),
    ),
    buildCommand(`${verb} (?<before>.*?)${PHOTO}(?<after>(?!\\p{L}).*)`, ({ before = '', after = '' }) => ({
      // What stands around the word for the photo describes it. "Use the photo of the beach" gives
      // "the " and " of the beach", joined without the word "photo" itself.
      buildEdit: () => showLibraryPhoto(use, before + after),
    })),
  ]),
  // "Write that we open at 8", "Add a line about our gift cards", "Write See you soon at the end"
  buildWithWords(
    `${WRITE}(?: (?:${A_LINE}|` +
      `that|att)|(?<=^${ADD}) (?:the )?(?:text|words|texten|orden):?|` +
      `(?=.* ${AT_THE_END}$)) (?<words>.+?)(?: ${AT_THE_END})?`,
    (words) => rewriteMail({ kind: 'text', rewrite: (text) => addWords(text, words) }),
  ),
  ...[CLEARER, ...TEXT_COMMANDS].map(({ pattern, build: buildChange }) => ({
    pattern,
    // Keeps the pattern of the text command and converts only its result, so a new entry in
    // `TEXT_COMMANDS` works for e-mails too.
    build(groups: Parameters<typeof buildChange>[0]): MailChange | undefined {
      const change: TextChange | undefined = buildChange(groups)
      // A text command can match and still give no change; that undefined is passed on instead of
      // being wrapped.
      return change && buildMailChange(change)
    },
  })),
]
