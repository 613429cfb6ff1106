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

export const addChange = (work: EditProgress, mail: MailDocument, told: string): EditProgress => ({
  mail,
  summaries: [...work.summaries, told],
})

type Rewrite = (text: string, paragraphs: PlainParagraphs) => string | undefined

/** Returns the same object if the text stays the same. */
export function rewriteBlock(block: TextBlock, rewrite: Rewrite): TextBlock {
  const paragraphs = new PlainParagraphs(block.paras)
  const text = rewrite(paragraphs.text, paragraphs)
  return text === undefined || text === paragraphs.text
    ? block
    : { ...block, paras: paragraphs.toParagraphs(text) }
}

function rewriteBlocks(mail: MailDocument, blocks: TextBlock[], rewrite: Rewrite): MailDocument {
  const meant = new Set(blocks.map(({ id }) => id))
  return mapBlocks(mail, (block) =>
    block.type === 'text' && meant.has(block.id) ? rewriteBlock(block, rewrite) : block,
  )
}

/** The running text at the start of an e-mail, up to the first block that is not a text, a picture or a spacer. */
function findIntro(mail: MailDocument): TextBlock[] {
  const first = mail.blocks.findIndex(isBodyText)
  if (first < 0) return []
  const rest = mail.blocks.slice(first)
  const end = rest.findIndex(({ type }) => !['text', 'spacer', 'image'].includes(type))
  return rest.slice(0, end < 0 ? undefined : end).filter(isBodyText)
}

export const shortenText =
  (isIntro: boolean): MailEdit =>
  (work, around) => {
    const texts = TEXTS[around.lang]
    const { mail } = work
    const selected = listSelectedTexts(mail, around)
    const wanted =
      selected.length > 0 ? selected : isIntro ? findIntro(mail) : listBodyTexts(mail, { inColumns: true })
    if (wanted.length === 0) return { ...work, problem: texts.noText }
    const shorten: Rewrite = (text, { hasRichContent }) => shortenLetter(text, hasRichContent)
    // Of an intro in several blocks, shorten only the first one that can be shortened.
    const longer = wanted.filter((block) => rewriteBlock(block, shorten) !== block)
    const changed = rewriteBlocks(mail, isIntro ? longer.slice(0, 1) : longer, shorten)
    if (changed === mail) return { ...work, problem: texts.shortAlready }
    return addChange(work, changed, isIntro && selected.length === 0 ? texts.shorterIntro : texts.shorter)
  }

const GREETING: Record<MainLanguage, MailRun[]> = {
  en: [{ t: 'Hi ' }, { tag: 'first_name', fb: 'there' }, { t: '!' }],
  sv: [{ t: 'Hej ' }, { tag: 'first_name', fb: 'du' }, { t: '!' }],
}

const toPlainText = (block: TextBlock): string => new PlainParagraphs(block.paras).text

export const getGreeting = (lang: MainLanguage): MailParagraph => GREETING[lang]

/** Adds a greeting by name and a friendly closing if the e-mail has none. */
export const makeTextFriendlier: MailEdit = (work, around) => makeFriendlier(work, around)

/** Adds only the greeting by name, because an intro has no closing. */
export const makeIntroFriendlier: MailEdit = (work, around) => makeFriendlier(work, around, { isIntro: true })

function makeFriendlier(work: EditProgress, around: EditContext, { isIntro = false } = {}): EditProgress {
  const texts = TEXTS[around.lang]
  const { mail } = work
  const bodies = listBodyTexts(mail)
  const selected = listSelectedTexts(mail, around)
  const [first, last] = [
    bodies[0],
    selected.at(-1) ??
      bodies.findLast((block) => canHaveClosing(toPlainText(block))) ??
      bodies.at(-1) ??
      listBodyTexts(mail, { inColumns: true })[0],
  ]
  if (!last) return { ...work, problem: texts.noText }
  const [closing = ''] = around.style
    .applyRules(around.added?.closing ?? FRIENDLY_CLOSING[around.mailLang])
    .split('\n\n')
  const isClosed = isIntro || walkMailBlocks(mail).some(([block]) => getBlockText(block).includes(closing))
  const closed = isClosed ? mail : rewriteBlocks(mail, [last], (text) => addClosing(text, closing))
  const isMeant = first && (selected.length === 0 || selected.some(({ id }) => id === first.id))
  const current = isMeant && listBodyTexts(closed)[0]
  const hasGreeting = walkMailBlocks(mail).some(([block]) => startsWithGreeting(getBlockText(block)))
  const greeted =
    !current || hasGreeting
      ? closed
      : replaceBlock(closed, {
          ...current,
          paras: [around.added?.greeting ?? getGreeting(around.mailLang), ...current.paras],
        })
  return greeted === mail ? work : addChange(work, greeted, texts.warmer)
}

