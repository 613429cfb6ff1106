import { waitForTurn } from '../../createPause.ts'
import { parseMailRequest } from '../mail/ai/editMail.ts'
import { findRequestedAbilities } from './agent/abilities.ts'
import { parseRequest } from './agent/changes/parseRequest.ts'

/**
 * Compiles the agent's long regular expressions at startup, so that the first message to the agent doesn't block all
 * other requests for a moment.
 */
export async function warmUp(): Promise<void> {
  for (const read of [parseRequest, findRequestedAbilities, parseMailRequest]) {
    await waitForTurn()
    read('What should I post this week?')
  }
}
