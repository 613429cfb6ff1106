import { expect, test, vi } from 'vitest'
import { normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import { previewContactsOf } from './previewContacts.ts'

vi.mock('../../services/database.ts')

const contactsOf = (...stored: object[]) =>
  previewContactsOf(stored.map((data, index) => normalizeConversation(data, `c${index}`)))

test('whoever has an address can be chosen once, as they were heard of last', () => {
  const contacts = contactsOf(
    { fields: { first_name: 'Nobody' } },
    { email: ' Eva@salong.se ', fields: { first_name: 'Eva' } },
    { email: 'eva@salong.se', fields: { first_name: 'Somebody else' } },
    { email: '  ' },
  )
  expect(contacts).toEqual([{ id: 'c1', email: 'Eva@salong.se', firstName: 'Eva', lastName: '' }])
})

test('eight are enough to choose from', () => {
  const many = Array.from({ length: 12 }, (_, index) => ({ email: `guest${index}@salong.se` }))
  expect(contactsOf(...many)).toHaveLength(8)
})
