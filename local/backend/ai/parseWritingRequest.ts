import { type Command, findCommand, trimRequest } from './parseChanges.ts'
import { DAY } from './parseTime.ts'
import { splitSentences } from './splitSentences.ts'
import { READERS, STYLES } from './textCommands.ts'

export interface WritingRequest<Wish> {
  /** What the new text should say. Empty for "Write a post". */
  words: string
  /** Whether the words only name a subject, such as "our new sauna". */
  isSubject: boolean
  /** The words of the request itself, such as "Write a short post for Facebook about". */
  order: string
  /** What else the member asks for, such as "make it short". */
  wishes: Wish[]
}

const OPENING =
  '(?:(?:hi|hey|hello|hej|hallå|ruvo|please|pls|snälla|gärna|ok|okay|okej|and|och|so|så|now|nu|also|can|could|would|will|' +
  "kan|kunde|skulle|vill|you|u|i|we|du|ni|jag|vi|(?:i|we)['’]d|want|need|like|love|get|behöver|få|ha|to|att|help|hjälp|" +
  "let['’]?s|me|us|mig|oss)[\\s,!.]+)*"
const EMAIL = '(?:e-?mails?|newsletters?|mejl(?:utkast)?|mail|nyhetsbrev|utskick)'
const POST =
  '(?:posts?|captions?|updates?|announcements?|reminders?|texts?|drafts?|something|(?:few )?(?:words|lines)|' +
  '[\\p{L}-]*inlägg|bildtext(?:er)?|text(?:er)?|utkast|påminnelse|något|nåt|(?:några )?(?:ord|rader))'
const A = '(?:an?|another|some|our|one|two|three|en|ett|nytt|två|tre|\\d)'
const NOUN = `(?:[\\p{L}-]+ ){0,3}?(?:${EMAIL}|${POST})(?: (?:and|och) (?:${A} )?(?:${EMAIL}|${POST}))?(?!\\p{L})`
const WRITE = '(?:write|draft|compose|skriv(?:a|er)?)'
const MAKE =
  `(?:(?:${WRITE}|make|create|do|prepare|publish|schedule|give|gör|göra|skapa|publicera|schemalägga?|lägga? (?:ut|upp)|ge)` +
  '(?: (?:me|us|mig|oss))? )'
const TELL =
  `(?:(?:tell|remind|inform) ${READERS}|let ${READERS} know|` +
  `(?:say|säga?|berätta|meddela|påminna?)(?: (?:(?:to|till|för) )?${READERS})?)`
const ANY_ORDER = `(?:${MAKE}?(?:${A} )?${NOUN}|${WRITE}|${TELL})`
const PROMOTE =
  '(?:promote|announce|highlight|introduce(?! yourself)|focus on|talk about|' +
  'marknadsföra?|uppmärksamma|presentera(?! dig)|lyfta? fram|fokusera på|tipsa om|prata om)'

/** What follows one of these is what the new text should say. */
const ORDERS = [
  // "Write a post for Facebook about", "New post:"
  `${ANY_ORDER}(?:(?! (?:with|med|that|att|who|som|say\\p{L}*) )[^.!?:\\n]){0,60}?(?: (?<about>about|om)(?! (?:that|att) )|(?: about| om)? (?:that|att)|:)`,
  // "Write that", "Tell our followers that", "a post saying that"
  `${ANY_ORDER}(?: (?:saying|to say|som säger))? (?:that|att)`,
  // "Write a post", "a post with", "Tell our followers"
  `(?:${MAKE}(?:${A} )?|${A} )${NOUN}(?: (?:saying|to say|to promote|with|som säger|som lyfter(?: fram)?|med))?`,
  '(?:post|inlägg)(?= (?:for|till|inför) )',
  `${WRITE} ${A}|(?:tell|remind) ${READERS}(?: to)?|say|säga?`,
  `(?:thank|tacka)(?= ${READERS})`,
  `(?:wish|önska) ${READERS} ${A}`,
  `(?<about>${PROMOTE})(?: (?:that|att))?`,
].map((order) => new RegExp(`^${OPENING}(?:${order})(?!\\p{L})`, 'iu'))

/** Matches the end of "Write something nice for Instagram". */
const NO_TOPIC = new RegExp(
  `^(?:(?:for|on|för|till|på|and|och|instagram|facebook|linkedin|tiktok|${DAY}|${READERS}|` +
    `${STYLES.map(({ plain }) => plain).join('|')})(?!\\p{L})\\W*)+$`,
  'iu',
)

const STARTS = /(?<=^|[.!?]\s+|,\s+)(?=\S)/g
const IT = /^(?:it|this|that|det|detta)(?!\p{L})/iu
const IS_POLITE_QUESTION =
  /(?<!\p{L})(?:can|could|would|will|kan|kunde|skulle|vill) (?:you|u|i|we|du|ni|jag|vi)(?!\p{L})/iu

/** Undefined if the text is no request to write something. */
export function parseWritingRequest<Wish>(
  text: string,
  wishCommands: Command<Wish>[],
): WritingRequest<Wish> | undefined {
  for (const { index } of text.matchAll(STARTS)) {
    const request = text.slice(index)
    const found = ORDERS.map((order) => order.exec(request)).find(Boolean)
    if (!found) continue
    const [order] = found
    const topic = request.slice(order.length).replace(IT, '')
    // The question mark of "Can you write about our tea?" is not for the readers.
    const said = IS_POLITE_QUESTION.test(order) && !order.endsWith(':') ? topic.replace('?', '.') : topic
    const { words: wanted, wishes } = takeWishes(said, wishCommands)
    const about = !!found.groups?.about
    const words = about ? wanted : NO_TOPIC.test(wanted) ? '' : wanted.replace(/^(?:for|till|inför) /i, '')
    const before = text.slice(0, index).replace(/,\s*$/, '.')
    const isSubject = about && !before && splitSentences(words).length < 2
    return { words: [before.trim(), words].filter(Boolean).join(' '), isSubject, order, wishes }
  }
  return undefined
}

const BEFORE_CLAUSE = /,? (?:and|och|but|men) |, /g
/** In "Mention the vegan burger", only the burger is for the readers. */
const MENTION = /(^|[.!?]\s+|,? (?:and|och) )(?:mention|nämn)(?: that| att)? (\S)/giu

/** Separates "make it short" and "for Friday at 10" from what the readers should know. */
export function takeWishes<Wish>(
  text: string,
  commands: Command<Wish>[],
): Pick<WritingRequest<Wish>, 'words' | 'wishes'> {
  const wishes: Wish[] = []
  const takeFrom = (clause: string) => {
    const wish = findCommand(trimRequest(clause), commands)
    if (wish) wishes.push(wish)
    return !!wish
  }
  const kept = splitSentences(text).flatMap((sentence) => {
    let rest = sentence
    for (;;) {
      if (takeFrom(rest)) return []
      const boundary = [...rest.matchAll(BEFORE_CLAUSE)].find(({ index, 0: { length } }) =>
        takeFrom(rest.slice(index + length)),
      )
      if (!boundary) return rest
      rest = `${rest.slice(0, boundary.index)}.${/\s*$/.exec(rest)?.[0]}`
    }
  })
  const words = kept
    .join('')
    .trim()
    .replace(/^[,;:–-]\s*/, '')
    .replace(/,? (?:please|pls|snälla|tack)(?=[.!]*$)/i, '')
    .replace(
      MENTION,
      (_, before: string, letter: string) => `${before.replace(/,? \p{L}+ $/u, '. ')}${letter.toUpperCase()}`,
    )
  return { words: /[\p{L}\d]/u.test(words) ? words : '', wishes }
}
