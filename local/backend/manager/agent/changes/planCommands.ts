/*
 * Turns what a member says about a proposed week into changes to the whole week or to one of its
 * posts. A command that names a post has the name replaced by "it", and the rest is looked up
 * among the commands for a single post, so those need only be written once. Looser remarks take
 * another path: they are searched for a named post and a topic, and what remains is read as a
 * general remark. The post is passed on as the member's own words, and nothing here checks that
 * the week has such a post.
 */
import { buildCommand, type Clause, type Command, findCommand } from '../../../ai/parseChanges.ts'
import { HOUR, WEEKDAY, WHEN } from '../../../ai/parseTime.ts'
import { readRemark } from '../../../ai/readRemark.ts'
import { toSentence } from '../../../ai/rewriteText.ts'
import { TEXT_COMMANDS } from '../../../ai/textCommands.ts'
import { parseNumber } from '../matchPhrases.ts'
import {
  buildNewText,
  MOVE_ANYTHING,
  POST_COMMANDS,
  type PostChange,
  PUBLISHING_COMMANDS,
} from './postCommands.ts'

/**
 * `words` is declared even where it is always undefined, so that it can be read from any change
 * without checking `kind` first, as buildItemChange does.
 */
export type ItemChange = PostChange | { kind: 'skip'; words?: undefined }

export type PlanChange =
  | PostChange
  /** The posts go out on these days. */
  | { kind: 'days'; days: string[]; words?: undefined }
  /** The posts on these two days change places. */
  | { kind: 'swap'; days: [string, string]; words?: undefined }
  /** The number of posts in the week. */
  | { kind: 'count'; count: number; words?: undefined }
  /** A new post about `topic`. */
  | { kind: 'add'; day: string; topic: string; words?: undefined }
  /** A change to one post. `which` is text such as "Friday's post" or "the last one", and empty for the last named one. */
  | { kind: 'item'; which: string; change: ItemChange; words?: string }

const POST = '(?:posts?|one|inlägg(?:et)?)'
/**
 * These are bare alternatives without a group around them, so each pattern that uses them must add
 * its own. In English a weekday alone does not match: "Friday's post", "Friday's" and "the post on
 * Friday" do, but "closed on Friday" does not.
 */
const ONE_POST =
  `(?:the )?${WEEKDAY}(?:(?:['’]?s)? ${POST}|['’]s)|` +
  `(?:(?:the )?(?:posts?|topic|subject)|the one) (?:on|for|from) ${WEEKDAY}|` +
  `${WEEKDAY}(?:ens?(?: ${POST})?|s ?inlägg(?:et)?)|` +
  `(?:inlägg(?:et)?|text(?:en)?|det|tid(?:en)?|ämnet?|temat?) (?:på|för|till) ${WEEKDAY}(?:en)?|` +
  "(?:the )?(?:first|second|third|middle|last)(?: post| ones?)?(?:['’]s)?|" +
  '(?:de[nt] )?(?:första|andra|tredje|sista|i mitten)(?: inlägget)?'
/**
 * Plain refusals are included, so "not on Friday" becomes "not it" and skips that post.
 */
const REMOVE =
  '(?:no|not|remove|delete|skip|drop|lose|ditch|scrap|bin|cancel|take (?:out|away)|' +
  "leave out|(?:(?:i|we) )?don['’]?t need|" +
  '(?:vi )?behöver inte|inget|inga|inte|ta bort|hoppa över|stryk|skippa|ställ in|släng)'

/**
 * Written for sentences in which "it" stands for the post. The first command lets a reason follow,
 * so "skip it because we are closed" is still a skip.
 */
const ITEM_COMMANDS: Command<ItemChange>[] = [
  buildCommand(
    `(?:${REMOVE} it|take it (?:off|out|away))(?: (?:it['’]?s|because|since|as|we|vi|för|då|eftersom|det är) .*)?`,
    () => ({
      kind: 'skip',
    }),
  ),
  ...PUBLISHING_COMMANDS,
  buildCommand(
    '(?:on |på )?it (?:(?:should|ska)(?: det| it)? )?(?:(?:say|read|stå|vara|be)(?: (?:that|att|about|om|something about|(?:något|nåt) om))?|about|om) (?<topic>.+)',
    ({ topic = '' }) => buildNewText(topic),
  ),
  buildCommand('it: (?<words>.+)', ({ words }) => ({
    kind: 'text',
    words,
    // Builds the sentence from the third argument and ignores the old text and the language. The
    // captured words travel separately in `words`.
    rewrite: (_, __, added) => toSentence(added),
  })),
  buildCommand(
    '(?:replace|swap|exchange|change|byt(?: ut)?|ersätt|ändra) it(?: text)? (?:with|for|to|by|mot|' +
      'till|med):? (?:(?:be|a post|one|something|ett(?: inlägg)?|något) (?:about|om) )?(?<topic>.+)',
    ({ topic = '' }) => buildNewText(topic),
  ),
  ...TEXT_COMMANDS,
  MOVE_ANYTHING,
]

