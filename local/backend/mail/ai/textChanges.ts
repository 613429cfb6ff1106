/*
 * Carries out wishes about the wording of an e-mail: shortening it, adding a greeting and a
 * friendly end, or applying a given rewrite at a chosen place. Each wish picks its text blocks,
 * preferring the selected ones, and returns the work with a new e-mail and a message, or with a
 * problem to report. It returns the same work if nothing had to change, and plainWish returns
 * undefined if it cannot apply the wish. Rich text passes through PlainParagraphs as plain text
 * and back. Unchanged blocks and e-mails stay the same objects, and the `===` checks depend on
 * that.
 */
import { walkMailBlocks } from '../../../../shared/mail/document/mailBlocks.ts'
import {
  isTagRun,
  type MailBlock,
  type MailDocument,
  type MailParagraph,
  type MailRun,
  type TextBlock,
} from '../../../../shared/mail/document/mailDocument.ts'
import type { Language } from '../../../language.ts'
import type { Wish } from '../../manager/agent/changes/wishes.ts'
import {
  bodyTexts,
  isBodyText,
  type MailWish,
  type MailWork,
  selectedTexts,
  withBlock,
  wordsOfBlock,
} from './editing.ts'
import { isGreeted, lettered, letterOf, shorterLetter, WARM_CLOSING, withClosing } from './letterText.ts'
import { PlainParagraphs } from './wholePieces.ts'

/**
 * Messages to the user, chosen by `around.lang`. Words that go into the e-mail follow
 * `around.mailLang`, which may differ.
 */
interface Texts {
  shorter: string
  shorterIntro: string
  warmer: string
  noText: string
  shortAlready: string
}

const TEXTS: Record<Language, Texts> = {
  en: {
    shorter: 'The text is shorter now.',
    shorterIntro: 'The intro is shorter now.',
    warmer: 'The email sounds warmer now.',
    noText: 'There is no text yet. Write a few words first.',
    shortAlready: 'There is no whole sentence to leave out, and I cannot write a new one.',
  },
  sv: {
    shorter: 'Texten är kortare nu.',
    shorterIntro: 'Inledningen är kortare nu.',
    warmer: 'Mejlet låter varmare nu.',
    noText: 'Det finns ingen text än. Skriv några ord först.',
    shortAlready: 'Det finns ingen hel mening att ta bort, och jag kan inte skriva en ny.',
  },
}

/**
 * Appends to a copy of the earlier messages. Only `mail` and `told` are carried over, so a problem
 * set on the earlier work is dropped.
 */
export const done = (work: MailWork, mail: MailDocument, told: string): MailWork => ({
  mail,
  told: [...work.told, told],
})

/**
 * Returns undefined to leave the text alone. The second argument lets a rewrite ask what a part of
 * the plain text contains.
 */
type Rewrite = (text: string, paragraphs: PlainParagraphs) => string | undefined

/** The same block where nothing in it changes. */
export function rewrittenBlock(block: TextBlock, rewrite: Rewrite): TextBlock {
  // The same instance must make the text and turn it back, as it was built from this block's
  // paragraphs.
  const paragraphs = new PlainParagraphs(block.paras)
  const text = rewrite(paragraphs.text, paragraphs)
  return text === undefined || text === paragraphs.text
    ? block
    : { ...block, paras: paragraphs.paragraphsOf(text) }
}

const rewriteBlocks = (mail: MailDocument, blocks: TextBlock[], rewrite: Rewrite): MailDocument =>
  blocks.reduce((changed, block) => {
    const next = rewrittenBlock(block, rewrite)
    // Skipping unchanged blocks returns the very same `mail` when no block changes, which callers
    // test for.
    return next === block ? changed : withBlock(changed, next)
  }, mail)

/** What an e-mail begins with, up to the first thing that is no text or picture. */
function introOf(mail: MailDocument): TextBlock[] {
  const first = mail.blocks.findIndex(isBodyText)
  if (first < 0) return []
  const rest = mail.blocks.slice(first)
  // For text, image, text, button, text, the intro is the first two texts. Without a match the end
  // is -1, which must become undefined, or slice would drop the last block.
  const end = rest.findIndex(({ type }) => !['text', 'spacer', 'image'].includes(type))
  return rest.slice(0, end < 0 ? undefined : end).filter(isBodyText)
}

export const shorterText =
  (isIntro: boolean): MailWish =>
  (work, around) => {
    const texts = TEXTS[around.lang]
    const { mail } = work
    const selected = selectedTexts(mail, around)
    const wanted =
      selected.length > 0 ? selected : isIntro ? introOf(mail) : bodyTexts(mail, { inColumns: true })
    if (wanted.length === 0) return { ...work, problem: texts.noText }
    // `hasMoreThanWords` is taken out of its object and called alone, so it must not rely on
    // `this`.
    const shorten: Rewrite = (text, { hasMoreThanWords }) => shorterLetter(text, hasMoreThanWords)
    // Of an intro in several blocks, the first that has something to spare is enough.
    const longer = wanted.filter((block) => rewrittenBlock(block, shorten) !== block)
    const changed = rewriteBlocks(mail, isIntro ? longer.slice(0, 1) : longer, shorten)
    if (changed === mail) return { ...work, problem: texts.shortAlready }
    // A selection takes precedence over the intro, so the message then speaks of the text in
    // general.
    return done(work, changed, isIntro && selected.length === 0 ? texts.shorterIntro : texts.shorter)
  }

/**
 * `greetingIn` hands out these shared arrays themselves, so they must not be modified in place.
 */
const GREETING: Record<Language, MailRun[]> = {
  en: [{ t: 'Hi ' }, { tag: 'first_name', fb: 'there' }, { t: '!' }],
  sv: [{ t: 'Hej ' }, { tag: 'first_name', fb: 'du' }, { t: '!' }],
}

