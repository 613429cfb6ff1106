import { expect, test } from 'vitest'
import { Clock } from '../../clock.ts'
import { Records } from '../../documents/records.ts'
import { DocumentStore } from '../../documents/store.ts'
import { openEmail } from './openEmail.ts'

test('an older workspace gets e-mail, but not one that it was switched off for', () => {
  const records = new Records(new DocumentStore(new Clock()))
  records.set('workspaces/older', { name: 'Salong Saga' })
  records.set('workspaces/off', { brindlemail: false })
  openEmail(records)
  expect(records.get('workspaces/older')).toEqual({ name: 'Salong Saga', brindlemail: true })
  expect(records.get('workspaces/off')).toEqual({ brindlemail: false })
})
