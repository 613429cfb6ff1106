/*
 * Checks how `selectPreviewContacts` picks contacts from conversations: which ones it skips, which
 * of two with one address it keeps, and where it stops.
 */
import { expect, test, vi } from 'vitest'
import { normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import { selectPreviewContacts } from './previewContacts.ts'

vi.mock('../../services/database.ts')

/**
 * The ids count up from c0 in the order given, so c1 in a result is the second record.
 */
const contactsOf = (...stored: object[]) =>
  selectPreviewContacts(stored.map((data, index) => normalizeConversation(data, `c${index}`)))

test('each e-mail address is listed once, with its latest name', () => {
  const contacts = contactsOf(
    { fields: { first_name: 'Nobody' } },
    { email: ' Eva@salong.se ', fields: { first_name: 'Eva' } },
    { email: 'eva@salong.se', fields: { first_name: 'Somebody else' } },
    { email: '  ' },
  )
  // Nobody has no address and '  ' is blank once trimmed. The two spellings of Eva's address are
  // one mailbox, and the first one wins.
  expect(contacts).toEqual([{ id: 'c1', email: 'Eva@salong.se', firstName: 'Eva', lastName: '' }])
})

test('at most eight contacts are listed', () => {
  const many = Array.from({ length: 12 }, (_, index) => ({ email: `guest${index}@salong.se` }))
  expect(contactsOf(...many)).toHaveLength(8)
})
