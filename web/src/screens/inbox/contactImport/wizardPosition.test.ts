import { expect, test } from 'vitest'
import type { ImportWork } from './importWork.ts'
import { wizardPosition } from './wizardPosition.ts'

const local = {} as ImportWork['local']
const check = {} as ImportWork['check']

test.each([
  ['no import is open, or its record has not arrived', undefined, {}, 'file'],
  ['contacts are fetched', 'fetching', {}, 'fetch'],
  ['a file is uploaded', 'upload', { local }, 'map'],
  ['fetched rows are still to come', 'upload', {}, 'map'],
  ['the answer of a check is here before its record', 'upload', { local, check }, 'consent'],
  ['a check is opened from the list', 'draft', {}, 'consent'],
  ['it has been checked here', 'draft', { local, check }, 'consent'],
  ['its person went back to the columns', 'draft', { local }, 'map'],
  ['it waits for its turn', 'queued', { local, check }, 'run'],
  ['it is written', 'writing', {}, 'run'],
  ['it is done', 'done', {}, 'result'],
  ['some rows failed', 'partial', {}, 'result'],
  ['it stopped', 'failed', { local, check }, 'result'],
  ['somebody cancelled it', 'cancelled', { local, check }, 'file'],
  ['it has expired', 'expired', {}, 'file'],
] as const)('when %s', (_, status, work, position) => {
  expect(wizardPosition(status, work)).toBe(position)
})
