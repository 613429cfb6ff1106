import type { MainLanguage } from '../../../../shared/locales.ts'
import type { Write } from '../../../documents/writes.ts'
import { mainLanguageOf } from '../../../language.ts'
import type { Services } from '../../../services.ts'
import { getWorkspaceFlags } from '../../../workspaceFlags.ts'
import { isQuestion } from '../../ai/isQuestion.ts'
import { oneOf } from '../../ai/oneOf.ts'
import { trimRequest } from '../../ai/parseChanges.ts'
import { ANY_PLATFORM } from '../../ai/platformNames.ts'
import { findHelp } from '../../assistant/findHelp.ts'
import { writing } from './abilities/writing.ts'
import {
  ABILITIES,
  findCommandAbility,
  findOrderedAbilities,
  findRequestedAbilities,
  type RequestedAbility,
} from './abilities.ts'
import { changeCard } from './changes/changeCard.ts'
import { isAboutCard, isForCard } from './changes/isAboutCard.ts'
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
      '**This workspace is suspended, so nothing goes out.** Its owner can ask our support why. Everything is kept meanwhile.',
    readOnly:
      'You can look but not change things here, so I only read. Ask an editor of the workspace for this.',
    unknown:
      'I have no answer to that, since I have no AI here. I can, for example:\n- say what is planned: "What is in the calendar next week?"\n- write: "What should I post this week?"\n- find what is stuck: "What failed in the queue?"',
  },
  sv: {
    standIn:
      'Jag är bara en stand-in från de lokala tjänsterna: jag har ingen AI, utan svarar efter enkla regler.',
    suspended:
      '**Arbetsytan är avstängd, så inget går ut.** Ägaren kan fråga vår support varför. Allt finns kvar så länge.',
    readOnly:
      'Du kan titta men inte ändra här, så jag läser bara. Be någon som får redigera i arbetsytan om det här.',
    unknown:
      'Det har jag inget svar på, för här har jag ingen AI. Jag kan till exempel:\n- berätta vad som är planerat: ”Vad står i kalendern nästa vecka?”\n- skriva: ”Vad ska jag lägga upp i veckan?”\n- hitta det som har fastnat: ”Vad har gått fel i kön?”',
  },
}

/** Sentences such as "Forget that post." and "That's not it.", before what the member wants instead. */
const OPENERS = '(?:no|nej|oh|haha|lol|right|nice|perfect|good|bra|toppen|perfekt|okay|okej|ok|what|huh|va)'
const NOT_WANTED = oneOf(
  'forget (?:it|the|this|that(?: (?:post|one|email|draft))?)|never mind|i give up',
  `glöm (?:det|den)|(?:strunta?|skit) i(?! ${ANY_PLATFORM})`,
  "that['’]?s (?:still )?(?:not|wrong|no good|nonsense|a mess)|det (?:där )?(?:blev|var|är) (?:fel|inte)",
  'not an? (?:e-?mail|post)|inte ett (?:mejl|inlägg)',
  '(?:now|nu) (?:for|to|till) (?:something|something else|något|nåt)',
  '(?:the )?text(?:en)? (?:was|is|var|är) (?:fine|good|bra)',
)
const TO_RUVO = new RegExp(
  `^(?:what|huh|va|eh)\\?\\s+(?=\\S)|` +
    `^(?:${OPENERS}[,.!? ]+)*(?:${NOT_WANTED}(?!\\p{L})[^.!?,]*[.!?,]\\s+)+(?=\\S)`,
  'iu',
)

const VOCABULARY = [...ABILITIES, ...SMALL_TALK].map(({ phrases }) => phrases)

