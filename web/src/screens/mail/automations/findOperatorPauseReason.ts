import { AUTO_PAUSE_REASONS, type MailSequence } from '../../../../../shared/mail/mailSequences.ts'

type AutoPauseReason = (typeof AUTO_PAUSE_REASONS)[number]

/**
 * The reason for a pause that only an operator can end. Undefined if the automation isn't paused, or a member can
 * resume it.
 */
export const findOperatorPauseReason = ({
  status,
  pauseReason,
}: MailSequence): AutoPauseReason | undefined =>
  status === 'paused' ? AUTO_PAUSE_REASONS.find((reason) => reason === pauseReason) : undefined
