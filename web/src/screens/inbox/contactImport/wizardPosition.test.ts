/*
 * Walks through the import statuses and checks which step of the wizard each one opens. The upload
 * and draft statuses appear several times, because there the step also depends on what the session
 * of this page holds.
 */
import { expect, test } from 'vitest'
import type { ImportSession } from './importSession.ts'
import { wizardPosition } from './wizardPosition.ts'

/**
 * wizardPosition only looks at whether these two are present. An empty object is truthy, so it is
 * enough here, and the cast spares the test from building real ones.
 */
const localCopy = {} as ImportSession['localCopy']
const check = {} as ImportSession['check']

test.each([
  ['no import is open, or its record has not arrived', undefined, {}, 'file'],
  ['contacts are fetched', 'fetching', {}, 'fetch'],
  ['a file is uploaded', 'upload', { localCopy }, 'map'],
  ['fetched rows are still to come', 'upload', {}, 'map'],
  ['the answer of a check is here before its record', 'upload', { localCopy, check }, 'consent'],
  ['a check is opened from the list', 'draft', {}, 'consent'],
  ['this page has checked the import', 'draft', { localCopy, check }, 'consent'],
  ['the member went back to the columns', 'draft', { localCopy }, 'map'],
  ['the import is queued', 'queued', { localCopy, check }, 'run'],
  ['contacts are written', 'writing', {}, 'run'],
  ['the import is done', 'done', {}, 'result'],
  ['some rows failed', 'partial', {}, 'result'],
  ['the import failed', 'failed', { localCopy, check }, 'result'],
  ['a member cancelled the import', 'cancelled', { localCopy, check }, 'file'],
  ['the import has expired', 'expired', {}, 'file'],
] as const)('when %s', (_, status, session, position) => {
  expect(wizardPosition(status, session)).toBe(position)
})
