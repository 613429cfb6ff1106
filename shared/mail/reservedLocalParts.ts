/** Addresses such as postmaster@ belong to the mail system of a domain, so no business can send from them. */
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
