/*
 * Reads the brand of a workspace, builds the default mail footer from it and returns the footer's
 * website after sanitizeMailHref, even if there is no footer.
 */
import { sanitizeMailHref } from '../../../../shared/mail/document/mailValues.ts'
import { mailFooterDefaults } from '../../../../shared/mail/starters/mailFooterDefaults.ts'
import { loadBrand } from '../../../brandRecord.ts'
import type { RecordServices } from '../../../services.ts'

export const websiteOf = (services: Pick<RecordServices, 'records'>, workspace: string): string =>
  sanitizeMailHref(mailFooterDefaults({ profile: loadBrand(services.records, workspace) }).footer?.website)
