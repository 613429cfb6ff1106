import type { SampleKeys } from '../sampleKeys.ts'

export const MAILCHIMP_SAMPLE_KEYS: SampleKeys[] = []
