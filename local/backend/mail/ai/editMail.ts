import type { MainLanguage } from '../../../../shared/locales.ts'
import { walkMailBlocks } from '../../../../shared/mail/document/mailBlocks.ts'
import type { MailBlock, MailDocument } from '../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../../../shared/mail/document/normalizeMail.ts'
import { brandLocaleOf, languageOf } from '../../../language.ts'
import { houseStyle } from '../../brand/houseStyle.ts'
import { fulfilled, MOST_AT_ONCE, type Request, requestFor } from '../../manager/agent/changes/request.ts'
import { languageSpoken, type Phrases } from '../../manager/agent/understanding.ts'
import { evenlySpaced } from '../../manager/evenlySpaced.ts'
import {
  type Around,
  bodyTexts,
  type MailWish,
  type MailWork,
  mailLanguage,
  wordsOfBlock,
} from './editing.ts'
import { addedWordsFor } from './foreignWords.ts'
import { withKeptPreheader } from './keptPreheader.ts'
import { MAIL_WISHES } from './mailWishes.ts'

interface EditedMail {
  mail: MailDocument
  /** The ids of changed blocks, "meta" for a changed subject, preheader or language, and "theme". */
  changed: string[]
  /** Tells the member what has changed, or why nothing has. */
  summary: string
  /** Parts of the request that no rule understands. */
  unknown: string[]
  /** The e-mail already had something that was asked for. */
  isThere: boolean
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

const NOTHING: Record<MainLanguage, string> = { en: 'Nothing was changed.', sv: 'Inget ändrades.' }

/** Words that are common in requests about e-mails. They help to detect the language of a short request. */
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

/** Phrases that mean the whole e-mail. The rules read them as "it". */
const THE_MAIL =
  /(?<!\p{L})(?:(?:the|this|my) (?:(?:whole|entire) )?(?:e-?mail|newsletter|block|draft|thing)|everything|all of it|(?:hela )?(?:mejlet|mailet|nyhetsbrevet|utskicket|blocket|mejlutkastet)|allt(?:ihop)?|alltsammans)(?!\p{L})/giu

/** Finds web addresses, also without "https://": "saga.se/boka". */
const ADDRESS =
  /(?<!["“”«»\S])(?:https?:\/\/[^\s"“”«»]+|(?:[\p{L}\d-]+\.)+\p{L}{2,}(?:[/?#][^\s"“”«»]*)?(?![^\s,.;!?]))(?<![,.;!?])/giu

export const mailRequestOf = (text: string): Request<MailWish> =>
  requestFor(evenlySpaced(text).replace(ADDRESS, '"$&"'), MAIL_WISHES, THE_MAIL)

/**
 * Edits an e-mail by rules, as a request in plain language says. Nothing changes unless the whole request can be done.
 */
export function editMail(
  services: Around['services'],
  workspace: string,
  {
    content,
    request,
    selectedId,
    lang,
  }: { content: unknown; request: string; selectedId?: string; lang?: MainLanguage },
): EditedMail {
  const mail = normalizeMail(content)
  const spoken = lang ?? languageSpoken(request, [VOCABULARY]) ?? languageOf(services.records, workspace)
  const around: Around = {
    services,
    workspace,
    lang: spoken,
    mailLang: mailLanguage(mail),
    added: addedWordsFor(
      bodyTexts(mail, { inColumns: true }).map(wordsOfBlock).join('\n'),
      brandLocaleOf(services.records, workspace),
    ),
    selected: walkMailBlocks(mail).find(([{ id }]) => id === selectedId)?.[0],
    style: houseStyle(services, workspace),
  }
  const texts = TEXTS[spoken]
  const asked = mailRequestOf(request)
  const begun: MailWork = { mail, told: [] }
  const { work, unknown } = fulfilled(asked, begun, (so, wish) => {
    const next = so.problem ? so : wish(so, around)
    // Apply the size limits after each edit, since the next one may multiply a text that is already too long.
    return next && next.mail !== so.mail ? { ...next, mail: normalizeMail(next.mail) } : next
  })
  if (asked.clauses.length === 0) unknown.push(request.trim())
  const unchanged = (summary: string) => ({
    mail,
    changed: [],
    summary,
    unknown,
    isThere: false,
    lang: spoken,
  })
  if (unknown.length > MOST_AT_ONCE) return unchanged(texts.tooMany)
  if (unknown.length > 0) return unchanged(`${texts.unknown(unknown.join(', '))} ${texts.examples}`)
  if (work.problem) return unchanged(`${NOTHING[spoken]} ${work.problem}`)
  const edited = withKeptPreheader(mail, work.mail)
  const changed = differences(mail, edited)
  const isThere = work.there !== undefined
  if (changed.length === 0) {
    return { ...unchanged(isThere ? `${NOTHING[spoken]} ${work.there}` : texts.same), isThere }
  }
  const summary = [...work.told, work.there].filter(Boolean).join(' ')
  return { mail: edited, changed, summary, unknown, isThere, lang: spoken }
}

/** Leaves out the blocks in columns, which are compared on their own. */
const ownFields = (block: MailBlock): string =>
  JSON.stringify(block.type === 'columns' ? { ...block, cols: block.cols.length } : block)

function differences(before: MailDocument, after: MailDocument): string[] {
  const known = new Map(walkMailBlocks(before).map(([block]) => [block.id, ownFields(block)]))
  const blocks = walkMailBlocks(after).flatMap(([block]) =>
    known.get(block.id) === ownFields(block) ? [] : block.id,
  )
  const meta = ({ subject, preheader, lang }: MailDocument) => JSON.stringify([subject, preheader, lang])
  return [
    ...blocks,
    ...(meta(before) === meta(after) ? [] : ['meta']),
    ...(JSON.stringify(before.theme) === JSON.stringify(after.theme) ? [] : ['theme']),
  ]
}
