interface Device {
  userAgent: string
  platform?: string
  maxTouchPoints?: number
  userAgentData?: { platform?: string }
}

const has = (text: string, word: string) => text.toLowerCase().includes(word.toLowerCase())

/** The kind of device that the browser runs on, such as "iPhone" or "Windows". */
export function detectDevice(device: Device | undefined = globalThis.navigator): string | undefined {
  if (!device) return undefined
  const agent = device.userAgent ?? ''
  const platform = device.userAgentData?.platform || device.platform || ''
  const isTouched = (device.maxTouchPoints ?? 0) > 1
  if (has(agent, 'iPhone')) return 'iPhone'
  if (has(agent, 'iPad') || (has(agent, 'Macintosh') && isTouched)) return 'iPad'
  if (has(agent, 'Android')) return 'Android'
  if (has(agent, 'CrOS') || has(platform, 'Chrome OS')) return 'Chromebook'
  if (has(platform, 'Mac') || has(agent, 'Macintosh')) return 'Mac'
  if (has(platform, 'Win') || has(agent, 'Windows')) return 'Windows'
  if (has(platform, 'Linux') || has(agent, 'Linux')) return 'Linux'
  return undefined
}

/**
 * Whether `device` is a phone or tablet. A key that is created there is named only after the app, because the app may
 * run on another device.
 */
export const isHandheld = (device: string | undefined): boolean =>
  device === 'iPhone' || device === 'iPad' || device === 'Android'
