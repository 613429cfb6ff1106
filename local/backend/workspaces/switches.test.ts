import { expect, test } from 'vitest'
import { Clock } from '../../clock.ts'
import { Records } from '../../documents/records.ts'
import { DocumentStore } from '../../documents/store.ts'
import { addMissingSwitches } from './switches.ts'

const OFF = { brindlemail: false, brindlemailSending: false, pages: false }

test('an older workspace gets missing feature switches, and those that are off stay off', () => {
  const records = new Records(new DocumentStore(new Clock()))
  records.set('workspaces/older', { name: 'Salong Saga' })
  records.set('workspaces/writing', { brindlemail: true })
  records.set('workspaces/off', OFF)
  addMissingSwitches(records)
  const on = { brindlemail: true, brindlemailSending: true, pages: true, sendingSetBy: 'auto' }
  expect(records.get('workspaces/older')).toEqual({ name: 'Salong Saga', ...on })
  expect(records.get('workspaces/writing')).toEqual(on)
  expect(records.get('workspaces/off')).toEqual(OFF)
})
