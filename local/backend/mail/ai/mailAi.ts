import type { MainLanguage } from '../../../../shared/locales.ts'
import type { MailOperations } from '../../../../shared/mail/operations.ts'
import { mainLanguageOf, postLanguageOf } from '../../../language.ts'
import { buildAiUsageWrites } from '../../apps/buildAiUsageWrites.ts'
import { loadHouseStyle } from '../../brand/loadHouseStyle.ts'
import { type Call, type OperationsOf, refuse, requireEditor } from '../../call.ts'
import { detectBriefLanguage } from '../../manager/week/chooseTemplates.ts'
import { translateSuggestion } from '../../translateSuggestion.ts'
import { draftMail } from './draftMail.ts'
import { editMail } from './editMail.ts'
import { findMessageInBrief } from './findMailMessage.ts'
import { parseRewriteStyle, rewriteMarkup } from './rewriteMarkup.ts'
import { suggestSubjects } from './suggestSubjects.ts'

/** The local backend has no AI. Simple rules answer instead. */

interface Texts {
  byRules: string
  nothingToSay: string
  cannotTranslate: string
  sameLanguage: string
  unknownStyle: string
  nothingToChange: string
  tooLong: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    byRules: 'Done by simple rules, without AI.',
    nothingToSay: 'Say what your readers should know, for example "We have new opening hours from Monday".',
    cannotTranslate:
      'The local services have no AI and cannot translate. Write the text in the other language yourself.',
    sameLanguage: 'The text is in that language already.',
    unknownStyle: 'The local services have no AI. They can only make a text shorter, clearer or friendlier.',
    nothingToChange:
      'The local services have no AI, and their simple rules find nothing to change in this text.',
    tooLong: 'That is too long for one email. Shorten it, and try again.',
  },
  sv: {
    byRules: 'Gjort med enkla regler, utan AI.',
    nothingToSay: 'Skriv vad läsarna ska få veta, till exempel ”Vi har nya öppettider från måndag”.',
    cannotTranslate:
      'De lokala tjänsterna har ingen AI och kan inte översätta. Skriv texten på det andra språket själv.',
    sameLanguage: 'Texten är redan på det språket.',
    unknownStyle:
      'De lokala tjänsterna har ingen AI. De kan bara göra en text kortare, tydligare eller vänligare.',
    nothingToChange:
      'De lokala tjänsterna har ingen AI, och deras enkla regler hittar inget att ändra i texten.',
    tooLong: 'Det där är för långt för ett mejl. Korta det och försök igen.',
  },
}

/** In characters of JSON. Firestore limits a document to 1 MiB. */
const MAX_MAIL_LENGTH = 1_000_000

const textsFor = ({ records }: Call, workspace: string): Texts => TEXTS[mainLanguageOf(records, workspace)]

/** Call this only after the work has succeeded, so that failed requests aren't counted. */
const countAiUse = (call: Call, workspace: string, callSite: string): void =>
  call.records.commit(buildAiUsageWrites(call, workspace, callSite))

export const mailAi = {
  aiEditMail(call) {
    const { workspace } = requireEditor(call)
    const request = translateSuggestion(call.argument.requestText)
    const { content, selectedBlockId } = call.argument
    if (JSON.stringify(content ?? null).length > MAX_MAIL_LENGTH) refuse(textsFor(call, workspace).tooLong)
    const selectedId = selectedBlockId ?? undefined
    const { mail, changed, summary, lang } = editMail(call, workspace, { content, request, selectedId })
    if (changed.length === 0) return { changed, summary }
    countAiUse(call, workspace, 'aiEditMail')
    return { changed, content: mail, summary: `${summary} ${TEXTS[lang].byRules}` }
  },

  aiDraftMail(call) {
    const { workspace } = requireEditor(call)
    const drafted = draftMail(call, workspace, call.argument)
    if (!drafted) refuse(textsFor(call, workspace).nothingToSay)
    countAiUse(call, workspace, 'aiDraftMail')
    return { content: drafted.mail, rationale: drafted.rationale, costUsd: 0 }
  },

  aiRewriteMailText(call) {
    const { workspace } = requireEditor(call)
    const texts = textsFor(call, workspace)
    const { text, targetLang, instruction = '' } = call.argument
    const textLang = detectBriefLanguage(text)
    if (targetLang) refuse(targetLang === textLang ? texts.sameLanguage : texts.cannotTranslate)
    const style = parseRewriteStyle(instruction) ?? refuse(texts.unknownStyle)
    const rewritten = rewriteMarkup(text, style, textLang, loadHouseStyle(call, workspace))
    if (rewritten === text) refuse(texts.nothingToChange)
    countAiUse(call, workspace, 'aiRewriteMailText')
    return { text: rewritten, costUsd: 0 }
  },

  aiSubjectIdeas(call) {
    const { workspace } = requireEditor(call)
    const { brief } = call.argument
    const text = brief ? findMessageInBrief(brief)?.words : call.argument.text
    const lang = detectBriefLanguage(text ?? '') ?? postLanguageOf(call.records, workspace)
    const { name = '' } = call.records.readOrEmpty('workspaces', workspace)
    const ideas = suggestSubjects(text ?? '', lang, name, { isSummary: !brief })
    if (ideas.length > 0) countAiUse(call, workspace, 'aiSubjectIdeas')
    return { ideas, costUsd: 0 }
  },
} satisfies Partial<OperationsOf<MailOperations>>
