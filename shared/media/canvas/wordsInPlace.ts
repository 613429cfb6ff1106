const FROM_THE_RIGHT = /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufefe]/
const READ_ALOUD = /[\p{L}\p{N}]/u

interface Run {
  isFromRight: boolean
  words: string[]
}

/**
 * Orders the words of a line as they are displayed from left to right. Hebrew and Arabic words run from right to left,
 * but numbers and Latin names among them don't.
 */
export function wordsInPlace(line: string): string[] {
  const words = line.split(' ')
  if (!FROM_THE_RIGHT.test(line)) return words
  const isLineFromRight = FROM_THE_RIGHT.test(words.find((word) => READ_ALOUD.test(word)) ?? '')
  const runs: Run[] = []
  for (const word of words) {
    const isFromRight = READ_ALOUD.test(word) ? FROM_THE_RIGHT.test(word) : isLineFromRight
    const last = runs.at(-1)
    if (last?.isFromRight === isFromRight) last.words.push(word)
    else runs.push({ isFromRight, words: [word] })
  }
  const inPlace = runs.map((run) => (run.isFromRight ? run.words.toReversed() : run.words))
  return (isLineFromRight ? inPlace.toReversed() : inPlace).flat()
}
