/*
 * Turns requests in English or Swedish, such as "make it shorter" or "add that we open at 8", into
 * changes that can later be applied to a text. The string constants are pieces of regular
 * expressions that are assembled into commands, and a command's build function receives the named
 * groups of its match. Matching and rewriting are separate steps: a match yields a `TextChange`
 * holding a function, and `applyTextChange` runs that function once the text and its language are
 * known. The order of the commands carries meaning, since narrow patterns stand before broad ones
 * that would also accept the same request. Many pieces are shared, so a word added to one of them
 * affects several commands.
 */
import type { Locale } from '../../../shared/locales.ts'
import { oneOf } from './oneOf.ts'
import { buildCommand, type Command } from './parseChanges.ts'
import {
  addEmoji,
  addHashtags,
  addQuestion,
  addWords,
  changeQuotes,
  lengthen,
  makeCalmer,
  makePlayful,
  makeWarmer,
  removeEmoji,
  removeExclamations,
  removeHashtags,
  removeQuestions,
  removeSentence,
  removeSentencesAbout,
  rephrase,
  replaceWords,
  shorten,
  startWith,
  startWithQuestion,
  toSentence,
} from './rewriteText.ts'

/** Returns undefined if the text lacks what should change. `words` is what the member wants to add. */
type Rewrite = (text: string, lang: Locale, words: string) => string | undefined

/** `isEverywhere`: in an e-mail, the change concerns each of its texts, and not only one of them. */
export interface TextChange {
  /**
   * A fixed tag that tells a text change from the other kinds of change that can share a list of
   * commands with it.
   */
  kind: 'text'
  /**
   * A function and not a finished text, because the change is built from the request alone. It may
   * also return the same text, as `shorten` does when nothing can go; undefined is for a request
   * that can't be met.
   */
  rewrite: Rewrite
  /**
   * Kept beside `rewrite` and handed to it on use. The changes from `addWith` read that argument
   * and hold no copy of their own, so replacing `words` before the change is applied also changes
   * what is added.
   */
  words?: string
  /**
   * Set for removing hashtags, emoji and exclamation marks and for replacing words. Additions
   * leave it unset, so that a new sentence isn't asked for in each text of an e-mail.
   */
  isEverywhere?: boolean
}

/**
 * Takes just the two fields it needs, and passes an empty string for changes that add no words. An
 * undefined result goes straight to the caller, who must handle it.
 */
export const applyTextChange = (
  text: string,
  { rewrite, words = '' }: Pick<TextChange, 'rewrite' | 'words'>,
  lang: Locale,
) => rewrite(text, lang, words)

/**
 * Makes a build function that ignores the matched groups, for commands where the match itself says
 * everything. Each match gets a new object, so altering one change leaves the others alone.
 */
const rewriteWith =
  (rewrite: Rewrite, isEverywhere = false) =>
  (): TextChange => ({
    kind: 'text',
    rewrite,
    isEverywhere,
  })

/**
 * Strips at most one straight quotation mark from each end and leaves those inside. The two ends
 * are independent, so a mark at only one end goes too.
 */
const removeQuotes = (words: string) => words.replace(/^"|"$/g, '')

/**
 * For commands that add the member's own words. A pattern with two alternatives can't use the same
 * group name in both here, so one is called `quoted`: in `put "Hi" first` the group `words` is
 * undefined and falls back to `quoted`. The default works only because `quoted` is destructured
 * first.
 */
const addWith =
  (rewrite: (text: string, words: string) => string | undefined): Command<TextChange>['build'] =>
  ({ quoted = '', words = quoted }) => ({
    kind: 'text',
    // Quotation marks come off here and not when the change is built, so `words` on the change
    // still has them, and words that were swapped in later are treated alike.
    rewrite: (text, _, added) => rewrite(text, removeQuotes(added)),
    words,
  })

/**
 * Tells "the text lacks these words" apart from success, which `replaceWords` alone doesn't.
 * Replacing "8" with "9" in "We open at 7" leaves the text as it was and so gives undefined.
 */
