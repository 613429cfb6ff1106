import { capitalize } from '../capitalize.ts'
import { oneOf } from './oneOf.ts'
import { COURTESY_BEFORE, type Command, parseChanges } from './parseChanges.ts'
import { DAY, HOUR, WHEN } from './parseTime.ts'
import { ANY_PLATFORM, PLATFORM_LIST } from './platformNames.ts'
import { IS_FACT } from './readRemark.ts'
import { toSentence } from './rewriteText.ts'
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

/** "Do we have a post about curls?" is about posts that exist. */
const ASKS_FOR_NOTHING_NEW =
  '(?!(?:do(?! (?:me |us )?(?:an?|one|something) )|does|did|have|has|had|is|are|was|were|when|' +
  'what|which|who|how|can i (?!have|get)|is it|går det|kan man|kan jag (?!få)|why|where|should|any|show|delete|remove|' +
  'har|hade|finns|är|var|när|vad|vilk\\p{L}*|vem|hur|varför|ska|gick|kom|visa|ta bort|byt ut)(?!\\p{L})|' +
  '.*(?:answers? (?:it|that|them)|svarar(?: på)? (?:det|dem))(?!\\p{L}))'
const OPENING =
  '(?:(?:hi|hiya|hey|hello|hej|hallå|ruvo|please|pls|snälla|gärna|' +
  'ok|okay|okej|great|good|morning|lovely|perfect|thanks|bra|toppen|perfekt|tack|' +
  'and|och|so|så|now|nu|just|also|can|could|would|will|' +
  "kan|kunde|skulle|vill|vilja|you|u|i|we|du|ni|jag|vi|(?:i|we)['’]d|" +
  'want|need|like|love|get|behöver|få|ha|to|att|help|hjälpa?|' +
  "let['’]?s|me|us|mig|oss)[\\s,!.]+)*"
const EMAIL = '(?:e-?mails?|newsletters?|[\\p{L}-]*mejl(?:utkast)?|mail|nyhetsbrev|utskick)'
const POST =
  '(?:posts?|captions?|drafts?|ads?|text(?:er)?|annons|story|[\\p{L}-]*inlägg?|bildtext(?:er)?|utkast)'
/** These may also stand in a text for readers: "We have something new". */
const ANY_TEXT =
  '(?:updates?|announcements?|reminders?|texts?|something(?! else)|(?:few )?(?:words|lines)|' +
  'one|ett(?= (?:om|på|till) )|texter|påminnelse|(?:något|nåt)(?! annat)|' +
  '(?:några )?(?:ord|rader))'
const A = '(?:an?|a few|another|some|lite|några|one|two|three|en|ett|nytt|två|tre|\\d)'
/** "The post" and "my post" are about one that exists. */
const ADJECTIVE = '(?:(?!(?:the|this|that|my|our|your|last|latest|det|min|mitt|vårt) )[\\p{L}-]+ )'
const NOUN = `(?:${EMAIL}|${POST})(?: (?:and|och) (?:${A} )?(?:${EMAIL}|${POST}))?`
const WRITE = '(?:write|draft|compose|skriv(?:a|er)?)'
const MAKE =
  `(?:(?:${WRITE}|make|create|add|do|prepare|publish|schedule|` +
  'post|send|give|come up with|think of|gör|göra|skapa|lägga? till|' +
  'publicera|schemalägga?|lägga? (?:ut|upp)|skicka|fixa|ge|hitta på|komma? på)(?: (?:me|us|mig|oss))?)'
const TELL =
  `(?:(?:tell|remind|inform|e-?mail|mejla|maila) ${READERS}|let ${READERS} know|` +
  '(?:say|säga?|berätta|meddela|informera|posta|lägga? (?:ut|upp)|' +
  `påminna?(?! (?:mig|oss)))(?: (?:(?:to|till|för) )?${READERS})?)`
const PROMOTE =
  '(?:promote|advertise|announce|highlight|introduce(?! yourself)|focus on|talk about|marknadsföra?|göra? reklam för|' +
  'uppmärksamma|presentera(?! dig)|lyfta? fram|fokusera på|tipsa om|prata om)'
/** As in "Could you help me with a post about our tea". */
const ANYTHING = `(?:(?:(?! (?:write|skriv|gör) )[^.!?,:\\n]){0,60} )?`
const NEW_TEXT =
  `(?:${ANYTHING}${A} ${ADJECTIVE}{0,3}?${NOUN}|` +
  `${OPENING}(?:${ADJECTIVE}{0,2}?${NOUN}|` +
  `${MAKE} (?:${A} )?${ADJECTIVE}{0,3}?(?:${NOUN}|${ANY_TEXT})|${WRITE}|${TELL}))(?![\\p{L}-])`
