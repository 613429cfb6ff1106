import { oneOf } from './oneOf.ts'
import { type Clause, COURTESY_BEFORE, type Command, parseChanges } from './parseChanges.ts'
import { addWords, rephrase } from './rewriteText.ts'
import { STYLES, type TextChange } from './textCommands.ts'

const anyOf = (words: string) => new RegExp(`(?<!\\p{L})(?:${words})(?!\\p{L})`, 'iu')

const STYLE_REMARKS = STYLES.map(({ rewrite, more, plain, opposite }) => ({
  rewrite,
  pattern: anyOf(
    `${more}|(?:more|bit|mer|mera|lite) (?:of )?(?:${plain})|` +
      `(?:less|not so|too|bit|very|so|sounds?|feels?|mindre|för|lite|låter|känns|så) (?:\\p{L}+ )?(?:${opposite})`,
  ),
}))

/** As in "We open at 7 now", "The card is free" and "10% off for members". */
export const IS_FACT = new RegExp(
  "^(?:someone|somebody|någon|we|our|they|she|he|her|his|there|it['’]?s|everyone|vi|vår[at]?|våra|de|dom|hon|han|man|det (?:är|finns|kostar|går|blir)|alla)(?!\\p{L})|" +
    '^(?:(?:the|den|det|de) )?(?:\\p{L}+ ){1,3}(?:is|are|has|have|costs?|starts?|opens?|closes?|är|har|kostar|heter|börjar|öppnar|stänger|finns|gör)(?!\\p{L})|' +
    "^(?!that)\\S+['’]s |[£€$%]|\\d (?:kr|kronor|euros?|pounds?)(?!\\p{L})|\\d{5}|\\d \\d{3}",
  'iu',
)

/** As in "Say that they are gluten-free" and "It costs 20 pounds, stick that in". Only the rest is for the readers. */
const SAY =
  /^(?:.*(?<!(?:n['’]?t|never|not|to|aldrig|inte)) )?(?:(?:say|säga?|tell (?:him|her|them|people)|(?<=\S )skriva?(?= att)) (?!to |till |aldrig )|(?:få|ta) med (?=att ))(?:(?:that|att) )?/iu
const ADD_THAT =
  /,? (?:and |och )?(?:(?:stick|put|get|squeeze|pop|add|mention) (?:that|it|this)(?: in| somewhere| too)*|(?:få|ta|lägga?|skriva?) (?:in|med|till) det.*|det (?:måste|ska|får) .*)$/iu
/** As in "It is Main Road, not Main Street". */
const NOT_THE_OLD_WORDS = /,? (?:not|inte) \S+(?: \S+)?$/iu

/** As in "Not sure about the first line" and "Sounds like a robot wrote it". */
const DOUBTS = anyOf(
  "not (?:sure|keen|me|us|quite|really|right|what)|(?:don['’]?t|never|wouldn['’]?t) (?:like|love|say|use)|" +
    'sounds?|feels?|reads|weird|odd|robot|boring|cheesy|posh|preachy|the same|point of view|' +
    'vet inte|inte (?:riktigt|säker|alls)|säger aldrig|låter|känns|konstigt?|tråkigt?|likadant?a?|som om',
)

/** "It is done. Now change the start" is not for the readers. */
const HAS_INSTRUCTION = new RegExp(
  oneOf(
    '\\?|(?:can you|kan du) |(?:i (?:want|need)|vill jag ha|behöver jag) |should (?:say|be) |ska (?:bara )?stå ',
    '(?:^|[.!?,] |but |now |men |nu )' +
      '(?:add|bin|change|delete|drop|make|move|put|remove|take|write|' +
      'byt|flytta|lägg|radera|skriv|släng|sätt|ta bort|ändra) ',
  ),
  'iu',
)

/** As in "Remove the price" if the text has none. */
const REMOVES = /^(?:remove|delete|drop|skip|cut|leave|take out|ta bort|stryk|skippa)(?!\p{L})/iu

/** Whether a member wants these words in the text, as in "Say that they are gluten-free". */
export const saysWords = (text: string): boolean => SAY.test(text)

/**
 * What a member means who says something about the text that was just shown, but none of the known changes: it should
 * sound different, or tell the readers a fact.
 */
export function readRemark(remark: string): Clause<TextChange>[] {
  const rewriteWith = (rewrite: TextChange['rewrite']): Clause<TextChange> => ({
    text: remark,
    change: { kind: 'text', rewrite },
  })
  if (REMOVES.test(remark)) return [rewriteWith((text) => text)]
  // "Highlights for short hair cost 90 euros" says nothing about the style.
  const style = !/\d/.test(remark) && STYLE_REMARKS.find(({ pattern }) => pattern.test(remark))
  if (style) return [rewriteWith(style.rewrite)]
  const words = remark
    .replace(COURTESY_BEFORE, '')
    .replace(SAY, '')
    .replace(ADD_THAT, '')
    .replace(NOT_THE_OLD_WORDS, '')
  const isForReaders = [SAY, ADD_THAT, NOT_THE_OLD_WORDS].some((pattern) => pattern.test(remark))
  if (!isForReaders && DOUBTS.test(remark)) return [rewriteWith(rephrase)]
  if (HAS_INSTRUCTION.test(words) || (!isForReaders && !IS_FACT.test(words))) return [{ text: remark }]
  return [
    { text: remark, change: { kind: 'text', rewrite: (text, _, added) => addWords(text, added), words } },
  ]
}

export const parseChangesOrRemark = <Change extends { words?: string }>(
  text: string,
  commands: Command<Change | TextChange>[],
  isRemark: boolean,
): Clause<Change | TextChange>[] => (isRemark ? readRemark(text) : parseChanges(text, commands))