/**
 * "Friday's post should be about tea" has an empty `before`, "Friday's post" as `which` and "
 * should be about tea" as `after`. It is looked up as "it should be about tea" and gives a new
 * text about tea. The result is undefined if no command for a single post fits. `words` is copied
 * from the inner change, so that it can be read from the outer one too.
 */
const buildItemChange: Command<PlanChange>['build'] = ({ before = '', which = '', after = '' }) => {
  const change = findCommand(`${before}it${after}`, ITEM_COMMANDS)
  return change && { kind: 'item', which, change, words: change.words }
}

/** In "We are closed on Mondays, move it to Tuesday", the first clause says what "it" is. */
export const NAME_COMMAND: Command<PlanChange> = buildCommand(
  `(?=.*(?:closed|shut|mean|stängt|menar|looks|makes|blev|ser)).*?(?<which>${WEEKDAY})(?:s|ar|en)?(?: .*)?`,
  ({ which = '' }) => ({ kind: 'item', which, change: { kind: 'text', rewrite: (text) => text } }),
)

/**
 * Unlike ONE_POST, this also accepts a weekday alone, since a remark such as "Friday is too long"
 * is about that day's post.
 */
const ANY_ITEM = new RegExp(`(?<!\\p{L})(?:${ONE_POST}|${WEEKDAY}(?:en)?)(?!\\p{L})`, 'iu')
/** Stands after the topic, as in "about Eva on Friday" and "about tea in there somewhere". */
const TOPIC_END = new RegExp(
  `(?: in there)?(?: somewhere)?(?: (?:(?:on|for|på|till) )?(?:${ONE_POST}|${WEEKDAY}(?:en)?))?$`,
  'iu',
)
/**
 * The topic ends at the first comma or full stop. A pronoun followed by more words, as in "about
 * it on Friday", is no topic. In "something about tea on Friday" the topic is first "tea on
 * Friday", and TOPIC_END then cuts it to "tea".
 */
const TOPIC =
  /(?<!\p{L})(?:about|om)(?! (?:det|dem|dom|den|it|them|the other|the rest) )(?: (?:that|att))? (?<topic>[^,.]+)/iu

/**
 * The lookahead makes "no" count only as a whole word, so a remark that begins with "now" is not
 * taken for a removal.
 */
const REMOVES = new RegExp(`^${REMOVE}(?!\\p{L})`, 'iu')
/**
 * Cuts "Friday: " from "Friday: too long", so that only the remark itself is read further.
 */
const ITEM_AT_START = new RegExp(`^(?:${ONE_POST}|${WEEKDAY}(?:en)?)[:,] `, 'iu')

/** What a member means who says something about the week. Without a named post, a new topic replaces the last one. */
export function readPlanRemark(remark: string): Clause<PlanChange>[] {
  const [which] = ANY_ITEM.exec(remark) ?? []
  // A remark that begins with a removal names what to leave out, so its "about ..." must not
  // become a new text.
  const { topic } = REMOVES.test(remark) ? {} : (TOPIC.exec(remark)?.groups ?? {})
  const changes = topic
    ? [{ text: remark, change: buildNewText(topic.replace(TOPIC_END, '')) }]
    : readRemark(remark.replace(ITEM_AT_START, ''))
  // With neither a post nor a topic, the changes stay as they are and concern the whole week.
  if (!which && !topic) return changes
  return changes.map(({ text, change }) => ({
    text,
    change: change && { kind: 'item', which: which ?? 'last', change },
  }))
}

/**
 * In "the sale has to go out on Tuesday, not Friday", Friday's post is the one that moves, to
 * Tuesday. A list needs at least two weekdays to set the days of the week; one weekday with other
 * words around it names a post. The lookahead before ONE_POST keeps "add a post on Friday" from
 * being read as a change to an existing post. A number alone is no count: it needs "posts", "is
 * enough" or a word such as "only".
 */
