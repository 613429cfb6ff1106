import { expect, test } from 'vitest'
import { Clock } from '../../clock.ts'
import { Records } from '../../documents/records.ts'
import { DocumentStore } from '../../documents/store.ts'
import { openEmail } from './openEmail.ts'

test('an older workspace gets what is missing of e-mail, but nothing that was switched off for it', () => {
  const records = new Records(new DocumentStore(new Clock()))
  records.set('workspaces/older', { name: 'Salong Saga' })
  records.set('workspaces/writing', { brindlemail: true })
  records.set('workspaces/off', { brindlemail: false, brindlemailSending: false })
  openEmail(records)
  const on = { brindlemail: true, brindlemailSending: true }
  expect(records.get('workspaces/older')).toEqual({ name: 'Salong Saga', ...on })
  expect(records.get('workspaces/writing')).toEqual(on)
  expect(records.get('workspaces/off')).toEqual({ brindlemail: false, brindlemailSending: false })
})
