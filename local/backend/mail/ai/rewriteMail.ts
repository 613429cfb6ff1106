/*
 * Turns text changes into edits: functions that take an e-mail and its context and return the
 * e-mail to use next. A change normally lands in one text block, whose content becomes markup,
 * passes through changeMarkup and is parsed back into paragraphs or heading runs. A change marked
 * isEverywhere goes another way: it visits the text fields of the selected block or the whole
 * e-mail one string at a time, without markup or house style. The one-text path decides by
 * comparing markup before and after, so a rewrite with nothing to do must return its text
 * unchanged.
 */
import type { Locale } from '../../../../shared/locales.ts'
import { patchMailBlock, removeMailBlock } from '../../../../shared/mail/document/blockChanges.ts'
import { blockToMarkup, parasToRuns } from '../../../../shared/mail/document/blockMarkup.ts'
import { walkMailBlocks } from '../../../../shared/mail/document/mailBlocks.ts'
import type {
  HeadingBlock,
  MailBlock,
  MailDocument,
  TextBlock,
} from '../../../../shared/mail/document/mailDocument.ts'
import { parseMailText } from '../../../../shared/mail/document/mailMarkup.ts'
import { buildCommand, type Command } from '../../ai/parseChanges.ts'
import { addEmoji, isGreeting, makeWarmer } from '../../ai/rewriteText.ts'
import { splitSentences } from '../../ai/splitSentences.ts'
import { applyTextChange, IT, type TextChange } from '../../ai/textCommands.ts'
import { loadHouseStyle } from '../../brand/loadHouseStyle.ts'
import { editBlock } from './blockEdits.ts'
import type { EditContext, MailEdit } from './mailEdit.ts'

/** Links, [details], merge tags, and bold or italic words. */
const PROTECTED_MARKUP =
  /\[[^[\]]*\](?:\([^)\s]+\))?|\{\{[^{}]*\}\}|\*\*[^*]+\*\*|(?<![a-zA-Z0-9])_[^_\n]+_(?![a-zA-Z0-9])/g

/** Matches a last paragraph such as "Warm regards,\nSaga". */
const SIGNATURE = /(?:^|\n\n)[^\n.?]+\n[^\n.?]+$/

/** Rewrites only the text above the signature. While it does, "[0]" stands for the first piece of markup. */
function rewriteMarkup(markup: string, rewrite: (text: string) => string): string {
  // Each piece is kept under its index: "Get **15%** off by [date]" becomes "Get [0] off by [1]".
  // A typed "[3]" matches the pattern too and gets a number of its own, so it comes back as typed.
  const pieces: string[] = []
  const text = markup.replace(PROTECTED_MARKUP, (piece) => `[${pieces.push(piece) - 1}]`)
  // Searched after the markup is swapped out, so a dot in a link address cannot hide a signature.
  // The match includes the blank line before it, so body and signature join again without a
  // separator.
  const [signature = ''] = SIGNATURE.exec(text) ?? []
  const body = text.slice(0, text.length - signature.length)
  return (rewrite(body) + signature).replace(/\[(\d+)\]/g, (_, index) => pieces[index] ?? '')
}

function changeText(text: string, change: TextChange, lang: Locale): string {
  // A single sentence may be a heading, which needs no greeting.
  if (change.rewrite === makeWarmer && splitSentences(text).length < 2) return addEmoji(text)
  // An empty string is a valid result, which makes rewriteOneText remove the block. Only a missing
  // result falls back to the old text.
  return applyTextChange(text, change, lang) ?? text
}

export const changeMarkup = (
  markup: string,
  change: TextChange,
  { services, workspace, textLang }: Pick<EditContext, 'services' | 'workspace' | 'textLang'>,
): string =>
  rewriteMarkup(markup, (text) => {
    const changed = changeText(text, change, textLang)
    // House rules apply only to text that the change altered. Otherwise they could make an
    // untouched text differ, and rewriteOneText would take that for a change.
    return changed === text ? text : loadHouseStyle(services, workspace).applyRules(changed)
  })

/** Splits every paragraph of several sentences into two. */
export const makeClearer = (text: string): string =>
  text
    .split('\n\n')
    .map((paragraph) => {
      const sentences = splitSentences(paragraph)
      // The first half gets the odd sentence: three become two and one. A single sentence leaves
      // the second half empty, which the filter below drops.
      const half = Math.ceil(sentences.length / 2)
      return [sentences.slice(0, half), sentences.slice(half)]
        .map((part) => part.join('').trim())
        .filter(Boolean)
        .join('\n\n')
    })
    .join('\n\n')

export const CLEARER: Command<TextChange> = buildCommand(
  `(?:(?:make|write|gör|skriv) ${IT} )?(?:clearer|tydligare)`,
  () => ({ kind: 'text', rewrite: makeClearer }),
)

const isText = (block?: MailBlock): block is TextBlock | HeadingBlock =>
  block?.type === 'text' || block?.type === 'heading'

