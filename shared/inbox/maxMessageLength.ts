/**
 * Platforms other than `instagram`, even unknown ones, get the default.
 */
const INSTAGRAM_LENGTH = 1000
const DEFAULT_LENGTH = 2000

export const maxMessageLength = (platform: string): number =>
  platform === 'instagram' ? INSTAGRAM_LENGTH : DEFAULT_LENGTH
