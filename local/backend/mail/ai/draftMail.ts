import { cutText } from '../../../../shared/cutText.ts'
import { wholeAddress } from '../../../../shared/links.ts'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { walkMailBlocks } from '../../../../shared/mail/document/mailBlocks.ts'
import type { MailDocument } from '../../../../shared/mail/document/mailDocument.ts'
import { sanitizeMailHref } from '../../../../shared/mail/document/mailValues.ts'
import { foreignLanguageOf } from '../../../foreign.ts'
import { brandLocaleOf, languageOf } from '../../../language.ts'
import type { RecordServices } from '../../../services.ts'
import { houseStyle } from '../../brand/houseStyle.ts'
import { besidesOf } from '../../manager/agent/besides.ts'
import type { Matter } from '../../manager/agent/matter.ts'
import { draftLanguage, languageWritten } from '../../manager/week/textsAround.ts'
import { withoutStop } from '../../manager/week/weekTexts.ts'
import { composeMail } from './composeMail.ts'
import { wordsAbout } from './draftWords.ts'
import { wordsOfBlock } from './editing.ts'
import { editMail, mailRequestOf } from './editMail.ts'
import { mailMatterOf } from './mailMatter.ts'
import { recentPosts } from './pictures.ts'

interface DraftWish {
  brief: string
  goal?: string
  /** If empty, the brand's language. */
  language?: string
  links?: string[]
  usePosts?: boolean
}

interface Texts {
  rules(posts: number): string
  leftOut(words: string): string
  foreign: string
  gaps: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    rules: (posts) =>
      `Written by simple rules, without AI, from your own words${posts === 0 ? '' : posts === 1 ? ' and your latest post' : ` and your ${posts} latest posts`}.`,
    leftOut: (words) => `I took this as said to me, not to your readers, and left it out: "${words}".`,
    foreign: 'I cannot translate, so your words stand as you wrote them.',
    gaps: 'Fill in what stands in [brackets].',
  },
  sv: {
    rules: (posts) =>
      `Skrivet med enkla regler, utan AI, av dina egna ord${posts === 0 ? '' : posts === 1 ? ' och ditt senaste inlägg' : ` och dina ${posts} senaste inlägg`}.`,
    leftOut: (words) =>
      `Det här tog jag som sagt till mig, inte till läsarna, och lät det vara utanför: ”${words}”.`,
    foreign: 'Jag kan inte översätta, så dina ord står som du skrev dem.',
    gaps: 'Fyll i det som står inom [hakparentes].',
  },
}

const MOST_POSTS = 2

const linksOf = (links: string[]): string[] => [
  ...new Set(links.flatMap((link) => sanitizeMailHref(wholeAddress(link)) || [])),
]

/** Drafts an e-mail and explains how it was written. Undefined if the brief contains nothing to tell the readers. */
export function draftMail(
  services: RecordServices,
  workspace: string,
  wish: DraftWish,
): { mail: MailDocument; rationale: string } | undefined {
  const matter = mailMatterOf(wish.brief)
  if (!matter) return undefined
  const asked = languageWritten(wish.brief) ?? languageOf(services.records, workspace)
  const { mail, postCount, isForeign, leftOut } = draftAbout(services, workspace, matter, { ...wish, asked })
  const texts = TEXTS[asked]
  const rationale = [
    texts.rules(postCount),
    isForeign && texts.foreign,
    leftOut.length > 0 && texts.leftOut(cutText(leftOut.join('; '), 300)),
    hasGaps(mail) && texts.gaps,
    houseStyle(services, workspace).reminder(matter.words, asked),
  ]
  return { mail, rationale: rationale.filter(Boolean).join(' ') }
}

/** Whether the text still has a placeholder in brackets, such as "[date]". */
export const hasGaps = (mail: MailDocument): boolean =>
  walkMailBlocks(mail).some(([block]) => /\[[^\]]/.test(wordsOfBlock(block)))

/** Drafts an e-mail about the subject of a request. `asked` is the language of the person who made the request. */
export function draftAbout(
  services: RecordServices,
  workspace: string,
  matter: Matter,
  {
    brief,
    goal = '',
    language = '',
    links = [],
    usePosts = false,
    asked,
  }: DraftWish & { asked: MainLanguage },
) {
  const written = languageWritten(matter.words) ?? asked
  const wanted =
    language ||
    brandLocaleOf(services.records, workspace) ||
    foreignLanguageOf(matter.words) ||
    draftLanguage(services.records, workspace, matter.words, asked)
  const lang: MainLanguage = wanted === 'sv' || wanted === 'en' ? wanted : written
  const isForeign = wanted !== lang || written !== lang
  const posts = recentPosts(services, workspace)
    .filter(({ baseText }) => usePosts && baseText?.trim())
    .slice(0, MOST_POSTS)
  const drafted = composeMail(services, workspace, {
    words: wordsAbout(services, workspace, matter, lang),
    lang,
    isForeign,
    mailLang: wanted,
    posts,
    links: linksOf(links),
    wishes: [goal, brief],
  })
  return { ...withAsides(services, workspace, drafted, matter.asides), isForeign, postCount: posts.length }
}

/** Instructions that need no edit, such as "keep it short and friendly". */
const KEEP =
  /^(?:(?:and|och) )?(?:(?:keep|make|write|håll|gör|skriv) (?:it|det) )?(?:(?:short|brief|simple|friendly|warm|kort|enkelt|vänligt|varmt)(?:,? (?:and|och|but|men) |, |\W*$))+$/iu

/**
 * Applies instructions to the writer, such as "make the heading bigger". Those that no rule understands are `leftOut`.
 */
function withAsides(
  services: RecordServices,
  workspace: string,
  drafted: MailDocument,
  asides: string[],
): { mail: MailDocument; leftOut: string[] } {
  const { obeyed } = besidesOf(asides)
  const leftOut: string[] = []
  let mail = drafted
  for (const aside of asides) {
    // A mere courtesy, such as "please", has no clause.
    const isDone = obeyed.includes(aside) || KEEP.test(aside) || mailRequestOf(aside).clauses.length === 0
    if (isDone) continue
    const edited = editMail(services, workspace, { content: mail, request: aside })
    if (edited.changed.length > 0 || edited.isThere) mail = edited.mail
    else leftOut.push(withoutStop(aside))
  }
  return { mail, leftOut }
}
