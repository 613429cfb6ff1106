const segmenter = new Intl.Segmenter('sv', { granularity: 'sentence' })

/** A full stop ends no sentence in "kl. 18" and after the number of a list item, as in "1. Wash". */
const ENDS_NO_SENTENCE = /(?:(?<!\p{L})(?:kl|ca|nr|t\.ex|bl\.a|dr|mr|mrs)|^\s*\d+)\.\s*$/iu

/** Each sentence keeps the white space after it, so that joining them restores the text. */
export function splitSentences(text: string): string[] {
  const sentences: string[] = []
  let isComplete = true
  for (const { segment } of segmenter.segment(text)) {
    if (isComplete && segment.trim()) sentences.push(segment)
    else sentences.push((sentences.pop() ?? '') + segment)
    isComplete = !ENDS_NO_SENTENCE.test(sentences.at(-1) ?? '')
  }
  return sentences
}
