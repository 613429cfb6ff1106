/*
 * Finds what several customers are asking about at the moment. The last messages of the waiting
 * conversations go through `findSharedWords`, which counts pairs of significant words and returns
 * the pair that occurs in the most questions. The result is undefined if fewer than `MIN_PEOPLE`
 * messages share a pair.
 */
import { WEEK_MS } from '../../../shared/durations.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { truncate } from '../../../shared/truncate.ts'
import type { Services } from '../../services.ts'
import { listWaitingConversations } from '../inbox/listWaitingConversations.ts'

const RECENTLY_MS = 2 * WEEK_MS

export function findCommonQuestion(services: Services, workspace: string) {
  const since = services.clock.now() - RECENTLY_MS
  const asking = listWaitingConversations(services, workspace).filter(
    ({ lastInboundAt }) => timestampMs(lastInboundAt) > since,
  )
  return findSharedWords(asking.map(({ lastMessage }) => lastMessage.text ?? ''))
}

const COMMON_WORDS = new Set(
  `about also and any anyone appointment are available been before book booking but can could did does done
  for friday from get going good got great had has have hello help here hey hiya how into just know let like
  look may maybe monday more much need next not now off okay one only our out over please possible question
  really saturday see she should some someone something soon still sunday sure thank thanks that the them
  then there they thing this thursday time times today tomorrow too tuesday use very want was wednesday week
  were what when where which who why will with without wondering would yes yet you your
  actually always ever kind maybe pretty quite rather usually bit lot
  aldrig alltid egentligen faktiskt ganska ibland länge liksom redan riktigt typ ungefär verkligen väldigt
  alla allt andra att bara behöver bli blir boka bokar bokning bra den denna dessa det detta dig din ditt
  dom dra efter eller era ert ett fick finns fler fredag fråga från funkar får för före gärna går gör göra
  hade han har hej hejsan hela heller helst henne hon hos hur här idag igen ikväll imorgon inga ingen inte
  kan kanske kolla kom komma kommer kul kunde känns ledig lediga lite lördag man med men mer mig min mina
  mitt mvh mycket måndag måste möjligt nej ner nog nya när nästa någon något några och också okej onsdag oss
  rätt samma sedan sen ser ska skulle snart snälla som säga söndag tack tar tid tider till tisdag torsdag
  tror undrade undrar upp utan vad var vara varit vart vecka veckan vem vet vid vilja vilka vilken vilket
  vill vore väl vår våra även åter över`.split(/\s+/),
)

const MAX_LENGTH = 500
const MAX_WORDS = 15
const MIN_PEOPLE = 3

/**
 * Sorting makes a pair's key independent of word order: "open at christmas" and "christmas, open"
 * both give "christmas, open". The cut comes before the sorting, so it keeps the first 15 words of
 * the message, which make at most 105 pairs. A text without words gives an empty list, since a Set
 * accepts null.
 */
const listSignificantWords = (text: string): string[] =>
  [...new Set(text.toLowerCase().match(/\p{L}{3,}/gu))]
    .filter((word) => !COMMON_WORDS.has(word))
    .slice(0, MAX_WORDS)
    .sort()

interface CommonQuestion {
  count: number
  /** The two words that the questions share, such as "christmas, open". */
  words: string
  /** The whole messages, not only the question. */
  messages: string[]
}

function findSharedWords(texts: string[]): CommonQuestion | undefined {
  const messagesByPair = new Map<string, string[]>()
  const uses = new Map<string, number>()
  for (const text of texts) {
    const words = listSignificantWords(truncate(text, MAX_LENGTH))
    // Messages without a question mark count here too, so a word that is frequent in them makes
    // its pairs less specific.
    for (const word of words) uses.set(word, (uses.get(word) ?? 0) + 1)
    if (!text.includes('?')) continue
    for (const pair of words.flatMap((one, index) => words.slice(index + 1).map((two) => `${one}, ${two}`))) {
      // The words of a message are unique, so each message is listed at most once per pair.
      const sameMessages = messagesByPair.get(pair)
      if (sameMessages) sameMessages.push(text)
      else messagesByPair.set(pair, [text])
    }
  }
  /** Higher for rare and long words, which are more specific. */
  const specificity = (pair: string) =>
    pair.length / 100 - pair.split(', ').reduce((sum, word) => sum + (uses.get(word) ?? 0), 0)
  // The number of messages decides first, then specificity. If "christmas" and "hours" have 3 uses
  // each and "open" has 5, "christmas, hours" scores 0.16 - 6 = -5.84 and beats "christmas, open"
  // with 0.15 - 8 = -7.85.
  const [first] = [...messagesByPair].sort(
    ([one, { length: a }], [other, { length: b }]) => b - a || specificity(other) - specificity(one),
  )
  // Without any pair, the defaults give an empty list, which is below the minimum.
  const [words = '', messages = []] = first ?? []
  return messages.length >= MIN_PEOPLE ? { count: messages.length, words, messages } : undefined
}
