import { calendar } from './abilities/calendar.ts'
import { cancelling } from './abilities/cancelling.ts'
import { channels } from './abilities/channels.ts'
import { email } from './abilities/email.ts'
import { idea } from './abilities/idea.ts'
import { ideas } from './abilities/ideas.ts'
import { liked } from './abilities/liked.ts'
import { forget, recall, remember } from './abilities/memory.ts'
import { questions } from './abilities/questions.ts'
import { stuck } from './abilities/stuck.ts'
import { suggestion } from './abilities/suggestion.ts'
import { timing } from './abilities/timing.ts'
import { today } from './abilities/today.ts'
import { voice } from './abilities/voice.ts'
import { waiting } from './abilities/waiting.ts'
import { week } from './abilities/week.ts'
import { writing } from './abilities/writing.ts'
import type { Ability } from './ability.ts'

/** All that the agent can do. Where two fit equally well, the earlier one does it. */
export const ABILITIES: Ability[] = [
  recall,
  remember,
  forget,
  idea,
  ideas,
  waiting,
  today,
  questions,
  email,
  week,
  cancelling,
  timing,
  suggestion,
  writing,
  stuck,
  channels,
  voice,
  liked,
  calendar,
]
