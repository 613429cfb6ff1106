import { addMissingProtocol } from '../../../../shared/links.ts'
import type { MainLanguage } from '../../../../shared/locales.ts'
import { walkMailBlocks } from '../../../../shared/mail/document/mailBlocks.ts'
import type { MailDocument } from '../../../../shared/mail/document/mailDocument.ts'
import { sanitizeMailHref } from '../../../../shared/mail/document/mailValues.ts'
import { truncateAtWord } from '../../../../shared/truncate.ts'
import { detectForeignLanguage } from '../../../detectForeignLanguage.ts'
import { brandLocaleOf, mainLanguageOf } from '../../../language.ts'
import type { RecordServices } from '../../../services.ts'
import { loadHouseStyle } from '../../brand/loadHouseStyle.ts'
import type { RequestedTopic } from '../../manager/agent/parseTopic.ts'
import { sortInstructions } from '../../manager/agent/sortInstructions.ts'
import { chooseDraftLanguage, detectBriefLanguage } from '../../manager/week/chooseTemplates.ts'
import { removeFinalPunctuation } from '../../manager/week/weekTexts.ts'
import { composeMail } from './composeMail.ts'
import { getBlockText } from './editContext.ts'
import { editMail, parseMailRequest } from './editMail.ts'
import { findMessageInBrief } from './findMailMessage.ts'
import { writeMailTexts } from './mailTexts.ts'
import { listRecentPosts } from './pictures.ts'

interface DraftRequest {
  brief: string
  goal?: string
  language?: string
  links?: string[]
  usePosts?: boolean
}

interface Texts {
  rules(posts: number): string
  leftOut(words: string): string
  notTranslated: string
  fillPlaceholders: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    rules: (posts) =>
      `Written by simple rules, without AI, from your own words${posts === 0 ? '' : posts === 1 ? ' and your latest post' : ` and your ${posts} latest posts`}.`,
    leftOut: (words) => `I took this as said to me, not to your readers, and left it out: "${words}".`,
    notTranslated: 'I cannot translate, so your words stand as you wrote them.',
    fillPlaceholders: 'Fill in what stands in [brackets].',
  },
  sv: {
    rules: (posts) =>
      `Skrivet med enkla regler, utan AI, av dina egna ord${posts === 0 ? '' : posts === 1 ? ' och ditt senaste inlägg' : ` och dina ${posts} senaste inlägg`}.`,
    leftOut: (words) =>
      `Det här tog jag som sagt till mig, inte till läsarna, och lät det vara utanför: ”${words}”.`,
    notTranslated: 'Jag kan inte översätta, så dina ord står som du skrev dem.',
    fillPlaceholders: 'Fyll i det som står inom [hakparentes].',
  },
}

const MAX_POSTS = 2

const normalizeLinks = (links: string[]): string[] => [
  ...new Set(links.flatMap((link) => sanitizeMailHref(addMissingProtocol(link)) || [])),
]

/** Undefined if the brief contains nothing to tell the readers. */
export function draftMail(
  services: RecordServices,
  workspace: string,
  request: DraftRequest,
): { mail: MailDocument; rationale: string } | undefined {
  const topic = findMessageInBrief(request.brief)
  if (!topic) return undefined
  const requestLang = detectBriefLanguage(request.brief) ?? mainLanguageOf(services.records, workspace)
  const { mail, postCount, isForeign, leftOut } = draftMailAbout(services, workspace, topic, {
    ...request,
    requestLang,
  })
  const texts = TEXTS[requestLang]
  const rationale = [
    texts.rules(postCount),
    isForeign && texts.notTranslated,
    leftOut.length > 0 && texts.leftOut(truncateAtWord(leftOut.join('; '), 300)),
    hasPlaceholders(mail) && texts.fillPlaceholders,
    loadHouseStyle(services, workspace).buildReminder(topic.words, requestLang),
  ]
  return { mail, rationale: rationale.filter(Boolean).join(' ') }
}

export const hasPlaceholders = (mail: MailDocument): boolean =>
  walkMailBlocks(mail).some(([block]) => /\[[^\]]/.test(getBlockText(block)))

export function draftMailAbout(
  services: RecordServices,
  workspace: string,
  topic: RequestedTopic,
  {
    brief,
    goal = '',
    language = '',
    links = [],
    usePosts = false,
    requestLang,
  }: DraftRequest & { requestLang: MainLanguage },
) {
  const briefLang = detectBriefLanguage(topic.words) ?? requestLang
  const targetLang =
    language ||
    brandLocaleOf(services.records, workspace) ||
    detectForeignLanguage(topic.words) ||
    chooseDraftLanguage(services.records, workspace, topic.words, requestLang)
  const lang: MainLanguage = targetLang === 'sv' || targetLang === 'en' ? targetLang : briefLang
  const isForeign = targetLang !== lang || briefLang !== lang
  const posts = listRecentPosts(services, workspace)
    .filter(({ baseText }) => usePosts && baseText?.trim())
    .slice(0, MAX_POSTS)
  const drafted = composeMail(services, workspace, {
    mailTexts: writeMailTexts(services, workspace, topic, lang),
    lang,
    isForeign,
    mailLang: targetLang,
    posts,
    links: normalizeLinks(links),
    labelHints: [goal, brief],
  })
  return {
    ...applyInstructions(services, workspace, drafted, topic.instructions),
    isForeign,
    postCount: posts.length,
  }
}

/** Instructions that every draft follows anyway, such as "keep it short and friendly". */
const ALREADY_FULFILLED =
  /^(?:(?:and|och) )?(?:(?:keep|make|write|håll|gör|skriv) (?:it|det) )?(?:(?:short|brief|simple|friendly|warm|kort|enkelt|vänligt|varmt)(?:,? (?:and|och|but|men) |, |\W*$))+$/iu

function applyInstructions(
  services: RecordServices,
  workspace: string,
  drafted: MailDocument,
  instructions: string[],
): { mail: MailDocument; leftOut: string[] } {
  const { followed } = sortInstructions(instructions)
  const leftOut: string[] = []
  let mail = drafted
  for (const instruction of instructions) {
    // An instruction without clauses is a mere courtesy, such as "please". Nothing has to be done for it.
    const isDone =
      followed.includes(instruction) ||
      ALREADY_FULFILLED.test(instruction) ||
      parseMailRequest(instruction).clauses.length === 0
    if (isDone) continue
    const edited = editMail(services, workspace, { content: mail, request: instruction })
    if (edited.changed.length > 0 || edited.isAlreadyDone) mail = edited.mail
    else leftOut.push(removeFinalPunctuation(instruction))
  }
  return { mail, leftOut }
}
