import type { SampleKey, SampleKeys } from '../sampleKeys.ts'

interface Account extends SampleKey {
  name: string
  hasNoApiAccess?: true
  expiresOnBooking?: true
}

const EXPIRING_KEY = {
  about: 'The key stops working: the first booking does not arrive, and the card tells why.',
  expiresOnBooking: true,
} as const

const CALENDLY: Account[] = [
  { key: 'calendly-sample', about: 'The calendar of a hair salon.', name: 'Kim Lind' },
  { key: 'calendly-sample-ends', name: 'Kim Lind', ...EXPIRING_KEY },
  {
    key: 'calendly-sample-free',
    about: 'An account without a paid plan, which can not be connected.',
    name: 'Kim Lind',
    hasNoApiAccess: true,
  },
]

const ACUITY_USER = '24681357'

const ACUITY: Account[] = [
  { key: 'acuity-sample', about: 'API key: the classes of a gym.', name: 'Kim Lind' },
  { key: 'acuity-sample-ends', name: 'Kim Lind', ...EXPIRING_KEY },
]

export const findBookingAccount = (
  system: 'calendly' | 'acuity',
  credentials: string | undefined,
): Account | undefined =>
  system === 'calendly'
    ? CALENDLY.find(({ key }) => key === credentials)
    : ACUITY.find(({ key }) => acuityCredentials(ACUITY_USER, key) === credentials)

export const acuityCredentials = (userId: string, apiKey: string): string => `${userId}:${apiKey}`

interface StripeKey extends SampleKey {
  livemode: boolean
  lacksWebhookAccess?: true
}

const STRIPE: StripeKey[] = [
  { key: 'rk_live_sample', about: 'A live key: what is bought counts.', livemode: true },
  { key: 'rk_test_sample', about: 'A key for tests: what is bought counts as a test only.', livemode: false },
  {
    key: 'rk_live_sample_weak',
    about: 'A key that may not manage webhooks, and is refused.',
    livemode: true,
    lacksWebhookAccess: true,
  },
]

export const findStripeKey = (key: string): StripeKey | undefined => STRIPE.find((known) => known.key === key)

const WHERE = 'Settings, Apps'

export const BOOKING_SAMPLE_KEYS: SampleKeys[] = [
  { name: 'Calendly', where: WHERE, keys: CALENDLY },
  { name: 'Acuity', where: WHERE, keys: [{ key: ACUITY_USER, about: 'User ID, for each key' }, ...ACUITY] },
  { name: 'Stripe', where: WHERE, keys: STRIPE },
]
