import { cutText } from '../../shared/cutText.ts'
import { oneLine } from '../../shared/oneLine.ts'
import { phishingInForm } from '../../shared/pages/check/phishing.ts'
import { StatusError } from '../status.ts'

/** For text that members show to strangers, in e-mails or on pages of the shared domain. */
export function refusePhishing(texts: readonly string[], labels: readonly string[] = []): void {
  const phishing = phishingInForm(labels, texts)
  if (!phishing) return
  const sentences = phishing.split(/(?<=[.!?])\s+|\n/)
  const text = cutText(oneLine(sentences.find((one) => phishingInForm([], [one])) ?? phishing), 60)
  throw new StatusError('FAILED_PRECONDITION', `This reads as phishing. Change "${text}" and try again.`, {
    reason: 'phishing',
    text,
  })
}