function replaceOrFail(text: string, old: string, words: string): string | undefined {
  // With empty `words`, this removes the old ones and tidies the spaces and punctuation around
  // them.
  const next = replaceWords(text, removeQuotes(old), removeQuotes(words))
  return next === text ? undefined : next
}

/**
 * Unlike `addWith`, this holds both strings in the function and sets no `words` on the change, so
 * the third argument of `rewrite` plays no part.
 */
const buildReplacement = (old = '', words = ''): TextChange => ({
  kind: 'text',
  rewrite: (text) => replaceOrFail(text, old, words),
  isEverywhere: true,
})

/**
 * Passes on the whole request, because only the text can show which quote is old and which is new.
 * For `Change "Write to us" to "Call us"`, the quote that the text lacks, "Call us", replaces the
 * one it has, in whichever order they came. If the text has all the quotes, they are removed.
 */
const changeQuoted = (request: string): TextChange => ({
  kind: 'text',
  rewrite: (text) => changeQuotes(text, request),
  isEverywhere: true,
})

/**
 * One tone or length, with the words that ask for it. Each list is a bare alternation without
 * parentheses of its own, so whoever uses it must wrap it in a group. The lists also serve
 * `readRemark`, which looks for them inside freer remarks.
 */
interface Style {
  rewrite: Rewrite
  /** Words such as "shorter", which ask for the style by themselves. */
  more: string
  /** Words such as "short", as in "make it short" and "a short post". */
  plain: string
  /** Words such as "long", as in "too long" and "not so long". */
  opposite: string
}

/**
 * "short" and "kort" stand in `more` as well as in `plain`, so the bare word is enough. "long" in
 * the next style has no such entry and needs a word such as "make" before it.
 */
export const SHORTER: Style = {
  rewrite: shorten,
  more: 'short|kort|fewer words|färre ord|to the point|one sentence|en (?:enda )?mening|simpler|enklare|rakare|shorter|briefer|shorten|cut|kortare|korta(?: ner| ned)?|less text|mindre text',
  plain: 'short|brief|quick|korta?|kort',
  opposite: 'long|wordy|much text|långt?|långa|mycket text',
}

/**
 * The same word can serve two styles, and the words before it decide. "Make it serious" finds
 * "serious" in `plain` and makes the text calmer, while "too serious" finds it in `opposite` and
 * makes it playful. Where two styles do match, the earlier one is taken.
 */
export const STYLES: Style[] = [
  SHORTER,
  {
    rewrite: lengthen,
    more:
      'longer|more salesy|catchier|mer säljande|mer säljigt|write (?:a bit |some )?more|' +
      'skriv (?:lite )?mer|more text|more details?|längre|mer text|fler detaljer|' +
      'utförligare|(?:add )?a call to action|(?:lägg till )?en uppmaning',
    plain: 'long|detailed|långt?|utförligt?',
    opposite: 'short|brief|kort|korta',
  },
  {
    rewrite: makeWarmer,
    more: 'warmer|friendlier|nicer|kinder|sweeter|varmare|vänligare|trevligare|finare|gladare|mysigare',
    plain:
      'casual|relaxed|avslappnat|warm|friendly|nice|kind|sweet|personal|heartfelt|varmt?|vänligt?|trevligt?|fint?|personligt?|mysigt?|gulligt?',
    opposite: 'formal|stiff|cold|formellt?|stelt?|kallt?',
  },
  {
    rewrite: makePlayful,
    more: 'funnier|livelier|roligare|lekfullare|piggare|skojigare|with energy|med energi|med glimten i ögat',
    plain:
      'fun|funny|playful|humorous|energetic|energy|cheerful|lively|happy|witty|cool|' +
      'roligt?|kul|lekfullt?|skojigt?|piggt?|glatt?|skämtsamt?|energi|glädje|joy',
    opposite: 'boring|dull|dry|serious|tråkigt?|torrt?|allvarligt?',
  },
  {
    rewrite: makeCalmer,
    more: 'calmer|tone it down|lugnare|stramare',
    plain: 'formal|serious|professional(?:ly)?|calm|formellt?|seriöst?|proffsigt?|professionellt?|lugnt?',
    opposite: 'salesy|pushy|silly|loud|happy|säljigt?|påträngande|larvigt?|tramsigt?',
  },
]

