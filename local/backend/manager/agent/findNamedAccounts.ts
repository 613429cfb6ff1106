import { isOwnProfilePlatform } from '../../../../shared/channels/channelHealth.ts'
import { PLATFORMS, type Platform } from '../../../../shared/channels/channelSpecs.ts'
import { PLATFORM_NAMES, platformNameOf } from '../../../../shared/channels/platform.ts'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { preferSuitable } from '../channels.ts'
import { readChannels } from './readRecords.ts'
import type { Task } from './task.ts'

/** Most patterns also match the start of a longer word, such as the Swedish "Instagraminlägg" (Instagram post). */
const PLATFORM_PATTERNS: Record<Platform, string> = {
  facebook: 'facebook|fb(?!\\p{L})',
  instagram: 'instagram|insta(?!\\p{L})',
  threads: 'threads',
  linkedin: 'linkedin',
  linkedin_org: 'linkedin',
  tiktok: 'tiktok',
  youtube: 'youtube',
  pinterest: 'pinterest',
  x: 'x(?!\\p{L})|twitter',
}

export const ANY_PLATFORM = `(?:${Object.values(PLATFORM_PATTERNS).join('|')})\\p{L}*`
const ON_WORDS = '(?:on|to|for|från|from|på|till|för)'

export const ONLY_WORDS = '(?:only|just|bara|endast)'

export const ON_PLATFORM = `${ON_WORDS} ${ANY_PLATFORM}`

export const ONLY_ON_PLATFORM = `${ONLY_WORDS}(?: ${ON_WORDS})? ${ANY_PLATFORM}`

/** Matches "skip Instagram" and "not on Instagram". */
export const NOT_ON_PLATFORM = `(?:not|except|without|skip|remove|drop|inte|utom|ej|utan|skippa|hoppa över|ta bort)(?: (?:it|det|den))?(?: ${ON_WORDS})? ${ANY_PLATFORM}`

/** Matches the end of "we are closed, only on Facebook" and of "write about it on Facebook". */
const TRAILING_PLATFORM_NAMES = new RegExp(
  `(?:(?:,? ${ONLY_WORDS}|, (?:but |men )?(?:not|without|inte|utan))(?: ${ON_WORDS})?|(?<= (?:it|this|det|detta)) ${ON_WORDS}|, ${ON_WORDS}(?: both| både)?) ${ANY_PLATFORM}(?:(?:,| and| och) ${ANY_PLATFORM})*\\W*$`,
  'iu',
)

export const removeTrailingPlatformNames = (text: string): string => text.replace(TRAILING_PLATFORM_NAMES, '')

const ON_ACCOUNTS = new RegExp(
  `(?:^| )${ON_PLATFORM}(?:(?:,| and| och) ${ANY_PLATFORM})*(?: ${ONLY_WORDS}(?=\\W*$))?`,
  'giu',
)
/** "Put it" remains of "put it on Facebook" when the platform is removed. */
const LEFTOVER_OF_PUT_IT = /^(?:(?:and|but|och|men) )?(?:put|lägga?) (?:it|this|that|det|den|detta)$/i

export const removePlatforms = (instruction: string): string =>
  instruction.replace(ON_ACCOUNTS, '').replace(LEFTOVER_OF_PUT_IT, '')

const EXCLUDES_PLATFORM = new RegExp(`(?<!\\p{L})${NOT_ON_PLATFORM}`, 'iu')

const NOT_CONNECTED: Record<MainLanguage, (name: string) => string> = {
  en: (name) => `${name} is not connected yet. Connect an account under Channels, then ask me again.`,
  sv: (name) => `${name} är inte anslutet än. Anslut ett konto under Kanaler och fråga mig igen.`,
}

export interface NamedAccounts {
  onlyIds?: string[]
  excludedIds?: string[]
}

/** `problem` is a message for the member if the request asks for a platform without a connected account. */
export function findNamedAccounts(task: Task, request: string): NamedAccounts & { problem?: string } {
  const isNamed = (platform: Platform) =>
    new RegExp(`(?<![\\p{L}\\p{N}])(?:${PLATFORM_PATTERNS[platform]})`, 'iu').test(request)
  const names = [...new Set(PLATFORMS.filter(isNamed).map((platform) => PLATFORM_NAMES[platform]))]
  if (names.length === 0) return {}
  const all = readChannels(task)
  const accountsOn = (name: string) =>
    preferSuitable(
      all.filter(({ platform }) => platformNameOf(platform) === name),
      (channel) => !isOwnProfilePlatform(channel),
    )
  const ids = names.flatMap(accountsOn).map(({ id }) => id)
  if (EXCLUDES_PLATFORM.test(request)) return { excludedIds: ids }
  const missing = names.find((name) => accountsOn(name).length === 0)
  return missing ? { problem: NOT_CONNECTED[task.lang](missing) } : { onlyIds: ids }
}
