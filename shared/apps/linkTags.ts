import { toRecord } from '../stored.ts'

/** Whether links get UTM parameters. They do unless the workspace's record `integrations/links` (`stored`) says no. */
export const areLinksTagged = (stored: unknown): boolean => toRecord(stored).utm !== false
