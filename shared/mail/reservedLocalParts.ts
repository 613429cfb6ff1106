/** What stands before the "@" of addresses that every domain needs for itself. No business sends from them. */
export const RESERVED_LOCAL_PARTS: readonly string[] = [
  'abuse',
  'postmaster',
  'mailer-daemon',
  'hostmaster',
  'webmaster',
  'dmarc',
  'bounce',
  'bounces',
]
