/*
 * Turns requests such as "make it shorter" into changed mail documents. Each edit takes the
 * progress so far and a context, and returns new progress with a changed mail and one more
 * summary, the old progress with a problem text, or undefined if the request counts as not
 * understood. Text blocks are turned into plain text by PlainParagraphs, rewritten as strings and
 * turned back into paragraphs. Mails and blocks are copied instead of changed in place, and an
 * unchanged object has to come back as the same object, because several steps use `===` to find
 * out whether anything happened.
 */
import type { MainLanguage } from '../../../../shared/locales.ts'
import { walkMailBlocks } from '../../../../shared/mail/document/mailBlocks.ts'
import {
  isTagRun,
  MAIL_LIMITS,
  type MailBlock,
  type MailDocument,
  type MailParagraph,
  type MailRun,
  type TextBlock,
} from '../../../../shared/mail/document/mailDocument.ts'
import type { RequestedChange } from '../../manager/agent/changes/knownChanges.ts'
import { TOO_LONG } from '../../manager/agent/changes/textChanges.ts'
import {
  type EditContext,
  type EditProgress,
  getBlockText,
  isBodyText,
  listBodyTexts,
  listSelectedTexts,
  type MailEdit,
  mapBlocks,
  replaceBlock,
} from './editContext.ts'
import {
  addClosing,
  canHaveClosing,
  FRIENDLY_CLOSING,
  formatLetter,
  parseLetter,
  shortenLetter,
  startsWithGreeting,
} from './letterText.ts'
import { PlainParagraphs } from './placeholders.ts'

interface Texts {
  shorter: string
  shorterIntro: string
  warmer: string
  noText: string
  shortAlready: string
  tooLong: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    shorter: 'The text is shorter now.',
    shorterIntro: 'The intro is shorter now.',
    warmer: 'The email sounds warmer now.',
    noText: 'There is no text yet. Write a few words first.',
    shortAlready: 'There is no whole sentence to leave out, and I cannot write a new one.',
    tooLong: 'That would be too long for its place in the email.',
  },
  sv: {
    shorter: 'Texten är kortare nu.',
    shorterIntro: 'Inledningen är kortare nu.',
    warmer: 'Mejlet låter varmare nu.',
    noText: 'Det finns ingen text än. Skriv några ord först.',
    shortAlready: 'Det finns ingen hel mening att ta bort, och jag kan inte skriva en ny.',
    tooLong: 'Det skulle bli för långt för sin plats i mejlet.',
  },
}

/**
 * Builds the progress from these two fields alone, so a problem that an earlier edit reported is
 * not carried over.
 */
export const addChange = (progress: EditProgress, mail: MailDocument, summary: string): EditProgress => ({
  mail,
  summaries: [...progress.summaries, summary],
})

/**
 * Returning undefined means that the block stays as it is. The second argument tells a rewrite
 * more than the plain string can, such as whether there is rich content.
 */
type Rewrite = (text: string, paragraphs: PlainParagraphs) => string | undefined

/** Returns the same object if the text stays the same. */
export function rewriteBlock(block: TextBlock, rewrite: Rewrite): TextBlock {
  const paragraphs = new PlainParagraphs(block.paras)
  const text = rewrite(paragraphs.text, paragraphs)
  return text === undefined || text === paragraphs.text
    ? block
    : { ...block, paras: paragraphs.toParagraphs(text) }
}

/**
 * Finds the blocks by id, not by object, and passes the others through untouched. shortenText
 * compares the result with the mail that it passed in, so the identity of unchanged blocks matters
 * here.
 */
function rewriteBlocks(mail: MailDocument, blocks: TextBlock[], rewrite: Rewrite): MailDocument {
  const ids = new Set(blocks.map(({ id }) => id))
  return mapBlocks(mail, (block) =>
    block.type === 'text' && ids.has(block.id) ? rewriteBlock(block, rewrite) : block,
  )
}

