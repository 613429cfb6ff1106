const INSTAGRAM_LENGTH = 1000
const USUAL_LENGTH = 2000

/** How many characters fit into one message. */
export const messageLengthOn = (platform: string): number =>
  platform === 'instagram' ? INSTAGRAM_LENGTH : USUAL_LENGTH
