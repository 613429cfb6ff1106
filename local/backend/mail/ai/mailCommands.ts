import { buildCommand, type Command } from '../../ai/parseChanges.ts'
import { IT, TEXT_COMMANDS, type TextChange } from '../../ai/textCommands.ts'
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
import { CLEARER, rewriteMail } from './rewriteMail.ts'

/** `words` is the part of the request that the e-mail should contain. */
interface MailChange {
  words?: string
  buildEdit(words: string): MailEdit
}

const SOME =
  '(?:(?:the|an?|my|our|all|first|another|new|nice|more|some|one|en|ett|till|annan|annat|ny|nytt|fin|min|mitt|vår|vårt|alla|den|det) )*'
const HEADING = 'headings?|headlines?|titles?|(?:huvud|över)?rubrik(?:en|er|erna)?|titeln?'
const BUTTON = 'buttons?|knapp(?:en|ar|arna)?'
const PHOTO = '(?:photos?|pictures?|images?|pics?|bild(?:en|er)?|fotot?)'
const LATEST_POST = '.*(?<!\\p{L})(?:posts?|inlägg(?:et)?)(?!\\p{L}).*'

/** Matches "bigger heading" and "make the heading bigger". In "too big", "big" asks for the opposite. */
const buildPattern = (thing: string, change: string) =>
  [thing, change].map((words) => `(?=(?:.* )?(?<!too |för )(?:${words})(?!\\p{L}))`).join('') +
  '(?!(?:add|write|say|lägg till|skriv|säg)(?!\\p{L})).+'

const build = (pattern: string, edit: MailEdit): Command<MailChange> =>
  buildCommand(pattern, () => ({ buildEdit: () => edit }))

const ADD = '(?:add|insert|include|put in|create|lägga? till|lägga? in|sätta? in|infoga|skapa)'
const REPLACE = '(?:use|show|choose|take|put|change|swap|replace|använda?|visa|välja?|ta|byta?(?: ut)?|ändra)'
const PHOTO_VERBS: [verb: string, use: PhotoUse][] = [
  [ADD, 'add'],
  [REPLACE, 'replace'],
]

const REMOVE = '(?:remove|delete|skip|drop|ta bort|radera|skippa|stryk)'
const BUTTON_TEXT = `(?:text|label) (?:of|on) ${SOME}button|button(?:['’]s)? (?:text|label)|knapp(?:en)?s? ?text(?:en)?|text(?:en)? på knappen`

/** Matches `change the heading to "News"`, with or without the quotation marks. */
const buildNewWords = (part: 'subject' | 'heading' | 'button', names: string): Command<MailChange> =>
  buildCommand(
    `(?:${REPLACE}|set|make|write|call|sätta?|gör|skriv) ${SOME}(?:${names})(?: (?:to|as|with|till|mot|med) (?<words>.+)|:? (?<quoted>".+"))`,
    ({ words, quoted }) => ({
      words: words ?? quoted,
      buildEdit: (newWords) => setWords(part, newWords.replace(/"|\.$/g, '')),
    }),
  )

/** The first match wins. */
export const MAIL_COMMANDS: Command<MailChange>[] = [
  build(`${REMOVE} ${SOME}(?:${BUTTON})`, removeBlock('button')),
  build(`${REMOVE} ${SOME}${PHOTO}`, removeBlock('image')),
  build(`${REMOVE} ${SOME}(?:${HEADING})`, removeBlock('heading')),
  buildNewWords('subject', 'subject(?: line)?|ämne(?:t|sraden)?'),
  buildNewWords('heading', HEADING),
  buildNewWords('button', BUTTON_TEXT),
  build(
    buildPattern(
      HEADING,
      'bigger|larger|big|large|enlarge|större|stora?|förstora|(?:too|för) (?:small|liten|små)',
    ),
    resizeHeading(1),
  ),
  build(
    buildPattern(HEADING, 'smaller|small|mindre|liten|små|(?:too|för) (?:big|large|stora?)'),
    resizeHeading(-1),
  ),
  build(`(?:(?:make|gör) ${IT} )?(?:bigger|larger|större)`, resizeHeading(1)),
  build(`(?:(?:make|gör) ${IT} )?(?:smaller|mindre)`, resizeHeading(-1)),
  build(
    buildPattern(BUTTON, 'pills?|pill[- ]shaped?|round(?:ed|er)?|oval|rund(?:a|are|ade)?|ovala'),
    setButtonRadius(24),
  ),
  build(buildPattern(BUTTON, 'square|angular|fyrkantiga?|kantiga?'), setButtonRadius(0)),
  buildCommand(`(?:${ADD} )?${SOME}(?:button|link|knapp|länk)(?<said> .+)?`, ({ said = '' }) => {
    const [url = ''] = /(?:[\p{L}\d:/-]+\.)+\p{L}{2,}\S*/u.exec(said) ?? []
    const [, label = ''] =
      /(?:"|(?:says?|saying|called|text(?:en)?|heter|säger) "?)([^"]+?)(?:"| (?:to|till|that|som) |$)/u.exec(
        said,
      ) ?? []
    return { buildEdit: () => addButton(label, url) }
  }),
  ...PHOTO_VERBS.flatMap(([verb, use]) => [
    build(`${verb} (?=.*${PHOTO})${LATEST_POST}`, showLatestPostPhoto(use)),
    build(
      `${verb} ${SOME}${PHOTO}(?: (?:to|for|with|mot|till) (?:another|a new|en annan|en ny|ett annat|ett nytt)(?: one)?)?`,
      showLibraryPhoto(use),
    ),
    buildCommand(`${verb} (?<before>.*?)${PHOTO}(?<after>(?!\\p{L}).*)`, ({ before = '', after = '' }) => ({
      buildEdit: () => showLibraryPhoto(use, before + after),
    })),
  ]),
  ...[CLEARER, ...TEXT_COMMANDS].map(({ pattern, build: buildChange }) => ({
    pattern,
    build(groups: Parameters<typeof buildChange>[0]): MailChange | undefined {
      const change: TextChange | undefined = buildChange(groups)
      return change && { words: change.words, buildEdit: (words) => rewriteMail({ ...change, words }) }
    },
  })),
]