export const PLAN_COMMANDS: Command<PlanChange>[] = [
  // "We are closed on Friday, so take that one off"
  buildCommand(`(?:${REMOVE}|take) (?:it|that one|den|det)(?: (?:off|out|away))?`, () => ({
    kind: 'item',
    which: '',
    change: { kind: 'skip' },
  })),
  // "The sale has to go out on Tuesday, not Friday"
  buildCommand(
    `.*?(?<when>${WEEKDAY})(?:en)?,? (?:and )?(?:not|instead of|inte|i ?stället för) (?:(?:on|på) )?(?<which>${WEEKDAY})(?:en)?`,
    ({ when = '', which = '' }) => ({ kind: 'item', which, change: { kind: 'when', when } }),
  ),
  buildCommand(
    `(?:swap|switch|byt)(?: (?:plats )?(?:round|around|på))? (?<one>${WEEKDAY})\\S* (?:and|with|for|och|med|mot) (?<other>${WEEKDAY}).*`,
    ({ one = '', other = '' }) => ({ kind: 'swap', days: [one, other] }),
  ),
  buildCommand(
    `(?:(?:only|just|make it|do|we do|rather|bara|endast|vi kör|kör|hellre|ta|on|på) )*` +
      `(?<days>${WEEKDAY}(?:,? (?:(?:and|och|o|on|på) )*${WEEKDAY})+)(?: (?:would|suits?|works?|vore|passar|funkar|instead).*)?`,
    ({ days = '' }) => ({ kind: 'days', days: days.match(new RegExp(WEEKDAY, 'giu')) ?? [] }),
  ),
  // "Can we have one on Saturday too?"
  buildCommand(
    '(?:(?:add|have|put|get|få(?: in)?|ha|lägga? (?:till|in)|sätta? in) (?:an? |one |en |ett )?|another |one |ett )' +
      `(?:more |extra |one )?(?:post |inlägg )?(?:till )?(?:on|for|på|till) (?<day>${WEEKDAY}(?:en)?(?: ${HOUR})?)(?: (?:too|as well|också|med))?`,
    ({ day = '' }) => ({ kind: 'add', day, topic: '' }),
  ),
  buildCommand(
    `.*(?:closed|shut|stängt).*?(?<which>${WEEKDAY}).* (?:no|inget) (?:post|inlägg)(?: .*)?`,
    ({ which = '' }) => ({
      kind: 'item',
      which,
      change: { kind: 'skip' },
    }),
  ),
  buildCommand(
    '(?:(?:add|lägga? till) (?:an? |one|another|en |ett )?|one more|ett till)(?:new |nytt |till )?(?:post|reminder|påminnelse|' +
      `inlägg)? ?(?:on|for|på|till) (?<day>${WEEKDAY})(?:en)?(?: too| också)? (?:about|om|with|med) (?<topic>.+)`,
    ({ day = '', topic = '' }) => ({ kind: 'add', day, topic }),
  ),
  buildCommand(
    `(?:add|lägga? till) (?:an? |one |another |en |ett )?(?:post|reminder|inlägg|påminnelse) (?:about|om)(?: (?:that|att))? (?<topic>.+) ` +
      `(?:on|for|på|till) (?<day>${WEEKDAY})(?:en)?`,
    ({ day = '', topic = '' }) => ({ kind: 'add', day, topic }),
  ),
  buildCommand(
    `(?!(?:add|lägga? till) (?:an?|one|another|en|ett) (?:post|one|extra|inlägg|on|på) )(?<before>.*?)(?<which>${ONE_POST})(?<after>(?::? .*)?)`,
    buildItemChange,
  ),
  // "Move Wednesday to Thursday", "Friday should be about tea"
  buildCommand(
    `(?<before>(?:${REMOVE}|keep|put|have|move|take|change|make|let|flytta|byt|ändra|gör|` +
      `låt) )(?<which>(?:on |på )?${WEEKDAY}(?:en)?)(?<after>(?: .*)?)`,
    buildItemChange,
  ),
  buildCommand(`(?<which>(?:on |på )?${WEEKDAY}(?:en)?)(?<after>:? .+)`, buildItemChange),
  buildCommand(
    '(?:(?:only|just|do|make it|bara|endast|räcker med|det räcker med|ta) )*(?<count>[1-7]|one|two|three|four|five|six|seven|ett|två|tre|' +
      'fyra|fem|sex|sju)(?: (?:posts?|inlägg)(?: (?:is|are) enough| räcker)?| (?:is|are) enough| räcker)',
    ({ count = '' }) => ({ kind: 'count', count: parseNumber(count) ?? 1 }),
  ),
  buildCommand(
    '(?:(?:only|just|do|make it|bara|endast|det räcker med|räcker med|ta) )+(?<count>[1-7]|one|two|three|four|five|two|två|tre|fyra|fem)',
    ({ count = '' }) => ({ kind: 'count', count: parseNumber(count) ?? 1 }),
  ),
  buildCommand(
    `(?:(?:can|let|make|rather have|i['’]?d rather have|kan|låt|att|jag vill att) )?(?:they |them |de |dem |dom )?(?:all(?: of them| three)?|everything|alla(?: tre)?|allt)(?: (?:posts|inlägg))?(?: (?:go out|gå ut|går ut|kommer ut))? ${WHEN}`,
    ({ when = '' }) => ({
      kind: 'when',
      when,
    }),
  ),
  ...POST_COMMANDS,
]
