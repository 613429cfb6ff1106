import type { MainLanguage } from '../../../../shared/locales.ts'
import type { Write } from '../../../documents/writes.ts'
import { mainLanguageOf } from '../../../language.ts'
import type { Services } from '../../../services.ts'
import { getWorkspaceFlags } from '../../../workspaceFlags.ts'
import { trimRequest } from '../../ai/parseChanges.ts'
import { writing } from './abilities/writing.ts'
import {
  ABILITIES,
  findCommandAbility,
  findOrderedAbilities,
  findRequestedAbilities,
  type RequestedAbility,
} from './abilities.ts'
import { changeCard } from './changes/changeCard.ts'
import { detectLanguage, findBestMatch, splitIntoWords } from './matchPhrases.ts'
import { SMALL_TALK } from './smallTalk.ts'
import { type Answer, Task, type Turn } from './task.ts'

interface Texts {
  standIn: string
  suspended: string
  readOnly: string
  unknown: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    standIn: 'I am the stand-in of the local services: I have no AI, and answer by simple rules.',
    suspended:
      '**This workspace is paused, so nothing goes out.** Its owner can ask our support why. Everything is kept meanwhile.',
    readOnly:
      'You can look but not change things here, so I only read. Ask an editor of the workspace for this.',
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

const IS_POLITE_REQUEST = /(?<!\p{L})(?:can|could|would|will|kan|kunde|skulle) (?:you|du|ni) [^.!?]*\?$/iu
const isQuestion = (text: string) => text.endsWith('?') && !IS_POLITE_REQUEST.test(text)

/** "New cake today!" is worth a post. */
const IS_NEWS =
  /^(?:we|our|new|now|today|tomorrow|from|vi|vår[at]?|nu|ny|nya|nytt|i ?dag|i ?morgon|från)(?!\p{L})/iu
/** So are texts of several sentences, and "Kids' cuts 10 euros in August", unless they are about what was shown last. */
const MAY_BE_NEWS = /\S{2}[.!?]\s+\S+\s+\S|^(?=.*\d)\S+(?: \S+){3}/u

function answerMessage(task: Task, texts: Texts): Answer {
  const { about, lastCard, mayEdit, text } = task.turn
  if (about && !mayEdit) return { text: texts.readOnly }
  const card = about ?? lastCard
  const changed = card && mayEdit && !findCommandAbility(text) ? changeCard(task, card) : undefined
  // "Shorter, and call Eva" begins with a change.
  const startsWithChange = !trimRequest(text).startsWith(changed?.unknown[0] ?? '\n')
  if (changed?.isDone && (about || startsWithChange)) return changed
  const ordered = findOrderedAbilities(text)
  // "Fewer posts, three are enough" ends with one. "What goes out today, and on Friday?" is a question.
  if (ordered.length === 0 && changed?.isDone && !isQuestion(text)) return changed
  task.discard()
  const requested = ordered.length > 0 ? ordered : findRequestedAbilities(text)
  if (requested.length > 0) return runAbilities(task, requested, texts)
  const smallTalk = answerSmallTalk(task)
  if (smallTalk) return smallTalk
  const isNews = IS_NEWS.test(text) || (!changed && !isQuestion(text) && MAY_BE_NEWS.test(text))
  if (isNews) return runAbilities(task, [{ ability: writing, text, rest: '' }], texts)
  return changed && !text.endsWith('?') ? changed : { text: texts.unknown }
}

function runAbilities(task: Task, requested: RequestedAbility[], texts: Texts): Answer {
  const answers = requested.map(({ ability, text, rest }) =>
    task.turn.mayEdit || !ability.needsEditor
      ? ability.answer(task.forPart(text), rest)
      : { text: texts.readOnly },
  )
  // Two abilities may return the same paragraph. Show it once.
  const paragraphs = new Set(answers.flatMap(({ text }) => text.split('\n\n')))
  return { text: [...paragraphs].join('\n\n'), cards: answers.flatMap(({ cards = [] }) => cards) }
}

/** In a longer message, "thanks" or "hi" is not the actual request. */
const MAX_SMALL_TALK_WORDS = 6

function answerSmallTalk({ turn: { text }, lang }: Task): Answer | undefined {
  const words = splitIntoWords(text)
  // "Nothing at the weekend, thanks" asks for something.
  const start = words.slice(0, 3).join(' ')
  const smallTalk = words.length <= MAX_SMALL_TALK_WORDS && findBestMatch(SMALL_TALK, start)
  if (!smallTalk) return undefined
  return { text: smallTalk.answer[lang] }
}
