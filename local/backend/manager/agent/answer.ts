import type { MainLanguage } from '../../../../shared/locales.ts'
import type { ActionCard } from '../../../../shared/manager/agent.ts'
import type { Write } from '../../../documents/writes.ts'
import { mainLanguageOf } from '../../../language.ts'
import type { Services } from '../../../services.ts'
import { getWorkspaceFlags } from '../../../workspaceFlags.ts'
import { parseMailRequest } from '../../mail/ai/editMail.ts'
import { week } from './abilities/week.ts'
import { ABILITIES, findRequestedAbilities, type RequestedAbility } from './abilities.ts'
import { changeCard } from './changes/changeCard.ts'
import { parseGapAnswer } from './changes/parseGapAnswer.ts'
import { parseRequest } from './changes/parseRequest.ts'
import { detectLanguage, findBestMatch, splitIntoWords } from './matchPhrases.ts'
import { isRecurringRequest, ROUTINE_HINT, removeRecurrence } from './recurringRequest.ts'
import { SMALL_TALK } from './smallTalk.ts'
import { type Answer, Task, type Turn } from './task.ts'

interface Texts {
  standIn: string
  suspended: string
  readOnly: string
  unsure: string
  unknown: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    standIn: 'I am the stand-in of the local services: I have no AI, and answer by simple rules.',
    suspended:
      '**This workspace is paused, so nothing goes out.** Its owner can ask our support why. Everything is kept meanwhile.',
    readOnly:
      'You can look but not change things here, so I only read. Ask an editor of the workspace for this.',
    unsure: 'Do you mean what I showed you last? Press "Change it" there, and say it once more.',
    unknown:
      'I did not understand that, so nothing has changed. I can, for example:\n- say what is planned: "What is in the calendar next week?"\n- write: "What should I post this week?"\n- find what is stuck: "What failed in the queue?"',
  },
  sv: {
    standIn:
      'Jag är bara en stand-in från de lokala tjänsterna: jag har ingen AI, utan svarar efter enkla regler.',
    suspended:
      '**Arbetsytan är pausad, så inget går ut.** Ägaren kan fråga vår support varför. Allt finns kvar så länge.',
    readOnly:
      'Du kan titta men inte ändra här, så jag läser bara. Be någon som får redigera i arbetsytan om det här.',
    unsure: 'Menar du det jag visade sist? Tryck på ”Ändra” där och säg det en gång till.',
    unknown:
      'Det där förstod jag inte, så inget har ändrats. Jag kan till exempel:\n- berätta vad som är planerat: ”Vad står i kalendern nästa vecka?”\n- skriva: ”Vad ska jag lägga upp i veckan?”\n- hitta det som har fastnat: ”Vad har gått fel i kön?”',
  },
}

const VOCABULARY = [...ABILITIES, ...SMALL_TALK].map(({ phrases }) => phrases)

/** Answers by simple rules, because the local backend has no AI. */
export function answer(services: Services, turn: Turn): Answer & { writes: Write[] } {
  const lang =
    detectLanguage(turn.text, VOCABULARY) ??
    detectLanguage(turn.earlierText, VOCABULARY) ??
    mainLanguageOf(services.records, turn.workspace)
  const task = new Task(services, turn, lang)
  const texts = TEXTS[lang]
  const { text, cards = [] } = answerMessage(task, texts)
  const { isSuspended } = getWorkspaceFlags(services.records, turn.workspace)
  const paragraphs = [turn.isFirst && texts.standIn, isSuspended && texts.suspended, text]
  return { text: paragraphs.filter(Boolean).join('\n\n'), cards, calls: task.calls, writes: task.writes }
}

function answerMessage(task: Task, texts: Texts): Answer {
  const { about, lastCard, mayEdit, source } = task.turn
  const text = source === 'routine' ? removeRecurrence(task.turn.text) : task.turn.text
  const request = parseRequest(text)
  if (about) {
    if (!mayEdit) return { text: texts.readOnly }
    const smallTalk = request.clauses.length === 0 && answerSmallTalk(task)
    return smallTalk || (fillGap(task, about) ?? changeCard(task, about, request))
  }
  const filled = mayEdit && lastCard && fillGap(task, lastCard)
  if (filled) return filled
  const requested = findRequestedAbilities(text)
  if (source !== 'routine' && !requested[0]?.isCommand && isRecurringRequest(text))
    return { text: ROUTINE_HINT[task.lang] }
  // Requests about an e-mail have their own parser, because e-mails support other changes than posts do.
  const { isClear: isAboutLastCard } = lastCard?.kind === 'email' ? parseMailRequest(text) : request
  const mayChangeLastCard = !requested[0]?.isCommand && mayEdit && isAboutLastCard
  const changed = mayChangeLastCard && lastCard ? changeCard(task, lastCard, request) : undefined
  if (changed?.isDone) return changed
  if (requested.length > 0) return runAbilities(task, requested, texts)
  const unknown = lastCard && mayEdit ? `${texts.unknown}\n\n${texts.unsure}` : texts.unknown
  return changed ?? answerSmallTalk(task) ?? { text: unknown }
}

function runAbilities(task: Task, requested: RequestedAbility[], texts: Texts): Answer {
  const answers: Answer[] = []
  // Proposing a week saves it at once, while other abilities only collect writes. So it runs last, when every other
  // part has been understood.
  const weekLast = [...requested].sort((a, b) => Number(a.ability === week) - Number(b.ability === week))
  for (const part of weekLast) {
    const isAllowed = task.turn.mayEdit || !part.ability.needsEditor
    const partAnswer = isAllowed
      ? part.ability.answer(task.forPart(part.text), part.rest)
      : { text: texts.readOnly }
    // If an ability can't do its part, what the others have prepared is dropped too.
    if (partAnswer.isDone === false) {
      task.writes.length = 0
      task.calls.length = 0
      return partAnswer
    }
    answers[requested.indexOf(part)] = partAnswer
  }
  // Two abilities may return the same paragraph. Show it once.
  const paragraphs = new Set(answers.flatMap(({ text }) => text.split('\n\n')))
  return { text: [...paragraphs].join('\n\n'), cards: answers.flatMap(({ cards = [] }) => cards) }
}

/** In a longer message, "thanks" or "hi" is not the actual request. */
const MAX_SMALL_TALK_WORDS = 5

function answerSmallTalk({ turn: { text }, lang }: Task): Answer | undefined {
  const smallTalk = splitIntoWords(text).length <= MAX_SMALL_TALK_WORDS && findBestMatch(SMALL_TALK, text)
  if (!smallTalk) return undefined
  return { text: smallTalk.answer[lang] }
}

/** Fills a gap in a draft, such as [date], if the message is only the missing price or date. */
function fillGap(task: Task, card: ActionCard): Answer | undefined {
  const request = parseGapAnswer(card, task.turn.text)
  return request && changeCard(task, card, request)
}
