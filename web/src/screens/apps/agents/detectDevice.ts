/**
 * Names the user's device from what the browser tells about itself, or gives undefined if nothing
 * matches. The order of the checks matters, because the texts overlap. An iPad can call itself a
 * Macintosh, so it is recognized by its touch screen before the check for a Mac. Android browsers
 * also mention Linux, so Android has to come before Linux.
 */
interface Device {
  userAgent: string
  platform?: string
  maxTouchPoints?: number
  userAgentData?: { platform?: string }
}

const includesIgnoringCase = (text: string, word: string) => text.toLowerCase().includes(word.toLowerCase())

export function detectDevice(device: Device | undefined = globalThis.navigator): string | undefined {
  if (!device) return undefined
  const agent = device.userAgent ?? ''
  const platform = device.userAgentData?.platform || device.platform || ''
  const hasTouchScreen = (device.maxTouchPoints ?? 0) > 1
  if (includesIgnoringCase(agent, 'iPhone')) return 'iPhone'
  if (includesIgnoringCase(agent, 'iPad') || (includesIgnoringCase(agent, 'Macintosh') && hasTouchScreen))
    return 'iPad'
  if (includesIgnoringCase(agent, 'Android')) return 'Android'
  if (includesIgnoringCase(agent, 'CrOS') || includesIgnoringCase(platform, 'Chrome OS')) return 'Chromebook'
  if (includesIgnoringCase(platform, 'Mac') || includesIgnoringCase(agent, 'Macintosh')) return 'Mac'
  if (includesIgnoringCase(platform, 'Win') || includesIgnoringCase(agent, 'Windows')) return 'Windows'
  if (includesIgnoringCase(platform, 'Linux') || includesIgnoringCase(agent, 'Linux')) return 'Linux'
  return undefined
}

export const isHandheld = (device: string | undefined): boolean =>
  device === 'iPhone' || device === 'iPad' || device === 'Android'