/**
 * The ways to refer to the text as a whole. Besides allowing "shorten the post", it keeps "remove
 * it" from being read as a wish to delete the word "it".
 */
export const IT =
  '(?:it|(?:this|that)(?: one)?|them|everything|all(?: (?:of them|(?:of )?(?:the )?posts))?|' +
  '(?:(?:the|this|whole|entire) )*(?:posts?|texts?|drafts?|' +
  'captions?|e-?mails?|newsletters?|intro|introduction)|' +
  '(?:hela )?(?:den här|det här|den|det|dem|dom|allt|alla(?: inläggen?)?|(?:det )?inlägg(?:et|en)|' +
  'text(?:en|erna)|utkastet|mejl(?:et|utkast(?:et)?)?|mailet|nyhetsbrevet|inledning(?:en)?|introt?))'
/** Words that say nothing about the style itself. */
const FILLER =
  `(?:${IT}|(?:it|that)['’]s|fix|fixa|så|make|keep|write|let|have|be|sounds?|feels?|the|an?|some|something|` +
  'tone|text|post|style|gör|göra|håll|hålla|skriv|skriva|låt|låta|låter|känns|vara|bli|' +
  'blir|blev|få|får|gärna|may|att|ha|något|nåt|en|ett|ton(?:en)?|stil|bit|little|lot|much|even|way|slightly|' +
  'lite|litet|mycket|ännu|is|are|är|can|could|should|kan|ska|in|with|i|med|på|way|sätt)'
/**
 * One of these must come before a `plain` word, so that merely mentioning "fun" or "nice" isn't a
 * request. Several are fillers too; in "make it fun" the leading fillers give "make" back so that
 * it can count here.
 */
const ASKS_FOR = '(?:make|keep|write|let|something|more|tone|gör|göra|håll|skriv|något|nåt|mer|mera|ton)'
/**
 * What turns an `opposite` word into a request. "sounds" and "feels" belong here although they
 * negate nothing, since "sounds boring" is a complaint by itself.
 */
const NOT = "(?:not|so|sounds|feels|låter|känns|less|too|don['’]?t make|isn['’]?t|inte|mindre|för|alltför|så)"

/**
 * In "make it a bit less formal", the fillers take "make it a bit", `NOT` takes "less", and
 * "formal" is an opposite of the warm style, so the result is `makeWarmer`. Fillers may also
 * follow the style word.
 */
const styleCommands = STYLES.map(({ rewrite, more, plain, opposite }) =>
  buildCommand(
    `(?:${FILLER} )*(?:(?:${more})(?: ${IT})?|` +
      `(?:${plain}) (?:tone|style|ton|stil)|${ASKS_FOR} (?:${FILLER} )*(?:${plain})|` +
      `${NOT} (?:(?:${FILLER}|${NOT}) )*(?:${opposite}))(?: ${FILLER})*`,
    rewriteWith(rewrite),
  ),
)

/**
 * Takes in complaints such as "too many" besides orders to remove. The article after it is
 * consumed here, so the patterns that follow can begin with the noun.
 */
const WITHOUT =
  "(?:(?:use|använd) )?(?:without|no|(?:i )?(?:don['’]t|do not) want|jag vill inte ha(?: med)?|" +
  "(?:(?:there are|det är) )?(?:too many|för många)|do not use|don['’]?t use|använd inte|" +
  'remove|delete|drop|skip|cut|lose|get rid of|take (?:out|away)|utan|inga|ingen|ta (?:bort|ut)|stryk|' +
  'skippa|hoppa över)(?: (?:using|att använda))?(?: (?:the|that|an?|any|all(?: the)?|alla|några|den|det))?'
