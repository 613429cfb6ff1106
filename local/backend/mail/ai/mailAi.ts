/*
 * Answers the four AI operations for e-mails by fixed rules: editing a mail, drafting one from a
 * brief, rewriting a text and suggesting subjects. Each operation first requires an editor, then
 * does its work through the helpers, and records one use just before it returns a result. Refused
 * requests and edits without effect end earlier and are not recorded. Messages to the user follow
 * the caller's language, while rewritten texts and subjects follow the language of the text or, if
 * that is unclear, of the customers.
 */
import type { MainLanguage } from '../../../../shared/locales.ts'
import { cleanBusinessName } from '../../../../shared/mail/businessName.ts'
import type { MailOperations } from '../../../../shared/mail/operations.ts'
import { detectTextLanguage } from '../../../detectTextLanguage.ts'
import { customerLocaleOf } from '../../../language.ts'
import { isQuestion } from '../../ai/isQuestion.ts'
import { applyChanges, parseChanges } from '../../ai/parseChanges.ts'
import { parseBrief } from '../../ai/parseWritingRequest.ts'
import { WISH_COMMANDS } from '../../ai/textCommands.ts'
import { writeMessage } from '../../ai/writeText.ts'
import { buildAiUsageWrites } from '../../apps/buildAiUsageWrites.ts'
import { type Call, callerLanguageOf, type OperationsOf, refuseWith, requireEditor } from '../../call.ts'
import { draftMail } from './draftMail.ts'
import { editMail } from './editMail.ts'
import { CLEARER, changeMarkup } from './rewriteMail.ts'
import { markCutSentences, suggestSubjects } from './suggestSubjects.ts'
import { translateSuggestion } from './translateSuggestion.ts'

/** The local backend has no AI. Simple rules answer instead. */

const REFUSALS = {
  en: {
    nothingToSay: 'Say what your readers should know, for example "We have new opening hours from Monday".',
    cannotTranslate:
      'The local services have no AI and cannot translate. Write the text in the other language yourself.',
    nothingToChange:
      'The local services have no AI, and their simple rules find nothing to change in this text.',
  },
  sv: {
    nothingToSay: 'Skriv vad läsarna ska få veta, till exempel ”Vi har nya öppettider från måndag”.',
    cannotTranslate:
      'De lokala tjänsterna har ingen AI och kan inte översätta. Skriv texten på det andra språket själv.',
    nothingToChange:
      'De lokala tjänsterna har ingen AI, och deras enkla regler hittar inget att ändra i texten.',
  },
}

/**
 * A summary has one unknown sentence for each phrase that was not understood, but the examples
 * follow only if nothing at all was changed.
 */
const NOT_UNDERSTOOD: Record<MainLanguage, { unknown(words: string): string; examples: string }> = {
  en: {
    unknown: (words) => `I did not understand "${words}".`,
    examples: 'I can change texts and photos, the size of the heading, and the words and shape of buttons.',
  },
  sv: {
    unknown: (words) => `Jag förstod inte ”${words}”.`,
    examples: 'Jag kan ändra texter och bilder, rubrikens storlek och knapparnas text och form.',
  },
}

const RATIONALES: Record<MainLanguage, { byRules: string; notTranslated: string }> = {
  en: {
    byRules: 'Written by simple rules, without AI, from your own words.',
    notTranslated: 'I cannot translate, so they stand as you wrote them.',
  },
  sv: {
    byRules: 'Skrivet med enkla regler, utan AI, av dina egna ord.',
    notTranslated: 'Jag kan inte översätta, så de står som du skrev dem.',
  },
}

/** Call this only after the work has succeeded, so that failed requests aren't counted. */
const countAiUse = (call: Call, workspace: string, callSite: string): void =>
  call.records.commit(buildAiUsageWrites(call, workspace, callSite))

