/**
 * Words for the dashboard's frame: tabs, number tiles, the list of waiting items and an account of
 * what was done automatically. The 7 days of hiding are written out in the button, its hint and
 * the note, so a new duration means editing all three. In the rule texts the limits are
 * placeholders, but their edges differ. With {n} at 500, an import of 500 people misses "fewer
 * than {n}" and waits, while a first campaign to 500 passes "{n} people or fewer". The percent
 * sign follows {bad} in the text, so 2 reads as "under 2%". The two import rules contradict each
 * other, so they describe alternative settings.
 */
export const screen = {
  'adminDash.intro':
    'Everything that waits for you, your customers, and how Brindlemark is doing. The email at 07:00 every morning has the same list.',
  'adminDash.refresh': 'Refresh',
  'adminDash.loading': 'Loading the overview',
  'adminDash.partsFailed': 'Some parts did not load: {parts}. The rest is up to date.',
  'adminDash.updated': 'Updated {time}',
  'adminDash.does': 'What the buttons do: {text}',
  'adminDash.snooze': 'Hide 7 days',
  'adminDash.snoozeHint':
    'Takes it off this list and the morning email for 7 days. It comes back if it is still there.',
  'adminDash.hiddenNote': 'Hidden items come back after 7 days.',
  'adminDash.tab.todo': 'Needs you',
  'adminDash.tab.customers': 'Customers',
  'adminDash.tab.health': 'Health and costs',
  'adminDash.tab.revenue': 'Revenue',
  'adminDash.tile.waiting': 'Waiting for you',
  'adminDash.tile.urgent': 'Urgent',
  'adminDash.tile.paying': 'Paying customers',
  'adminDash.tile.mrr': 'MRR',
  'adminDash.tile.failed24': 'Failed posts, 24 h',
  'adminDash.tile.aiMonth': 'AI this month',
  'adminDash.priority.urgent': 'Urgent',
  'adminDash.priority.normal': 'Waiting for you',
  'adminDash.priority.low': 'When you have time',
  'adminDash.todo.empty': 'Nothing waits for you right now.',
  'adminDash.auto.title': 'Done automatically',
  'adminDash.auto.empty': 'Nothing was done automatically in the last 7 days.',
  'adminDash.auto.rulesTitle': 'The rules Brindlemark follows by itself',
  'adminDash.auto.ruleImport':
    'A Mailchimp import is approved when it has fewer than {n} people, under {bad}% of its addresses are invalid or bounced before, a person approved an import from the same workspace before, and the workspace stays under {cap} people approved automatically in 30 days. A first import and a large one always wait for you, because that is what we told AWS.',
  'adminDash.auto.ruleSendingToggle':
    'Switching email off and on again for a workspace whose sending opened by itself opens sending again within the hour.',
  'adminDash.auto.ruleImportOff':
    'Automatic approval of imports is off until our own address checks, promised to AWS, exist. Every import waits here for your one click.',
  'adminDash.auto.ruleCampaign':
    'A first campaign to {n} people or fewer goes out without review. A bigger one waits for you.',
  'adminDash.auto.by': 'automatic',
}
