import { AUTO_PAUSE_REASONS, type MailSequence } from '../../../../../shared/mail/mailSequences.ts'

type AutoPauseReason = (typeof AUTO_PAUSE_REASONS)[number]

/** Why the automation was paused, if only an operator can resume it. */
export const autoPauseOf = ({ status, pauseReason }: MailSequence): AutoPauseReason | undefined =>
  status === 'paused' ? AUTO_PAUSE_REASONS.find((reason) => reason === pauseReason) : undefined
