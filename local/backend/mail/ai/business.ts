import { sanitizeMailHref } from '../../../../shared/mail/document/mailValues.ts'
import { mailFooterDefaults } from '../../../../shared/mail/starters/mailFooterDefaults.ts'
import { brandOf } from '../../../brandRecord.ts'
import type { RecordServices } from '../../../services.ts'

/** The address of the business's own site, or an empty text. */
export const websiteOf = (services: Pick<RecordServices, 'records'>, workspace: string): string =>
  sanitizeMailHref(mailFooterDefaults({ profile: brandOf(services.records, workspace) }).footer?.website)
