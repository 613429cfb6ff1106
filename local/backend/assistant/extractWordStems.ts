/**
 * Reduces a text in English or Swedish to the set of words that matter for comparing it with
 * others. Phrases are replaced first, then the text is split, stop words are dropped, endings are
 * cut off and synonyms are merged. "Why did only 50 people get my email?" becomes "onl", "peopl"
 * and "email". Help texts and questions must both go through `extractWordStems`, since its stems
 * only compare with each other.
 */
const STOP_WORDS = new Set(
  `a am an and any anyone are as at be brindlemark but by can could did do does for from get go going got had
  has have he help hello her here hey hi him how i if in into is it its just like make many may me mean means mine
  much must my need now of off old on or our please put see she should show so some somebody someone
  something stuck than thank thanks that the their them then there these they thing this those to today
  tomorrow up us use want was way we were what when where which who whose why will with would you your
  alla allt att av bara behöver betyder bli blir borde de dem den denna deras det detta din dina ditt du där e
  efter eller en er era ert ett fick finns folk fråga från få får fått för gamla gammal gammalt gick gjorde går gör
  göra ha han har hej henne hjälp hjälpa hon honom hur idag igår imorgon jag kan kunde man med men menas mig min
  mina mitt morgon många måste ni nu någon något några nån när och också om oss på se sen ser sig ska
  skulle snälla som så säga sätt ta tack tagit tar till tog upp vad var vara varför vem vi vilka vilken
  vilket vill vår våra vårt åt än ännu är`.split(/\s+/),
)

/** Replacements before a text is split into words. For example, "get rid of" counts as "remove". */
const PHRASES: readonly (readonly [RegExp, string])[] = [
  [/\b(?:ca|could|did|do|does|has|is|was|wo|would)n['’]?t\b|\bcannot\b/g, 'not'],
  [/\be-?post/g, 'mejl'],
  [/\b(instagram|facebook)(?=\p{L})/gu, '$1 '],
  [/\b(?:my|mitt) (?:name|namn)\b/g, 'myname'],
  [/\b(?:log|sign) (in|out)\b|\blogga[rt]? (?:jag )?(in|ut)\b/g, 'login$1$2'],
  // "Has been disconnected" asks how to reconnect, not how to disconnect.
  [
    /\b(?:disconnected|lost connection|bortkoppla[dt]|koppla(?:ts|des|[dt]) (?:bort|från|ner))\b/g,
    'reconnect',
  ],
  [/\bkopplar? ((?:\p{L}+ )?)(?:bort|från|ner)\b|\bget rid of\b/gu, 'remove $1'],
  [/\bdelet(?:e[ds]?|ing)\b|\braderas?\b|\brader(?:ar|a[dt]|ade)\b/g, 'remove'],
  [/\bborta\b/g, 'saknas'],
  [/\bl(?:ägg(?:a|er)?|agt|a|ade) ((?:\p{L}+ ){0,2})upp\b/gu, 'publicera $1'],
  [/\bpost(?:ar?|ade|at|ed|ing)\b/g, 'publish'],
  [/\b(i|we|to|can) post\b/g, '$1 publish'],
]

/**
 * The first word of each line stands for the whole line. Each entry has to be a single word,
 * because lines are split at spaces; longer expressions belong in `PHRASES`.
 */
const SYNONYMS = [
  'not no never nothing inte inga ingen inget ingenting aldrig',
  'remove disconnect erase trash bort slänga',
  'publish publicera',
  'post inlägg',
  'instagram insta ig',
  'facebook fb',
  'message dm meddelande',
  'answer reply respond svara',
  'conversation chat konversation chatt',
  'customer client kund',
  'colleague personal staff employee kollega anställd',
  'picture photo image foto bild pic',
  'video film',
  'phone mobile iphone mobil telefon',
  'email mail mejl',
  'lösenord lösen',
  'change byta bytt ändra',
  'logo logotyp',
  'workspace arbetsyta business företag salon salong gym café',
]

/** The endings of words. Without them, "booked" and "booking" are both "book". A stem need not be a real word. */
const ENDING =
  /(?:arna|erna|orna|ande|ing|ies|ade|are|ar|er|or|en|et|ed|es|a|e|s|y|(?<=[aeiouyåäö]|ig|sk)[nt])$/
/**
 * Stops the cutting before too little is left: "svara" becomes "svar", but not "sv".
 */
const MIN_STEM_LENGTH = 3

/**
 * Cuts one ending at a time until none is left: "bookings", "booking", "book".
 */
function removeEndings(word: string): string {
  const stem = word.replace(ENDING, '')
  return stem === word || stem.length < MIN_STEM_LENGTH ? word : removeEndings(stem)
}

const SYNONYM_STEMS = new Map(
  SYNONYMS.flatMap((line) => {
    // The synonyms are stemmed as well, since `stemOf` looks them up by stem. The first word isn't
    // a key itself: its own stem is already the result.
    const [first = '', ...others] = line.split(' ').map(removeEndings)
    return others.map((other) => [other, first] as const)
  }),
)

/**
 * The order matters, as the map knows only stems. "Svara" is cut to "svar", which then becomes
 * "answ", the stem of "answer".
 */
function stemOf(word: string): string {
  const stem = removeEndings(word)
  return SYNONYM_STEMS.get(stem) ?? stem
}

/**
 * The phrases are written in lower case and run in their order, each on the result of the one
 * before. "E-posta" has to become "mejla" before the rule for "posta" could turn it into
 * publishing. From there, stemming and synonyms lead to "email".
 */
export function extractWordStems(text: string): Set<string> {
  const plain = PHRASES.reduce(
    (result, [phrase, replacement]) => result.replace(phrase, replacement),
    text.toLowerCase(),
  )
  // A word needs at least one letter: "2fa" counts, "24" doesn't.
  const words = plain.match(/\p{N}*\p{L}[\p{L}\p{N}]*/gu) ?? []
  // Stop words are compared in full, before their endings go, so the list needs every form of a
  // word. The set makes a repeated word count once.
  return new Set(words.filter((word) => !STOP_WORDS.has(word)).map(stemOf))
}
