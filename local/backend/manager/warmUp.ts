import { ownTurn } from '../../pauses.ts'
import { mailRequestOf } from '../mail/ai/editMail.ts'
import { abilitiesCalled } from './agent/abilities.ts'
import { requestOf } from './agent/changes/request.ts'

/** The agent's long patterns are compiled when they are first used. Whoever asks first would hold everybody up. */
export async function warmUp(): Promise<void> {
  for (const read of [requestOf, abilitiesCalled, mailRequestOf]) {
    await ownTurn()
    read('What should I post this week?')
  }
}