/** Answers by simple rules, because the local backend has no AI. */
export function answer(services: Services, turn: Turn): Answer & { writes: Write[] } {
  const lang =
    detectLanguage(turn.text, VOCABULARY) ??
    detectLanguage(turn.earlierText, VOCABULARY) ??
    mainLanguageOf(services.records, turn.workspace)
  const task = new Task(services, { ...turn, text: turn.text.replace(TO_RUVO, '') }, lang)
  const texts = TEXTS[lang]
  const { text, cards = [] } = answerMessage(task, texts)
  const { isSuspended } = getWorkspaceFlags(services.records, turn.workspace)
  const paragraphs = [turn.isFirst && texts.standIn, isSuspended && texts.suspended, text]
  return { text: paragraphs.filter(Boolean).join('\n\n'), cards, calls: task.calls, writes: task.writes }
}

/** "Show me next week" asks for something too. */
const ASKS_TO_SEE =
  /(?:^|\. )(?:show|list|check|look|read|tell me|visa|lista|kolla|titta|läs|berätta)(?!\p{L})/iu
/** As in "You wrote an email about curls, how do I send it?" */
const ASKS_HOW = /(?<!\p{L})(?:how (?:do|can|should) (?:i|we)|hur \p{L}+ (?:jag|vi|man))(?!\p{L})/iu
/** So does "Calendar tomorrow". */
const MAX_WORDS_OF_SEARCH = 4

/**
 * The first that fits gives the answer: a change of what was shown last, an order, a question, small talk, a remark about
 * what was shown, and news for a new post.
 */
function answerMessage(task: Task, texts: Texts): Answer {
  const { about, lastCard, mayEdit, text } = task.turn
  if (about && !mayEdit) return { text: texts.readOnly }
  const card = mayEdit ? (about ?? lastCard) : undefined
  const isCommand = findCommandAbility(text) !== undefined
  const changed = card && !isCommand ? changeCard(task, card) : undefined
  // "Shorter, and call Eva" begins with a change.
  const startsWithChange = !trimRequest(text).startsWith(changed?.unknown[0] ?? '\n')
  if (changed?.isDone && (about || startsWithChange)) return changed
  const isAsked = isQuestion(text)
  const isRemark = card && !isAsked && (about || isAboutCard(card, text))
  const asksForNothing = ASKS_HOW.test(text) || (isRemark && isForCard(card, text))
  const ordered = asksForNothing ? [] : findOrderedAbilities(text)
  // "Fewer posts, three are enough" ends with a change. "What goes out today, and on Friday?" is a question.
  if (ordered.length === 0 && changed?.isDone && !isAsked) return changed
  task.discard()
  const wordCount = splitIntoWords(text).length
  const mayAsk = isAsked || ASKS_TO_SEE.test(text) || (!isRemark && wordCount <= MAX_WORDS_OF_SEARCH)
  const requested = ordered.length > 0 ? ordered : findRequestedAbilities(text, mayAsk)
  if (requested.length > 0) return runAbilities(task, requested, texts)
  const smallTalk = answerSmallTalk(task)
  if (smallTalk) return smallTalk
  if (isRemark) return changeCard(task, card, true)
  return isAsked || wordCount < MIN_NEWS_WORDS
    ? { text: findHelpAnswer(task) ?? texts.unknown }
    : runAbilities(task, [{ ability: writing, text, rest: '' }], texts)
}

function findHelpAnswer({ turn, lang }: Task): string | undefined {
  const found = findHelp(turn.text, '', 'manager')
  return found?.isAnswer ? found.section[lang].answer.replace(/[*`]/g, '') : undefined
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

/** "Blorp" is worth no post. */
const MIN_NEWS_WORDS = 3

/** In a longer message, "thanks" or "hi" is not the actual request. */
const MAX_SMALL_TALK_WORDS = 8

function answerSmallTalk({ turn: { text }, lang }: Task): Answer | undefined {
  const words = splitIntoWords(text)
  // "Nothing at the weekend, thanks" asks for something.
  const start = words.slice(0, 3).join(' ')
  const smallTalk = words.length <= MAX_SMALL_TALK_WORDS && findBestMatch(SMALL_TALK, start)
  if (!smallTalk) return undefined
  return { text: smallTalk.answer[lang] }
}