const TO = ` (?:for|on|to|för|till|på) (?:${ANY_PLATFORM}|${READERS}(?! (?:who|that|som) ))`
const FOR = `(?:${TO}|,? (?:too|as well|också),?)*`
/** As in "for Instagram on Sunday morning". */
const FOR_AND_WHEN = `(?:${TO}| then| då|,? (?:(?:now|nu) )?(?:(?:for|till) )?${DAY}(?: (?:morning|afternoon|evening|bitti))?(?: ${HOUR})?)*`
const SAYING = '(?:saying|where|där|to say|to promote|with|som säger|som lyfter(?: fram)?|med)'

const LIKE = '(?: like (?:this|that)(?: one)?)?'
const ABOUT = '(?:(?<about>about|om)(?! (?:that|att) )|(?:about|om) (?:that|att))'

/** What follows one of these is what the new text should say. */
const ORDERS = [
  // "Write a post for Facebook about", "New post:"
  `${NEW_TEXT}${LIKE}(?:(?! (?:with(?! no )|med|that|att|who|som|say\\p{L}*) )[^.!?:\\n]){0,60}? ${ABOUT}`,
  `(?:${NEW_TEXT}|${OPENING}(?:${MAKE} )?(?:an?other one|a new one|one|ett)(?: more| till| nytt)?)${FOR_AND_WHEN}` +
    '(?: (?:the following|this|följande|det här))?:(?=\\s)',
  `(?:${NEW_TEXT}|${OPENING}(?:one|ett))${FOR_AND_WHEN} ${SAYING}(?: (?:that|att))?`,
  // "Write a post reminding people to"
  `${NEW_TEXT} (?<toDo>(?:reminding|inviting|asking|som påminner) ${READERS} (?:to|att))`,
  `${OPENING}(?:something|(?:another )?one|något|nåt|ett(?: till)?)${FOR_AND_WHEN} ${ADJECTIVE}{0,3}?${ABOUT}`,
  `${OPENING}(?:something|något|nåt)(?: [\\p{L}-]+){0,2}?(?= (?:for|till|inför|på|att) )`,
  // "Post on Facebook tomorrow at 7 that"
  `${OPENING}(?:post|publish|posta|publicera|lägga? (?:ut|upp)) (?:(?! (?:that|att) )[^.!?:\\n]){0,60}? (?:that|att)`,
  // "Write that", "Tell our followers that", "a post saying that"
  `${NEW_TEXT}${FOR}(?: (?:saying|to say|that says|som säger)(?= "))`,
  `${NEW_TEXT}${FOR}(?: (?:saying|to say|som säger))? (?:that|att)`,
  `${NEW_TEXT} (?:to|till) ${READERS} (?:that|att)(?= (?:we|our|the|it|vi|vår\\p{L}*|det|den)(?!\\p{L}))`,
  // "Promote our sauna", "Invite people to", "Remind people to", "Wish everyone a", "Post for Mother's Day"
  `${OPENING}(?<about>${PROMOTE})(?: (?:that|att))?`,
  `${OPENING}(?<about>invite ${READERS} to|bjuda? in (?:${READERS} )?till)`,
  `${OPENING}(?:(?<toDo>(?:tell|remind) ${READERS} to)|(?:wish|önska) ${READERS}(?: ${A})?)`,
  `(?:${POST}|${EMAIL})(?= (?:for|to|till|inför) )`,
  // "Write a post", "a post with", "Tell our followers"
  `${ANYTHING}${A} ${ADJECTIVE}{0,3}?${NOUN}${FOR}(?: ${SAYING})?`,
  `${OPENING}${MAKE} (?:${A} )?${ADJECTIVE}{0,3}?(?:${NOUN}|${ANY_TEXT})${FOR}(?: ${SAYING})?`,
  `${OPENING}(?:${WRITE} (?:an?|some|en|ett)|` +
    `(?:tell|remind|e-?mail|påminna?|meddela|informera|mejla|maila) ${READERS}(?: (?:too|as well|också)\\?)?|let ${READERS} know|say|säga?)`,
  // "E-mail the same to our members"
  `${OPENING}(?:e-?mail|mejla|maila) (?:the same(?: thing)?|it|this|samma(?: sak)?|det)(?: (?:to|till) ${READERS})?`,
  // "Can you put together a few tips on", in which the tips belong to the text
  `${OPENING}(?:put together|få ihop|sätta? ihop)`,
  // "E-mail Anna and say that"
  `${OPENING}(?:e-?mail|mejla|maila) (?:(?:the|our|my|vår|min) )?[\\p{L}-]+(?:,| (?:and|och) (?:say|säga?|tell \\p{L}+|berätta)(?: (?:that|att))?| (?:that|att|about|om))`,
  // "Write 25% off all coffee", but not "Write 25% instead"
  `${OPENING}(?:${WRITE}|post|posta|publicera|lägga? (?:ut|upp))(?= \\d\\S*(?: \\S+){3})`,
  `${OPENING}(?:(?:thank|tacka)(?= ${READERS})|(?<ask>(?:ask|fråga) ${READERS}))`,
].map((order) => new RegExp(`^${ASKS_FOR_NOTHING_NEW}(?:${order})(?![\\p{L}-])`, 'iu'))

