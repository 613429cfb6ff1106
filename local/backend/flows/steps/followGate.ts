/*
 * Holds the flow until the contact follows the account. Each tap checks this again, and a tap
 * without following sends `notFollowingText` and keeps waiting.
 */
import type { StepOf } from '../../../../shared/flows/flow.ts'
import { isFollowing } from '../../../platforms/following.ts'
import type { StepHandler } from './StepHandler.ts'

export const followGate: StepHandler<StepOf<'followGate'>> = {
  execute: (_, { text }) => ({ messages: [{ text }], waitsFor: 'tap' }),
  handleAnswer({ services, conversationPath }, { notFollowingText }, { buttonIndex }) {
    if (buttonIndex < 0) return undefined
    if (isFollowing(services, conversationPath)) return {}
    return { messages: [{ text: notFollowingText }], waitsFor: 'tap' }
  },
}
