import { addMissingProtocol } from '../../../../shared/links.ts'
import type { MailAlign, MailBlock } from '../../../../shared/mail/document/mailDocument.ts'
import { buildCommand, type Command, findCommand } from '../../ai/parseChanges.ts'
import { addEmoji, addWords, removeEmoji, removeSentencesAbout, shorten } from '../../ai/rewriteText.ts'
import { IT, SHORTER, TEXT_COMMANDS, type TextChange } from '../../ai/textCommands.ts'
import { capitalize } from '../../capitalize.ts'
import {
  addBlock,
  addButton,
  alignBlocks,
  changeSpacing,
  editBeside,
  moveBlock,
  moveUpOrDown,
  type PhotoUse,
  patchFirst,
  refuseHeadingColor,
  removeBlock,
  resizeHeading,
  resizeText,
  setBackground,
  setButtonColor,
  setButtonRadius,
  setTextColor,
  setWords,
  shadeBackground,
  showLatestPostPhoto,
  showLibraryPhoto,
} from './blockEdits.ts'
import type { MailEdit } from './mailEdit.ts'
import {
  ADD,
  AT_THE_END,
  BACKGROUND,
  BIGGER,
  BUTTON,
  BUTTON_TEXT,
  DIVIDER,
  EMOJI,
  HEADING,
  LATEST_POST,
  MOVE,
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
import { COLOR_NAME, parseColorName } from './parseColorName.ts'
import {
  CLEARER,
  rewriteMail,
  rewriteParagraph,
  rewriteTitle,
  shortenTitle,
  signMail,
} from './rewriteMail.ts'

/** `words` is the part of the request that the e-mail should contain. */
interface MailChange {
  words?: string
  buildEdit(words: string): MailEdit
}

const BLOCKS: [type: MailBlock['type'], names: string][] = [
  ['heading', HEADING],
  ['button', BUTTON],
  ['image', PHOTO],
  ['text', TEXT],
  ['logo', 'logo(?:typ)?(?:en|n)?'],
]
const BLOCK = BLOCKS.map(([, names]) => names).join('|')
const findBlockType = (name = '') =>
  BLOCKS.find(([, names]) => new RegExp(`^(?:${names})$`, 'i').test(name))?.[0]

const PHOTO_VERBS: [verb: string, use: PhotoUse][] = [
  [ADD, 'add'],
  [REPLACE, 'replace'],
]
const DIRECTIONS = [
  ['up', 'up|upp(?:åt)?|higher'],
  ['down', 'down|ne[rd](?:åt)?|lower'],
] as const

const PLACES: [isAfter: boolean, atTheEdge: string, beside: string][] = [
  [
    false,
    '(?:to|at) the (?:very )?(?:top|beginning)|first|(?:längst|högst) upp|överst|först',
    '(?:before|above|over|före|innan|ovanför|över|ovanpå)',
  ],
  [true, AT_THE_END, '(?:after|below|under|beneath|underneath|efter|nedanför)'],
]

/** Matches "bigger heading" and "make the heading bigger". In "too big", "big" asks for the opposite. */
const buildPattern = (thing: string, change: string) =>
  [thing, change].map((words) => `(?=(?:.*? )??(?<!too |för )(?:${words})(?!\\p{L}))`).join('') +
  `(?!(?:${WRITE}|${REMOVE})(?!\\p{L})).+`

const build = (pattern: string, edit: MailEdit): Command<MailChange> =>
  buildCommand(pattern, () => ({ buildEdit: () => edit }))

/** The group `words` of the pattern is text for the e-mail. */
const buildWithWords = (pattern: string, buildEdit: MailChange['buildEdit']): Command<MailChange> =>
  buildCommand(pattern, ({ words }) => ({ words, buildEdit }))

const buildColor = (thing: string, setColor: (color: string) => MailEdit): Command<MailChange> =>
  buildCommand(buildPattern(thing, `(?<color>${COLOR_NAME})`), ({ color = '' }) => ({
    buildEdit: () => setColor(parseColorName(color)),
  }))

/** Matches `change the heading to "News"`, "write News in the heading" and "the heading should say News". */
const buildNewWords = (
  part: 'subject' | 'heading' | 'button',
  names: string,
  place = names,
): Command<MailChange>[] =>
  [
    `(?:(?:${REPLACE}|${WRITE}|set|make|call|sätta?|gör) )?${SOME}(?:${names})(?: (?:to|as|with|till|mot|med)|:|(?= ")) (?<words>.+)`,
    `(?:it should say|det ska stå|write|put|skriv|sätt) (?<words>.+) (?:on|in|as|på|i|som) ${SOME}(?:${place})`,
    `(?:(?:on|in|på|i) )?${SOME}(?:${place}) (?:should|ska)(?: det)? (?:say|read|stå|heta|säga):? (?<words>.+)`,
  ].map((pattern) => buildWithWords(pattern, (words) => setWords(part, words.replace(/"|\.$/g, ''))))

const TITLES = [
  ['subject', SUBJECT],
  ['heading', HEADING],
] as const

const PARAGRAPHS = [
  ['first', 'first|första'],
  ['last', 'last|sista'],
] as const

const ALIGNS: [align: MailAlign, names: string][] = [
  ['center', 'cent(?:er|re)(?:e?d)?|centrera(?:de?|t)?|in the (?:middle|cent(?:er|re))|i mitten'],
  ['left', 'left[- ]align(?:ed)?|(?:to|on) the left|vänsterställ\\p{L}*|till vänster'],
  ['right', 'right[- ]align(?:ed)?|(?:to|on) the right|högerställ\\p{L}*|till höger'],
]

/** The first match wins. */
export const MAIL_COMMANDS: Command<MailChange>[] = [
  ...BLOCKS.map(([type, names]) =>
    build(`${REMOVE} ${SOME}(?:(?:${COLOR_NAME}) )?(?:${names})`, removeBlock(type)),
  ),
  ...PARAGRAPHS.flatMap(([which, names]) => [
    build(
      `${REMOVE} ${SOME}(?:${names}) (?:${PARAGRAPH})`,
      rewriteParagraph(which, () => ''),
    ),
    build(buildPattern(`(?:${names}) (?:${PARAGRAPH})`, SHORTER.more), rewriteParagraph(which, shorten)),
  ]),
  buildCommand(`${REMOVE} ${SOME}(?:${TEXT}|${PARAGRAPH}) (?:about|om) (?<about>.+)`, ({ about = '' }) => ({
    buildEdit: () => rewriteMail({ kind: 'text', rewrite: (text) => removeSentencesAbout(text, about) }),
  })),
  ...BLOCKS.flatMap(([type, names]) =>
    DIRECTIONS.map(([direction, words]) =>
      build(
        `(?=.* (?:${words})(?!\\p{L}))${MOVE} ${SOME}(?:${names})(?: \\p{L}+)?`,
        moveUpOrDown(type, direction),
      ),
    ),
  ),
  ...PLACES.flatMap(([isAfter, atTheEdge, beside]) => {
    const place = `(?:${atTheEdge}|${beside} ${SOME}(?<other>${BLOCK}))`
    return [
      buildCommand(`${MOVE} ${SOME}(?<name>${BLOCK}) ${place}`, ({ name, other }) => {
        const type = findBlockType(name)
        return type && { buildEdit: () => moveBlock(type, isAfter, findBlockType(other)) }
      }),
      buildCommand(
        `(?<added>${ADD} ${SOME}(?:${BUTTON}|${PHOTO}|${DIVIDER})(?: .+)?) ${place}`,
        ({ added = '', other }) => {
          const change = findCommand(added, MAIL_COMMANDS)
          return (
            change && {
              ...change,
              buildEdit: (words: string) =>
                editBeside(isAfter, findBlockType(other), change.buildEdit(words)),
            }
          )
        },
      ),
    ]
  }),
  build(`${ADD} ${SOME}(?:${DIVIDER})`, addBlock('divider')),
  buildWithWords(`${ADD} ${SOME}(?:${HEADING})(?::| about| saying| om| som heter)? (?<words>.+)`, (words) =>
    addBlock('heading', { runs: [{ t: capitalize(words.replace(/"/g, '')) }] }),
  ),
  ...TITLES.flatMap(([part, names]) => [
    build(`${REMOVE} .*${EMOJI} .*(?:${names})`, rewriteTitle(part, removeEmoji)),
    build(
      `(?:${ADD}|use|put|have|använda?|sätta?|ha) .*${EMOJI} .*(?:${names})`,
      rewriteTitle(part, addEmoji),
    ),
    build(
      `(?:write|skriv) ${SOME}(?:${SHORTER.more}) (?:${names})|${buildPattern(names, `${SHORTER.more}|(?:too|för) (?:long|lång)`)}`,
      rewriteTitle(part, shortenTitle),
    ),
    ...buildNewWords(part, names),
  ]),
  ...buildNewWords('button', BUTTON_TEXT, BUTTON),
  buildColor(HEADING, () => refuseHeadingColor),
  buildColor(BUTTON, setButtonColor),
  buildColor(BACKGROUND, setBackground),
  build(buildPattern(BACKGROUND, 'darker|mörkare'), shadeBackground('#000000')),
  build(buildPattern(BACKGROUND, 'lighter|brighter|ljusare'), shadeBackground('#ffffff')),
  buildColor(`${TEXT}|text(?: colou?r|färg(?:en)?)`, setTextColor),
  buildColor(`colou?rs?|färg(?:en|er|erna)?|(?:make|gör) ${IT}`, setButtonColor),
  ...ALIGNS.flatMap(([align, words]) => [
    ...BLOCKS.map(([type, names]) => build(buildPattern(names, words), alignBlocks(align, [type]))),
    build(`(?:(?:make|put|gör|sätt) ${IT} )?(?:${words})(?: ${IT})?`, alignBlocks(align)),
  ]),
  build(
    `(?:\\p{L}+ )*(?:more|mera?|större|bigger) (?:white ?)?(?:space|spacing|room|air|luft|mellanrum|avstånd)(?: .+)?`,
    changeSpacing(1),
  ),
  build(
    `(?:\\p{L}+ )*(?:less|mindre|smaller) (?:white ?)?(?:space|spacing|room|air|luft|mellanrum|avstånd)(?: .+)?`,
    changeSpacing(-1),
  ),
  build(buildPattern(HEADING, BIGGER), resizeHeading(1)),
  build(buildPattern(HEADING, SMALLER), resizeHeading(-1)),
  build(buildPattern(BUTTON, BIGGER), patchFirst('button', { full: true })),
  build(buildPattern(BUTTON, SMALLER), patchFirst('button', { full: false })),
  build(buildPattern(PHOTO, BIGGER), patchFirst('image', { width: 'full' })),
  build(buildPattern(PHOTO, SMALLER), patchFirst('image', { width: 'content' })),
  build(buildPattern(TEXT, BIGGER), resizeText(1)),
  build(buildPattern(TEXT, SMALLER), resizeText(-1)),
  build(`(?:(?:make|gör) ${IT} )?(?:bigger|larger|större)`, resizeHeading(1)),
  build(`(?:(?:make|gör) ${IT} )?(?:smaller|mindre)`, resizeHeading(-1)),
  build(
    buildPattern(BUTTON, 'pills?|pill[- ]shaped?|round(?:ed|er)?|oval|rund(?:a|are|ade)?|ovala'),
    setButtonRadius(24),
  ),
  build(buildPattern(BUTTON, 'square|angular|fyrkantiga?|kantiga?'), setButtonRadius(0)),
  buildCommand(
    `(?:${REPLACE}|link|make|länka|gör) .*(?:button|knapp).* (?<url>${URL_PATTERN})`,
    ({ url = '' }) => ({ buildEdit: () => patchFirst('button', { href: addMissingProtocol(url) }) }),
  ),
  buildWithWords(`(?:${ADD} )?${SOME}(?:button|link|knapp|länk)(?<words> .+)?`, (words) => {
    const [url = ''] = new RegExp(URL_PATTERN, 'u').exec(words) ?? []
    const [, label = ''] =
      /(?:"|(?:says?|saying|called|text(?:en)?|heter|säger) "?)([^"]+?)(?:"| (?:to|till|that|som) |[,.]|$)/u.exec(
        words,
      ) ?? []
    return addButton(label, url)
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
  buildWithWords(
    `(?:(?:${WRITE}|end with|avsluta med) ${SOME}(?:(?:warm|best|kind|varma|vänliga|bästa) )?(?:regards|greetings?|hälsning(?:ar)?|kram(?:ar)?)(?: from| från)?|` +
      '(?:sign|underteckna|skriv under)(?: (?:it|off|det|mejlet))*(?: with| as| med| som))(?<words> .+)?',
    (words) => signMail(words.replace(new RegExp(`(?: ${AT_THE_END})?\\W*$`, 'i'), '').trim()),
  ),
  // "Write that we open at 8", "Add a line about our gift cards", "Write See you soon at the end"
  buildWithWords(
    `${WRITE}(?: (?:(?:an?|en|ett|some|lite) (?:line|sentence|text|rad|mening|stycke) (?:saying|about|om)(?: that| att)?|that|att)|(?<=^${ADD}) (?:the )?(?:text|words|texten|orden):?|(?=.* ${AT_THE_END}$)) (?<words>.+?)(?: ${AT_THE_END})?`,
    (words) => rewriteMail({ kind: 'text', rewrite: (text) => addWords(text, words) }),
  ),
  ...[CLEARER, ...TEXT_COMMANDS].map(({ pattern, build: buildChange }) => ({
    pattern,
    build(groups: Parameters<typeof buildChange>[0]): MailChange | undefined {
      const change: TextChange | undefined = buildChange(groups)
      return change && { words: change.words, buildEdit: (words) => rewriteMail({ ...change, words }) }
    },
  })),
]
