const EMOJI = /\p{Extended_Pictographic}|\p{Emoji_Modifier}|\p{Regional_Indicator}|\ufe0f|\u200d/gu

/** Replaces emoji with spaces, so that the words on both sides of an emoji stay separate. */
export const stripEmoji = (text: string): string => text.replace(EMOJI, ' ')