/**
 * Has loose words such as "with", "use" and "have", so it is used only where a hashtag, an emoji
 * or a question must follow. Free wording goes through the stricter `ADD_TEXT`.
 */
const ADD =
  '(?:add|put|sätta?|include|insert|put in|with|use|have|give (?:it|me)|' +
  'throw in|pop in|släng in|lägga? till|lägga? in|ta med|ha med|använd|med|sätt in)'
/** Ways to name the people who read a text. */
export const READERS =
  '(?:(?:all|our|my|the|alla|våra|mina|de) )*(?:stamkunder|people|everyone|everybody|followers|customers|clients|guests|members|' +
  'readers|regulars|subscribers|visitors|students|patients|parents|them|folk|' +
  'stammisar|prenumeranter|besökare|föräldrar|patienter|elever|alla|följar(?:e|na)|' +
  'kund(?:er|erna)|gäst(?:er|erna)|medlem(?:mar|marna)|läsar(?:e|na)|dem)'
/**
 * Begins with its own space and isn't optional by itself; most users add a question mark. Where it
 * is required, it is what makes a broad pattern acceptable: "write bring a mat at the end" gives
 * the words "bring a mat".
 */
const AT_THE_END =
  '(?: (?:to it|till det|somewhere|någonstans|in there|last|at the bottom|längst ner|at the end|to the end|sist|på slutet|i slutet|till slut|' +
  '(?:to|in) the (?:e-?mail|post|text)|i (?:mejlet|inlägget|texten)))'
/**
 * A bare "put" counts only before "in the", and the lookahead leaves that phrase for the optional
 * group. In "put in the post that we open at 8", "in the post" is thus skipped and doesn't end up
 * among the words. The check for a following letter keeps "add" from matching in "address".
 */
const ADD_TEXT =
  '(?:add|include|insert|put(?= in the )|put in|mention|lägga? till|lägga? in|skriva? (?:in|med|dit)|(?:ta|ha|få) med|nämn)(?!\\p{L})' +
  '(?: (?:to|in) the (?:e-?mail|post|text)| i (?:mejlet|inlägget|texten))?'
/** As in "Add a line at the end saying that we open at 8". */
export const A_LINE =
  `(?:an?|some|en|ett|lite) (?:line|sentence|bit|text|rad|mening|stycke)(?:${AT_THE_END})?` +
  ` (?:saying|that says|telling ${READERS}|to|about|om)(?: that| att| to)?`
/**
 * Used for both questions and free words. The question commands come first, so "start with a
 * question" gives a real question and not the sentence "A question."
 */
const START_WITH = '(?:start|begin|open|börja)(?: it| den| det)? (?:with|med)'
const END_WITH = '(?:end|finish|close|avsluta|sluta)(?: it| den| det)? (?:with|med)'

/**
 * A member speaks about the readers, but the text speaks to them. Keys must be in lower case,
 * because the lookup lowers each word first.
 */
const YOURS: Record<string, string> = { their: 'your', theirs: 'yours', they: 'you', deras: 'er', de: 'ni' }

/**
 * Looks up whole runs of letters, so "their" isn't replaced inside "theirs". A replaced word comes
 * out in lower case, which suits its place after "Tell us" in `askReaders`.
 */
export const addressReaders = (words: string): string =>
  words.replace(/\p{L}+/gu, (word) => YOURS[word.toLowerCase()] ?? word)

/** "Ask people what their favourite is" becomes "Tell us what your favourite is!" */
export const askReaders = (order: string, question: string): string =>
  `${/^fråga/i.test(order) ? 'Berätta gärna' : 'Tell us'} ${addressReaders(question).replace(/[.?!]+$/, '')}!`

