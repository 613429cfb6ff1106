import { WEEK_MS } from '../../../shared/durations.ts'
import { isClosed, isLastMessageInbound } from '../../../shared/inbox/conversation.ts'
import { unansweredAt } from '../../../shared/inbox/waiting.ts'
import { truncate } from '../../../shared/truncate.ts'
import type { Services } from '../../services.ts'
import { hasChat, listConversations } from '../inbox/listConversations.ts'

const RECENTLY_MS = 2 * WEEK_MS

/** Finds a question that at least three people have asked in the inbox and that nobody has answered. */
export function findCommonQuestion(services: Services, workspace: string) {
  const since = services.clock.now() - RECENTLY_MS
  const asking = listConversations(services, workspace, hasChat).filter(
    (one) => !isClosed(one) && isLastMessageInbound(one) && unansweredAt(one) > since,
  )
  return sameQuestion(asking.map(({ lastMessage }) => (lastMessage.deleted ? '' : (lastMessage.text ?? ''))))
}

/** Words that don't tell what a question is about. */
const COMMON = new Set(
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

/** Characters. Only the start of a message is searched. */
const MAX_LENGTH = 500
const MAX_WORDS = 15
const FEWEST = 3

const tellingWords = (text: string): string[] =>
  [...new Set(text.toLowerCase().match(/\p{L}{3,}/gu))]
    .filter((word) => !COMMON.has(word))
    .slice(0, MAX_WORDS)
    .sort()

interface SameQuestion {
  n: number
  /** The two words that the questions share, such as "open, christmas". */
  words: string
  /** The whole messages, not only the question. */
  asked: string[]
}

/** Finds the two words that most questions share. On a tie, rare and long words win. */
function sameQuestion(texts: string[]): SameQuestion | undefined {
  const people = new Map<string, string[]>()
  const uses = new Map<string, number>()
  for (const text of texts) {
    const words = tellingWords(truncate(text, MAX_LENGTH))
    for (const word of words) uses.set(word, (uses.get(word) ?? 0) + 1)
    if (!text.includes('?')) continue
    for (const pair of words.flatMap((one, index) => words.slice(index + 1).map((two) => `${one}, ${two}`))) {
      const others = people.get(pair)
      if (others) others.push(text)
      else people.set(pair, [text])
    }
  }
  /** Higher for rare and long words, which are more specific. */
  const worth = (pair: string) =>
    pair.length / 100 - pair.split(', ').reduce((sum, word) => sum + (uses.get(word) ?? 0), 0)
  const [first] = [...people].sort(
    ([one, { length: a }], [other, { length: b }]) => b - a || worth(other) - worth(one),
  )
  const [words = '', asked = []] = first ?? []
  return asked.length >= FEWEST ? { n: asked.length, words, asked } : undefined
}