/**
 * Collects the body texts from the first one up to the first block that isn't a text, a spacer or
 * an image. With the blocks text, image, text, button, text, the intro is the two texts before the
 * button.
 */
function findIntro(mail: MailDocument): TextBlock[] {
  const first = mail.blocks.findIndex(isBodyText)
  if (first < 0) return []
  const rest = mail.blocks.slice(first)
  const end = rest.findIndex(({ type }) => !['text', 'spacer', 'image'].includes(type))
  // findIndex gives -1 if nothing ends the intro. `slice(0, -1)` would then drop the last block,
  // so undefined is passed to keep the whole rest.
  return rest.slice(0, end < 0 ? undefined : end).filter(isBodyText)
}

export const shortenText =
  (isIntro: boolean): MailEdit =>
  (progress, context) => {
    const texts = TEXTS[context.lang]
    const { mail } = progress
    const selected = listSelectedTexts(mail, context)
    // A selection wins even if the intro was asked for. The summary below then speaks of the text
    // instead of the intro.
    const blocks =
      selected.length > 0 ? selected : isIntro ? findIntro(mail) : listBodyTexts(mail, { inColumns: true })
    if (blocks.length === 0) return { ...progress, problem: texts.noText }
    const shorten: Rewrite = (text, { hasRichContent }) => shortenLetter(text, hasRichContent)
    // A trial run: rewriteBlock returns the same object if nothing can be left out, so this keeps
    // the blocks that really get shorter.
    const shortenable = blocks.filter((block) => rewriteBlock(block, shorten) !== block)
    // For an intro, one block changes: the first that can be shortened, which may be the second
    // text if the first is a single sentence.
    const changed = rewriteBlocks(mail, isIntro ? shortenable.slice(0, 1) : shortenable, shorten)
    if (changed === mail) return { ...progress, problem: texts.shortAlready }
    return addChange(progress, changed, isIntro && selected.length === 0 ? texts.shorterIntro : texts.shorter)
  }

/**
 * Kept as runs instead of a string, so that the name is a tag run of its own and the whole
 * greeting can be put before the paragraphs of a block.
 */
const GREETING: Record<MainLanguage, MailRun[]> = {
  en: [{ t: 'Hi ' }, { tag: 'first_name', fb: 'there' }, { t: '!' }],
  sv: [{ t: 'Hej ' }, { tag: 'first_name', fb: 'du' }, { t: '!' }],
}

const toPlainText = (block: TextBlock): string => new PlainParagraphs(block.paras).text

export const getGreeting = (lang: MainLanguage): MailParagraph => GREETING[lang]

export const makeTextFriendlier: MailEdit = (progress, context) => makeFriendlier(progress, context)

/** Adds a greeting such as "Hi Anna!", but no closing words, because an intro isn't the end of the e-mail. */
export const makeIntroFriendlier: MailEdit = (progress, context) =>
  makeFriendlier(progress, context, { isIntro: true })

/**
 * Adds a closing and then a greeting, each only if the mail doesn't have one yet, so that asking
 * twice doesn't add them twice.
 */
