/*
 * Swedish names for the eight states of a post.
 */
import type { status as statusEn } from '../../en/posts/status.ts'

/**
 * Forms such as `Publicerat` agree with the neuter noun `inlägg`; the page statuses use
 * `Publicerad`, because `sida` is not neuter.
 */
export const status: Record<keyof typeof statusEn, string> = {
  'status.cancelled': 'Avbrutet',
  'status.deleted': 'Borttaget',
  'status.draft': 'Utkast',
  'status.failed': 'Misslyckat',
  'status.partial': 'Delvis publicerat',
  'status.published': 'Publicerat',
  'status.publishing': 'Publiceras',
  'status.scheduled': 'Schemalagt',
}
