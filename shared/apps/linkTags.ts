import { toRecord } from '../stored.ts'

/** Whether links get UTM parameters, which is the default. */
export const areLinksTagged = (stored: unknown): boolean => toRecord(stored).utm !== false
