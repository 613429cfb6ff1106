import { buildCommand, type Command, findCommand } from '../../../ai/parseChanges.ts'
import { WHEN } from '../../../ai/parseTime.ts'
import { TEXT_COMMANDS } from '../../../ai/textCommands.ts'
import { parseNumber } from '../matchPhrases.ts'
import { buildNewText, POST_COMMANDS, type PostChange, PUBLISHING_COMMANDS } from './postCommands.ts'

export type ItemChange = PostChange | { kind: 'skip'; words?: undefined }

export type PlanChange =
  | PostChange
  /** The only days for posts. */
  | { kind: 'only'; when: string; words?: undefined }
  /** The number of posts in the week. */
  | { kind: 'count'; count: number; words?: undefined }
  /** A new post about `topic`. */
  | { kind: 'add'; day: string; topic: string; words?: undefined }
  /** A change to one post. `which` is text such as "Friday's post" or "the last one". */
  | { kind: 'item'; which: string; change: ItemChange; words?: undefined }

const WEEKDAY = '(?:(?:mon|tues|wednes|thurs|fri|satur|sun)day|(?:mån|tis|ons|tors|fre|lör|sön)dag)'
const POST = '(?:posts?|one|inlägg(?:et)?)'
const ONE_POST =
  `(?:the )?${WEEKDAY}(?:(?:['’]?s)? ${POST}|['’]s)|` +
  `(?:(?:the )?(?:posts?|topic|subject)|the one) (?:on|for|from) ${WEEKDAY}|` +
  `${WEEKDAY}(?:ens?(?: ${POST})?|s ?inlägg(?:et)?)|` +
  `(?:inlägg(?:et)?|det|tid(?:en)?|ämnet?|temat?) (?:på|för|till) ${WEEKDAY}(?:en)?|` +
  '(?:the )?(?:first|second|third|last) (?:post|one)|(?:det )?(?:första|andra|tredje|sista)(?: inlägget)?'
const REMOVE =
  '(?:no|remove|delete|skip|drop|cancel|take (?:out|away)|' +
  "leave out|(?:(?:i|we) )?don['’]?t need|" +
  '(?:vi )?behöver inte|inget|inga|ta bort|hoppa över|stryk|skippa|ställ in)'

const ITEM_COMMANDS: Command<ItemChange>[] = [
  buildCommand(`${REMOVE} it`, () => ({ kind: 'skip' })),
  ...PUBLISHING_COMMANDS,
  buildCommand(
    '(?:replace|swap|exchange|change|byt(?: ut)?|ersätt|ändra) it (?:with|for|to|by|mot|' +
      'till|med) (?:(?:be|a post|one|something|ett(?: inlägg)?|något) (?:about|om) )?(?<topic>.+)',
    ({ topic = '' }) => buildNewText(topic),
  ),
  ...TEXT_COMMANDS,
]

const buildItemChange: Command<PlanChange>['build'] = ({ before = '', which = '', after = '' }) => {
  const change = findCommand(`${before}it${after}`, ITEM_COMMANDS)
  return change && { kind: 'item', which, change }
}

/** In "We are closed on Mondays, move it to Tuesday", the first clause says what "it" is. */
export const NAME_COMMAND: Command<PlanChange> = buildCommand(
  `(?=.*(?:closed|shut|stängt)).*?(?<which>${WEEKDAY})(?:s|ar)?(?: .*)?`,
  ({ which = '' }) => ({ kind: 'item', which, change: { kind: 'text', rewrite: (text) => text } }),
)

export const PLAN_COMMANDS: Command<PlanChange>[] = [
  buildCommand(
    `.*(?:closed|shut|stängt).*?(?<which>${WEEKDAY}).* (?:no|inget) (?:post|inlägg)(?: .*)?`,
    ({ which = '' }) => ({
      kind: 'item',
      which,
      change: { kind: 'skip' },
    }),
  ),
  buildCommand(
    '(?:(?:add|lägga? till) (?:an? |one|another|en |ett )?|one more|ett till)(?:new |nytt |till )?(?:post|' +
      `inlägg)? ?(?:on|for|på|till) (?<day>${WEEKDAY})(?:en)? (?:about|om|with|med) (?<topic>.+)`,
    ({ day = '', topic = '' }) => ({ kind: 'add', day, topic }),
  ),
  buildCommand(
    `(?:add|lägga? till) (?:an? |one |another |en |ett )?(?:post|inlägg) (?:about|om) (?<topic>.+) ` +
      `(?:on|for|på|till) (?<day>${WEEKDAY})(?:en)?`,
    ({ day = '', topic = '' }) => ({ kind: 'add', day, topic }),
  ),
  buildCommand(
    `(?!(?:add|lägga? till) (?:an?|one|another|en|ett) )(?<before>.*?)(?<which>${ONE_POST})(?<after>(?: .*)?)`,
    buildItemChange,
  ),
  // "Move Wednesday to Thursday", "Friday should be about tea"
  buildCommand(
    `(?<before>(?:${REMOVE}|move|change|make|let|flytta|byt|ändra|gör|` +
      `låt) )(?<which>(?:on |på )?${WEEKDAY}(?:en)?)(?<after>(?: .*)?)`,
    buildItemChange,
  ),
  buildCommand(`(?<which>${WEEKDAY}(?:en)?)(?<after> .+)`, buildItemChange),
  buildCommand(
    '(?:(?:only|just|bara|endast) )?(?<count>[1-7]|one|two|three|four|five|six|seven|ett|två|tre|' +
      'fyra|fem|sex|sju)(?: (?:posts?|inlägg)(?: (?:is|are) enough| räcker)?| (?:is|are) enough| räcker)',
    ({ count = '' }) => ({ kind: 'count', count: parseNumber(count) ?? 1 }),
  ),
  buildCommand(
    `(?:(?:can|let|make|kan|låt) )?(?:they |them |de |dem |dom )?(?:all(?: of them)?|everything|alla|allt)(?: (?:posts|inlägg))?(?: (?:go out|gå ut))? ${WHEN}`,
    ({ when = '' }) => ({
      kind: 'when',
      when,
    }),
  ),
  buildCommand(`(?:only|just|bara|endast) ${WHEN}`, ({ when = '' }) => ({ kind: 'only', when })),
  ...POST_COMMANDS,
]
