/*
 * Tests the link that opens LinkedIn's certification form, once with a full diploma and once with
 * empty texts.
 */
import { expect, test, vi } from 'vitest'
import { PRODUCT_SITE } from '../../config.ts'
import { linkedInCertificationUrl } from './academy.ts'

// An empty module is enough, because the tested function only builds a string and calls no hook.
vi.mock('../../services/useLiveDocument.ts', () => ({}))

test.each([
  [
    { id: 'a&b', issuedOn: '2025-03-07', courseTitle: 'Get started' },
    {
      startTask: 'CERTIFICATION_NAME',
      name: 'Get started',
      organizationName: 'Brindlemark',
      issueYear: '2025',
      issueMonth: '3',
      certUrl: `${PRODUCT_SITE}/academy/diploma?id=a%26b`,
      certId: 'a&b',
    },
  ],
  [
    { id: 'a', issuedOn: '', courseTitle: '' },
    {
      startTask: 'CERTIFICATION_NAME',
      name: 'Brindlemark Academy',
      organizationName: 'Brindlemark',
      certUrl: `${PRODUCT_SITE}/academy/diploma?id=a`,
      certId: 'a',
    },
  ],
])('the LinkedIn form is filled in for %j', (diploma, fields) => {
  const { searchParams } = new URL(linkedInCertificationUrl(diploma))
  // Comparing lists of pairs also checks the order of the parameters, and that no empty year or
  // month is sent.
  expect([...searchParams]).toEqual(Object.entries(fields))
})