export const mailAi = {
  aiEditMail(call) {
    const { workspace } = requireEditor(call)
    const { content, requestText, selectedBlockId } = call.argument
    const context = { services: call, workspace, lang: callerLanguageOf(call) }
    const request = translateSuggestion(requestText)
    const edit = (isRemark: boolean) => editMail({ ...context, isRemark }, content, request, selectedBlockId)
    const strict = edit(false)
    // The looser reading as a remark is tried only if the strict one isn't done. A question keeps
    // its strict result, so that asking about the mail doesn't change it. Both attempts start from
    // the same content.
    const edited = strict.isDone || isQuestion(request) ? strict : edit(true)
    const { mail, changed, problem, unknown } = edited
    const { unknown: describe, examples } = NOT_UNDERSTOOD[context.lang]
    // "Call Eva" changes nothing and gets the examples too. "Bigger heading and ring Eva" changes
    // the heading, so its summary only names "ring Eva".
    const isRefused = changed.length === 0 && unknown.length > 0
    const summary = [problem, ...unknown.map(describe), isRefused && examples].filter(Boolean).join(' ')
    // Without a change no content is returned, so the caller has to keep its own mail.
    if (changed.length === 0) return { changed, summary }
    countAiUse(call, workspace, 'aiEditMail')
    return { changed, content: mail, summary }
  },

  aiDraftMail(call) {
    const { workspace } = requireEditor(call)
    const request = parseBrief(call.argument.brief, WISH_COMMANDS)
    // A brief such as "Write an email" has no words left once the instruction is taken out.
    if (!request.words) refuseWith(call, REFUSALS, 'nothingToSay')
    const content = draftMail(call, workspace, request, call.argument)
    countAiUse(call, workspace, 'aiDraftMail')
    const { byRules, notTranslated } = RATIONALES[callerLanguageOf(call)]
    // A Swedish brief with de as the chosen language gives de against sv, so the note about
    // translation is added. If the language of the brief is unclear, the comparison falls back to
    // the draft's own language and no note appears.
    const isForeign = content.lang !== (detectTextLanguage(request.words) ?? content.lang)
    return { content, rationale: isForeign ? `${byRules} ${notTranslated}` : byRules, costUsd: 0 }
  },

  aiRewriteMailText(call) {
    const { workspace } = requireEditor(call)
    const { text, targetLang, instruction = '' } = call.argument
    // Any target language is refused before the instruction is looked at.
    if (targetLang) refuseWith(call, REFUSALS, 'cannotTranslate')
    const textLang = detectTextLanguage(text) ?? customerLocaleOf(call.records, workspace)
    // CLEARER is accepted here in addition to the wishes that a brief can contain.
    const changes = parseChanges(instruction, [CLEARER, ...WISH_COMMANDS])
    const context = { services: call, workspace, textLang }
    const { work } = applyChanges(changes, text, (markup, change) => changeMarkup(markup, change, context))
    // An unchanged text is refused rather than returned, so the user learns why nothing happened.
    if (work === text) refuseWith(call, REFUSALS, 'nothingToChange')
    countAiUse(call, workspace, 'aiRewriteMailText')
    return { text: work, costUsd: 0 }
  },

  aiSubjectIdeas(call) {
    const { workspace } = requireEditor(call)
    const { brief, text = '' } = call.argument
    // A brief takes precedence over the text of a mail. If it yields no message because it
    // consists of instructions, its raw words are used instead, so there is still something to
    // build subjects from.
    const words = brief ? writeMessage(parseBrief(brief, WISH_COMMANDS)) || brief : markCutSentences(text)
    const textLang = detectTextLanguage(words) ?? customerLocaleOf(call.records, workspace)
    const { name } = call.records.readOrEmpty('workspaces', workspace)
    const ideas = suggestSubjects(words, textLang, cleanBusinessName(name))
    countAiUse(call, workspace, 'aiSubjectIdeas')
    return { ideas, costUsd: 0 }
  },
} satisfies Partial<OperationsOf<MailOperations>>
