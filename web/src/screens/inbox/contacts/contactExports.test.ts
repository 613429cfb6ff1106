/*
 * Checks both exports by comparing whole lines of their output, so a change in columns, order or
 * quoting shows up. The contacts go through `normalizeConversation`, which lets each test give
 * only the values that matter to it.
 */
import { expect, test } from 'vitest'
import { normalizeConversation } from '../../../../../shared/inbox/conversation.ts'
import { normalizeTag } from '../../../../../shared/inbox/tag.ts'
import { buildContactsCsv, buildMailchimpCsv } from './contactExports.ts'
import type { ContactNames } from './useContactLookups.ts'

/**
 * The field `email` has the same key as a fixed column, to test the renaming to `field_email`. The
 * tag `deleted` and the member `left`, used below, are missing here on purpose of the lookups: one
 * is dropped, the other keeps its id.
 */
const names: ContactNames = {
  tags: { vip: normalizeTag({ name: 'VIP' }, 'vip'), gym: normalizeTag({ name: 'Gym' }, 'gym') },
  channels: { ig: { id: 'ig', platform: 'instagram', name: 'Salong Saga' } },
  members: { u1: { id: 'u1', role: 'owner', email: 'saga@salong.se' } },
  fieldDefs: [
    { id: 'phone', label: 'Telefon', type: 'text' },
    { id: 'email', label: 'Privat e-post', type: 'text' },
  ],
}

/**
 * Each contact gets the same id, so the merging below can only be due to the address.
 */
const contact = (stored: object) => normalizeConversation(stored, 'c1')

/**
 * Cuts off the one character before the header and the line break at the end, which would
 * otherwise give an empty last line.
 */
const linesOf = (text: string) => text.slice(1, -2).split('\r\n')

test('the spreadsheet has all data, and its formulas are escaped', () => {
  // Months count from 0 in `Date.UTC`, so 4 is May.
  const at = new Date(Date.UTC(2026, 4, 20))
  const text = buildContactsCsv(
    [
      contact({
        platform: 'instagram',
        channelId: 'ig',
        participant: { name: '=HYPERLINK("x")' },
        email: 'ida@exempel.se',
        tags: ['vip', 'deleted', 'gym'],
        assignedTo: 'u1',
        lastMessage: { at },
        createdAt: at,
        fields: { phone: '+46701234567', email: 'privat@exempel.se' },
      }),
      contact({ platform: 'email', status: 'closed', assignedTo: 'left', updatedAt: at, optOut: true }),
      // An import dates `updatedAt` back.
      contact({ platform: 'email', source: { type: 'import' }, updatedAt: at }),
    ],
    names,
  )
  // The second contact has no last message and gets its `updatedAt` instead, while the imported
  // third one leaves that column empty. The phone number gets an apostrophe because a leading plus
  // sign could start a formula.
  expect(linesOf(text)).toEqual([
    'name,platform,channel,email,tags,status,assignedTo,lastMessageAt,createdAt,optOut,source,engagement,phone,field_email',
    `"'=HYPERLINK(""x"")",instagram,Salong Saga,ida@exempel.se,VIP; Gym,open,saga@salong.se,2026-05-20T00:00:00.000Z,2026-05-20T00:00:00.000Z,no,dm,cold,'+46701234567,privat@exempel.se`,
    ',email,,,,closed,left,2026-05-20T00:00:00.000Z,,yes,dm,cold,,',
    ',email,,,,open,,,,no,import,cold,,',
  ])
})

test('the export for Mailchimp has every address once, and nobody who has unsubscribed', () => {
  const ida = contact({
    platform: 'instagram',
    participant: { username: 'ida.ek' },
    email: 'Ida@exempel.se',
    tags: ['vip'],
    fields: { first_name: 'Ida', last_name: '', birthday: '1990-07-09' },
  })
  // Fills only the gaps of `ida`: the empty last name becomes `Ek`, but `Ida` is not replaced by
  // `Idan`, and the tag `vip` is not repeated.
  const idaAgain = contact({
    platform: 'facebook',
    email: 'ida@exempel.se',
    tags: ['gym', 'vip'],
    fields: { first_name: 'Idan', last_name: 'Ek' },
  })
  // The month and day have one digit each, so the birthday is left out.
  const bo = contact({ email: 'bo@exempel.se', fields: { birthday: '1990-7-9' } })
  const eva = contact({ email: 'eva@exempel.se' })
  const evaLeft = contact({ email: 'EVA@exempel.se', emailConsent: { status: 'unsubscribed' } })
  const listed = [ida, contact({}), eva, idaAgain, bo]

  // Five contacts give two rows: the two for Ida merge, the one without an address is skipped, and
  // Eva is left out because of `evaLeft`, which is only in the second list and has different
  // capitals.
  const { text, count } = buildMailchimpCsv(listed, [...listed, evaLeft], names)
  expect(count).toBe(2)
  expect(linesOf(text)).toEqual([
    'Email Address,First Name,Last Name,Birthday,Tags,Instagram',
    'Ida@exempel.se,Ida,Ek,07/09,"VIP, Gym",@ida.ek',
    'bo@exempel.se,,,,,',
  ])
})
