/*
 * Checks the order in which address books are read when several workspaces ask at once: bo's
 * single workspace should come before the second one of saga.
 */
import { expect, test } from 'vitest'
import { openServer } from '../../../testSalon.ts'
import { AddressBook } from './addressBook.ts'

const server = openServer()

test('an owner of several workspaces does not keep others from reading their address books', async () => {
  const owners = { w1: 'saga', w2: 'saga', w3: 'bo' }
  const order: string[] = []
  const reading = Object.entries(owners).map(([wsId, ownerUid]) => {
    const workspace = `workspaces/${wsId}`
    server.records.set(workspace, { ownerUid })
    const contact = { email: 'eva@kund.se', emailConsent: { status: 'confirmed' } }
    server.records.set(`${workspace}/conversations/c1`, contact)
    // `push` returns the new length, so this filter notes whose turn it is and also accepts the
    // contact.
    return () => new AddressBook(server, workspace).listRecipients(() => order.push(wsId) > 0)
  })
  await Promise.all(reading.map((read) => read()))
  expect(order).toEqual(['w1', 'w3', 'w2'])
})
