import { ownTurn } from '../../pauses.ts'
import { mailRequestOf } from '../mail/ai/editMail.ts'
import { abilitiesCalled } from './agent/abilities.ts'
import { requestOf } from './agent/changes/request.ts'

/**
 * Compiles the agent's long regular expressions at startup. Otherwise the first message would block all other requests
 * meanwhile.
 */
export async function warmUp(): Promise<void> {
  for (const read of [requestOf, abilitiesCalled, mailRequestOf]) {
    await ownTurn()
    read('What should I post this week?')
  }
}
