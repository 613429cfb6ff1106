/*
 * Carries out an approved card by looking up the effect for its kind, letting that effect prepare
 * its writes, and committing them together with the card's new status. The effect reports a
 * failure as a returned `error`, which ends up on the card, while a refusal stops before the
 * commit and leaves the card as it was.
 */
import type { ActionCard } from '../../../../shared/manager/agent.ts'
import type { CardRef } from '../../../../shared/manager/operations.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { mergeRecord } from '../../../documents/records.ts'
import type { Services } from '../../../services.ts'
import { getWorkspaceFlags } from '../../../workspaceFlags.ts'
import { refuse, refuseWith } from '../../call.ts'
import { REFUSALS } from '../refusals.ts'
import { readMessage, requireCard } from '../sendToAgent.ts'
import type { Approval, Outcome } from './approval.ts'
import { saveLanguage } from './languageCards.ts'
import { applyPlan } from './planCards.ts'
import { schedulePost } from './schedulePost.ts'
import { saveVoice } from './voiceCards.ts'

/** A `text` card holds a description of the brand voice. */
const APPROVAL_EFFECTS: Record<
  string,
  (services: Services, approval: Approval, card: ActionCard) => Outcome
> = {
  post: schedulePost,
  plan: applyPlan,
  text: saveVoice,
  language: saveLanguage,
}

/**
 * Carries out what the card proposes, such as scheduling a post. Idempotent, since the effect and the card's new status
 * are saved in one commit.
 */
export function approve(
  services: Services,
  approval: Approval,
  { threadId, messageId, cardId }: CardRef & { threadId: string },
): void {
  const { records } = services
  const thread = recordPath(approval.workspace, 'managerThreads', threadId)
  const card = requireCard(services, thread, { messageId, cardId }, approval.uid)
  // Comes before the suspension check, so approving a settled card again does nothing, even in a
  // suspended workspace.
  if (card.status !== 'pending') return
  if (getWorkspaceFlags(records, approval.workspace).isSuspended) {
    refuseWith({ records, caller: approval }, REFUSALS, 'suspended')
  }
  const effect = APPROVAL_EFFECTS[card.kind] ?? refuse('There is nothing to approve here.')
  const { error, card: changes, writes = [] } = effect(services, approval, card)
  // A failed card is no longer pending either, so approving it again has no effect; the member has
  // to ask for a new one.
  const cardUpdate = error ? { status: 'failed', error } : { status: 'done', ...changes }
  const { cards } = readMessage(services, thread, messageId)
  // The message stores its cards as one array, so the others are written back unchanged.
  const newCards = cards.map((one) => (one.id === cardId ? { ...one, ...cardUpdate } : one))
  records.commit([
    ...writes,
    mergeRecord(recordPath(thread, 'managerThreads/messages', messageId), { cards: newCards }),
  ])
}
