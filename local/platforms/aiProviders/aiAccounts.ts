import type { SampleKeys } from '../sampleKeys.ts'

export const AI_SAMPLE_KEYS: SampleKeys[] = []