/** A greeting by name, as the first paragraph. */
export const greetingIn = (lang: Language): MailParagraph => GREETING[lang]

/** With a greeting by name and a friendly end, where the e-mail has none. */
export const warmerText: MailWish = (work, around) => {
  const texts = TEXTS[around.lang]
  const { mail } = work
  const bodies = bodyTexts(mail)
  const selected = selectedTexts(mail, around)
  // The greeting belongs to the first body text, the closing to the last selected or last body
  // text. Text in columns is used only if there is no other, and only for the closing.
  const [first, last] = [
    bodies[0],
    selected.at(-1) ?? bodies.at(-1) ?? bodyTexts(mail, { inColumns: true })[0],
  ]
  if (!last) return { ...work, problem: texts.noText }
  const [closing = ''] = around.style.text(WARM_CLOSING[around.mailLang]).split('\n\n')
  // Checks the whole e-mail, not just the selection, so a closing in another block prevents a
  // second one.
  const isClosed = walkMailBlocks(mail).some(([block]) => wordsOfBlock(block).includes(closing))
  const closed = isClosed ? mail : rewriteBlocks(mail, [last], (text) => withClosing(text, closing))
  const isMeant = first && (selected.length === 0 || selected.some(({ id }) => id === first.id))
  // Read from `closed`, not `mail`: if one block is both first and last, it already has the
  // closing, and the older copy would erase it.
  const current = isMeant && bodyTexts(closed)[0]
  const hasGreeting = walkMailBlocks(mail).some(([block]) => isGreeted(wordsOfBlock(block)))
  const greeted =
    !current || hasGreeting
      ? closed
      : withBlock(closed, { ...current, paras: [greetingIn(around.mailLang), ...current.paras] })
  return greeted === mail ? work : done(work, greeted, texts.warmer)
}

/** With the blanks around it, which part it from its neighbours. */
function withinBlanks(text: string, rewrite: (words: string) => string | undefined): string {
  const words = text.trim()
  if (!words) return text
  // Only blanks come before the trimmed words, so their first occurrence is where they begin. For
  // " hello " that is 1, and the blank on each side is kept.
  const start = text.indexOf(words)
  const next = rewrite(words)
  return next === undefined ? text : text.slice(0, start) + next + text.slice(start + words.length)
}

/** The block with every text in it rewritten on its own. Addresses and merge tags stay. */
function eachTextOf(block: MailBlock, rewrite: (text: string) => string): MailBlock {
  // The spread keeps a run's formatting and link, and only its words are replaced.
  const inRuns = (runs: MailRun[]) => runs.map((run) => (isTagRun(run) ? run : { ...run, t: rewrite(run.t) }))
  switch (block.type) {
    case 'heading':
      return { ...block, runs: inRuns(block.runs) }
    case 'text':
      return {
        ...block,
        paras: block.paras.map((paragraph) =>
          Array.isArray(paragraph) ? inRuns(paragraph) : { ...paragraph, items: paragraph.items.map(inRuns) },
        ),
      }
    case 'button':
      return { ...block, label: rewrite(block.label) }
    case 'post':
      return { ...block, caption: rewrite(block.caption) }
    default:
      return block
  }
}

/** Changes that are the same for posts: somebody's own words, a question at the end, no emoji. */
export const plainWish =
  ({ rewrite, told, place }: Extract<Wish, { kind: 'text' | 'words' }>): MailWish =>
  (work, around) => {
    const { mail } = work
    // Tells words that occur nowhere from words whose rewrite gives the same text: the first
    // returns undefined, the second the unchanged work.
    let isThere = false
    const change = (text: string) => {
      const next = rewrite(text, around.mailLang)
      isThere ||= next !== undefined
      return next
    }
    const selected = selectedTexts(mail, around)
    if (place === 'everywhere') {
      const each = (text: string) => withinBlanks(text, change)
      // Matching the parent too lets a selected columns block reach the blocks inside it.
      const isMeant = (id: string, parent: string | null) =>
        !around.selected || around.selected.id === id || around.selected.id === parent
      // The subject and preheader belong to no block, so they change only when nothing is
      // selected.
      const begun = around.selected
        ? mail
        : { ...mail, subject: each(mail.subject), preheader: each(mail.preheader) }
      // The walk reads the original e-mail while changes collect in `all`. Columns are skipped
      // because their inner blocks come up on their own, and writing the old container back could
      // undo changes inside it.
      const changed = walkMailBlocks(mail).reduce(
        (all, [block, parent]) =>
          block.type !== 'columns' && isMeant(block.id, parent)
            ? withBlock(all, eachTextOf(block, each))
            : all,
        begun,
      )
      if (!isThere) return undefined
      // Compares content, because the copies made above are new objects even where no word
      // changed.
      return JSON.stringify(changed) === JSON.stringify(mail) ? work : done(work, changed, told[around.lang])
    }
    const bodies = bodyTexts(mail)
    const target = selected[0] ?? bodies.at(place === 'start' ? 0 : -1)
    // Of several texts, nobody knows which one is to go.
    if (place === 'instead' && selected.length !== 1 && bodies.length !== 1) return undefined
    if (!target) return { ...work, problem: TEXTS[around.lang].noText }
    const changed = rewriteBlocks(mail, [target], (text) => {
      if (place === 'instead') return change(text)
      // Only the body of the letter is rewritten, so a question added at the end comes before the
      // signature, not after it. With "instead", the whole text is replaced.
      const letter = letterOf(text)
      const body = change(letter.body)
      return body === undefined ? undefined : lettered({ ...letter, body: body.trim() })
    })
    return changed === mail ? work : done(work, changed, told[around.lang])
  }
