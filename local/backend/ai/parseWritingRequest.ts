import { type Command, parseChanges } from './parseChanges.ts'
import { DAY } from './parseTime.ts'
import { ANY_PLATFORM } from './platformNames.ts'
import { splitSentences } from './splitSentences.ts'
import { addressReaders, askReaders, READERS, STYLES } from './textCommands.ts'

export interface WritingRequest<Wish> {
  /** What the new text should say. Empty for "Write a post". */
  words: string
  /** Whether the words only name a subject, such as "our new sauna". */
  isSubject: boolean
  /** What to write. "An email and a post about our sauna" asks for both. */
  kinds: ('post' | 'email')[]
  /** The words of the request itself, such as "Write a short post for Facebook about". */
  order: string
  /** What else the member asks for, such as "make it short". */
  wishes: Wish[]
}

const OPENING =
  '(?:(?:hi|hey|hello|hej|hallå|ruvo|please|pls|snälla|gärna|ok|okay|okej|and|och|so|så|now|nu|also|can|could|would|will|' +
  "kan|kunde|skulle|vill|you|u|i|we|du|ni|jag|vi|(?:i|we)['’]d|want|need|like|love|get|behöver|få|ha|to|att|(?:help|hjälp)(?: with| med)?|" +
  "let['’]?s|me|us|mig|oss)[\\s,!.]+)*"
const EMAIL = '(?:e-?mails?|newsletters?|mejl(?:utkast)?|mail|nyhetsbrev|utskick)'
const POST =
  '(?:posts?|captions?|updates?|announcements?|reminders?|texts?|drafts?|stor(?:y|ies)|something|(?:few )?(?:words|lines)|' +
  '[\\p{L}-]*inlägg|bildtext(?:er)?|text(?:er)?|utkast|påminnelse|något|nåt|(?:några )?(?:ord|rader))'
const A = '(?:an?|another|some|one|two|three|en|ett|nytt|två|tre|\\d)'
/** "The post" and "my post" are about one that exists. */
const ADJECTIVE =
  '(?:(?!(?:the|this|that|any|my|our|your|which|what|last|latest|det|min|mitt|vårt|något|vilket|delete|remove|har) )[\\p{L}-]+ )'
const NOUN = `(?:${EMAIL}|${POST})(?: (?:and|och) (?:${A} )?(?:${EMAIL}|${POST}))?(?!\\p{L})`
const WRITE = '(?:write|draft|compose|skriv(?:a|er)?)'
const MAKE =
  `(?:(?:${WRITE}|make|create|do(?= an? )|prepare|publish|schedule|give|come up with|think of|hitta på|komma? på|gör|göra|skapa|publicera|schemalägga?|lägga? (?:ut|upp)|ge)` +
  '(?: (?:me|us|mig|oss))? )'
const TELL =
  `(?:(?:tell|remind|inform) ${READERS}|let ${READERS} know|` +
  `(?:say|säga?|berätta|meddela|påminna?(?! (?:mig|oss)))(?: (?:(?:to|till|för) )?${READERS})?)`
const ANY_ORDER = `(?:(?:${MAKE}(?:${A} )?|${A} )${ADJECTIVE}{0,3}?${NOUN}|${ADJECTIVE}?${NOUN}|${WRITE}|${TELL})`
const PROMOTE =
  '(?:promote|announce|highlight|introduce(?! yourself)|focus on|talk about|' +
  'marknadsföra?|uppmärksamma|presentera(?! dig)|lyfta? fram|fokusera på|tipsa om|prata om)'

/** What follows one of these is what the new text should say. */
const ORDERS = [
  // "Write a post for Facebook about", "New post:"
  `${ANY_ORDER}(?:(?! (?:with|med|that|att|who|som|say\\p{L}*) )[^.!?:\\n]){0,60}?(?: (?<about>about|om)(?! (?:that|att) )|(?: about| om)? (?:that|att)|:)`,
  // "Write that", "Tell our followers that", "a post saying that"
  `${ANY_ORDER}(?: (?:saying|to say|som säger))? (?:that|att)`,
  // "Promote our sauna", "Invite people to", "Remind people to", "Wish everyone a", "Post for Mother's Day"
  `(?<about>${PROMOTE})(?: (?:that|att))?`,
  `(?<about>invite ${READERS} to|bjuda? in (?:${READERS} )?till)`,
  `(?<toDo>(?:tell|remind) ${READERS} to)|(?:wish|önska) ${READERS} ${A}|(?:post|inlägg)(?= (?:for|till|inför) )`,
  // "Write a post", "a post with", "Tell our followers"
  `(?:${MAKE}(?:${A} )?|${A} )${ADJECTIVE}{0,3}?${NOUN}(?: (?:saying|to say|to promote|with|som säger|som lyfter(?: fram)?|med))?`,
  `${WRITE} ${A}|(?:tell|remind) ${READERS}|let ${READERS} know|say|säga?`,
  `(?:thank|tacka)(?= ${READERS})|(?<ask>(?:ask|fråga) ${READERS})`,
].map((order) => new RegExp(`^${OPENING}(?:${order})(?!\\p{L})`, 'iu'))

const [HAS_EMAIL, HAS_POST] = [EMAIL, POST].map(
  // In "draft a newsletter", "draft" is no noun.
  (noun) => new RegExp(`(?<!\\p{L})${noun}(?!\\p{L}| an? )`, 'iu'),
) as [RegExp, RegExp]

