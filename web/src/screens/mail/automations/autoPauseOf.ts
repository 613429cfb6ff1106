import { AUTO_PAUSE_REASONS, type MailSequence } from '../../../../../shared/mail/mailSequences.ts'

type AutoPauseReason = (typeof AUTO_PAUSE_REASONS)[number]

/** If only an operator can resume the automation: why it was paused, such as many bounces. */
export const autoPauseOf = ({ status, pauseReason }: MailSequence): AutoPauseReason | undefined =>
  status === 'paused' ? AUTO_PAUSE_REASONS.find((reason) => reason === pauseReason) : undefined
