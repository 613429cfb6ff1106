/*
 * Reads from a request which connected accounts a post should go to and which it should avoid. The
 * text is split at the first excluding word: platforms before it are wanted, and those after it
 * are not. Names become account ids through the member's channels, and a wanted platform without
 * an account gives a message instead.
 */
import { isOwnProfilePlatform } from '../../../../shared/channels/channelHealth.ts'
import { PLATFORMS, type Platform } from '../../../../shared/channels/channelSpecs.ts'
import { PLATFORM_NAMES, platformNameOf } from '../../../../shared/channels/platform.ts'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { PLATFORM_PATTERNS } from '../../ai/platformNames.ts'
import { preferSuitable } from '../channels.ts'
import { readChannels } from './readRecords.ts'
import type { Task } from './task.ts'

/**
 * The letter checks replace \b, which does not count å, ä and ö as letters. Keep the groups
 * non-capturing, or `split` would put the matched words among the parts.
 */
const EXCLUDES =
  /(?<!\p{L})(?:no|not|off|except|without|skip|remove|inte|utom|utan|skippa|ta bort)(?!\p{L})/iu
const ADDS = /(?<!\p{L})(?:also|add|include|ta med|lägga? till|too|as well|även|också)(?!\p{L})/iu

const NOT_CONNECTED: Record<MainLanguage, (name: string) => string> = {
  en: (name) => `${name} is not connected yet. Connect an account under Channels.`,
  sv: (name) => `${name} är inte anslutet än. Anslut ett konto under Kanaler.`,
}

export interface NamedAccounts {
  onlyIds?: string[]
  excludedIds?: string[]
}

/**
 * `channelIds` are the post's channels so far. `problem` is a message for the member if the request asks for a platform
 * without a connected account.
 */
export function findNamedAccounts(
  task: Task,
  request: string,
  channelIds: string[] = [],
): NamedAccounts & { problem?: string } {
  const findNames = (text: string) => {
    const isNamed = (platform: Platform) =>
      new RegExp(`(?<![\\p{L}\\p{N}])(?:${PLATFORM_PATTERNS[platform]})`, 'iu').test(text)
    // Platforms can share a display name, so the set keeps each name once.
    return [...new Set(PLATFORMS.filter(isNamed).map((platform) => PLATFORM_NAMES[platform]))]
  }
  // As in "on Facebook and Threads, but not on Instagram"
  const [wanted = '', ...unwanted] = request.split(EXCLUDES)
  const [names, excludedNames] = [findNames(wanted), findNames(unwanted.join(' '))]
  const all = readChannels(task)
  const accountsOn = (name: string) =>
    preferSuitable(
      all.filter(({ platform }) => platformNameOf(platform) === name),
      (channel) => !isOwnProfilePlatform(channel),
    )
  const idsOn = (list: string[]) => list.flatMap(accountsOn).map(({ id }) => id)
  const [ids, excludedIds] = [idsOn(names), idsOn(excludedNames)]
  // With exclusions alone, `onlyIds` stays undefined, which differs from an empty list: no choice
  // of accounts was made.
  if (names.length === 0) return excludedNames.length > 0 ? { excludedIds } : {}
  const missing = names.find((name) => accountsOn(name).length === 0)
  // "Also on Facebook" keeps the channels so far and adds Facebook's, while "on Facebook" replaces
  // them.
  const otherIds = ADDS.test(request) ? channelIds : []
  // Exclusions are applied last, so they also remove channels that the post had before.
  return {
    onlyIds: [...new Set([...otherIds, ...ids])].filter((id) => !excludedIds.includes(id)),
    problem: missing && NOT_CONNECTED[task.lang](missing),
  }
}
