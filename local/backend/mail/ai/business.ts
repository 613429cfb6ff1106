import { normalizeBrand } from '../../../../shared/brand/brand.ts'
import { sanitizeMailHref } from '../../../../shared/mail/document/mailValues.ts'
import { mailFooterDefaults } from '../../../../shared/mail/starters/mailFooterDefaults.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import type { RecordServices } from '../../../services.ts'

export const brandOf = ({ records }: Pick<RecordServices, 'records'>, workspace: string) =>
  normalizeBrand(records.get(pathIn(workspace, 'brand', 'profile')))

/** The address of the business's own site, or an empty text. */
export const websiteOf = (services: Pick<RecordServices, 'records'>, workspace: string): string =>
  sanitizeMailHref(mailFooterDefaults({ profile: brandOf(services, workspace) }).footer?.website)