/** As in "Buns are back, post it on Instagram". */
const POST_IT = new RegExp(
  `^${OPENING}(?:post|share|publish|write|skriva?|posta|dela|publicera|lägga? (?:ut|upp))(?= (?:it|this|that(?! (?:we|our|the|there|it) )|det|detta|on|på)(?!\\p{L}))`,
  'iu',
)

const [HAS_EMAIL, HAS_POST] = [EMAIL, POST].map(
  // In "draft a newsletter", "draft" is no noun.
  (noun) => new RegExp(`(?<!\\p{L})${noun}${noun === EMAIL ? 'a?' : ''}(?!\\p{L}| an? )`, 'iu'),
) as [RegExp, RegExp]

const STARTS = /(?<=^|[.!?]\s+|,\s+)(?=\S)|(?<=\s)(?<! (?:and|och) )(?=(?:write|skriv|gör) )/g
/** "Write about it on Friday" is about what stands before it. */
const IT = new RegExp(
  `^\\s*(?:(?:out )?of |av )?(?:it|this|that|det|detta)(?: up)?(?: for (?:me|us))?(?:(?: (?:to|till) ${READERS})? (?:by|in an?|på|i ett) ${EMAIL})?` +
    '(?: (?:som (?:ska gå|går)|that goes|to go) (?:out|ut))?' +
    `(?=[,.!?]|$|\\s${oneOf(
      'on|for|to|and|please|på|till|för|och|tack',
      'next|now|right|today|tonight|tomorrow|nästa|nu|direkt|i ?dag|i ?kväll|i ?morgon',
    )}(?!\\p{L}))`,
  'iu',
)
/** "Write something nice for Instagram" names no topic. */
const NO_TOPIC = new RegExp(
  `^(?:${oneOf(
    '(?:next|this|the|nästa|den här|i) (?:week|veckan?)|early|late|later|tidigt|i början av',
    '(?:not|so|inte|så) .*|(?:to|att) \\S+ (?:it|them|that|det|dem|dom)|in a .* way|på ett .* sätt',
    'for|on|to|and|let|know|för|till|inför|på|att|och|instead|i ?stället',
    'it|that|her|him|them|det|den|henne|honom|all of|everywhere|överallt|together|ihop|ideas?|idéer',
    'right|now|also|too|as well|nu|direkt|genast|också',
    'post|write|share|lägga (?:upp|ut)|posta|skriva',
    ANY_PLATFORM,
    DAY,
    HOUR,
    READERS,
    ...STYLES.map(({ plain }) => plain),
  )}(?!\\p{L})\\W*)+$`,
  'iu',
)
const IS_POLITE_QUESTION =
  /(?<!\p{L})(?:can|could|would|will|kan|kunde|skulle|vill) (?:you|u|i|we|du|ni|jag|vi)(?!\p{L})/iu

/** In "write about buns on Instagram on Friday" and "about buns, on Friday at 10", the readers need only the buns. */
const PUBLISHING_AT_THE_END = new RegExp(
  `(?:,? (?:for|on|to|för|till|på) ${PLATFORM_LIST}(?: (?:on |på )?${WHEN})?|` +
    `(?:, (?:on |på )?| (?=for ))(?:${DAY} ${HOUR}|for ${DAY}(?: ${HOUR})?))(?=[.!?]|$)`,
  'iu',
)
/** As in "On Friday at 10, post about buns". */
const IS_TIME = new RegExp(`^(?:on |på )?${WHEN},?\\s*$`, 'iu')
/** In "Schedule a post about curls for Friday", the day is when to publish. */
const SCHEDULES = /(?<!\p{L})(?:schedule|publish|schemalägg|publicera|lägga? (?:ut|upp))/iu
const TIME_AT_THE_END = new RegExp(`(?:^| )(?:on |på )?${WHEN}(?=[.!?]|$)`, 'iu')

