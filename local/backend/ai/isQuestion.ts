/**
 * Tells questions from requests for a change. A polite request is ruled out first, even with a
 * question mark; after that, either a question mark or a typical opening is enough. "How can you"
 * is not taken as polite, because of the word before "can".
 */
const IS_POLITE_REQUEST =
  /(?<!\p{L}|(?:what|how|when|where|vad|hur|när|var) )(?:can|could|would|will|kan|kunde|skulle) (?!i see|jag se)\p{L}+ /iu

/**
 * Skips small words first: in "Ok, when is it", the match goes on to "when". The last lookahead
 * keeps "hur" from matching the start of a longer word.
 */
const BEGINS_WITH_QUESTION = new RegExp(
  '^(?:(?:ok|okay|okej|but|men|and|och|so|så|hi|hey|hello|hej|(?:good )?morning|god morgon)[ ,!]+)*(?:' +
    "(?:who|what|when|where|why|how|which)(?:['’]?s)?|" +
    '(?:is|are|was|were|do|does|did|has|have|had|should) ' +
    '(?:there|i|we|you|it|that|this|they|the|my|our|any\\p{L}*|everything|all|facebook|instagram)|' +
    'any(?:one|body|thing)?|can i see|' +
    'vem|vilka|vilken|vilket|vad|när|var(?! med )|varför|hur|finns|gick|går det|ska (?:jag|vi)|kan jag se|' +
    '(?:har|är|funkar|blir|ser|låter) (?:vi|jag|du|ni|den|det|dom|de|alla|allt|någon|nån|något|nåt|facebook|instagram)' +
    ')(?!\\p{L})',
  'iu',
)

/** People leave out the question mark. "Can you make it shorter?" asks for a change. */
export const isQuestion = (text: string): boolean =>
  !IS_POLITE_REQUEST.test(text) && (/\?(?:\s|$)/.test(text) || BEGINS_WITH_QUESTION.test(text))
