import { calendar } from './abilities/calendar.ts'
import { cancelling } from './abilities/cancelling.ts'
import { channels } from './abilities/channels.ts'
import { email } from './abilities/email.ts'
import { followers } from './abilities/followers.ts'
import { idea } from './abilities/idea.ts'
import { liked } from './abilities/liked.ts'
import { forget, remember } from './abilities/memory.ts'
import { questions } from './abilities/questions.ts'
import { stuck } from './abilities/stuck.ts'
import { suggestion } from './abilities/suggestion.ts'
import { timing } from './abilities/timing.ts'
import { voice } from './abilities/voice.ts'
import { week } from './abilities/week.ts'
import { writing } from './abilities/writing.ts'
import type { Ability } from './ability.ts'

/** All that the agent can do. Where two fit equally well, the earlier one does it. */
export const ABILITIES: Ability[] = [
  remember,
  forget,
  idea,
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
  followers,
  liked,
  calendar,
]
