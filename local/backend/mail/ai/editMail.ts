import { LOCALES, type Locale } from '../../../../shared/locales.ts'
import { findMailBlock } from '../../../../shared/mail/document/blockChanges.ts'
import { blockToMarkup } from '../../../../shared/mail/document/blockMarkup.ts'
import { walkMailBlocks } from '../../../../shared/mail/document/mailBlocks.ts'
import type { MailBlock, MailDocument } from '../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../../../shared/mail/document/normalizeMail.ts'
import { parseOption } from '../../../../shared/stored.ts'
import { detectTextLanguage } from '../../../detectTextLanguage.ts'
import { applyChanges, parseChanges } from '../../ai/parseChanges.ts'
import { readRemark } from '../../ai/readRemark.ts'
import { buildMailChange, MAIL_COMMANDS } from './mailCommands.ts'
import type { EditContext } from './mailEdit.ts'

interface EditedMail {
  mail: MailDocument
  /** The ids of new, changed, moved and removed blocks, and "meta" or "theme" for changes outside of blocks. */
  changed: string[]
  /** Why a change is impossible, such as that there is no photo. Otherwise empty. */
  problem: string
  /** The parts of the request that were not understood. */
  unknown: string[]
  /** False if nothing was understood. */
  isDone: boolean
}

const languageOfMail = (mail: MailDocument): Locale =>
  detectTextLanguage(
    walkMailBlocks(mail)
      .map(([block]) => blockToMarkup(block))
      .join('\n'),
  ) ??
  parseOption(mail.lang, LOCALES) ??
  'en'

/**
 * Makes the changes that are understood and possible. With `isRemark`, the request says something about the e-mail
 * without asking for a change that the rules know.
 */
export function editMail(
  {
    services,
    workspace,
    lang,
    isRemark = false,
  }: Pick<EditContext, 'services' | 'workspace' | 'lang'> & { isRemark?: boolean },
  content: unknown,
  request: string,
  selectedId?: string | null,
): EditedMail {
  const before = normalizeMail(content)
  const textLang = languageOfMail(before)
  let problem = ''
  const clauses = isRemark
    ? readRemark(request).map(({ text, change }) => ({ text, change: change && buildMailChange(change) }))
    : parseChanges(request, MAIL_COMMANDS)
  const { work: mail, unknown } = applyChanges(clauses, before, (current, { buildEdit, words = '' }) => {
    const selected = findMailBlock(current.blocks, selectedId)?.block
    const edited = buildEdit(words)(current, { services, workspace, lang, textLang, selected })
    if (typeof edited !== 'string') return edited && normalizeMail(edited)
    problem = edited
    return current
  })
  const isDone = unknown.length < clauses.length
  return { mail, changed: listChanges(before, mail), problem, unknown, isDone }
}

/** Leaves out the blocks in columns, which are compared on their own. */
const serializeBlock = (block: MailBlock): string =>
  JSON.stringify(block.type === 'columns' ? { ...block, cols: block.cols.length } : block)

function listChanges(before: MailDocument, after: MailDocument): string[] {
  const [old = new Map(), changed = new Map()] = [before, after].map(
    (mail) => new Map(walkMailBlocks(mail).map(([block]) => [block.id, serializeBlock(block)])),
  )
  const ids = new Set([...old.keys(), ...changed.keys()])
  const [oldOrder = [], order = []] = [old, changed].map((blocks) =>
    [...blocks.keys()].filter((id) => old.has(id) && changed.has(id)),
  )
  const isMetaSame = before.subject === after.subject && before.preheader === after.preheader
  return [
    ...[...ids].filter((id) => old.get(id) !== changed.get(id) || oldOrder.indexOf(id) !== order.indexOf(id)),
    ...(isMetaSame ? [] : ['meta']),
    ...(JSON.stringify(before.theme) === JSON.stringify(after.theme) ? [] : ['theme']),
  ]
}
