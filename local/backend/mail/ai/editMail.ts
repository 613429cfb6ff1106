import type { MainLanguage } from '../../../../shared/locales.ts'
import { walkMailBlocks } from '../../../../shared/mail/document/mailBlocks.ts'
import type { MailBlock, MailDocument } from '../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../../../shared/mail/document/normalizeMail.ts'
import { brandLocaleOf, mainLanguageOf } from '../../../language.ts'
import { loadHouseStyle } from '../../brand/loadHouseStyle.ts'
import {
  applyRequest,
  type ChangeRequest,
  MAX_CLAUSES,
  parseRequestWith,
} from '../../manager/agent/changes/parseRequest.ts'
import { detectLanguage, type Phrases } from '../../manager/agent/matchPhrases.ts'
import { collapseWhitespace } from '../../manager/collapseWhitespace.ts'
import {
  type EditContext,
  type EditProgress,
  getBlockText,
  listBodyTexts,
  type MailEdit,
  mainLanguageOfMail,
} from './editContext.ts'
import { findForeignTexts } from './foreignTexts.ts'
import { MAIL_COMMANDS } from './mailCommands.ts'
import { removeStalePreheader } from './removeStalePreheader.ts'

interface EditedMail {
  mail: MailDocument
  /**
   * The ids of new and changed blocks. Also contains "theme" if the theme has changed, and "meta" if the subject, the
   * preheader or the language has.
   */
  changed: string[]
  summary: string
  unknown: string[]
  /** The request asks for a button that the e-mail already has. */
  isAlreadyDone: boolean
  /** The language of the summary. */
  lang: MainLanguage
}

interface Texts {
  same: string
  tooMany: string
  unknown(words: string): string
  examples: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    same: 'Nothing was changed. It is like that already.',
    tooMany: 'Nothing was changed. Ask for a few things at a time.',
    unknown: (words) => `Nothing was changed. I do not understand "${words}".`,
    examples:
      'I can, for example, make the intro shorter or the heading bigger, add a button to your website, or replace one word with another.',
  },
  sv: {
    same: 'Inget ändrades. Det är redan så.',
    tooMany: 'Inget ändrades. Be om några saker i taget.',
    unknown: (words) => `Inget ändrades. Jag förstår inte ”${words}”.`,
    examples:
      'Jag kan till exempel göra inledningen kortare eller rubriken större, lägga till en knapp till er webbplats eller byta ett ord mot ett annat.',
  },
}

const NOTHING_CHANGED: Record<MainLanguage, string> = { en: 'Nothing was changed.', sv: 'Inget ändrades.' }

const VOCABULARY: Phrases = {
  en: [
    'intro heading headline title button buttons photo picture image emoji shaped pill round tone bigger larger smaller',
    'everything another website use latest post translate email replace change remove please',
  ],
  sv: [
    'inledning* rubrik* titel* knapp* bild* emojier* runda tonen ton större mindre allt annan annat webbplats*',
    'hemsida* använd senaste inlägg* översätt* mejl* byt ändra ersätt tack snälla',
  ],
}

/** In a request, these phrases mean the same as "it": "make the whole newsletter shorter" is "make it shorter". */
const MAIL_SYNONYMS =
  /(?<!\p{L})(?:(?:the|this|my) (?:(?:whole|entire) )?(?:e-?mail|newsletter|block|draft|thing)|everything|all of it|(?:hela )?(?:mejlet|mailet|nyhetsbrevet|utskicket|blocket|mejlutkastet)|allt(?:ihop)?|alltsammans)(?!\p{L})/giu

/** Matches URLs, also without "https://", such as "saga.se/boka". */
const URL_PATTERN =
  /(?<!["“”«»\S])(?:https?:\/\/[^\s"“”«»]+|(?:[\p{L}\d-]+\.)+\p{L}{2,}(?:[/?#][^\s"“”«»]*)?(?![^\s,.;!?]))(?<![,.;!?])/giu

/** URLs are put in quotation marks first, because quoted text is never read as a command. */
export const parseMailRequest = (text: string): ChangeRequest<MailEdit> =>
  parseRequestWith(collapseWhitespace(text).replace(URL_PATTERN, '"$&"'), MAIL_COMMANDS, MAIL_SYNONYMS)

/** Changes nothing if any part of the request is impossible or not understood. */
export function editMail(
  services: EditContext['services'],
  workspace: string,
  {
    content,
    request,
    selectedId,
    lang,
  }: { content: unknown; request: string; selectedId?: string; lang?: MainLanguage },
): EditedMail {
  const mail = normalizeMail(content)
  const requestLang =
    lang ?? detectLanguage(request, [VOCABULARY]) ?? mainLanguageOf(services.records, workspace)
  const context: EditContext = {
    services,
    workspace,
    lang: requestLang,
    mailLang: mainLanguageOfMail(mail),
    foreignTexts: findForeignTexts(
      listBodyTexts(mail, { inColumns: true }).map(getBlockText).join('\n'),
      brandLocaleOf(services.records, workspace),
    ),
    selected: walkMailBlocks(mail).find(([{ id }]) => id === selectedId)?.[0],
    style: loadHouseStyle(services, workspace),
  }
  const texts = TEXTS[requestLang]
  const parsed = parseMailRequest(request)
  const start: EditProgress = { mail, summaries: [] }
  const { work, unknown } = applyRequest(parsed, start, (progress, applyEdit) => {
    const next = progress.problem ? progress : applyEdit(progress, context)
    // Apply the size limits after each edit, since the next one may multiply a text that is already too long.
    return next && next.mail !== progress.mail ? { ...next, mail: normalizeMail(next.mail) } : next
  })
  if (parsed.clauses.length === 0) unknown.push(request.trim())
  const unchanged = (summary: string) => ({
    mail,
    changed: [],
    summary,
    unknown,
    isAlreadyDone: false,
    lang: requestLang,
  })
  if (unknown.length > MAX_CLAUSES) return unchanged(texts.tooMany)
  if (unknown.length > 0) return unchanged(`${texts.unknown(unknown.join(', '))} ${texts.examples}`)
  if (work.problem) return unchanged(`${NOTHING_CHANGED[requestLang]} ${work.problem}`)
  const edited = removeStalePreheader(mail, work.mail)
  const changed = listChanges(mail, edited)
  const isAlreadyDone = work.alreadyDone !== undefined
  if (changed.length === 0) {
    return {
      ...unchanged(isAlreadyDone ? `${NOTHING_CHANGED[requestLang]} ${work.alreadyDone}` : texts.same),
      isAlreadyDone,
    }
  }
  const summary = [...work.summaries, work.alreadyDone].filter(Boolean).join(' ')
  return { mail: edited, changed, summary, unknown, isAlreadyDone, lang: requestLang }
}

/** Leaves out the blocks in columns, which are compared on their own. */
const serializeBlock = (block: MailBlock): string =>
  JSON.stringify(block.type === 'columns' ? { ...block, cols: block.cols.length } : block)

function listChanges(before: MailDocument, after: MailDocument): string[] {
  const blocksBefore = new Map(walkMailBlocks(before).map(([block]) => [block.id, serializeBlock(block)]))
  const blocks = walkMailBlocks(after).flatMap(([block]) =>
    blocksBefore.get(block.id) === serializeBlock(block) ? [] : block.id,
  )
  const meta = ({ subject, preheader, lang }: MailDocument) => JSON.stringify([subject, preheader, lang])
  return [
    ...blocks,
    ...(meta(before) === meta(after) ? [] : ['meta']),
    ...(JSON.stringify(before.theme) === JSON.stringify(after.theme) ? [] : ['theme']),
  ]
}
