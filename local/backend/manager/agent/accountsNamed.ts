import { isOwnProfilePlatform } from '../../../../shared/channels/channelHealth.ts'
import { PLATFORMS, type Platform } from '../../../../shared/channels/channelSpecs.ts'
import { PLATFORM_NAMES, platformNameOf } from '../../../../shared/channels/platform.ts'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { preferred } from '../channels.ts'
import { channelsOf } from './reading.ts'
import type { Task } from './task.ts'

/** How a word begins that names the platform, as in "Instagraminlägg". */
const CALLED: Record<Platform, string> = {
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

export const ANY_PLATFORM = `(?:${Object.values(CALLED).join('|')})\\p{L}*`
const ON = '(?:on|to|for|från|from|på|till|för)'

export const ONLY = '(?:only|just|bara|endast)'

/** "On Facebook", after what is to go there. */
export const ON_ANY = `${ON} ${ANY_PLATFORM}`

/** "Just on Facebook", as a wish. */
export const ONLY_ON = `${ONLY}(?: ${ON})? ${ANY_PLATFORM}`

/** "Skip Instagram", as a wish. */
export const NOT_ON = `(?:not|except|without|skip|remove|drop|inte|utom|ej|utan|skippa|hoppa över|ta bort)(?: (?:it|det|den))?(?: ${ON})? ${ANY_PLATFORM}`

/** "…, only on Facebook" after what a post is about, or "write about it on Facebook". */
const AT_THE_END = new RegExp(
  `(?:(?:,? ${ONLY}|, (?:but |men )?(?:not|without|inte|utan))(?: ${ON})?|(?<= (?:it|this|det|detta)) ${ON}|, ${ON}(?: both| både)?) ${ANY_PLATFORM}(?:(?:,| and| och) ${ANY_PLATFORM})*\\W*$`,
  'iu',
)

/** A request for a post without the platforms that end it. */
export const withoutPlatforms = (text: string): string => text.replace(AT_THE_END, '')

const ON_ACCOUNTS = new RegExp(
  `(?:^| )${ON_ANY}(?:(?:,| and| och) ${ANY_PLATFORM})*(?: ${ONLY}(?=\\W*$))?`,
  'giu',
)
/** Of "put it on Facebook" nothing is left to do. */
const PUT_IT = /^(?:(?:and|but|och|men) )?(?:put|lägga?) (?:it|this|that|det|den|detta)$/i

/** "Post it on Facebook on Friday" without the platforms within it. */
export const besidePlatforms = (aside: string): string => aside.replace(ON_ACCOUNTS, '').replace(PUT_IT, '')

const LEFT_OUT = new RegExp(`(?<!\\p{L})${NOT_ON}`, 'iu')

const NOT_CONNECTED: Record<MainLanguage, (name: string) => string> = {
  en: (name) => `${name} is not connected yet. Connect an account under Channels, then ask me again.`,
  sv: (name) => `${name} är inte anslutet än. Anslut ett konto under Kanaler och fråga mig igen.`,
}

export interface NamedAccounts {
  /** The post is for these alone. */
  on?: string[]
  /** The post is for any but these. */
  notOn?: string[]
}

/** The accounts that a request for a post names by their platform, or why there are none. */
export function accountsNamed(task: Task, asked: string): NamedAccounts & { problem?: string } {
  const isNamed = (platform: Platform) =>
    new RegExp(`(?<![\\p{L}\\p{N}])(?:${CALLED[platform]})`, 'iu').test(asked)
  const names = [...new Set(PLATFORMS.filter(isNamed).map((platform) => PLATFORM_NAMES[platform]))]
  if (names.length === 0) return {}
  const all = channelsOf(task)
  const accountsOn = (name: string) =>
    preferred(
      all.filter(({ platform }) => platformNameOf(platform) === name),
      (channel) => !isOwnProfilePlatform(channel),
    )
  const ids = names.flatMap(accountsOn).map(({ id }) => id)
  if (LEFT_OUT.test(asked)) return { notOn: ids }
  const missing = names.find((name) => accountsOn(name).length === 0)
  return missing ? { problem: NOT_CONNECTED[task.lang](missing) } : { on: ids }
}