function makeFriendlier(
  progress: EditProgress,
  context: EditContext,
  { isIntro = false } = {},
): EditProgress {
  const texts = TEXTS[context.lang]
  const { mail } = progress
  const bodies = listBodyTexts(mail)
  const selected = listSelectedTexts(mail, context)
  // The closing goes to the last selected text, else to the last body text that can have a
  // closing, else to the last body text, and finally to the first text inside columns.
  const [first, last] = [
    bodies[0],
    selected.at(-1) ??
      bodies.findLast((block) => canHaveClosing(toPlainText(block))) ??
      bodies.at(-1) ??
      listBodyTexts(mail, { inColumns: true })[0],
  ]
  if (!last) return { ...progress, problem: texts.noText }
  // The rules of the style can change the wording, so they are applied before the search for an
  // existing closing. The part before the first blank line is used, so the closing is one
  // paragraph.
  const [closing = ''] = context.style
    .applyRules(context.foreignTexts?.closing ?? FRIENDLY_CLOSING[context.mailLang])
    .split('\n\n')
  // An intro gets no closing, which is done by treating it as if it had one.
  const hasClosing = isIntro || walkMailBlocks(mail).some(([block]) => getBlockText(block).includes(closing))
  const mailWithClosing = hasClosing ? mail : rewriteBlocks(mail, [last], (text) => addClosing(text, closing))
  // If texts are selected, a greeting is added only if the first body text is among them, because
  // a greeting further down would make no sense.
  const canGreet = first && (selected.length === 0 || selected.some(({ id }) => id === first.id))
  // Read again from the mail with the closing. In a mail with one text, `first` and `last` are the
  // same block, and using the old `first` would lose the closing that was just added.
  const firstBlock = canGreet && listBodyTexts(mailWithClosing)[0]
  const hasGreeting = walkMailBlocks(mail).some(([block]) => startsWithGreeting(getBlockText(block)))
  const mailWithGreeting =
    !firstBlock || hasGreeting
      ? mailWithClosing
      : replaceBlock(mailWithClosing, {
          ...firstBlock,
          paras: [context.foreignTexts?.greeting ?? getGreeting(context.mailLang), ...firstBlock.paras],
        })
  return mailWithGreeting === mail ? progress : addChange(progress, mailWithGreeting, texts.warmer)
}

type TextChange = Extract<RequestedChange, { kind: 'text' | 'words' }>
type LimitedRewrite = (text: string, longest: number) => ReturnType<TextChange['rewrite']>

/** How many characters all changed texts of an e-mail may have together. */
const MAX_ADDED_LENGTH = 1_000_000

/**
 * Collects the outcome of one edit over many texts. The flags and the remaining length add up over
 * all calls, so each edit needs its own instance, and the flags can be read only after the last
 * text was replaced.
 */
class TextReplacer {
  hasMatch = false
  isTooLong = false
  isChanged = false
  #remainingLength = MAX_ADDED_LENGTH
  readonly #rewrite: LimitedRewrite

  constructor(rewrite: LimitedRewrite) {
    this.#rewrite = rewrite
  }

  /** Keeps the spaces around a text, which separate it from the texts beside it. */
  replaceInText = (text: string, maxLength: number): string => {
    const words = text.trim()
    // Once one text is too long, the rest is skipped, because the caller then throws the whole
    // result away.
    if (!words || this.isTooLong) return text
    const next = this.#rewrite(words, Math.min(maxLength, this.#remainingLength))
    // Undefined means that the rewrite found nothing to change in this text, which is different
    // from a match that gives the same words.
    if (next === undefined) return text
    this.hasMatch = true
    if (next === TOO_LONG) {
      this.isTooLong = true
      return text
    }
    // Each match uses up its full new length, not just the difference, and the next text gets at
    // most what is left.
    this.#remainingLength -= next.length
    this.isChanged ||= next !== words
    // For " hej " the words are "hej" and the start is 1, so one space stays on each side of the
    // new words.
    const start = text.indexOf(words)
    return text.slice(0, start) + next + text.slice(start + words.length)
  }

  /**
   * An arrow function, because it is handed to `map` for list items and would lose `this` as a
   * method.
   */
  replaceInRuns = (runs: MailRun[]): MailRun[] => {
    const changed = runs.map((run) =>
      isTagRun(run) ? run : { ...run, t: this.replaceInText(run.t, MAIL_LIMITS.runText) },
    )
    // Each run was checked against the limit alone. Two runs that fit by themselves can still be
    // too long together, so their sum is checked too.
    const length = changed.reduce((sum, run) => sum + (isTagRun(run) ? 0 : run.t.length), 0)
    this.isTooLong ||= length > MAIL_LIMITS.runText
    return changed
  }