/** As in "fewer emojis" and "take the hashtags off". */
const FEWER = `(?:${WITHOUT}|(?:(?:use|använd) )?(?:less|fewer|färre|mindre)|take the)`
/**
 * Both parts are optional, so this also matches nothing at all. Whatever follows "from" or "in" is
 * accepted and then ignored.
 */
const FROM_IT = '(?: (?:off|out|away|bort))?(?: (?:in|of|from|i|på|från) .+)?'

/** Changes that can also be part of a request for a new text. */
export const WISH_COMMANDS: Command<TextChange>[] = [
  ...styleCommands,
  buildCommand(`${FEWER} (?:#|hash ?tag)\\p{L}*${FROM_IT}`, rewriteWith(removeHashtags, true)),
  buildCommand(
    `(?:(?:${ADD} (?:\\p{L}+ ){0,3}?)|(?:some |några )?(?:more|fler) |(?:\\S+ ){1,3})hash ?tag\\p{L}*(?: (?:till|too|också|(?:would be|vore) .*))?`,
    rewriteWith(addHashtags),
  ),
  buildCommand(`${FEWER} (?:emoji|smile|smiley|smilis)\\p{L}*${FROM_IT}`, rewriteWith(removeEmoji, true)),
  buildCommand(
    `${FEWER} (?:exclamation|utropstecken)\\p{L}*(?: marks?| points?)?${FROM_IT}`,
    rewriteWith(removeExclamations, true),
  ),
  buildCommand(
    `(?:${ADD} |(?:${ADD} )?(?:an?|one|some|more|many|a lot of|lots of|en|ett|någon|några|fler|lite|många|` +
      `mycket) )(?:\\p{L}+ )?(?:emoji|smiley|smilis|heart|hjärta)\\p{L}*(?: in| (?:after|efter|before|före) .*|${AT_THE_END}|` +
      ' (?:to it|till det|first|at the start|först|i början))?',
    rewriteWith(addEmoji),
  ),
  buildCommand(`${START_WITH} (?:a|en) (?:question|fråga)`, rewriteWith(startWithQuestion)),
  buildCommand(
    `(?:(?:ask|ställ|${ADD}|${END_WITH}) )?(?:a|en) (?:question|fråga)(?: (?:to|for|till) ${READERS})?${AT_THE_END}?(?: (?:so|så) .*)?`,
    rewriteWith(addQuestion),
  ),
  buildCommand(
    `(?<order>ask|fråga) (?!us |me |oss |mig )(?:${READERS} )?(?:for |about |om |efter )?(?<question>.+)`,
    ({ order = '', question = '' }) => ({
      kind: 'text',
      // The finished question is held here, not in `words`. Asking twice adds it once, because
      // `addWords` looks for the sentence first, also in its calmer form with a full stop in place
      // of the exclamation mark.
      rewrite: (text) => addWords(text, askReaders(order, question)),
    }),
  ),
]

/**
 * An optional opening that includes its own trailing space, so "another one" and "try another one"
 * both match.
 */
const TRY =
  '(?:(?:try|write|say|do|give me|have|(?:have you )?got|do you have|försök|prova|skriva?|göra?|säga?|har du|hitta på) )?'
/**
 * These lead to `rephrase`, which goes round a list of endings. In a text with none of them, the
 * first request appends `seeYou`, and the next one replaces that with `askUs`.
 */
const ANOTHER_VERSION = [
  `${TRY}(?:${IT} )?(?:again|once more|differently|igen|en gång till|på ett annat sätt)(?: in (?:a different|another) way)?`,
  `${TRY}(?:an?other|a different|a new|en annan|ett (?:nytt|annat))(?: (?:one|way|version|suggestion|go|variant|förslag))?`,
  `${TRY}(?:something|något|nåt) (?:else|better|annat|bättre)(?: förslag)?`,
  `(?:rewrite|redo|skriva? om|göra? om)(?: ${IT})?`,
  'start (?:again|over)|börja? om|inte så',
  `(?:i )?(?:(?:don['’]?t|do not) like|['’]m not keen on) ${IT}|jag gillar ${IT} inte(?: riktigt)?`,
].join('|')

