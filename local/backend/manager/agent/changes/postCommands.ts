/*
 * Turns what somebody says about a post, in English or Swedish, into a `PostChange`. The constants
 * are pieces of regular expressions that are spliced into longer ones, and `buildCommand` pairs
 * each finished pattern with a function that makes the change from the named groups. Times and
 * platforms stay words in the change; nothing here works out a date or an account. The lists nest:
 * the wishes for a new post are part of the publishing commands, which are part of the full list.
 */
import { buildCommand, type Command } from '../../../ai/parseChanges.ts'
import { WHEN } from '../../../ai/parseTime.ts'
import { parseBrief } from '../../../ai/parseWritingRequest.ts'
import { PLATFORM_LIST } from '../../../ai/platformNames.ts'
import { IT, TEXT_COMMANDS, type TextChange, WISH_COMMANDS } from '../../../ai/textCommands.ts'
import { writeText } from '../../../ai/writeText.ts'
import { parseNumber } from '../matchPhrases.ts'
import { UNDO } from './undo.ts'

/**
 * `words?: undefined` lets code read `words` from any change without checking its kind first.
 * `hours` is signed: "half an hour earlier" gives 0.5 * -1 = -0.5.
 */
export type PostChange =
  | TextChange
  /** `when` and `accounts` are words such as "on Friday at 10" and "only on Facebook". */
  | { kind: 'when'; when: string; words?: undefined }
  | { kind: 'accounts'; accounts: string; words?: undefined }
  | { kind: 'now'; words?: undefined }
  | { kind: 'later'; hours: number; words?: undefined }
  | { kind: 'undo'; words?: undefined }

const TIME = `(?:${IT}|the (?:\\S+ ){1,4}(?:post|one)|\\p{L}+inlägget|(?:the )?(?:time|day|date)|tiden|klockan(?= till)|dagen|datumet)`
/**
 * Each alternative ends with a space, so the next piece must follow directly. Lookaheads leave
 * words for that piece: in "move to Friday" only "move " is used up, and "to Friday" remains.
 */
const MOVE =
  `(?:(?:(?:can|could|let|make|kan|låt) )?(?:${IT} )?(?:go(?: out)?|come out|gå ut|komma ut) |` +
  '(?:move|change|put|set|take|leave|keep|vänta med|post|publish|schedule|send|flytta|sätta?|' +
  'ändra|byta?|lägga?|ta|posta|publicera|schemalägga?|skicka|kör) ' +
  `(?:(?:bara )?(?:ut|upp) )?${TIME} (?:(?:out|up|ut|upp|on(?= for)|already|redan) )?|(?:move|change|switch|flytta|ändra|byta?) (?=(?:to|till) )|` +
  `${IT} (?:should|can|needs to|to|ska|kan|behöver) (?:(?:only|just|bara) )?(?:(?:be|go(?: out)?|vara|gå(?: ut)?|ut|publiceras|postas) )?)`
/**
 * Unlike `MOVE`, this has no space at its end, because the verb can also be the whole request.
 */
const PUBLISH = '(?:post|publish|schedule|posta|publicera|schemalägga?|lägga? (?:ut|upp))'
const ON = '(?:on|to|for|på|till|för)'
const PLATFORMS =
  `(?:${ON} )?${PLATFORM_LIST}(?: (?:only|too|as well|också))?(?: (?:for (?:this|that) one|för det här))?` +
  `(?:,? (?:but |men )?(?:not|inte) ${ON}? ?${PLATFORM_LIST})?`
/**
 * Holds words that add or exclude as well as "only". `POST_WISHES` captures them inside
 * `accounts`, since nothing else in the change tells "also" from "not".
 */
const ONLY =
  '(?:no|only|just|also|add|include|ta med|lägga? till|not|except|skip|without|remove|ta bort|bara|endast|även|inte|utom|utan|skippa)'
const NOW = '(?:now|right now|right away|straight away|asap|immediately|nu|direkt|genast|på en gång)'

const buildWhen: Command<PostChange>['build'] = ({ when = '' }) => ({ kind: 'when', when })
/**
 * Also called directly for requests to leave a platform out: "drop Facebook" becomes the accounts
 * "not Facebook".
 */
const buildAccounts: Command<PostChange>['build'] = ({ accounts = '' }) => ({ kind: 'accounts', accounts })

