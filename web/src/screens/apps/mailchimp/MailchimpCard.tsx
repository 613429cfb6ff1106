/** Moving contacts from Mailchimp, and keeping a list there up to date. */
export function MailchimpCard() {
  return null
}
