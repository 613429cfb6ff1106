/**
 * Words for the platform admin screen, including the tabs, the one-time claim of the first admin
 * role and the suspending of workspaces. The suspend and reactivate texts describe one cycle:
 * scheduled posts become drafts that keep their time, and on reactivation those still ahead return
 * to the queue. A post set for 10:00 in a workspace reactivated at 12:00 stays a draft, and {n}
 * reports how many did. That count stands after a colon, so the sentence also reads well for 1.
 */
export const operator = {
  'admin.title': 'Platform admin',
  'admin.subtitle': 'Every workspace and user of Brindlemark, and who runs it.',
  'admin.back': 'Back to the app',
  'admin.noAccessTitle': 'No admin access',
  'admin.noAccessText': 'Your account is not a platform admin.',
  'admin.claim': 'Become admin',
  'admin.claimHint': 'This only works as long as the platform has no admin.',
  'admin.tab.overview': 'Overview',
  'admin.tab.plan': 'Plan',
  'admin.tab.roadmap': 'Roadmap',
  'admin.tab.workspaces': 'Workspaces',
  'admin.tab.users': 'Users',
  'admin.tab.aiCost': 'AI cost',
  'admin.tab.access': 'Early access',
  'admin.tab.mailReview': 'Email review',
  'admin.tab.pages': 'Pages',
  'admin.tab.waitlist': 'Waitlist',
  'admin.tab.admins': 'Admins',
  'admin.refresh': 'Refresh',
  'admin.suspend': 'Suspend',
  'admin.unsuspend': 'Reactivate',
  'admin.suspendHint':
    'Stops publishing, messages, automations, emails and API access. Members can still sign in, read, export and delete.',
  'admin.suspendConfirm':
    'Suspend "{name}"? Nothing is published or sent until you reactivate it. Scheduled posts wait as drafts and keep their time.',
  'admin.unsuspendConfirm':
    'Reactivate "{name}"? Posts that were held go back into the queue at their time. Those whose time has passed stay drafts.',
  'admin.unsuspendDrafted':
    'Scheduled posts whose time had passed: {n}. They are drafts now, so nothing goes out late.',
}
