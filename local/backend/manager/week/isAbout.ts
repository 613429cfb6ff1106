const STOP_WORDS = new Set(
  (
    'from with your this that week picture about have what when ' +
    'från till eller våra vara denna detta vecka veckan bild bilden hela'
  ).split(' '),
)

const listSignificantWords = (text: string) =>
  new Set(
    text
      .toLowerCase()
      .match(/\p{L}{4,}/gu)
      ?.filter((word) => !STOP_WORDS.has(word)),
  )

/** Whether at least half of the first text's significant words also occur in the second. */
export function isAbout(text: string, other: string): boolean {
  const words = listSignificantWords(text)
  const others = listSignificantWords(other)
  const shared = [...words].filter((word) => others.has(word)).length
  return shared > 0 && shared >= words.size / 2
}
