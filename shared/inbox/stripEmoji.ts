const EMOJI = /\p{Extended_Pictographic}|\p{Emoji_Modifier}|\p{Regional_Indicator}|\ufe0f|\u200d/gu

/** Replaces emoji with blanks, since they may touch the words around them. */
export const stripEmoji = (text: string): string => text.replace(EMOJI, ' ')