/** What a request for a new post can ask for besides its topic. A mere "at ten" would belong to the topic. */
export const POST_WISHES: Command<PostChange>[] = [
  ...WISH_COMMANDS,
  buildCommand(
    `(?:${MOVE}|${PUBLISH} |(?=for |till )|say |säg )${WHEN}(?:,? (?:like|som|not|inte|when|because|så|när) .*)?`,
    buildWhen,
  ),
  buildCommand(
    `(?<accounts>(?:${MOVE}(?:${ONLY} )?|${ONLY} (?:${PUBLISH} )?)${PLATFORMS}|${ON} ${PLATFORM_LIST} (?:only|bara))`,
    buildAccounts,
  ),
  buildCommand(`(?:${MOVE}|${PUBLISH} )${NOW}`, () => ({ kind: 'now' })),
]

/** Where and when a post goes out. */
export const PUBLISHING_COMMANDS: Command<PostChange>[] = [
  ...POST_WISHES,
  buildCommand(
    `(?:(?:only|just|also|bara|endast|även|take|rather|it|make it|do|put it in|ta|hellre|` +
      `gör det) )?${WHEN}(?: (?:(?:works|is|would be|passar|är|vore) (?:better|fine|good|bättre|bra)|ska (?:det|den) (?:gå )?ut))?(?: (?:because|since|as|when|då|när|eftersom|för) .*)?`,
    buildWhen,
  ),
  buildCommand(
    `(?:${IT} |(?:do|use|kör|ta) )?(?<accounts>(?:(?:only|just|bara) )?${PLATFORMS})`,
    buildAccounts,
  ),
  buildCommand(
    `(?:${MOVE})?(?:(?<half>half an|en halv)|an?|one|en|(?<count>two|three|två|tre|\\d)) (?:hours?|h|timm(?:e|ar)) ` +
      '(?:later|senare|(?<earlier>earlier|tidigare))',
    ({ half, count, earlier }) => ({
      kind: 'later',
      hours: (half ? 0.5 : (parseNumber(count ?? '') ?? 1)) * (earlier ? -1 : 1),
    }),
  ),
  buildCommand(
    `(?:(?:leave|take|turn) (?=.* (?:out|off)(?!\\p{L}))|forget |drop |strunta? i )(?<platforms>${PLATFORM_LIST})(?: (?:out|off))?(?: (?:for now|as well|too))?`,
    ({ platforms = '' }) => buildAccounts({ accounts: `not ${platforms}` }),
  ),
  buildCommand(`(?:${PUBLISH} )?${NOW}(?: ${NOW})?`, () => ({ kind: 'now' })),
  // Only the button on the card can do that.
  buildCommand(
    `(?:${PUBLISH}|send|approve|skicka|godkänn)(?: (?:${IT}|(?:the )?(?:week|plan)|veckan|planen))?`,
    () => ({ kind: 'text', rewrite: (text) => text }),
  ),
  // "Make it about tea instead"
  buildCommand(
    `(?:(?:make|let|write|gör|låt|skriv(?: om)?) ${IT} (?:so (?:that )?it |så (?:att )?det )?(?:be |is |handlar? )?|` +
      `${IT} (?:(?:should|can|to)(?: just| only)? be|ska vara|(?:ska|kan|får)(?: gärna| bara)? handla) |(?:can|could) ${IT} be |kan ${IT} handla )(?:about|om) (?<topic>(?!\\d+$).+)`,
    ({ topic = '' }) => buildNewText(topic),
  ),
]

/**
 * `PUBLISHING_COMMANDS` refers to this constant before it is defined. That works because the call
 * sits in a function that runs only when a command is built into a change, not while the module
 * loads.
 */
export const buildNewText = (brief: string): TextChange => ({
  kind: 'text',
  // "About tea, not coffee"
  words: brief.replace(/, (?:not|inte) [^,]+$/i, ''),
  // Ignores the old text and writes a new one. The topic comes from the `words` passed in, not
  // from `brief`, so "tea, not coffee" arrives as "write about tea" if the words are unchanged.
  rewrite: (_, lang, words) => writeText(parseBrief(`write about ${words}`, WISH_COMMANDS), lang),
})

/** As in "Move the concert to this afternoon at 3". */
export const MOVE_ANYTHING: Command<PostChange> = buildCommand(
  '(?!.*(?:"|n[\'’]t|(?:not|what|when|which|how|inte|vad|när|vilk\\p{L}+|hur)(?!\\p{L})))' +
    '(?<when>(?:.* )?(?:move|go(?:es)?|flytta|går?) .+|(?:out|ut) .+)',
  buildWhen,
)

/**
 * The order matters wherever the first match wins: "go back to the one before" fits both `UNDO`
 * and the much looser `MOVE_ANYTHING`, which therefore stands last.
 */
export const POST_COMMANDS: Command<PostChange>[] = [
  UNDO,
  ...PUBLISHING_COMMANDS,
  ...TEXT_COMMANDS,
  MOVE_ANYTHING,
]
