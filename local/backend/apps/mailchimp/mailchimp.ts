import type { Operations } from '../../call.ts'

/** A workspace's Mailchimp account. */
export const mailchimp: Operations = {}
