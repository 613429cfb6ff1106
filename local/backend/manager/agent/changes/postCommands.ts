import { buildCommand, type Command } from '../../../ai/parseChanges.ts'
import { WHEN } from '../../../ai/parseTime.ts'
import { IT, TEXT_COMMANDS, type TextChange, WISH_COMMANDS } from '../../../ai/textCommands.ts'
import { ANY_PLATFORM } from '../findNamedAccounts.ts'

export type PostChange =
  | TextChange
  /** `when` and `accounts` are words such as "on Friday at 10" and "only on Facebook". */
  | { kind: 'when'; when: string; words?: undefined }
  | { kind: 'accounts'; accounts: string; words?: undefined }
  | { kind: 'now'; words?: undefined }

const MOVE =
  '(?:(?:move|change|put|take|post|publish|schedule|send|flytta|ändra|byta?|lägga?|ta|posta|publicera|schemalägga?|skicka) ' +
  `${IT} (?:(?:out|up|ut|upp) )?)`
const ON = '(?:on|to|for|på|till|för)'
const PLATFORMS = `(?:${ON} )?${ANY_PLATFORM}(?: (?:only|too|as well|också))?`
const ONLY = '(?:only|just|also|not|except|skip|without|bara|endast|även|inte|utom|utan|skippa)'
const NOW = '(?:now|right now|right away|asap|immediately|nu|direkt|genast|på en gång)'

const buildWhen: Command<PostChange>['build'] = ({ when = '' }) => ({ kind: 'when', when })
const buildAccounts: Command<PostChange>['build'] = ({ accounts = '' }) => ({ kind: 'accounts', accounts })

/** What a request for a new post can ask for besides its topic. A mere "at ten" would belong to the topic. */
export const POST_WISHES: Command<PostChange>[] = [
  ...WISH_COMMANDS,
  buildCommand(`(?:${MOVE}(?=.)|(?=for |till ))${WHEN}`, buildWhen),
  buildCommand(`(?<accounts>(?:${MOVE}(?:${ONLY} )?|${ONLY} )${PLATFORMS})`, buildAccounts),
  buildCommand(`${MOVE}${NOW}`, () => ({ kind: 'now' })),
]

export const POST_COMMANDS: Command<PostChange>[] = [
  ...POST_WISHES,
  buildCommand(`(?:${ONLY} )?${WHEN}`, buildWhen),
  buildCommand(`(?<accounts>${PLATFORMS})`, buildAccounts),
  buildCommand(`(?:(?:publish|post|publicera|posta) )?${NOW}`, () => ({ kind: 'now' })),
  ...TEXT_COMMANDS,
]
