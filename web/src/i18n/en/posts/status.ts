/**
 * Holds the English label for each post status; `status.partial` is the case between published and
 * failed.
 */
export const status = {
  'status.cancelled': 'Cancelled',
  'status.deleted': 'Deleted',
  'status.draft': 'Draft',
  'status.failed': 'Failed',
  'status.partial': 'Partially published',
  'status.published': 'Published',
  'status.publishing': 'Publishing',
  'status.scheduled': 'Scheduled',
}
