import type { SampleKeys } from '../sampleKeys.ts'

export const BOOKING_SAMPLE_KEYS: SampleKeys[] = []