const isBodyText = (block: MailBlock): block is TextBlock =>
  block.type === 'text' && (!block.style || block.style === 'lead') && blockToMarkup(block) !== ''

const listBodyTexts = (mail: MailDocument): TextBlock[] =>
  walkMailBlocks(mail).flatMap(([block]) => (isBodyText(block) ? block : []))

/** Changes the selected text. Without one, the first text that gets shorter, or else the first text. */
const rewriteOneText =
  (change: TextChange, listTexts = listBodyTexts): MailEdit =>
  (mail, context) => {
    const texts = isText(context.selected) ? [context.selected] : listTexts(mail)
    // Every candidate is rewritten before one is chosen, because the choice depends on the
    // resulting lengths.
    const markups = texts.map((block) => {
      const before = blockToMarkup(block)
      return { block, before, after: changeMarkup(before, change, context) }
    })
    // With lengths going from 80 to 80 and from 120 to 90, the second text is chosen. A change
    // that only adds words ends up at the first.
    const found = markups.find(({ before, after }) => after.length < before.length) ?? markups[0]
    if (!found || found.after === found.before) return mail
    if (!found.after) return { ...mail, blocks: removeMailBlock(mail.blocks, found.block.id) }
    const paras = parseMailText(found.after)
    // A heading holds a flat list of runs instead of paragraphs, so the parsed paragraphs are
    // converted for it.
    const text = found.block.type === 'heading' ? { runs: parasToRuns(paras) } : { paras }
    return { ...mail, blocks: patchMailBlock(mail.blocks, found.block.id, text) }
  }

/**
 * Only strings under these keys are rewritten, at any depth. Ids, block types and link addresses
 * have other keys and stay as they are.
 */
const TEXT_FIELDS = ['t', 'label', 'caption', 'subject', 'preheader']

/** Undefined if no text contains what should change. */
function rewriteEveryText<Part extends object>(
  part: Part,
  rewrite: (text: string) => string | undefined,
): Part | undefined {
  let isFound = false
  // The reviver works on a parsed copy, so the part passed in is not modified.
  const rewritten: Part = JSON.parse(JSON.stringify(part), (key, value) => {
    if (!TEXT_FIELDS.includes(key)) return value
    // The spaces around a text separate it from the texts beside it.
    return value.replace(/\S(?:.*\S)?/s, (text: string) => {
      const next = rewrite(text)
      // Being found differs from being changed: a rewrite that returns an equal text still counts.
      isFound ||= next !== undefined
      return next ?? text
    })
  })
  return isFound ? rewritten : undefined
}

export const rewriteMail = (change: TextChange): MailEdit =>
  change.isEverywhere
    ? (mail, { selected, textLang }) => {
        const rewrite = (text: string) => applyTextChange(text, change, textLang)
        // If the selected block has nothing to change, the search widens to the whole e-mail.
        const block = selected && rewriteEveryText(selected, rewrite)
        return block
          ? { ...mail, blocks: patchMailBlock(mail.blocks, block.id, block) }
          : rewriteEveryText(mail, rewrite)
      }
    : rewriteOneText(change)

/** Changes the subject or a heading. */
export const rewriteTitle = (part: 'subject' | 'heading', rewrite: (text: string) => string): MailEdit => {
  const change: TextChange = { kind: 'text', rewrite }
  return part === 'heading'
    ? editBlock('heading', rewriteOneText(change))
    : (mail, context) => ({ ...mail, subject: changeMarkup(mail.subject, change, context) })
}

/** Removes the last phrase: "News from the salon and 15% off" becomes "News from the salon". */
export const shortenTitle = (title: string): string =>
  title.replace(
    /^(.+)(?:[,:;]| [–-]| (?:and|with|for|from|to|in|on|at|och|med|för|från|till|i|på|om)) .+$/i,
    '$1',
  )

/** Changes the last paragraph above the signature, or the first one after the greeting. */
export const rewriteParagraph = (which: 'first' | 'last', rewrite: (text: string) => string): MailEdit =>
  rewriteOneText(
    {
      kind: 'text',
      rewrite: (text) => {
        const paragraphs = text.split('\n\n')
        // If every paragraph is a greeting, findIndex gives -1, which `with` and `at` read as the
        // last paragraph. Splitting gives at least one paragraph, so that index exists.
        const index = which === 'last' ? -1 : paragraphs.findIndex((paragraph) => !isGreeting(paragraph))
        return paragraphs
          .with(index, rewrite(paragraphs.at(index) ?? ''))
          .filter(Boolean)
          .join('\n\n')
      },
    },
    (mail) => {
      // A block that holds nothing but a signature is skipped, since rewriteMarkup would leave no
      // body to rewrite in it.
      const texts = listBodyTexts(mail).filter((block) => blockToMarkup(block).replace(SIGNATURE, ''))
      return texts.slice(which === 'last' ? -1 : 0).slice(0, 1)
    },
  )
