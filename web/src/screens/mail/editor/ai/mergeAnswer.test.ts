/*
 * Checks how an AI answer is merged with an e-mail that may have changed since the request. The
 * cases share the sent e-mail and differ in the newest version and the answer. Each one expects a
 * merged e-mail, or null, and whether there was a conflict.
 */
import { expect, test } from 'vitest'
import { normalizeMail } from '../../../../../../shared/mail/document/normalizeMail.ts'
import { mergeAnswer } from './mergeAnswer.ts'

/** `blocks` has "id:label" for each block, such as "aaaa:1 bbbb:2". */
const mailOf = (subject: string, blocks: string, accent = '#111111') =>
  normalizeMail({
    subject,
    theme: { accent },
    blocks: blocks.split(' ').map((block) => {
      const [id, label] = block.split(':')
      return { id, type: 'button', label }
    }),
  })

/**
 * The common base. A side has changed a block only if it differs from this: with `aaaa:mine
 * bbbb:2`, the member has changed aaaa but not bbbb.
 */
const SENT = mailOf('Hi', 'aaaa:1 bbbb:2 cccc:3')

test.each([
  ['the e-mail has not changed', SENT, mailOf('New', 'bbbb:x'), mailOf('New', 'bbbb:x'), false],
  [
    'a member has changed other blocks',
    mailOf('Mine', 'aaaa:mine bbbb:2 cccc:3 dddd:mine'),
    mailOf('Hi', 'aaaa:1 nnnn:new bbbb:x', '#222222'),
    mailOf('Mine', 'aaaa:mine nnnn:new bbbb:x dddd:mine', '#222222'),
    false,
  ],
  [
    'a member has changed the same blocks',
    mailOf('Mine', 'aaaa:mine cccc:mine'),
    mailOf('New', 'aaaa:x bbbb:x nnnn:new'),
    mailOf('Mine', 'aaaa:mine nnnn:new cccc:mine'),
    true,
  ],
  [
    'blocks have another order, and a text has changed',
    mailOf('Hi', 'aaaa:mine bbbb:2 cccc:3'),
    mailOf('Hi', 'cccc:3 aaaa:1 bbbb:2'),
    mailOf('Hi', 'cccc:3 aaaa:mine bbbb:2'),
    false,
  ],
  [
    'a member has moved blocks too',
    mailOf('Hi', 'bbbb:2 aaaa:1 cccc:3'),
    mailOf('New', 'cccc:3 aaaa:1 bbbb:2'),
    mailOf('New', 'bbbb:2 aaaa:1 cccc:3'),
    true,
  ],
  ['nothing is left to change', mailOf('Mine', 'aaaa:1'), mailOf('New', 'aaaa:1 bbbb:2 cccc:3'), null, true],
])('an answer is merged into the e-mail: %s', (_, newest, answer, content, hasConflict) => {
  // The rows have the newest e-mail before the answer, but `mergeAnswer` takes them the other way
  // round.
  expect(mergeAnswer(SENT, answer, newest)).toEqual({ content, hasConflict })
})
