/**
 * Only the exact, lower-case `instagram` gets the shorter limit.
 */
const INSTAGRAM_LENGTH = 1000
const USUAL_LENGTH = 2000

export const messageLengthOn = (platform: string): number =>
  platform === 'instagram' ? INSTAGRAM_LENGTH : USUAL_LENGTH
