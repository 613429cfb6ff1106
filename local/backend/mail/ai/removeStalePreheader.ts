import { walkMailBlocks } from '../../../../shared/mail/document/mailBlocks.ts'
import type { MailDocument } from '../../../../shared/mail/document/mailDocument.ts'
import { truncateAtWord } from '../../../../shared/truncate.ts'
import { splitIntoSentences } from '../../manager/agent/changes/textChanges.ts'
import { getBlockText, listBodyTexts } from './editContext.ts'
import { parseLetter } from './letterText.ts'
import { removeFullStop } from './pickSubject.ts'

const MAX_LENGTH = 100

const toOneLine = (text: string): string => text.replace(/\s+/g, ' ').trim()

const getMailText = (mail: MailDocument): string =>
  toOneLine(
    walkMailBlocks(mail)
      .map(([block]) => getBlockText(block))
      .join(' '),
  )

/**
 * The preheader is the preview text that the inbox shows. If an edit has deleted some of its sentences from the e-mail,
 * removes them from the preheader too. If none is left, a sentence of the e-mail takes their place.
 */
export function removeStalePreheader(before: MailDocument, after: MailDocument): MailDocument {
  const { preheader, subject } = after
  if (!preheader || preheader !== before.preheader) return after
  const [textBefore, textAfter] = [getMailText(before), getMailText(after)]
  const isGone = (part: string) => textBefore.includes(part) && !textAfter.includes(part)
  const parts = splitIntoSentences(preheader).map((part) => part.replace(/…$/, '').trim())
  if (!parts.some(isGone)) return after
  const remaining = parts.filter((part) => !isGone(part)).join(' ')
  const [firstSentence = ''] = listBodyTexts(after)
    .flatMap((block) => splitIntoSentences(parseLetter(getBlockText(block).replaceAll('\n', '\n\n')).body))
    .filter((sentence) => removeFullStop(sentence) !== subject)
  return { ...after, preheader: remaining || truncateAtWord(toOneLine(firstSentence), MAX_LENGTH) }
}
