import type { ActionCard, ToolCall } from '../../../../shared/manager/agent.ts'
import type { Write } from '../../../documents/writes.ts'
import { type Language, languageOf } from '../../../language.ts'
import type { Services } from '../../../services.ts'
import { ABILITIES } from './abilities.ts'
import type { Ability } from './ability.ts'
import { change } from './changes/change.ts'
import { CHANGES } from './changes/textChanges.ts'
import { SMALL_TALK } from './smallTalk.ts'
import { Task } from './task.ts'
import { languageSpoken, mostHeard, restAfter } from './understanding.ts'

/** What a member, or a routine, says to the agent. */
export interface Turn {
  /** The path of its record. */
  workspace: string
  /** The path of the chat's record. */
  thread: string
  uid: string
  /** Without it the agent only reads. */
  mayEdit: boolean
  text: string
  /** The piece of work that the text asks to change. */
  about?: ActionCard
  /** The last piece of work in this chat: somebody may mean it without saying so. */
  recent?: ActionCard
  /** What people said lately in this chat. */
  saidBefore: string
  /** The agent has not answered in this chat yet. */
  isFirst: boolean
}

export interface Answer {
  text: string
  cards?: ActionCard[]
  calls?: ToolCall[]
}

interface Texts {
  standIn: string
  suspended: string
  readOnly: string
  unknown: string
  unknownChange: string
}

const TEXTS: Record<Language, Texts> = {
  en: {
    standIn: 'I am the stand-in of the local services: I have no AI, and answer by simple rules.',
    suspended:
      '**This workspace is paused, so nothing goes out.** Its owner can ask our support why. Everything is kept meanwhile.',
    readOnly:
      'You can look but not change things here, so I only read. Ask an editor of the workspace for this.',
    unknown:
      'I did not understand that. I can, for example:\n- say what is planned: "What is in the calendar next week?"\n- write: "What should I post this week?"\n- find what is stuck: "What failed in the queue?"',
    unknownChange:
      'That is more than my rules can do, so it stays as it was. I can make it shorter or warmer, add a question, take out hashtags and emoji, choose another day, and "write … instead of …". For the rest, press Open.',
  },
  sv: {
    standIn:
      'Jag är bara en stand-in från de lokala tjänsterna: jag har ingen AI, utan svarar efter enkla regler.',
    suspended:
      '**Arbetsytan är pausad, så inget går ut.** Ägaren kan fråga vår support varför. Allt finns kvar så länge.',
    readOnly:
      'Du kan titta men inte ändra här, så jag läser bara. Be någon som får redigera i arbetsytan om det här.',
    unknown:
      'Det där förstod jag inte. Jag kan till exempel:\n- berätta vad som är planerat: ”Vad står i kalendern nästa vecka?”\n- skriva: ”Vad ska jag lägga upp i veckan?”\n- hitta det som har fastnat: ”Vad har gått fel i kön?”',
    unknownChange:
      'Det klarar inte mina regler, så det är som det var. Jag kan göra det kortare eller varmare, lägga till en fråga, ta bort hashtaggar och emojier, välja en annan dag och ”skriva … i stället för …”. Resten ändrar du om du trycker på Öppna.',
  },
}

const VOCABULARY = [...ABILITIES, ...CHANGES, ...SMALL_TALK].map(({ says }) => says)

/** No AI lives on this machine: the agent reads the workspace's records, and answers by rules. */
export function answer(services: Services, turn: Turn): Answer & { writes: Write[] } {
  const lang =
    languageSpoken(turn.text, VOCABULARY) ??
    languageSpoken(turn.saidBefore, VOCABULARY) ??
    languageOf(services.records, turn.workspace)
  const task = new Task(services, turn, lang)
  const texts = TEXTS[lang]
  const { text, cards = [] } = answered(task, texts)
  const paragraphs = [turn.isFirst && texts.standIn, task.workspace.suspended && texts.suspended, text]
  return { text: paragraphs.filter(Boolean).join('\n\n'), cards, calls: task.calls, writes: task.writes }
}

function answered(task: Task, texts: Texts): Answer {
  const { text, about, recent, mayEdit } = task.turn
  if (about)
    return mayEdit ? (change(task, about) ?? { text: texts.unknownChange }) : { text: texts.readOnly }
  const found = abilityFor(text)
  if (found) {
    const { ability, rest } = found
    return ability.writes && !mayEdit ? { text: texts.readOnly } : ability.answer(task, rest)
  }
  const changed = mayEdit && recent ? change(task, recent) : undefined
  return changed ?? { text: mostHeard(SMALL_TALK, text)?.answer[task.lang] ?? texts.unknown }
}

interface Found {
  ability: Ability
  /** What followed the command, if it began with one. */
  rest: string
}

/** What begins with a command is one, whatever comes after it; else the ability that more of the words speak for. */
function abilityFor(text: string): Found | undefined {
  for (const ability of ABILITIES) {
    const rest = ability.begins && restAfter(ability.begins, text)
    if (rest !== undefined) return { ability, rest }
  }
  const ability = mostHeard(ABILITIES, text)
  return ability && { ability, rest: '' }
}
