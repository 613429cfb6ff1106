const EMOJI = /\p{Extended_Pictographic}|\p{Emoji_Modifier}|\p{Regional_Indicator}|\ufe0f|\u200d/gu

/** The words of a message, which emoji may touch on either side. */
export const withoutEmoji = (text: string): string => text.replace(EMOJI, ' ')
