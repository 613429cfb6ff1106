/*
 * Compares the words of an e-mail before and after an edit, sentence by sentence of its preheader.
 * The mail is returned untouched if nothing in the preheader was lost.
 */
import { cutText } from '../../../../shared/cutText.ts'
import { walkMailBlocks } from '../../../../shared/mail/document/mailBlocks.ts'
import type { MailDocument } from '../../../../shared/mail/document/mailDocument.ts'
import { sentencesOf } from '../../manager/agent/changes/rewriting.ts'
import { bodyTexts, wordsOfBlock } from './editing.ts'
import { letterOf } from './letterText.ts'
import { asTitle } from './subjectOf.ts'

const LONGEST = 100

const inOneLine = (text: string): string => text.replace(/\s+/g, ' ').trim()

const wordsOf = (mail: MailDocument): string =>
  inOneLine(
    walkMailBlocks(mail)
      .map(([block]) => wordsOfBlock(block))
      .join(' '),
  )

/**
 * Removes sentences from the preheader that an edit has removed from the e-mail, so that the inbox preview stays true.
 */
export function withKeptPreheader(before: MailDocument, after: MailDocument): MailDocument {
  const { preheader, subject } = after
  // A preheader that the edit itself has changed is new and stays as it is.
  if (!preheader || preheader !== before.preheader) return after
  const [said, says] = [wordsOf(before), wordsOf(after)]
  // A sentence that never stood in the blocks was not removed by the edit, so it stays.
  const isGone = (part: string) => said.includes(part) && !says.includes(part)
  // A trailing ellipsis would keep a shortened sentence from matching the blocks.
  const parts = sentencesOf(preheader).map((part) => part.replace(/…$/, '').trim())
  if (!parts.some(isGone)) return after
  const kept = parts.filter((part) => !isGone(part)).join(' ')
  const [opening = ''] = bodyTexts(after)
    .flatMap((block) => sentencesOf(letterOf(wordsOfBlock(block).replaceAll('\n', '\n\n')).body))
    .filter((sentence) => asTitle(sentence) !== subject)
  // If no sentence is left, the first body sentence that differs from the subject takes over.
  return { ...after, preheader: kept || cutText(inOneLine(opening), LONGEST) }
}
