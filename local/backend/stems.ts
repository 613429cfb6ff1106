/** Two words are about the same when they begin alike. */
const STEM_LENGTH = 4

/** Words that are about nothing. */
const COMMON = new Set(
  'abou also have hell like from than that ther this what when will with woul your elle finn från ocks tack till vill'.split(
    ' ',
  ),
)

/** What a text is about. */
export function stemsOf(text: string): Set<string> {
  const words = text.toLowerCase().match(/\p{L}{4,}/gu) ?? []
  return new Set(words.map((word) => word.slice(0, STEM_LENGTH)).filter((stem) => !COMMON.has(stem)))
}
