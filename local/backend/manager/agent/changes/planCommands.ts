import { buildCommand, type Command, findCommand } from '../../../ai/parseChanges.ts'
import { WHEN } from '../../../ai/parseTime.ts'
import { parseWritingRequest } from '../../../ai/parseWritingRequest.ts'
import { WISH_COMMANDS } from '../../../ai/textCommands.ts'
import { writeText } from '../../../ai/writeText.ts'
import { parseNumber } from '../matchPhrases.ts'
import { POST_COMMANDS, type PostChange } from './postCommands.ts'

type ItemChange = PostChange | { kind: 'skip'; words?: undefined }

export type PlanChange =
  | PostChange
  /** The only days for posts. */
  | { kind: 'only'; when: string; words?: undefined }
  /** The number of posts in the week. */
  | { kind: 'count'; count: number; words?: undefined }
  /** A change to the post of one day. `day` is text such as "Friday's post". */
  | { kind: 'item'; day: string; change: ItemChange; words?: undefined }

const WEEKDAY = '(?:(?:mon|tues|wednes|thurs|fri|satur|sun)day|(?:mån|tis|ons|tors|fre|lör|sön)dag)'
const POST_OF_A_DAY =
  `(?:the )?${WEEKDAY}(?:['’]?s)? post|(?:the )?post (?:on|for|from) ${WEEKDAY}|` +
  `${WEEKDAY}(?:ens? |s)inlägg(?:et)?|inlägget (?:på|för|till) ${WEEKDAY}(?:en)?`

const ITEM_COMMANDS: Command<ItemChange>[] = [
  buildCommand(
    '(?:remove|delete|skip|drop|cancel|take (?:out|away)|leave out|ta bort|hoppa över|stryk|skippa|ställ in) it',
    () => ({ kind: 'skip' }),
  ),
  buildCommand(
    '(?:replace|swap|exchange|change|byt(?: ut)?|ersätt|ändra) it (?:with|for|to|by|mot|till|med) (?<order>.+)',
    ({ order = '' }) => {
      const request = parseWritingRequest(`write ${order}`, WISH_COMMANDS)
      return request && { kind: 'text', rewrite: (_, lang) => writeText(request, lang) }
    },
  ),
  ...POST_COMMANDS,
]

export const PLAN_COMMANDS: Command<PlanChange>[] = [
  buildCommand(
    `(?<before>.*?)(?<day>${POST_OF_A_DAY})(?<after>.*)`,
    ({ before = '', day = '', after = '' }) => {
      const change = findCommand(`${before}it${after}`, ITEM_COMMANDS)
      return change && { kind: 'item', day, change }
    },
  ),
  buildCommand(
    '(?:(?:only|just|bara|endast) )?(?<count>[1-7]|one|two|three|four|five|six|seven|ett|två|tre|fyra|fem|sex|sju) (?:posts?|inlägg)',
    ({ count = '' }) => ({ kind: 'count', count: parseNumber(count) ?? 1 }),
  ),
  buildCommand(`(?:all|everything|alla|allt)(?: (?:posts|inlägg))? ${WHEN}`, ({ when = '' }) => ({
    kind: 'when',
    when,
  })),
  buildCommand(`(?:only|just|bara|endast) ${WHEN}`, ({ when = '' }) => ({ kind: 'only', when })),
  ...POST_COMMANDS,
]
