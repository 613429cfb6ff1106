/**
 * Holds the English wording of the operator's to-do items under flat keys, with `{name}`
 * placeholders for values. An item kind usually has a title, a text and a `does` line that
 * explains its buttons; the later groups hold reasons and phrases for placeholders such as `{why}`
 * and `{how}`. Punctuation is split between the two: `pause` texts have no final full stop because
 * "{reason}. So far {sent} sent" brings one, while `why` texts end with their own. The object has
 * no wider type annotation, so its exact keys stay known to the type checker, and the Swedish
 * table depends on that.
 */
export const ITEM_TEXTS_EN = {
  'adminDash.item.alert.title': '{title}',
  'adminDash.item.alert.times': 'Happened {n} times',
  'adminDash.item.alert.does': 'Mark handled takes it off the list. It comes back if it happens again.',
  'adminDash.item.campaign_paused.title': 'The email "{name}" stopped on its own',
  'adminDash.item.campaign_paused.text':
    '{reason}. So far {sent} sent, {hard} bounced, {complained} marked as spam, {unsubs} unsubscribed.',
  'adminDash.item.campaign_paused.does':
    'Resume sends it to the people still waiting. Leave it paused if the numbers look wrong, and write to the customer.',
  'adminDash.item.campaign_review.title': 'A first email to {estimate} people waits for your yes',
  'adminDash.item.campaign_review.text':
    'They scheduled "{name}". A first email to more than {over} people waits for a person.',
  'adminDash.item.campaign_review.does':
    'Approve lets it go out at its time. Send back makes it a draft again, so they can change it.',
  'adminDash.item.import_review.title': 'An import of {people} people waits for your yes',
  'adminDash.item.import_review.text':
    'They imported "{list}" from Mailchimp: {total} rows, {invalid} not valid, {cleaned} bounced before.',
  'adminDash.item.import_review.textApi':
    'They imported "{list}" straight from {source}: {total} rows, {invalid} not valid, {cleaned} bounced before. The email permission came from {source}.',
  'adminDash.item.import_review.textCsv':
    'They imported the file "{list}": {total} rows, {invalid} not valid, {cleaned} bounced before.',
  'adminDash.item.import_review.does':
    'Approve lets campaigns reach these people. The first email to more than 50 people goes to a small group first. Refuse keeps them out of every campaign.',
  'adminDash.item.sequence_paused.title': 'The automation "{name}" stopped on its own',
  'adminDash.item.sequence_paused.text':
    '{reason}. {enrolled} people are in it; nobody gets its emails until it is resumed.',
  'adminDash.item.sequence_paused.does':
    'Resume sends its emails again to the people waiting. Leave it paused if the numbers look wrong, and write to the customer.',
  'adminDash.item.sender_review.title': 'The email sender is on hold',
  'adminDash.item.sender_review.text':
    'Status: {status}. Why: {reason}. No campaign goes out until it is active.',
  'adminDash.item.sender_review.does': 'Make active lets their campaigns go again.',
  'adminDash.item.mail_domain.titleBroken': 'Their own email domain {domain} stopped working',
  'adminDash.item.mail_domain.textBroken':
    'Their emails go from the shared Brindlemark domain again until the records are back. The owner got an email about it.',
  'adminDash.item.mail_domain.titleWaiting': '{domain} has waited {days} days for its DNS records',
  'adminDash.item.mail_domain.textWaiting':
    'They added the domain but Amazon has not found the three records. Nothing is sent from it until then.',
  'adminDash.item.mail_domain.titleRemoving': 'Removing {domain} has not finished',
  'adminDash.item.mail_domain.textRemoving':
    'Amazon SES did not answer when the domain was removed. Brindlemark tries again every 10 minutes.',
  'adminDash.item.mail_domain.does':
    'Open shows the records and what is missing. Remove frees the domain and deletes it in Amazon SES; the workspace keeps sending from the shared domain.',
  'adminDash.item.access_request.title': '{name} asks for early access',
  'adminDash.item.access_request.text': '{details}',
  'adminDash.item.access_request.does':
    'Approve lets them in and sends them an email. Refuse keeps them out.',
  'adminDash.item.inbox.title': 'In your Inbox',
  'adminDash.item.inbox.text': '{text}',
  'adminDash.item.inbox.does':
    'Done, Backlog and Dismiss take it off this list. It stays in the Roadmap tab.',
  'adminDash.item.channel_expired.title': '{channel} on {platform} stopped working',
  'adminDash.item.channel_expired.text':
    '{channel} needs a Reconnect ({reason}). Write to its owner, {owner}.',
  'adminDash.item.channel_expired.does':
    'Email the owner opens your mail app. Open goes into their workspace.',
  'adminDash.item.failed_posts.title': '{count} posts to {platform} failed',
  'adminDash.item.failed_posts.titleOne': 'A post to {platform} failed',
  'adminDash.item.failed_posts.text': 'In the last 24 hours. The error: {error}',
  'adminDash.item.failed_posts.does': 'Open shows their queue, where they can press Retry.',
  'adminDash.item.page_link_flagged.title': 'The link check took down {url}',
  'adminDash.item.page_link_flagged.text':
    'Google Web Risk lists {links}. The owners got an email with the reason and how to ask us to look again.',
  'adminDash.item.page_link_flagged.does':
    'Put back makes the page live again and emails the owners. Keep it down removes this item, and the page stays down until someone puts it back in Admin, Pages.',
  'adminDash.item.page_reports.title': 'Visitors have reported pages: {count}',
  'adminDash.item.page_reports.titleOne': 'A visitor has reported a page',
  'adminDash.item.page_reports.text': 'Look at them under Pages.',
  'adminDash.item.page_reports.does':
    'Open shows them in a new tab. This stays here until each report is marked as handled.',
  'adminDash.why.label': 'Why it waits: {why}',
  'adminDash.why.first_import':
    'it is the first import from this workspace, and we told AWS a person approves every first import.',
  'adminDash.why.large': 'it has {max} people or more, and we told AWS a person approves every large import.',
  'adminDash.why.auto_cap':
    'it would take this workspace over {cap} people approved automatically in 30 days.',
  'adminDash.why.auto_off':
    'automatic approval is off until our own address checks exist, so every import waits for you.',
  'adminDash.why.bad_share': '5% or more of the addresses are not valid or bounced before.',
  'adminDash.why.refused_before': 'you refused an import from this workspace before.',
  'adminDash.why.sample_failed_before':
    'a first send to imported people from this workspace went badly before.',
  'adminDash.why.sender_not_active': 'the email sender is not active.',
  'adminDash.why.partial': 'part of the import failed.',
  'adminDash.why.suspended': 'the workspace is suspended.',
  'adminDash.why.brindlemail_off': 'email is switched off for the workspace.',
  'adminDash.why.not_finished': 'the import has not finished.',
  'adminDash.why.decided': 'it was decided.',
  'adminDash.why.ok': 'it matches the automatic rule and is approved within the hour.',
  'adminDash.why.spot_check':
    'rows without a sign-up date came in on sign-up records the owner showed, which a person reads first.',
  'adminDash.source.mailchimp': 'Mailchimp',
  'adminDash.source.csv': 'CSV file',
  'adminDash.source.brevo': 'Brevo',
  'adminDash.source.klaviyo': 'Klaviyo',
  'adminDash.csv.how': 'How they say people agreed: {how}.',
  'adminDash.csv.how.website_form': 'signed up on their website',
  'adminDash.csv.how.shop_checkbox': 'ticked a box for emails when they booked or bought',
  'adminDash.csv.how.previous_tool': 'signed up through their old email tool',
  'adminDash.csv.how.in_person': 'signed up in person, on paper or at an event',
  'adminDash.csv.how.other': 'another way',
  'adminDash.csv.last': 'Last emailed: {last}.',
  'adminDash.csv.last.under_3m': 'in the last 3 months',
  'adminDash.csv.last.3_to_12m': '3 to 12 months ago',
  'adminDash.csv.last.over_12m': 'more than a year ago',
  'adminDash.csv.last.never': 'never',
  'adminDash.csv.dates': '{withTime} subscribed rows had a sign-up date, {noTime} did not.',
  'adminDash.csv.leftOut': 'The rows without a date came in without email.',
  'adminDash.csv.record': 'Row {row}, {email}: "{text}"',
  'adminDash.pause.bounces': 'Too many addresses bounced',
  'adminDash.pause.complaints': 'Too many people marked it as spam',
  'adminDash.pause.unsubscribes': 'Too many people unsubscribed',
  'adminDash.pause.blocks': 'Mail providers started blocking it',
  'adminDash.pause.reject': 'Amazon SES refused a message',
  'adminDash.pause.sample_failed': 'The first small group gave bad numbers',
  'adminDash.pause.checks': 'An email failed the checks',
  'adminDash.pause.tenant': 'Amazon SES paused this workspace',
  'adminDash.pause.admin': 'Brindlemark needs to look at it',
  'adminDash.senderReason.admin': 'an admin put it on hold',
  'adminDash.senderReason.sample_failed': 'a first small group gave bad numbers',
  'adminDash.senderReason.repeat_pause': 'two campaigns paused within 30 days',
  'adminDash.channelReason.reconnect': 'the platform stopped accepting our access',
  'adminDash.channelReason.dms': 'Meta does not send us its messages',
  'adminDash.channelReason.expiring': 'the access runs out soon',
}
