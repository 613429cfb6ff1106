import { toRecord } from '../stored.ts'

/** Links in messages, e-mails and landing pages get UTM parameters, unless the workspace has turned them off. */
export const areLinksTagged = (stored: unknown): boolean => toRecord(stored).utm !== false