/** Undefined if the text is no request to write something. */
export function parseWritingRequest<Wish extends { words?: string }>(
  text: string,
  wishCommands: Command<Wish>[],
): WritingRequest<Wish> | undefined {
  for (const { index } of text.matchAll(STARTS)) {
    const request = text.slice(index)
    const orders = index > 0 ? [POST_IT, ...ORDERS] : ORDERS
    const found = orders.map((order) => order.exec(request)).find(Boolean)
    if (!found) continue
    const [command] = found
    // "I asked for an e-mail. Write an e-mail about buns"
    if (
      /^[.!] /.test(request.slice(command.length)) &&
      ORDERS.some((order) => order.test(request.slice(command.length + 2)))
    )
      continue
    // In "We have new chairs, write about it on Facebook", the topic is before the order.
    const rest = request.slice(command.length)
    // "We turn ten on Saturday! Write something festive" has its topic at the start too.
    const [it = ''] =
      IT.exec(rest) ??
      ((/(?:something|något|nåt)$/i.test(command) && /^ \p{L}+(?=[,.!]|$)/u.exec(rest)) || [])
    const order = command + it
    const wanted = request.slice(order.length)
    const message = found.groups?.ask
      ? askReaders(found.groups.ask, wanted.trim())
      : found.groups?.toDo
        ? addressReaders(wanted)
        : wanted
    // The question mark of "Can you write about our tea?" is not for the readers.
    const said = IS_POLITE_QUESTION.test(order) && !order.endsWith(':') ? message.replace('?', '.') : message
    const { words: wished, wishes } = takeWishes(said, wishCommands)
    const isAbout = !!found.groups?.about
    const [end = ''] =
      (isAbout && PUBLISHING_AT_THE_END.exec(wished)) ||
      (SCHEDULES.test(order) && !/ (?:that|att)$/i.test(order) && TIME_AT_THE_END.exec(wished)) ||
      []
    const topic = wished
      .replace(end, '')
      .replace(/^[\s.,!?:]+/, '')
      .replace(/^"(.+)"[.!]?$/, '$1')
      .replace(/^(?:for|till|inför|and|och) /i, '')
    // "Write that we are closed and that the shop opens on Monday"
    const words = NO_TOPIC.test(topic) ? '' : topic.replace(/ (and|och) (?:that|att) /g, ' $1 ')
    const start = text.slice(0, index)
    // "I run a studio. Can you write a post about our classes?" has its topic at the end.
    // In "We turn ten on Saturday! Write that there is cake", the start is for the readers too.
    const news = start
      .replace(COURTESY_BEFORE, '')
      .replace(/^[\s.,!]+|,\s*$/g, '')
      .trim()
    const isNeeded = !words || it || (!isAbout && IS_FACT.test(news) && !news.endsWith(':'))
    const before = isNeeded && !IS_TIME.test(start) ? news : ''
    const isEmail =
      HAS_EMAIL.test(order) ||
      (/(?<!(?:not|inte) (?:an? |ett )?)(?:mejl|e-?mail|newsletter|nyhetsbrev)/i.test(start) &&
        !HAS_POST.test(order))
    const isBoth = isEmail && HAS_POST.test(order) && / (?:and|och) /i.test(order)
    return {
      words: before && words ? `${toSentence(before)} ${capitalize(words)}` : before || words,
      isSubject: isAbout && !before && splitSentences(words).length < 2,
      kinds: isBoth ? ['email', 'post'] : [isEmail ? 'email' : 'post'],
      order: [order, words ? end : wished, before ? '' : start].join(' '),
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
    ...takeWishes(brief, wishCommands),
    isSubject: false,
    kinds: [],
    order: '',
  }

const BEFORE_CLAUSE = /,? (?:and|och|but|men) |, | (?=(?:with|without|med|utan) )/g
/** In "Mention the vegan burger", only the burger is for the readers. */
const MENTION = /(^|[.!?]\s+|,? (?:and|och) )(?:mention|nämn)(?: that| att)? (\S)/giu

/** Separates "make it short" and "for Friday at 10" from what the readers should know. */
function takeWishes<Wish extends { words?: string }>(
  text: string,
  commands: Command<Wish>[],
): { words: string; wishes: Wish[] } {
  const wishes: Wish[] = []
  const kept = splitSentences(text).map((sentence) => {
    for (const { index, 0: between } of [{ index: 0, 0: '' }, ...sentence.matchAll(BEFORE_CLAUSE)]) {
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
    .replace(/(?:^|,? )(?:please|pls|plz|thx|snälla|tack|instead|i ?stället)(?=[.!]*$)/i, '')
    .replace(
      MENTION,
      (_, before: string, letter: string) => `${before.replace(/,? \p{L}+ $/u, '. ')}${letter.toUpperCase()}`,
    )
  return { words: /[\p{L}\d]/u.test(words) ? words : '', wishes }
}
