const EMPTY = new Set(
  (
    'from with your this that week picture about have what when ' +
    'från till eller våra vara denna detta vecka veckan bild bilden hela'
  ).split(' '),
)

const wordsOf = (text: string) =>
  new Set(
    text
      .toLowerCase()
      .match(/\p{L}{4,}/gu)
      ?.filter((word) => !EMPTY.has(word)),
  )

/** Whether at least half of the first text's significant words also occur in the second. */
export function isAbout(text: string, other: string): boolean {
  const words = wordsOf(text)
  const others = wordsOf(other)
  const shared = [...words].filter((word) => others.has(word)).length
  return shared > 0 && shared >= words.size / 2
}
