/** Words that share this many first letters count as the same. */
const STEM_LENGTH = 4

const STOP_WORDS = new Set(
  'abou also have hell like from than that ther this what when will with woul your elle finn från ocks tack till vill'.split(
    ' ',
  ),
)

export function extractStems(text: string): Set<string> {
  const words = text.toLowerCase().match(/\p{L}{4,}/gu) ?? []
  return new Set(words.map((word) => word.slice(0, STEM_LENGTH)).filter((stem) => !STOP_WORDS.has(stem)))
}
