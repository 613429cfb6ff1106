/** Words that say nothing of what somebody asks about. */
const COMMON = new Set(
  `about also and any anyone appointment are available book booking but can could did does for from get good had has
  have hello hey hiya how into just know let like may maybe more need not now off one our out please possible question
  really see should some something soon still thank thanks that the them then there they this time times today tomorrow
  want was week were what when where which who why will with wondering would you your
  alla allt andra att bara behöver bli blir boka bokar bra det den denna dessa detta dig din ditt eller era ett får
  fick finns fråga från för funkar gärna går gör göra har hade han hej hejsan helst här hos hur idag igen imorgon
  inte just kan kanske kolla kom komma kommer kul kunde lite man med men mig min mitt mvh mycket möjligt måste någon
  något några när och också oss på samma sedan ska skulle snart snälla som säga tack tid tider till undrar undrade
  utan vad var vara vecka veckan vem vet vid vilja vilka vilken vill väl våra vår åt även än är över`.split(
    /\s+/,
  ),
)

/**
 * Caps the pairs built from one long text: 40 words give at most 40 * 39 / 2 = 780 pairs.
 */
const MAX_WORDS = 40
const FEWEST = 3

/**
 * Lowercases the text, takes runs of at least three letters, and drops duplicates and common
 * words. The cut comes before the sort, so a long text keeps its first 40 words rather than the
 * alphabetically first. Sorting then gives two words the same order in any text, so "öppet
 * julafton" and "julafton öppet" yield one pair.
 */
const tellingWords = (text: string): string[] =>
  [...new Set(text.toLowerCase().match(/\p{L}{3,}/gu))]
    .filter((word) => !COMMON.has(word))
    .slice(0, MAX_WORDS)
    .sort()

/** The question that most of these people ask: at least three, in two words that they share. */
export function sameQuestion(texts: string[]): { n: number; words: string } | undefined {
  // Counts texts per pair. A text adds at most one to a pair because its words are unique, but two
  // texts from one person count twice, so the caller must pass one text per person.
  const people = new Map<string, number>()
  for (const text of texts) {
    const words = text.includes('?') ? tellingWords(text) : []
    for (const pair of words.flatMap((one, index) => words.slice(index + 1).map((two) => `${one}, ${two}`))) {
      people.set(pair, (people.get(pair) ?? 0) + 1)
    }
  }
  // The sort is stable, so on a tie the pair that was found first wins. Four texts "Do you sell
  // gift cards?" give "cards, gift", "cards, sell" and "gift, sell" four each, and the result is
  // "cards, gift".
  const [first] = [...people].sort(([, a], [, b]) => b - a)
  return first && first[1] >= FEWEST ? { n: first[1], words: first[0] } : undefined
}
