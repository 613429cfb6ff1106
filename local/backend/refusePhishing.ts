/*
 * Throws a StatusError when the texts of a form read as phishing, with the part to change in its
 * message and details, and otherwise just returns.
 */
import { findPhishingInForm } from '../../shared/pages/check/phishing.ts'
import { toSingleLine } from '../../shared/toSingleLine.ts'
import { truncateAtWord } from '../../shared/truncate.ts'
import { StatusError } from '../status.ts'

export function refusePhishing(texts: readonly string[], labels: readonly string[] = []): void {
  const phishing = findPhishingInForm(labels, texts)
  if (!phishing) return
  const sentences = phishing.split(/(?<=[.!?])\s+|\n/)
  // Quotes the first sentence that is phishing by itself. If only the whole is, as when a label
  // plays a part, the found text is quoted from its start.
  const text = truncateAtWord(
    toSingleLine(sentences.find((one) => findPhishingInForm([], [one])) ?? phishing),
    60,
  )
  throw new StatusError('FAILED_PRECONDITION', `This reads as phishing. Change "${text}" and try again.`, {
    reason: 'phishing',
    text,
  })
}
