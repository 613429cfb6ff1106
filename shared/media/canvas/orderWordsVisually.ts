const RIGHT_TO_LEFT = /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufefe]/
const LETTER_OR_DIGIT = /[\p{L}\p{N}]/u

interface Run {
  isRightToLeft: boolean
  words: string[]
}

/**
 * Orders the words of a line as they are displayed from left to right. Hebrew and Arabic words run from right to left,
 * but numbers and Latin names among them don't.
 */
export function orderWordsVisually(line: string): string[] {
  const words = line.split(' ')
  if (!RIGHT_TO_LEFT.test(line)) return words
  const isLineRightToLeft = RIGHT_TO_LEFT.test(words.find((word) => LETTER_OR_DIGIT.test(word)) ?? '')
  const runs: Run[] = []
  for (const word of words) {
    const isRightToLeft = LETTER_OR_DIGIT.test(word) ? RIGHT_TO_LEFT.test(word) : isLineRightToLeft
    const last = runs.at(-1)
    if (last?.isRightToLeft === isRightToLeft) last.words.push(word)
    else runs.push({ isRightToLeft, words: [word] })
  }
  const ordered = runs.map((run) => (run.isRightToLeft ? run.words.toReversed() : run.words))
  return (isLineRightToLeft ? ordered.toReversed() : ordered).flat()
}