/**
 * Counts only when a colon and the new words follow, which sets it apart from "make it shorter".
 * In "It should just say: We open at 8", the words after the colon become the entire text, "We
 * open at 8."
 */
const NEW_TEXT = oneOf(
  'start (?:again|over)|börja om|(?:new|ny) text|make it|change it to|gör det|ändra till',
  '(?:write|say|skriv|säg)(?: it)? (?:like this|this instead|this|så här|såhär|följande)(?: then| då)?',
  '(?:byt|ändra|change)(?: ut)? (?:it|den|det|texten|the text)(?: ut)? (?:to|till|mot)',
  '(?:should|ska)(?: (?:just|only|bara|det))* (?:say|be|read|stå|vara|säga)',
)

/** All changes to a text. The first match wins. */
export const TEXT_COMMANDS: Command<TextChange>[] = [
  // "Start again: We open at 8", "It should just say: We open at 8"
  buildCommand(
    `(?:.* )?${NEW_TEXT}: (?<words>.+)`,
    addWith((_, words) => toSentence(words)),
  ),
  ...WISH_COMMANDS,
  buildCommand(ANOTHER_VERSION, rewriteWith(rephrase)),
  // "It is boring", "Den var för lång"
  ...STYLES.map(({ rewrite, opposite }) =>
    buildCommand(
      `${IT} (?:is|was|sounds|feels|är|var|blev|låter|känns) (?:(?:${FILLER}|${NOT}) )*(?:${opposite})`,
      rewriteWith(rewrite),
    ),
  ),
  buildCommand(`${WITHOUT} (?:questions?|frågan|frågorna)`, rewriteWith(removeQuestions)),
  buildCommand(
    `(?:${ADD} (?:\\p{L}+ ){0,3}?|(?:(?:some|några) )?(?:hash ?tags? )?(?:like|typ) )?(?<words>#\\S+(?: #\\S+)*)`,
    addWith(addWords),
  ),
  // "Add a line saying bring your own mat"
  buildCommand(`(?:${ADD_TEXT} )?${A_LINE} (?<words>.+)`, addWith(addWords)),
  buildCommand(
    `(?:wish|write|put|önska|skriva?|sätta?) (?<words>.+)${AT_THE_END}(?: (?:too|as well|också))?`,
    addWith(addWords),
  ),
  // "It costs 20 pounds, add that"
  buildCommand(
    '(?<words>.+), (?:and |och )?(?:add|write|say|put|mention|lägga?(?: till| in)?|skriva?(?: in| dit)?|säga?|ta med) (?:it|this|that|det)(?: in| too)?',
    addWith(addWords),
  ),
  // `Change "Write to us" to "Call us"`
  buildCommand('(?<request>[^"]*"[^"]+"[^"]+"[^"]+".*)', ({ request = '' }) => changeQuoted(request)),
  // "Put our phone number in: 01904 555 123"
  buildCommand(
    '(?:put|sätt) (?!.*(?:emoji|smil))(?<words>.+?) (?:in|dit)(?<more>: .+)?',
    ({ words = '', more = '' }) => addWith(addWords)({ words: words + more }),
  ),
  buildCommand(
    `(?:${WITHOUT}|take (?:the|that)) (?:last|sista) (?:sentence|line|bit|meningen|raden|biten)(?: out| away)?`,
    rewriteWith((text) => removeSentence(text, 'last')),
  ),
  buildCommand(
    `${WITHOUT} (?:first|första) (?:sentence|line|meningen|raden)`,
    rewriteWith((text) => removeSentence(text, 'first')),
  ),
  // "Remove the part about the price"
  buildCommand(
    `${WITHOUT} (?:(?:bit|part|sentence|line|everything|anything|allt|det|` +
      'delen|meningen|raden)(?: at the (?:end|start)| på slutet| i början)? (?:about|with|that says|om|med)|that|att) (?<about>.+)',
    ({ about = '' }) => ({ kind: 'text', rewrite: (text) => removeSentencesAbout(text, about) }),
  ),
  buildCommand(`${START_WITH}:? (?<words>.+)|(?:put|sätt) (?<quoted>.+) (?:first|först)`, addWith(startWith)),
  buildCommand(`${END_WITH}:? (?<words>.+)`, addWith(addWords)),
  buildCommand(
    '(?:replace|change|swap|byt(?: ut)?|ändra|ersätt) (?:(?:the )?words? |' +
      'orde[tn] )?(?<old>.+?) (?:with|to|for|mot|till|med) (?<words>.+?)' +
      '(?: (?:in the|i) (?:e-?mail|post|text|mejlet|inlägget|texten))?|' +
      '(?:it says |det står )?(?<oldQuote>"[^"]+"),? (?:it |det )?(?:should|ska)(?: just| only| bara)? (?:be|say|vara|stå) (?<newQuote>.+)|' +
      '(?:.* )?(?:write|says?|put|skriva?|säga?) (?<newWords>.+?) (?:instead of|i ?stället för) (?<oldWords>.+)',
    ({ old, oldQuote = old, oldWords = oldQuote, words, newQuote = words, newWords = newQuote }) =>
      buildReplacement(oldWords, newWords),
  ),
  buildCommand(
    `(?:(?:${ADD_TEXT}|` +
      '(?:say|write|säga?|skriva?)(?= (?:(?:that|att) )?(?:it|they|det|den|de|dom) (?!more |mer |as |som ))|' +
      '(?:say|säga?)(?= (?:(?:that|att) )?(?:we|you|people|customers|the|our|vi|vår|ni|man|folk) )|' +
      '(?=(?:that|att) (?!should|is|was|ska|är|var)))(?: ?(?:that|att)|:)? ?(?!not |inte |.*(?:in|på) (?:english|swedish|german|engelska|svenska|tyska)|.*(?:photo|picture|image|video|' +
      'bild|foto|film)(?:er|en|s)?$| ?(?:it|this|that|det)$|(?:an?|one|another|ett) (?:\\p{L}+ )?(?:post|inlägg|about|' +
      `on|om|på) )(?<words>.+?)|(?:write|say|skriv|säg):? (?<quoted>"[^"]+"))${AT_THE_END}?`,
    addWith(addWords),
  ),
  buildCommand(
    `(?:(?:${WITHOUT}|(?:it|det) (?:should not|shouldn['’]?t|ska inte) (?:say|stå))(?: (?:the )?(?:words?|sentence|line|ordet|orden|meningen|raden))? (?!${IT}$|har |one )(?<gone>.+?)(?: (?:bit|part|line|sentence))?|` +
      '(?:leave|take) (?:the )?(?<left>.+) out)' +
      '(?: (?:from|at|in|i|från|ur) (?:the )?(?:start|beginning|end|text|post|början|slutet|texten|inlägget))?',
    ({ gone = '', left = gone }) => ({
      kind: 'text',
      // Empty `words` means removal. "Leave the parking out" sets only the group `left`, and "Free
      // parking nearby" becomes "Free nearby"; other phrasings set `gone`, which `left` falls back
      // to. A text without the words gives undefined.
      rewrite: (text) => replaceOrFail(text, left, ''),
    }),
  ),
  // `Drop the "Hello" bit`
  buildCommand('(?<request>[^"]*"[^"]+".*)', ({ request = '' }) => changeQuoted(request)),
  // "The chairs are blue, not red"
  buildCommand(
    "(?:.* )?(?:is|are|says?|on|it['’]?s|är|på|stå|säga) (?<words>[^\\s,]+)(?: then| då)?,? (?:not|inte) (?<old>\\S+(?: \\S+)?)",
    ({ old, words }) => buildReplacement(old, words),
  ),
]
