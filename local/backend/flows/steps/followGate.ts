import type { StepOf } from '../../../../shared/flows/flow.ts'
import { isFollowing } from '../../../platforms/following.ts'
import type { StepKind } from './stepKind.ts'

export const followGate: StepKind<StepOf<'followGate'>> = {
  begin: (_, { text }) => ({ say: [{ text }], waitsFor: 'tap' }),
  answer({ services, conversationPath }, { notFollowingText }, { button }) {
    if (button < 0) return undefined
    if (isFollowing(services, conversationPath)) return {}
    return { say: [{ text: notFollowingText }], waitsFor: 'tap' }
  },
}
