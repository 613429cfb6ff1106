import { toRecord } from '../stored.ts'

/** Links in sent messages get UTM parameters, unless the workspace has turned them off. */
export const areLinksTagged = (stored: unknown): boolean => toRecord(stored).utm !== false