const STARTS = /(?<=^|[.!?]\s+|,\s+)(?=\S)/g
const IT = /^\s*(?:it|this|that|det|detta)(?=[,.!?]|\s(?:on|for|to|på|till|för|and|och)\s|$)/iu
/** "Write something nice for Instagram" names no topic. */
const NO_TOPIC = new RegExp(
  `^(?:(?:for|on|to|för|till|på|att|and|och|(?:next|this|the|nästa|den här|i) (?:week|veckan?)|post|write|share|lägga (?:upp|ut)|posta|skriva|${ANY_PLATFORM}|${DAY}|${READERS}|${STYLES.map(({ plain }) => plain).join('|')})(?!\\p{L})\\W*)+$`,
  'iu',
)
const IS_POLITE_QUESTION =
  /(?<!\p{L})(?:can|could|would|will|kan|kunde|skulle|vill) (?:you|u|i|we|du|ni|jag|vi)(?!\p{L})/iu

/** Undefined if the text is no request to write something. */
export function parseWritingRequest<Wish extends { words?: string }>(
  text: string,
  wishCommands: Command<Wish>[],
): WritingRequest<Wish> | undefined {
  for (const { index } of text.matchAll(STARTS)) {
    const request = text.slice(index)
    const found = ORDERS.map((order) => order.exec(request)).find(Boolean)
    if (!found) continue
    const [start] = found
    // In "We have new chairs, write about it on Facebook", the topic is before the order.
    const order = start + (IT.exec(request.slice(start.length))?.[0] ?? '')
    const wanted = request.slice(order.length)
    const topic = found.groups?.ask
      ? askReaders(found.groups.ask, wanted.trim())
      : found.groups?.toDo
        ? addressReaders(wanted)
        : wanted
    // The question mark of "Can you write about our tea?" is not for the readers.
    const said = IS_POLITE_QUESTION.test(order) && !order.endsWith(':') ? topic.replace('?', '.') : topic
    const { words: wished, wishes } = takeWishes(said, wishCommands, SCHEDULES.test(order))
    const words = NO_TOPIC.test(wished) ? '' : wished.replace(/^(?:for|till|inför) /i, '')
    const before = text.slice(0, index).replace(/,\s*$/, '.')
    const isSubject = !!found.groups?.about && !before && splitSentences(words).length < 2
    const isEmail = HAS_EMAIL.test(order)
    return {
      words: [before.trim(), words].filter(Boolean).join(' '),
      isSubject,
      kinds: [
        ...(isEmail ? (['email'] as const) : []),
        ...(!isEmail || HAS_POST.test(order) ? (['post'] as const) : []),
      ],
      order: words ? order : `${order} ${wished}`,
      wishes,
    }
  }
  return undefined
}

/** For texts in which the order may be missing, such as "We are closed on Friday. Keep it short." */
export const parseBrief = <Wish extends { words?: string }>(
  brief: string,
  wishCommands: Command<Wish>[],
): WritingRequest<Wish> =>
  parseWritingRequest(brief, wishCommands) ?? {
    ...takeWishes(brief, wishCommands, false),
    isSubject: false,
    kinds: [],
    order: '',
  }

/** In "Schedule a post about curls for Friday", the day is when to publish. */
const SCHEDULES = /(?<!\p{L})(?:schedule|publish|schemalägg|publicera)/iu
const BEFORE_TIME = / (?=(?:for|till) )/g
const BEFORE_CLAUSE = /,? (?:and|och|but|men) |, /g
/** In "Mention the vegan burger", only the burger is for the readers. */
const MENTION = /(^|[.!?]\s+|,? (?:and|och) )(?:mention|nämn)(?: that| att)? (\S)/giu

/** Separates "make it short" and "for Friday at 10" from what the readers should know. */
function takeWishes<Wish extends { words?: string }>(
  text: string,
  commands: Command<Wish>[],
  endsWithTime: boolean,
): { words: string; wishes: Wish[] } {
  const wishes: Wish[] = []
  const kept = splitSentences(text).map((sentence) => {
    const boundaries = [
      ...sentence.matchAll(BEFORE_CLAUSE),
      ...(endsWithTime ? sentence.matchAll(BEFORE_TIME) : []),
    ]
    for (const { index, 0: between } of [{ index: 0, 0: '' }, ...boundaries]) {
      const clauses = parseChanges(sentence.slice(index + between.length), commands)
      if (clauses.length === 0 || !clauses.every(({ change }) => change)) continue
      wishes.push(...clauses.flatMap(({ change }) => change ?? []))
      return index === 0 ? '' : `${sentence.slice(0, index)}. `
    }
    return sentence
  })
  const words = kept
    .join('')
    .trim()
    .replace(/^[,;:–-]\s*/, '')
    .replace(/,? (?:please|pls|plz|thx|snälla|tack|instead|i ?stället)(?=[.!]*$)/i, '')
    .replace(
      MENTION,
      (_, before: string, letter: string) => `${before.replace(/,? \p{L}+ $/u, '. ')}${letter.toUpperCase()}`,
    )
  return { words: /[\p{L}\d]/u.test(words) ? words : '', wishes }
}