  replaceInBlock = (block: MailBlock): MailBlock => {
    switch (block.type) {
      case 'heading':
        return { ...block, runs: this.replaceInRuns(block.runs) }
      case 'text':
        return {
          ...block,
          paras: block.paras.map((paragraph) =>
            Array.isArray(paragraph)
              ? this.replaceInRuns(paragraph)
              : { ...paragraph, items: paragraph.items.map(this.replaceInRuns) },
          ),
        }
      case 'button':
        return { ...block, label: this.replaceInText(block.label, MAIL_LIMITS.label) }
      case 'post':
        return { ...block, caption: this.replaceInText(block.caption, MAIL_LIMITS.caption) }
      case 'logo':
      case 'image':
      case 'divider':
      case 'spacer':
      case 'columns':
      case 'social':
        return block
    }
  }
}

export const toMailEdit = (change: TextChange): MailEdit =>
  change.position === 'everywhere' ? editEverywhere(change) : editOneText(change)

const editEverywhere =
  ({ rewrite, confirmation }: TextChange): MailEdit =>
  (progress, { selected, lang, mailLang }) => {
    const { mail } = progress
    const replacer = new TextReplacer((text, maxLength) => rewrite(text, mailLang, maxLength))
    // Selecting a columns block means the texts inside it too, so the ids of its inner blocks join
    // the set.
    const inner = selected?.type === 'columns' ? selected.cols.flatMap(({ blocks }) => blocks) : []
    const ids = selected && new Set([selected, ...inner].map(({ id }) => id))
    const blocks = mapBlocks(mail, (block) =>
      !ids || ids.has(block.id) ? replacer.replaceInBlock(block) : block,
    )
    // Subject and preheader change only if nothing is selected. This must come before the checks
    // below, because it can still set the flags of the replacer.
    const changed = ids
      ? blocks
      : {
          ...blocks,
          subject: replacer.replaceInText(mail.subject, MAIL_LIMITS.subject),
          preheader: replacer.replaceInText(mail.preheader, MAIL_LIMITS.preheader),
        }
    // No match means that the request wasn't understood. A match that leaves the same words is
    // understood but adds no summary.
    if (!replacer.hasMatch) return undefined
    if (replacer.isTooLong) return { ...progress, problem: TEXTS[lang].tooLong }
    return replacer.isChanged ? addChange(progress, changed, confirmation[lang]) : progress
  }

const editOneText =
  ({ rewrite, confirmation, position }: TextChange): MailEdit =>
  (progress, context) => {
    const { mail } = progress
    const texts = TEXTS[context.lang]
    const bodies = listBodyTexts(mail)
    const selected = listSelectedTexts(mail, context)
    // Without a selection, "start" means the first body text and other positions the last one.
    const target = selected[0] ?? bodies.at(position === 'start' ? 0 : -1)
    // To replace a whole text, it must be clear which one is meant: the selected text, or the only one. Otherwise the
    // request counts as not understood.
    if (position === 'instead' && (context.selected ? selected : bodies).length !== 1) return undefined
    if (!target) return { ...progress, problem: texts.noText }
    const rewriteText = (text: string) => {
      const next = rewrite(text, context.mailLang)
      return next === TOO_LONG ? undefined : next
    }
    // To replace the whole text, the rewrite gets all of it. Otherwise it gets only the body of
    // the letter, so that new words land between greeting and closing.
    const next = rewriteBlock(target, (text) => {
      if (position === 'instead') return rewriteText(text)
      const letter = parseLetter(text)
      const body = rewriteText(letter.body)
      return body === undefined ? undefined : formatLetter({ ...letter, body: body.trim() })
    })
    // Checked after the rewrite, since a new text can add paragraphs.
    if (next.paras.length > MAIL_LIMITS.paras) return { ...progress, problem: texts.tooLong }
    return next === target
      ? progress
      : addChange(progress, replaceBlock(mail, next), confirmation[context.lang])
  }
