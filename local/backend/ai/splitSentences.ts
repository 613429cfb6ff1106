const segmenter = new Intl.Segmenter('sv', { granularity: 'sentence' })

/** No sentence ends within "saga.se/?a=1", after "kl.", or after the number of a list item, as in "1. Wash". */
const ENDS_NO_SENTENCE = /(?:(?<!\p{L})(?:kl|ca|nr|no|tel|max|min|t\.ex|bl\.a|dr|mr|mrs)|^\s*\d+)\.\s*$|\S$/iu

/** `Intl.Segmenter` finds no new sentence in "We have a sale. 20% off everything." */
const BEFORE_NUMBER = /(?<=\p{L}[.!?]\s+)(?=\d)/u

const EMOJI_AT_START = /^(?:\p{Extended_Pictographic}|\p{Emoji_Modifier}|\u{fe0f}|\u{200d}|\s)+/u

/**
 * Each sentence keeps the white space after it, so that joining them restores the text. An emoji belongs to the sentence
 * before it on the same line.
 */
export function splitSentences(text: string): string[] {
  const sentences: string[] = []
  let last = ''
  for (const segment of [...segmenter.segment(text)].flatMap((one) => one.segment.split(BEFORE_NUMBER))) {
    const [emoji = ''] = (last.endsWith(' ') && EMOJI_AT_START.exec(segment)) || []
    const rest = segment.slice(emoji.length)
    const isNew = rest.trim() !== '' && !ENDS_NO_SENTENCE.test(last)
    if (isNew && last) sentences.push(last + emoji)
    last = isNew ? rest : last + segment
  }
  return last ? [...sentences, last] : sentences
}
