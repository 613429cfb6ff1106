/*
 * Runs the Mailchimp operations through the server as an owner or an editor, and checks both the
 * answers and the stored integration record. A refused call is compared as a returned value, not
 * caught as an exception. Tests that need a connection first make one with the key of the first
 * sample account.
 */
import { expect, test } from 'vitest'
import type { MailchimpAudience } from '../../../../shared/apps/mailchimp.ts'
import { SAMPLE_ACCOUNTS } from '../../../platforms/mailchimp/mailchimpAccounts.ts'
import { refusal } from '../../../testRefusal.ts'
import { openSalon } from '../../../testSalon.ts'

const [{ key, name }] = SAMPLE_ACCOUNTS
const SETTINGS = { audienceName: null, segmentId: null, status: 'subscribed', syncTags: true }

const { server, owner, editor } = openSalon({ owner: 'owner', editor: 'editor' })

const call = (operation: string, data: object = {}, caller = owner) =>
  server.call(operation, { wsId: 'w1', ...data }, caller)

const integration = () => server.records.get('workspaces/w1/integrations/mailchimp')

test('an owner connects, chooses a list and disconnects; the record shows this, but never the key', async () => {
  // The key is accepted with a space before it and a line break after it.
  const { result } = await call('connectMailchimp', { apiKey: ` ${key}\n` })
  const { audiences } = result as { audiences: MailchimpAudience[] }
  expect(integration()).toEqual({ connected: true, accountName: name })
  expect(await call('listMailchimpAudiences', {}, editor)).toEqual({ result: { audiences } })

  const [list] = audiences as [MailchimpAudience]
  const choice = { ...SETTINGS, audienceId: list.id }
  expect(await call('saveMailchimpSettings', choice)).toEqual({ result: null })
  expect(integration()).toMatchObject({ audienceId: list.id, status: 'subscribed', syncTags: true })
  // Choosing no list keeps the other settings, such as the status.
  await call('saveMailchimpSettings', { ...choice, audienceId: null })
  expect(integration()).toMatchObject({ audienceId: null, status: 'subscribed' })
  // Searches the server's documents, not just the integration record, so a copy of the key in
  // another one fails the test too.
  const stored = Array.from(server.documents.all(), (document) => JSON.stringify(document)).join()
  expect(stored).not.toContain(key)

  await call('disconnectMailchimp')
  expect(integration()).toEqual({ connected: false })
  expect(await call('listMailchimpAudiences')).toMatchObject(
    refusal('FAILED_PRECONDITION', /Connect it again/),
  )
})

test('a deleted group can not be chosen, but sending can be turned off without the group and without the key', async () => {
  await call('connectMailchimp', { apiKey: key })
  const choice = { ...SETTINGS, audienceId: 'newsletter', segmentId: 'vips' }
  // No record for the group exists yet; the same choice goes through once it has been created.
  expect(await call('saveMailchimpSettings', choice)).toMatchObject(refusal('FAILED_PRECONDITION', /group/))
  server.records.set('workspaces/w1/segments/vips', { name: 'VIP', filters: {} })
  await call('saveMailchimpSettings', choice)
  server.records.remove('workspaces/w1/segments/vips')
  expect(await call('syncMailchimpNow')).toMatchObject(refusal('FAILED_PRECONDITION', /group/))
  // The group is gone, but it equals the stored one, so it isn't looked up again.
  expect(await call('saveMailchimpSettings', { ...choice, audienceId: null })).toEqual({ result: null })

  await call('saveMailchimpSettings', { ...SETTINGS, audienceId: 'newsletter' })
  // Without the stored key the account can't be opened. Turning off must therefore not depend on
  // it.
  server.records.remove('workspaces/w1/localSecrets/mailchimp')
  expect(await call('saveMailchimpSettings', { ...SETTINGS, audienceId: null })).toEqual({ result: null })
})

test.each([
  ['connectMailchimp', { apiKey: 'f'.repeat(32) }, refusal('FAILED_PRECONDITION', /\/local\/keys$/)],
  ['saveMailchimpSettings', { ...SETTINGS, audienceId: 'gone' }, refusal('FAILED_PRECONDITION', /list/)],
  ['saveMailchimpSettings', { ...SETTINGS, syncTags: 'yes' }, refusal('INVALID_ARGUMENT', /syncTags/)],
])('%s with %o is refused', async (operation, data, expected) => {
  // Connecting with a working key first makes sure that the refusal comes from the case's own data
  // and not from a missing connection.
  await call('connectMailchimp', { apiKey: key })
  expect(await call(operation, data)).toMatchObject(expected)
})

test('only the owner connects, chooses and disconnects', async () => {
  for (const operation of ['connectMailchimp', 'saveMailchimpSettings', 'disconnectMailchimp']) {
    // The calls carry no further data, because the refusal has to be about the role.
    expect(await call(operation, {}, editor)).toMatchObject(refusal('PERMISSION_DENIED', /role/))
  }
})