type TextWish = Extract<RequestedChange, { kind: 'text' | 'words' }>
type Exchange = (text: string, longest: number) => ReturnType<TextWish['rewrite']>

/** In characters: what one edit may write into all texts of an e-mail together. */
const MAX_MAIL_LENGTH = 1_000_000

/** Changes every text of an e-mail on its own, within its length limit. URLs and merge tags stay the same. */
class TextReplacer {
  /** Whether any text contains the words to change. */
  hasMatch = false
  isTooLong = false
  isChanged = false
  #room = MAX_MAIL_LENGTH
  readonly #rewrite: Exchange

  constructor(rewrite: Exchange) {
    this.#rewrite = rewrite
  }

  /** Keeps the spaces around a text, which separate it from its neighbours. */
  text = (text: string, longest: number): string => {
    const words = text.trim()
    if (!words || this.isTooLong) return text
    const next = this.#rewrite(words, Math.min(longest, this.#room))
    if (next === undefined) return text
    this.hasMatch = true
    if (next === TOO_LONG) {
      this.isTooLong = true
      return text
    }
    this.#room -= next.length
    this.isChanged ||= next !== words
    const start = text.indexOf(words)
    return text.slice(0, start) + next + text.slice(start + words.length)
  }

  runs = (runs: MailRun[]): MailRun[] => {
    const changed = runs.map((run) =>
      isTagRun(run) ? run : { ...run, t: this.text(run.t, MAIL_LIMITS.runText) },
    )
    const length = changed.reduce((sum, run) => sum + (isTagRun(run) ? 0 : run.t.length), 0)
    this.isTooLong ||= length > MAIL_LIMITS.runText
    return changed
  }

  block = (block: MailBlock): MailBlock => {
    switch (block.type) {
      case 'heading':
        return { ...block, runs: this.runs(block.runs) }
      case 'text':
        return {
          ...block,
          paras: block.paras.map((paragraph) =>
            Array.isArray(paragraph)
              ? this.runs(paragraph)
              : { ...paragraph, items: paragraph.items.map(this.runs) },
          ),
        }
      case 'button':
        return { ...block, label: this.text(block.label, MAIL_LIMITS.label) }
      case 'post':
        return { ...block, caption: this.text(block.caption, MAIL_LIMITS.caption) }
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

/** Converts a change that posts have too, such as an added question or no emoji, to an edit of an e-mail. */
export const toMailEdit = (wish: TextWish): MailEdit =>
  wish.place === 'everywhere' ? editEverywhere(wish) : editOneText(wish)

const editEverywhere =
  ({ rewrite, told }: TextWish): MailEdit =>
  (work, { selected, lang, mailLang }) => {
    const { mail } = work
    const each = new TextReplacer((text, longest) => rewrite(text, mailLang, longest))
    const inner = selected?.type === 'columns' ? selected.cols.flatMap(({ blocks }) => blocks) : []
    const meant = selected && new Set([selected, ...inner].map(({ id }) => id))
    const blocks = mapBlocks(mail, (block) => (!meant || meant.has(block.id) ? each.block(block) : block))
    const changed = meant
      ? blocks
      : {
          ...blocks,
          subject: each.text(mail.subject, MAIL_LIMITS.subject),
          preheader: each.text(mail.preheader, MAIL_LIMITS.preheader),
        }
    if (!each.hasMatch) return undefined
    if (each.isTooLong) return { ...work, problem: TEXTS[lang].tooLong }
    return each.isChanged ? addChange(work, changed, told[lang]) : work
  }

const editOneText =
  ({ rewrite, told, place }: TextWish): MailEdit =>
  (work, around) => {
    const { mail } = work
    const texts = TEXTS[around.lang]
    const bodies = listBodyTexts(mail)
    const selected = listSelectedTexts(mail, around)
    const target = selected[0] ?? bodies.at(place === 'start' ? 0 : -1)
    // With several texts, it is unclear which one to replace.
    if (place === 'instead' && selected.length !== 1 && bodies.length !== 1) return undefined
    if (!target) return { ...work, problem: texts.noText }
    const change = (text: string) => {
      const next = rewrite(text, around.mailLang)
      return next === TOO_LONG ? undefined : next
    }
    const next = rewriteBlock(target, (text) => {
      if (place === 'instead') return change(text)
      const letter = parseLetter(text)
      const body = change(letter.body)
      return body === undefined ? undefined : formatLetter({ ...letter, body: body.trim() })
    })
    if (next.paras.length > MAIL_LIMITS.paras) return { ...work, problem: texts.tooLong }
    return next === target ? work : addChange(work, replaceBlock(mail, next), told[around.lang])
  }
